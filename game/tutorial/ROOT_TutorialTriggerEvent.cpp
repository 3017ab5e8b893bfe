/*
 * Ties the trigger names in lesson rows to the events of the game. Find turns a name into a
 * function, Init stores it with the lesson's data and callbacks, and AssignEvent calls it so that
 * it subscribes through Hear. An event that passes the function's test runs the lesson's action.
 * All subscriptions hang on `ears` and end when these are replaced or reset.
 */
#include "game/tutorial/ROOT_TutorialTriggerEvent.h"

#include <algorithm>
#include <map>

#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/level/briefing/ROOT_BriefingPopup.h"
#include "game/meta/places/ROOT_LocationMarker.h"
#include "game/tutorial/ROOT_Tutorial.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Root {
namespace {

using Trigger = ROOT_TutorialTriggerEvent;

ROOT_EventManager& Events() {
    return *Managers::EventManager();
}

/// Every time.
template <auto event>
void Each(Trigger& trigger) {
    // What the event hands over is ignored. As the event is a template argument, each instance is
    // a plain function that fits Listen.
    trigger.Hear(Events().*event);
}

/// A lesson that waits for an object begins with the place that it names, and is told its button. A shut place
/// hides that.
void OnLocationMarkerShown(Trigger& trigger) {
    trigger.Hear(Events().LocationMarkerStateShown, [&trigger](const ROOT_LocationMarker* place, const auto&) {
        // A lesson that doesn't ask for an object begins with whatever place is shown.
        if (!trigger.WantsObject()) return true;
        const auto& objects = trigger.Data().ObjectsToSpotlight;
        // Only the first object of the row is compared; further ones play no part in the choice.
        const bool isMeant = place && !place->IsLocked() && !objects.empty() &&
                             place->object->Name() == objects.front().ObjectToSelect;
        // Hear runs this test before the action, so the lesson has its button by the time it is
        // told to begin.
        if (isMeant) trigger.Assign(objects.front().ObjectToSelect, *place->locationButton->object);
        return isMeant;
    });
}

void OnMenuShown(Trigger& trigger) {
    // The name is read once, on subscribing. If the row gives none, no menu matches.
    const auto isMeant = [name = trigger.Param("menu")](const auto& shown) {
        return !name.empty() && shown.object && shown.object->Name() == name;
    };
    // The same test serves three events, so "menu" may also name a view or a subview.
    trigger.Hear(Events().MenuShown, isMeant);
    trigger.Hear(Events().ViewShown, isMeant);
    trigger.Hear(Events().SubViewShown, isMeant);
}

void OnPopupHide(Trigger& trigger) {
    trigger.Hear(Events().PopupHide, [&trigger](const auto& popup) {
        const std::string& name = popup.object->Name();
        // Either the popup named in the trigger or one that the lesson points at will do.
        return name == trigger.Param("param") || trigger.Data().PointsAt(name);
    });
}

/// The name counts for lessons that point at something. One at the briefing may be meant for one level only.
bool IsPopupMeant(const Trigger& trigger, const Object& shown) {
    const std::string wanted = trigger.Param("popup");
    // Without a name, any popup is the moment.
    if (wanted.empty()) return true;
    // Only lessons that light something are bound to the name here; one of mere words goes on to
    // the level test.
    if (shown.Name() != wanted && !trigger.Data().ObjectsToSpotlight.empty()) return false;
    const std::string& level = trigger.Data().Parameter;
    ROOT_BriefingPopup* briefing = nullptr;
    // The level counts only if the briefing can be found and is the popup named. With
    // popup=BriefingPopup and the parameter 1_4, a briefing of that name that shows 1_5 doesn't
    // start the lesson, and one that shows 1_4 does.
    return level.empty() || !Managers::UIManager()->TryGetUIElement(briefing) ||
           briefing->object->Name() != wanted || briefing->CurrentlyShownLevelID == level;
}

void OnPopupShown(Trigger& trigger) {
    const auto isMeant = [&trigger](const auto& popup) { return IsPopupMeant(trigger, *popup.object); };
    trigger.Hear(Events().PopupShow, isMeant);
    // Coming back to a popup counts like opening it, so a lesson missed the first time gets
    // another chance.
    trigger.Hear(Events().ReturnToPopupView, isMeant);
}

/// Something below it is what the lesson points at.
void OnTogglableEnabled(Trigger& trigger) {
    trigger.Hear(Events().TogglableEnabled, [&trigger](const Object* enabled) {
        const bool isPlaying = PlayedContent::Now().IsPlayingGameplay();
        return std::ranges::any_of(trigger.Data().ObjectsToSpotlight, [&](const TutorialObjectToSpotlight& one) {
            // During gameplay, an enabled object that bears the wanted name itself doesn't count
            // for that entry; another entry may still match below it.
            const bool isItself = isPlaying && enabled->Name() == one.ObjectToSelect;
            return !isItself && enabled->FindBelow(one.ObjectToSelect);
        });
    });
}

void OnTutorialFinished(Trigger& trigger) {
    // Lets one lesson follow another: "tutr" holds the ID of the one that has to be finished
    // first.
    trigger.Hear(Events().TutorialEventFinished,
                 [&trigger](const ROOT_Tutorial* finished) { return finished->ID() == trigger.Param("tutr"); });
}

using Hub = ROOT_EventManager;

// The keys are what rows write and may differ from the event's name: PopupClose hears PopupHide,
// and MapLoaded hears MainMapLoaded.
const std::map<std::string_view, Trigger::Listen> triggers{
    {"CollectiblesLoaded", Each<&Hub::CollectiblesLoaded>},
    {"CollectiblePurchased", Each<&Hub::CollectiblePurchased>},
    {"CollectibleUnlocked", Each<&Hub::CollectibleUnlocked>},
    {"ContentLoaded", Each<&Hub::ContentLoaded>},
    {"GameplayStarted", Each<&Hub::GameplayStarted>},
    {"LocationMarkerStateShown", OnLocationMarkerShown},
    {"MapLoaded", Each<&Hub::MainMapLoaded>},
    {"MenuShown", OnMenuShown},
    {"MenuTransitionEnded", Each<&Hub::SceneTransitionEnded>},
    {"MinigameStarted", Each<&Hub::MinigameStarted>},
    {"NavbarScoreAnimationEnded", Each<&Hub::NavbarScoreAnimationEnd>},
    {"ObjectiveOpened", Each<&Hub::ObjectiveOpened>},
    {"PopupClose", OnPopupHide},
    {"PopupShown", OnPopupShown},
    {"PreIntroLoaded", Each<&Hub::PreIntroLoaded>},
    {"StoryAchievementsLoaded", Each<&Hub::StoryAchievementsLoaded>},
    {"TogglableEnabled", OnTogglableEnabled},
    {"TutorialFinished", OnTutorialFinished}};

}  // namespace

Trigger::Listen Trigger::Find(std::string_view name) {
    const auto found = triggers.find(name);
    // Null tells InitTutorials to report the row and leave it out.
    return found == triggers.end() ? nullptr : found->second;
}

void Trigger::Init(Listen newListen, const TutorialData& newData, std::function<void()> newAction,
                   AssignAction newAssign) {
    listen = newListen;
    // Only the address is kept, so the data must live as long as this trigger is in use.
    data = &newData;
    action = std::move(newAction);
    assign = std::move(newAssign);
}

void Trigger::AssignEvent() {
    // New ears drop the earlier connections, so assigning twice doesn't make one event count
    // twice.
    ears = std::make_unique<engine::Referable>();
    // Must not be null, so Init has to come first with a function that was found.
    listen(*this);
}

}  // namespace Root
