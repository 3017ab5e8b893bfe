#pragma once

#include <string>
#include <vector>

#include "game/timeline/TimelineParams.h"
#include "game/tutorial/TutorialCondition.h"

namespace Mechanics {
class ITutorialManager;
}  // namespace Mechanics

namespace Root {

struct TutorialsSheetData;

/// Something that a lesson lights up.
struct TutorialObjectToSpotlight {
    std::string ObjectToSelect;  ///< its name
    // In units; a radius of 0 is the usual one
    float SpotlightXOffset = 0;
    float SpotlightYOffset = 0;
    float SpotlightsRadius = 0;
};

/// What somebody says in a lesson.
struct TutorialBubble {
    std::string SpeakerID;        ///< the name of who speaks
    std::string MessageLangKey;   ///< of the text
    std::string BubbleCharacter;  ///< whose face stands beside it; may be empty
};

/// A lesson as its row of the table means it. Cells hold words with what belongs to them in parentheses, such as
/// "tut_ShowBubble(blockTimeline)". What can't be read is reported, and the rest still counts.
struct TutorialData {
    std::string ID;
    std::string Kind;  ///< "tut_ShowBubble"
    std::string Parameter;
    std::string TriggerName;
    std::vector<std::string> Actions;  ///< what it does besides: "blockTimeline"
    std::vector<TutorialObjectToSpotlight> ObjectsToSpotlight;
    std::vector<TutorialCondition> Conditions;
    std::vector<TutorialBubble> Bubbles;
    TimelineParams TriggerEventParams;

    /// A genre may know conditions of its own.
    static TutorialData FromRow(const TutorialsSheetData& row, const Mechanics::ITutorialManager* genre);

    bool HasAction(std::string_view action) const;
    /// Empty for one that isn't there.
    std::string TriggerParam(std::string_view key) const;
    /// Whether it lights up something of this name.
    bool PointsAt(std::string_view name) const;
};

}  // namespace Root
