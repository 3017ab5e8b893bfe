#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Signal.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

class ROOT_ObjectivesUI;

/// A goal beside the level's own: so many of something, for a reward in points. Every genre has its own kinds,
/// which listen to the genre and count; this is what they share. It stands in the level's scene.
class ROOT_Objective : public Component {
    DESCRIBED(ROOT_Objective, Component)
public:
    enum class ObjectiveStatusEnum { None = 0, Success = 1, Fail = 2 };

    bool succeedAtTimelineEnd = false;  ///< what nobody has broken until then is reached
    // What the panel shows of it
    bool showProgressTextCounter = true;
    bool showProgressGoal = true;  ///< "2/5", not "2"
    bool showProgressBar = true;
    bool useDescriptionFrame = true;
    bool useSlideAnimation = true;
    bool hideOnObjectivesSummary = false;
    Ref<Sprite> icon;
    int goal = 1;
    std::uint32_t reward = 0;  ///< points
    std::string displayName;
    std::string descriptionKey;

    ObjectiveStatusEnum ObjectiveStatus = ObjectiveStatusEnum::None;
    Signal<> ScoreChanged;

    void Destroyed() override { UnsubscribeFromEvents(); }

    /// Opens it for a run of the level, and shows it.
    virtual void Init();
    /// Back to where it was before the run.
    virtual void Clear();
    /// One more.
    virtual void Score();
    void CheckSuccess();
    /// It is decided; further ones count for nothing.
    virtual void Complete(bool success);
    /// Decides it for the developers' tools: nobody hears of it.
    void DebugSetSuccess();

    virtual int Count() const { return count; }
    virtual std::string Name() const;
    std::string Description() const;
    /// In a sentence.
    virtual std::string WhatToDo() const { return Description(); }
    /// "Break the crates. Only 3 more!", for a goal that was missed by little; empty for any other.
    std::string WhatWasMissing() const;
    bool IsComplete() const { return complete; }

protected:
    virtual bool TryGetScoreFromSheets(const std::string& pointsForSideObjectiveID, std::uint32_t& result) const;
    /// For kinds that listen to something that outlives them.
    virtual void UnsubscribeFromEvents() {}
    void OnScoreChanged() { ScoreChanged.Raise(); }
    /// Of the side goal, in the menu of the genre that is played.
    static ROOT_ObjectivesUI* Panel();

    int count = 0;
    bool complete = false;

private:
    void ReportProgress();
};

}  // namespace Root
