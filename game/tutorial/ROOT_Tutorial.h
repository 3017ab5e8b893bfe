#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/tutorial/Lesson.h"
#include "game/tutorial/ROOT_TutorialTriggerEvent.h"

namespace Root {

/// A lesson from a table: at its moment it says a line, lights something up, and waits until the player has done
/// it. Kinds differ in what they show and in what ends them; ROOT_TutorialManager makes them, and lets one begin at
/// a time.
///
/// What it takes of the game, it has through its Lesson.
class ROOT_Tutorial : public engine::Referable {
public:
    // What a row may ask for besides its kind
    static constexpr std::string_view BLOCK_MOVEMENT_ACTION = "blockMovement";  ///< no input after it
    static constexpr std::string_view SKIP_CLICK_ACTION = "skipClick";      ///< lights, but a tap anywhere ends it
    static constexpr std::string_view DOUBLE_CLICK_ACTION = "doubleClick";  ///< things want to be tapped twice
    static constexpr std::string_view BLOCK_TIMELINE_ACTION = "blockTimeline";  ///< game time stands still
    static constexpr std::string_view NO_POINTER_ACTION = "noPointer";          ///< things get no light
    static constexpr std::string_view START_TUTORIAL_CHAIN_ACTION = "startTutorialChain";
    static constexpr std::string_view FINISH_TUTORIAL_CHAIN_ACTION = "finishTutorialChain";
    static constexpr std::string_view ALLOW_ONLY_SETTINGS_AFTER_TUTORIAL = "allowOnlySettingsAfterTutorial";
    static constexpr std::string_view ALLOW_ONLY_SETTINGS_BEFORE_TUTORIAL = "allowOnlySettingsBeforeTutorial";

    Running later;                   ///< until it begins, when that is long after its moment
    std::unique_ptr<Lesson> lesson;  ///< from its moment on, or from that beginning

    virtual void Init(TutorialData newData, ROOT_TutorialTriggerEvent::Listen listen);

    const std::string& ID() const { return data.ID; }
    const TutorialData& Data() const { return data; }
    bool HasAction(std::string_view action) const { return data.HasAction(action); }
    float TriggerDelay() const;

    /// The player doesn't know it yet, and its conditions hold.
    bool MayBegin() const;
    /// What it lights is there, and in sight: the player may have gone elsewhere since its moment.
    virtual bool CanBeShown();
    /// A popup lies over what it lights, or a small game.
    virtual bool IsCovered();
    /// One of its things has gone, so that nobody can do it.
    bool HasLostItsObject() const;

    /// Listens for its moment, unless the player knows it by now.
    void Refresh();
    void UnsubscribeFromEvents() { trigger.UnAssignEvent(); }
    virtual void Activate();
    /// The player has done it.
    virtual void FinishCurrentEvent();
    /// Takes back what it shows, without counting as done.
    virtual void CloseTutorial();
    /// A tap anywhere ends it.
    void InitiateClickToContinueTutorial();

protected:
    /// Its moment has come, if the conditions hold.
    virtual void HandleAction();
    /// For lessons that want to be told what their moment is about.
    virtual ROOT_TutorialTriggerEvent::AssignAction AssignObject() { return {}; }
    virtual Object* GetObjectToSelect(const std::string& name);
    /// Of the light around a thing whose row doesn't say it.
    virtual float DefaultSpotlightRadius() const { return 300; }
    /// For things that the row doesn't name.
    virtual void LightMore() {}
    static void Light(Object& object, Vector2 offset, float radius);
    /// Arranges that using it ends the lesson.
    virtual void HandleObjectAction(Object& object);

    void SetTutorialBubbles();
    void DisableHintAndSetTime() const;

    TutorialData data;

private:
    std::vector<Ref<Object>> LightObjects();
    void BlockAfterwards() const;

    ROOT_TutorialTriggerEvent trigger;
    std::vector<Ref<Object>> objectsToSelect;
};

}  // namespace Root
