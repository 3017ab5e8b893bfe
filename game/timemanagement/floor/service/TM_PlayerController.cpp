/*
 * Turns the player's input into work on the floor. InterpretInputInternal sends it one of three
 * ways: to a running lesson, to the mouse click or to the place selected by keys. All three hand a
 * tap to CallMouseEvent, where TapFloor finds out what was meant: a place for a worker, a home or
 * spot of a helper, a critter or somebody walking about. The picked helper is state shared with
 * the floor's team, and a tap either uses that pick or gives it up. Whatever the floor doesn't
 * take goes to the base controller.
 */
#include "game/timemanagement/floor/service/TM_PlayerController.h"

#include <algorithm>

#include "engine/collide/Collider.h"
#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "engine/scene/Search.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Widget.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/timeline/bubbles/Bubble.h"
#include "game/timeline/bubbles/BubbleSpeaker.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/Floor.h"
#include "game/timemanagement/floor/TM_GameplayCore.h"
#include "game/timemanagement/floor/guests/TM_CheckoutRegister.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetChangingRoom.h"
#include "game/timemanagement/floor/guests/TM_OrderTargetSimple.h"
#include "game/timemanagement/floor/service/ActionOperative.h"
#include "game/timemanagement/floor/service/ItemCooker.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/SelectablePlace.h"
#include "game/timemanagement/floor/service/TM_ActionOperativeTarget.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/floor/service/TM_ServicePoint.h"
#include "game/timemanagement/floor/things/Critter.h"
#include "game/timemanagement/floor/things/HiddenObject.h"
#include "game/timemanagement/floor/things/TM_ClickableActor.h"
#include "game/timemanagement/ui/ItemView.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/InputView.h"
#include "game/ui/input/ROOT_InputBlocker.h"
#include "game/ui/input/ROOT_InputData.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/input/ROOT_PlayerUIController.h"
#include "game/ui/level/ROOT_HUD.h"
#include "game/ui/selection/SelectableWidgets.h"

