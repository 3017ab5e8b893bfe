/*
 * Shows characters in rows, with one slot for each animation of a skeleton, and remembers the rows
 * between sessions. Begin opens the asset bundles, fills the character list and rebuilds the
 * stored rows; the button for a new row goes through the same Populate. The shared state is
 * _horizontalLists: adding, removing and clearing rows change it first and then call
 * UpdatePlayerPrefs, which writes it out whole.
 */
#include "game/debug/AnimationViewer.h"

#include <algorithm>
#include <array>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/motion/Figure.h"
#include "engine/storage/Preferences.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextField.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/core/genre/ILevelManager.h"
#include "game/debug/AnimationViewerList.h"
#include "game/platform/bundles/AssetBundlesSettings.h"
#include "game/platform/bundles/ROOT_AssetBundlesManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/widgets/AnimationViewerSlot.h"

namespace Root {

DESCRIBE(AnimationViewer) {
    NEEDS(horizontalList, animationSlot, populateButton, clearButton, closeButton, horizontalListParent,
          animationFilter, characterDropdown, directionDropdown);
}

namespace {

/// What is stored of the rows: a text for each of these, with an entry of every row.
struct StoredPart {
    const char* key;
    std::string AnimationViewerList::*part;
};
// RestoreRows reads these by position, 0 for actors, 1 for skeletons and 2 for attachments, so
// their order has to stay.
constexpr std::array storedParts{StoredPart{"VIEWER_ACTORS", &AnimationViewerList::actorName},
                                 StoredPart{"VIEWER_SKELETONS", &AnimationViewerList::skeletonName},
                                 StoredPart{"VIEWER_ATTACHMENT", &AnimationViewerList::attachmentName}};
constexpr char endOfEntry = '@';
constexpr const char* noAttachment = "Nothing";

}  // namespace

void AnimationViewer::Created() {
    object->SetActive(false);
}

void AnimationViewer::Started() {
    animationFilter->changed.Connect(this, &AnimationViewer::FilterAnimations);
    populateButton->clicked.Connect(this, [this] { Start(AddRow()); });
    clearButton->clicked.Connect(this, &AnimationViewer::Clear);
    closeButton->clicked.Connect(this, &AnimationViewer::Hide);
}

void AnimationViewer::Enabled() {
    if (!_isFilled) Start(Begin());
}

Routine AnimationViewer::Begin() {
    co_await OpenBundles();
    _isFilled = true;
    FillCharacters();
    RestoreRows();
}

Routine AnimationViewer::OpenBundles() {
    // The manager is asked only while _bundles is empty; Clear empties it, so the next row asks
    // again.
    if (ROOT_AssetBundlesManager* const manager =
            _bundles.empty() ? Managers::AssetBundlesManager().Get() : nullptr)
        co_await manager->GetBundleRequestForNonScene(AssetBundlesSettings::DefaultAssetsAbName, _bundles);
    // A copy, because Clear can empty _bundles while this waits, which would invalidate a loop
    // over the member.
    const std::vector<engine::Bundle> opening = _bundles;
    for (const engine::Bundle& bundle : opening) co_await bundle;
}

void AnimationViewer::FillCharacters() {
    std::vector<std::string> names;
    for (const Ref<engine::TemplateFile>& file : engine::Assets::LoadAll<engine::TemplateFile>("Actors"))
        if (const Object* const actor = file->Root(); actor && actor->Get<ROOT_Actor>())
            names.push_back(actor->Name());
    characterDropdown->SetOptions(std::move(names));
}

// Over the game

void AnimationViewer::Show() {
    Managers::InputManager()->SetView(*this);
    object->SetActive(true);
    PauseGameplay(false);
}

void AnimationViewer::Hide() {
    ReturnToPreviousView();
    object->SetActive(false);
    PauseGameplay(true);
}

void AnimationViewer::PauseGameplay(bool unpause) {
    // Show hands in false and Hide true; without a level the call is left out, so the viewer opens
    // there too.
    if (auto* const level = Mechanics::ILevelManager::Now()) level->PauseGame(unpause);
}

// Its rows

Routine AnimationViewer::AddRow() {
    co_await OpenBundles();
    // The dropdowns are read after the wait, so a choice changed meanwhile counts.
    Populate(characterDropdown->Chosen(), directionDropdown->Index(), noAttachment);
}

void AnimationViewer::Populate(const std::string& actorName, int skeleton, const std::string& attachment) {
    std::string prefab;
    const bool hasName = FUNCTIONS::TryGetActorPrefabName(actorName, prefab);
    const Template<ROOT_Actor> actor = hasName ? Template<ROOT_Actor>("Actors/" + prefab) : Template<ROOT_Actor>();
    // Leaves before anything is copied or stored: an unknown actor gets no row, and a stored one
    // drops out when the next row is saved.
    if (!actor) return Report::Error("Could not find actor prefab for {0}.", actorName);

    AnimationViewerList& list = *horizontalList.Copy(horizontalListParent);
    // The three texts are set before the calls below: AddSlots hands attachmentName to the slots,
    // and UpdatePlayerPrefs stores all three.
    list.actorName = actorName;
    list.skeletonName = std::to_string(skeleton);
    list.attachmentName = attachment;
    _horizontalLists.emplace_back(list);
    const ROOT_Actor::Skeleton& wanted = actor->GetSkeletonDataAsset(SetSkeletonType(skeleton));
    // With no asset for the wanted type the actor's default is shown, though skeletonName keeps
    // the number asked for.
    AddSlots(list, wanted ? wanted : actor->defaultSkeleton);
    UpdatePlayerPrefs();
}

void AnimationViewer::AddSlots(AnimationViewerList& list, const ROOT_Actor::Skeleton& skeleton) const {
    if (!skeleton) return;
    // Slots go under the row's first child, so the row's template needs at least one.
    Object* const parent = list.object->Children().front();
    for (const auto& [name, animation] : skeleton->animations) {
        AnimationViewerSlot& slot = *animationSlot.Copy(parent);
        slot.object->SetActive(true);
        slot.SetAnimation(skeleton, name);
        list.slots.emplace_back(slot);
        CalculateAnimationViewport(slot);
        slot.ToggleAtachment(list.attachmentName);
    }
}

/// Whoever reaches nowhere to the left of the own place needs more room on the right.
void AnimationViewer::CalculateAnimationViewport(const AnimationViewerSlot& slot) {
    constexpr float leastReach = 0.1F;
    const float place = slot.skeletonGraphic->object->transform.Position().x;
    // With place at 5, a left edge at 4.95 lies right of 4.9 and changes the size; one at 4.5
    // doesn't.
    if (slot.skeletonGraphic->WorldBounds().min.x > place - leastReach) slot.object->transform.SetSize({500, 0});
}

ROOT_Actor::SkeletonType AnimationViewer::SetSkeletonType(int index) {
    using enum ROOT_Actor::SkeletonType;
    // Indices 1 to 4 are taken as enumerator values; 0, and stored numbers out of range, become S.
    return index >= 1 && index <= 4 ? static_cast<ROOT_Actor::SkeletonType>(index) : S;
}

void AnimationViewer::DestroyViewerList(AnimationViewerList& list) {
    // Taken out before storing, or the row would come back with the next restore; destroyed last,
    // because the steps before still use the list.
    std::erase(_horizontalLists, &list);
    UpdatePlayerPrefs();
    list.object->Destroy();
}

void AnimationViewer::Clear() {
    for (const Ref<AnimationViewerList>& list : _horizontalLists)
        if (list) list->object->Destroy();
    _horizontalLists.clear();
    UpdatePlayerPrefs();
    _bundles.clear();
}

void AnimationViewer::FilterAnimations(const std::string& text) {
    // Both sides are lowered, so case doesn't matter; an empty filter is found in every name and
    // shows all slots.
    const std::string wanted = engine::text::Lower(text);
    for (const Ref<AnimationViewerList>& list : _horizontalLists)
        for (const Ref<AnimationViewerSlot>& slot : list->slots)
            slot->object->SetActive(engine::text::Lower(slot->animationName->Get()).find(wanted) !=
                                    std::string::npos);
}

// What is kept of them

void AnimationViewer::UpdatePlayerPrefs() const {
    for (const StoredPart& stored : storedParts) {
        std::string entries;
        // Rows Cat and Dog with skeletons 1 and 0 give "Cat@Dog@" and "1@0@". Entries are matched
        // by place, so no name may hold '@'.
        for (const Ref<AnimationViewerList>& list : _horizontalLists) entries += (*list).*stored.part + endOfEntry;
        engine::Preferences::SetText(stored.key, entries);
    }
}

void AnimationViewer::RestoreRows() {
    // All texts are read before the first Populate, because that stores the rows made so far over
    // them. They also have to outlive the views that are split from them.
    std::array<std::string, storedParts.size()> texts;
    std::ranges::transform(storedParts, texts.begin(),
                           [](const StoredPart& stored) { return engine::Preferences::GetText(stored.key); });
    const std::vector<std::string_view> actors = engine::text::Split(texts[0], endOfEntry);
    const std::vector<std::string_view> skeletons = engine::text::Split(texts[1], endOfEntry);
    const std::vector<std::string_view> attachments = engine::text::Split(texts[2], endOfEntry);
    // Attachments don't count for the limit: a row without an entry there falls back to "Nothing".
    for (std::size_t i = 0; i < std::min(actors.size(), skeletons.size()); ++i) {
        const auto skeleton = engine::text::ToInteger(skeletons[i]);
        // Skips the empty piece that a closing '@' can leave, and entries whose skeleton is no
        // number.
        if (actors[i].empty() || !skeleton) continue;
        Populate(std::string(actors[i]), static_cast<int>(*skeleton),
                 i < attachments.size() ? std::string(attachments[i]) : noAttachment);
    }
}

}  // namespace Root
