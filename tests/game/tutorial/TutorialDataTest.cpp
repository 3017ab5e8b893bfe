/*
 * Turns rows of the tutorials sheet into TutorialData and compares the parts. Cells are written
 * like calls, a name with arguments in brackets, and FromRow() takes them apart into actions,
 * trigger parameters, spotlights, bubbles and conditions. What it can't read is reported, and the
 * rest of the row still counts.
 */
#include "game/tutorial/TutorialData.h"

#include <gmock/gmock.h>

#include "game/data/sheets/TutorialsSheet.h"
#include "tests/Mistakes.h"

namespace Root {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class TutorialDataTest : public testing::Test {
protected:
    // Gathers what is reported during a test, so that the lines can be compared afterwards.
    engine::Mistakes mistakes;
};

TEST_F(TutorialDataTest, ARowIsReadByItsCells) {
    TutorialsSheetData row{.uniqueId = "intro_map_1",
                           .parameter = "",
                           .tutorialId = "tut_ShowUIElement(startTutorialChain,,blockTimeline)",
                           .triggerEvent = "MenuShown(menu=MapMenu,delay=0.5)",
                           .objectsToSelect = {"PlayButton(radius=220)", "Door(moveY=-0.5)"},
                           .bubbleSpeakers = {"Guide(tut_map_1)"},
                           .bubbleCharacter = "guide_happy",
                           .conditions = {"levComp(1_1)", "enoughResources(coins,150)"}};
    const TutorialData data = TutorialData::FromRow(row, nullptr);
    EXPECT_EQ(data.Kind, "tut_ShowUIElement");
    // The cell has an empty argument between its two commas, and this leaves no empty action
    // behind.
    EXPECT_THAT(data.Actions, ElementsAre("startTutorialChain", "blockTimeline"));
    EXPECT_EQ(data.TriggerName, "MenuShown");
    EXPECT_EQ(data.TriggerParam("menu"), "MapMenu");
    EXPECT_EQ(data.TriggerParam("delay"), "0.5");
    ASSERT_EQ(data.ObjectsToSpotlight.size(), 2U);
    EXPECT_EQ(data.ObjectsToSpotlight[0].SpotlightsRadius, 220);
    // Each thing takes only the settings in its own brackets: the radius belongs to "PlayButton",
    // the offset to "Door".
    EXPECT_EQ(data.ObjectsToSpotlight[1].SpotlightYOffset, -0.5F);
    EXPECT_TRUE(data.PointsAt("Door"));
    EXPECT_EQ(data.Bubbles.at(0).SpeakerID, "Guide");
    EXPECT_EQ(data.Bubbles.at(0).MessageLangKey, "tut_map_1");
    // The comma inside a condition doesn't split it. "coins,150" stays one argument, for the
    // condition itself to read.
    EXPECT_EQ(data.Conditions.at(1).argument, "coins,150");
}

TEST_F(TutorialDataTest, WhatMakesNoSenseIsReportedAndTheRestCounts) {
    TutorialsSheetData row{.uniqueId = "odd",
                           .tutorialId = "tut_ShowBubble()",
                           .triggerEvent = "GameplayStarted",
                           .bubbleSpeakers = {"Guide"},
                           .conditions = {"fullMoon(tonight)", "curLevel(1_1)"}};
    const TutorialData data = TutorialData::FromRow(row, nullptr);
    EXPECT_THAT(data.Actions, ElementsAre());
    // Of the two conditions "fullMoon" is unknown and left out, while "curLevel" after it is kept.
    EXPECT_EQ(data.Conditions.size(), 1U);
    // The order counts here: conditions are read before bubbles. "Guide" is reported because it
    // has no brackets with a text.
    EXPECT_THAT(mistakes.lines, ElementsAre(HasSubstr("fullMoon"), HasSubstr("Guide")));
}

}  // namespace
}  // namespace Root