namespace TimeManagement {

using Root::ActionButtonEventType;

DESCRIBE(TM_PlayerController) {}

namespace {

// It needs a running floor, as the floor isn't checked here.
ActionOperatives& Team() {
    return Floor::Now()->actionOperatives;
}

// Null for everything that isn't a bubble, which is how the callers tell bubbles from things.
const Root::BubbleSpeaker* SpeakerOf(const Object& tapped) {
    const auto* const bubble = tapped.Get<Root::Bubble>();
    return bubble ? bubble->Speaker() : nullptr;
}

/// Some simple services are meant by every tap that reaches them.
Object* Preferred(Vector2 point) {
    for (const TM_OrderTargetSimple* const service : engine::FindAll<TM_OrderTargetSimple>()) {
        // This is asked before the usual search for what lies under the point, so such a service
        // wins even if something else covers it. Where two overlap, the first one found gets the
        // tap. A disabled area doesn't count.
        const auto* const area = service->forceClickPriority ? service->object->Get<engine::Collider>() : nullptr;
        if (area && area->IsEnabled() && area->Contains(point)) return service->object;
    }
    return nullptr;
}

/// What still cooks, or has burnt, can't be had: the tap counts for nothing.
bool IsOutOfReach(const Object& tapped) {
    using State = ItemCooker::State;
    const auto* const cooker = tapped.Get<ItemCooker>();
    return cooker && (cooker->CurrentState() == State::Cooking || cooker->CurrentState() == State::Burned);
}

/// A free room is given to whoever waits for one.
bool LetGuestInto(const OperativeTarget& place) {
    auto* const room = place.object->Get<TM_OrderTargetChangingRoom>();
    // With an occupied or dirty room the tap isn't used up, and TapPlace goes on to send a worker.
    if (!room || room->IsOccupied || room->IsDirty) return false;
    TM_Customer* const guest = TM_OrderTargetChangingRoom::TryGetAnyWaitingCustomer();
    room->HandleWaitingCustomer(guest);
    // True only if somebody was waiting. Then the tap is spent and no worker sets out.
    return guest;
}

}  // namespace

void TM_PlayerController::InterpretInputInternal(Root::ROOT_InputData& input) {
    // Escape goes before all else, even before a lesson, and nothing more of this input is used.
    if (input.Escape) return Root::Managers::Flow()->EscapeContent();
    const auto& players = Root::Managers::InputManager()->CurrentPlayerControllers();
    Root::ROOT_PlayerUIController& player = *players.at(static_cast<std::size_t>(input.InputPlayer));
    player.HandlePointer(input);
    // The lesson is checked after the pointer was handled but before clicks and keys, so that
    // while it holds the input the floor gets only the taps it lets through.
    if (Root::InputHold::ForLesson().by == Root::InputHold::By::Lesson) return InterpretLesson(input);
    if (input.MouseButtonClicked)
        TryToProcessClickCallbacks(input);
    else
        UseSelected(player, input);
}

/// It waits for a tap on one of its things, or on the bubble over it; by keys any other press will do. Where
/// somebody is on the way already, nobody is sent a second time.
void TM_PlayerController::InterpretLesson(Root::ROOT_InputData& input) {
    if (Root::ROOT_PlayerController::SaysLessonIsKnown(input)) return input.SavePrevInput();
    std::vector<Root::DetachedButtonData> wanted = Root::Managers::InputManager()->inputBlocker->Exceptions();
    // Exceptions without a thing can't be tapped on the floor. If only such ones remain, a mouse
    // press does nothing here and a key press is left to the base controller.
    std::erase_if(wanted, [](const Root::DetachedButtonData& one) { return !one.Thing; });
    const bool isPress = input.ActionButtonEventType == ActionButtonEventType::ButtonDown;
    if (!isPress || (wanted.empty() && input.MouseButtonClicked)) return input.SavePrevInput();
    if (wanted.empty()) return (void)Root::ROOT_PlayerController::TryInterpretTutorialSelectableButton(input);
    // By keys the first wanted thing is taken at once, without asking where the pointer is. By
    // mouse it is the first one that was hit.
    const auto meant = std::ranges::find_if(wanted, [&input](const Root::DetachedButtonData& one) {
        return !input.MouseButtonClicked || IsTapped(*one.Thing, input.MousePosition);
    });
    if (meant == wanted.end()) return;
    const auto* const place = meant->Thing->Get<OperativeTarget>();
    const TM_Operative* const worker = place ? place->WorkerFor(input.InputPlayer) : nullptr;
    // Only the sending is left out when the place is already in the worker's plan. The callback
    // below runs either way.
    if (!worker || !worker->HasTargetInSchedule(place))
        CallMouseEvent(*meant->Thing, ActionButtonEventType::ButtonDown, input.InputPlayer);
    if (meant->CallbackAction) meant->CallbackAction();
}

bool TM_PlayerController::IsTapped(const Object& thing, Vector2 point) {
    const auto* const area = thing.Get<engine::Collider>();
    Object* tapped = nullptr;
    Root::ROOT_PlayerController::TryGetTargetGameObject(point, tapped);
    const OperativeTarget* const place = tapped ? PlaceOf(*tapped) : nullptr;
    // Three things count as a hit: the thing itself, something that stands for its place, such as
    // the bubble over it, or a point within the bounds of its area. The last one is generous, and
    // works even if something else covers the thing.
    return tapped == &thing || (place && place->object == &thing) || (area && area->WorldBounds().Contains(point));
}

/// Directions choose a place, and a button taps it. One that was pressed elsewhere, as in a popup, may still be
/// held.
void TM_PlayerController::UseSelected(Root::ROOT_PlayerUIController& player, Root::ROOT_InputData& input) {
    // This is fetched before the player's controller handles the input, so the rest works with
    // what was selected when the input came, even if handling it changes the selection.
    const Ref<Root::SelectableObject> selected = player.CurSelectedObject;
    const ActionButtonEventType event = input.ActionButtonEventType;
    const bool isHandled = player.TryHandleCurrentSelectableObject(input);
    // Null when there was no event, when the controller has used it up, or when nothing is
    // selected.
    const Ref<Object> used = event != ActionButtonEventType::None && !isHandled && selected
                                 ? selected->GetInteractionGameObject(input.ButtonType)
                                 : nullptr;
    // A press sets this, and a frame without an event clears it, since nothing is used then. Other
    // events leave it alone, so they can be compared with the press they belong to.
    if (event == ActionButtonEventType::ButtonDown || event == ActionButtonEventType::None) pressed = used;
    // If a button goes down in a popup and comes up over a place, the place is used now but was
    // never pressed, so the listeners hear nothing.
    if (used && used == pressed && dynamic_cast<const SelectablePlace*>(selected.Get()))
        TM_Managers::EventManager()->ProcessClickCallbacks.Raise(input, used);
    // Only the press itself taps the thing. Holding or letting go must not send a worker again.
    if (used && event == ActionButtonEventType::ButtonDown) CallMouseEvent(*used, event, input.InputPlayer);
    input.SavePrevInput();
}

void TM_PlayerController::AddFloorTo(Root::InputView& view) {
    const auto addPlace = [&view](Object& thing) {
        // Without a collider it can't be tapped, so it isn't offered for choosing either.
        if (!thing.Get<engine::Collider>()) return;
        // This comes before Need, which counts on finding a selectable on the thing.
        Root::SelectableObject::Provide<SelectablePlace>(thing);
        view.Offer(thing.Need<Root::SelectableObject>());
    };
    for (const OperativeTarget* const place : engine::FindAll<OperativeTarget>()) addPlace(*place->object);
    for (const Critter* const critter : engine::FindAll<Critter>()) addPlace(*critter->object);
    for (const auto* const hidden : engine::FindAll<Root::HiddenObject>(engine::Seek::All))
        addPlace(*hidden->object);
    // A tap on a home does nothing when no helper has its role, so such homes can't be chosen.
    for (const auto* const home : engine::FindAll<TM_ActionOperativeTarget>())
        if (Team().GetActionOperativeByRole(home->operativeRole)) addPlace(*home->object);
    const auto addButton = [&view](Object& thing) {
        Root::SelectableObject::Provide<Root::SelectableButton>(thing);
        view.Offer(thing.Need<Root::SelectableObject>());
    };
    for (const ItemView* const slot : engine::FindAll<ItemView>(engine::Seek::All)) addButton(*slot->object);
    for (const Root::ROOT_HUD* const hud : engine::FindAll<Root::ROOT_HUD>(engine::Seek::All))
        if (hud->menuButton) addButton(*hud->menuButton->object);
}

void TM_PlayerController::TryToProcessClickCallbacks(Root::ROOT_InputData& input) {
    if (IsForInterface()) return;
    Object* tapped = Preferred(input.MousePosition);
    if (!tapped) Root::ROOT_PlayerController::TryGetTargetGameObject(input.MousePosition, tapped);
    // Listeners are told even when nothing was hit, so they must be ready for null.
    TM_Managers::EventManager()->ProcessClickCallbacks.Raise(input, tapped);
    if (tapped) return CallMouseEvent(*tapped, input.ActionButtonEventType, input.InputPlayer);
    const bool isTap = input.ActionButtonEventType == ActionButtonEventType::ButtonDown;
    // A tap on nothing gives up the picked helper here, because CallMouseEvent, which does so for
    // taps on things, isn't reached.
    if (isTap && Team().ActionOperativeTargeted) Team().OnActionOperativeTargetNotClicked();
}

/// What lies above the floor keeps it from being tapped. Bubbles belong to it.
bool TM_PlayerController::IsForInterface() {
    const Object* const over = engine::Pointers::At(engine::Input::Main().position);
    // Anything inside a bubble counts as floor, so a tap on a bubble's picture still reaches its
    // speaker.
    return over && !over->GetAbove<Root::Bubble>();
}

/// Whoever was picked to go somewhere is free again when the tap meant something else.
void TM_PlayerController::CallMouseEvent(Object& tapped, ActionButtonEventType event, int player) {
    const bool isTap = event == ActionButtonEventType::ButtonDown;
    if (isTap && !Root::InputHold::InLevel() && IsOutOfReach(tapped)) return;
    // This has to be noted before TapFloor, which may itself lead to a pick. Then wasPicked is
    // false, and the fresh pick isn't thrown away below.
    const bool wasPicked = isTap && Team().ActionOperativeTargeted;
    const bool isTaken = isTap && TapFloor(tapped, player);
    if (wasPicked && Team().ActionOperativeTargeted) Team().OnActionOperativeTargetNotClicked();
    // Events other than a press skip the floor and come straight here.
    if (!isTaken) Root::ROOT_PlayerController::CallMouseEvent(tapped, event);
}

/// Whether the tap was for something of the floor.
bool TM_PlayerController::TapFloor(Object& tapped, int player) {
    const Root::BubbleSpeaker* const speaker = SpeakerOf(tapped);
    OperativeTarget* const meant = speaker ? PlaceOf(tapped) : nullptr;
    // A picked helper goes first, and only if none can be sent does the bubble get its click. The
    // tap isn't finished with that: the checks below still look at the tapped object itself.
    if (meant && !SendHelperTo(*meant->object)) meant->OnBubbleCicked();
    // While input is held in the level, the tap counts as not taken and passes to the base
    // controller.
    if (Root::InputHold::InLevel()) return false;
    if (auto* const place = tapped.Get<OperativeTarget>()) {
        if (!SendHelperTo(tapped)) TapPlace(*place, player);
        return true;
    }
    // With a helper already picked this is passed over, so a tap on a home can end in
    // CallMouseEvent giving up the pick.
    if (auto* const home = tapped.Get<TM_ActionOperativeTarget>(); home && !Team().ActionOperativeTargeted) {
        if (ActionOperative* const helper = Team().GetActionOperativeByRole(home->operativeRole))
            home->Interact(*helper);
        // The tap is taken even if no helper has this role.
        return true;
    }
    if (auto* const critter = tapped.Get<Critter>()) {
        TM_Managers::GameplayCore()->OnCritterClicked(critter);
        return true;
    }
    auto* walker = speaker ? speaker->object->Get<TM_ClickableActor>() : nullptr;
    // For a bubble the speaker is asked first, and the tapped object only if the speaker can't be
    // clicked.
    if (!walker) walker = tapped.Get<TM_ClickableActor>();
    if (walker) walker->OnClick();
    return walker;
}

/// Whoever the player has picked goes to the guest there, unless somebody is there already.
bool TM_PlayerController::SendHelperTo(const Object& place) {
    auto* const spot = place.Get<TM_ActionOperativeTarget>();
    if (!spot || spot->IsBusy || !Team().ActionOperativeTargeted) return false;
    // The spot's role decides who goes. If nobody has it the answer is false, and the caller
    // treats the tap as an ordinary one.
    ActionOperative* const helper = Team().GetActionOperativeByRole(spot->operativeRole);
    if (helper) spot->Interact(*helper);
    return helper;
}

/// It plans the workers' visits by itself.
void TM_PlayerController::OnAutoplayTargetFound(Object& target, int player) {
    // ButtonUp is no tap for CallMouseEvent, so TapFloor is skipped: no worker is sent, no picked
    // helper is given up, and only the base controller gets the event.
    CallMouseEvent(target, ActionButtonEventType::ButtonUp, player);
}

/// Whoever wants to pay is dealt with at the desk, unless their line has a point of its own.
OperativeTarget* TM_PlayerController::PlaceOf(const Object& tapped) {
    const Root::BubbleSpeaker* const speaker = SpeakerOf(tapped);
    const Object& meant = speaker ? *speaker->object : tapped;
    // The search goes from near to far: the thing or speaker itself, then the place where the
    // guest is, then the desk. A guest without a place leads nowhere.
    if (auto* const place = meant.Get<OperativeTarget>()) return place;
    const auto* const guest = meant.Get<TM_Customer>();
    if (!guest || !guest->OrderTarget()) return nullptr;
    if (auto* const point = guest->OrderTarget()->object->Get<OperativeTarget>()) return point;
    TM_CheckoutRegister* const desk = Floor::Now()->CheckoutRegister();
    // The desk stands in only for guests in one of its own lines.
    return desk && desk->IsCheckoutLine(guest->OrderTarget()) ? desk : nullptr;
}

void TM_PlayerController::TapPlace(OperativeTarget& place, int player) {
    auto* const cooker = place.object->Get<ItemCooker>();
    // Cookers that are cooking or burnt were already turned away in CallMouseEvent, so this stops
    // one in some other state that isn't idle.
    if (cooker && cooker->CurrentState() != ItemCooker::State::Idle) cooker->StopCooker();
    if (LetGuestInto(place)) return;
    // The visit is added with the default options, so it goes to the end of the plan. Without a
    // worker for this player nothing happens.
    if (TM_Operative* const worker = place.WorkerFor(player)) worker->AddTarget(place);
}

}  // namespace TimeManagement
