/*
 * Checks three small text rules: which placeholders become actor names, which genre a place
 * belongs to, and which words must not be parted from their marks.
 */
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/WordsTogether.h"
#include "game/profile/ActorNames.h"
#include "tests/game/profile/Story.h"

namespace Root {
namespace {

using NamesTest = StoryTest;

TEST_F(NamesTest, OfActorsHoldPlaceholdersOfOneWord) {
    EXPECT_EQ(ActorNames::ReplaceActorName("[old man]"), "[old man]");
    EXPECT_EQ(ActorNames::ReplaceActorName("Marina"), "Marina");
    // The whole text is replaced, "_sad" included, while a placeholder of two words stays as it
    // was.
    EXPECT_EQ(ActorNames::ReplaceActorName("[PLAYER]_sad"), "WarriorM") << "nobody has chosen a character";
}

TEST_F(NamesTest, OfPlacesLeadToTheirGenres) {
    EXPECT_EQ(MechanicsConnector::GetMechanicTypeByLocation("2_pier"), MechanicsEnum::MATCH_3);
    EXPECT_EQ(MechanicsConnector::GetMechanicTypeByLocation("3_gate"), MechanicsEnum::NONE);
    EXPECT_EQ(MechanicsConnector::GetMechanicTypeByLocation("nowhere"), MechanicsEnum::NONE);
}

// Only marks set off by a space need binding, so "Tee? Ja: 5%" is unchanged. A word takes one mark
// along: in "50 % !" the last stays outside.
TEST(WordsTest, StayOnALineWithTheMarksBesideThem) {
    const std::pair<const char*, const char*> texts[] = {
        {"Où ? Là !", "<nobr>Où ?</nobr> <nobr>Là !</nobr>"},
        {"« Été. » Et : 50 % !", "<nobr>« Été</nobr>. » <nobr>Et :</nobr> <nobr>50 %</nobr> !"},
        {"<< Чай >> ?", "<nobr><< Чай</nobr> >> ?"},
        {"Tee? Ja: 5%", "Tee? Ja: 5%"},
        {"", ""},
    };
    for (const auto& [text, kept] : texts) EXPECT_EQ(WordsTogether::KeepWordsTogether(text), kept);
}

}  // namespace
}  // namespace Root
