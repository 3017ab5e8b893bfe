/*
 * Runs one half of the character choice: a carousel with a page for each class, on which one
 * figure of that class is visible at a time. ReloadView builds the pages from the characters
 * table, and InitCarousel starts the carousel a frame later. From then on the carousel's target
 * child decides the current page, and the page's visible index the current character. A new page
 * or figure leads to ShowChoice, which records the choice in _playerData, tells the parent popup
 * and sets the animations.
 */
#include "game/meta/characters/ROOT_ChooseCharacterController.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/draw/Sprite.h"
#include "engine/motion/Figure.h"
#include "engine/scene/Object.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "game/core/FUNCTIONS.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/Tables.h"
#include "game/data/sheets/ROOT_CharactersSheet.h"
#include "game/data/sheets/ROOT_MainSpreadSheet.h"
#include "game/meta/characters/ROOT_ChooseCharacterPopup.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/ui/BrokenGame.h"
#include "game/ui/ROOT_UIConfig.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/carousel/InfiniteScroll.h"
#include "game/ui/carousel/UI_InfiniteScrollSnap.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/popups/ROOT_DescriptionPopup.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/skins/SkinableWidgets.h"
#include "game/ui/widgets/AnimationViewerSlot.h"

namespace Root {

DESCRIBE(ROOT_ChooseCharacterController) {
    NEEDS(pagePrefab, characterPrefab, infiniteScroll, resizableInfiniteScrollSnap, charactersParent);
    FIELDS(showDescriptionButton, changeBodyTypeButton, readyToggle, changeNameInputField, ControllerId,
           CurrentCharacterClass);
}

void ROOT_ChooseCharacterController::Created() {
    // The half has to lie below a ROOT_ChooseCharacterPopup, as _parent is used without asking
    // from here on.
    _parent = object->GetAbove<ROOT_ChooseCharacterPopup>();
    const auto halves = _parent->object->GetAllBelow<ROOT_ChooseCharacterController>();
    // The place among the popup's halves becomes the player's index: 0 for the first found, 1 for
    // the second.
    ControllerId = static_cast<int>(std::ranges::find(halves, this) - halves.begin());
}

void ROOT_ChooseCharacterController::Started() {
    resizableInfiniteScrollSnap->CenterChildChanged.Connect(
        this, &ROOT_ChooseCharacterController::OnCenterChildChangeEnd);
    if (showDescriptionButton)
        showDescriptionButton->clicked.Connect(this, &ROOT_ChooseCharacterController::OnShowDescriptionButtonClick);
    if (changeBodyTypeButton)
        changeBodyTypeButton->clicked.Connect(this, &ROOT_ChooseCharacterController::OnChangeBodyTypeButtonClick);
    if (readyToggle) readyToggle->changed.Connect(this, [this](bool) { _parent->SetNextButtonInteractable(); });
    if (changeNameInputField)
        changeNameInputField->changed.Connect(
            this, [this](const std::string& name) { _playerData.PlayerName = engine::text::Trim(name); });
}

// The pages

void ROOT_ChooseCharacterController::ReloadView() {
    // Rows are added to whatever pages exist, so Clear has to run between two loads; otherwise
    // each character would be on its page twice.
    if (const auto& people = tables::Main()->charactersSheet)
        for (const auto& [id, row] : people->Rows) AddCharacter(PageOfClass(row.characterClass), row);
    // With no table or no rows the carousel is never started, since it would have no page to
    // centre.
    if (_pages.empty()) return BrokenGame::Show("there is nobody whom a player could be");
    // ControllerId counts from 0 and the names from 1, so the second half offers the default name
    // followed by 2.
    _playerData.PlayerName =
        (*Managers::LangManager())["ui_default_profile_name"] + " " + std::to_string(ControllerId + 1);
    if (changeNameInputField) changeNameInputField->Offer(_playerData.PlayerName);
    Start(InitCarousel());
}

void ROOT_ChooseCharacterController::Clear() {
    if (readyToggle) readyToggle->SetQuietly(false);
    // The list is emptied before the first page is destroyed, so PageOf can't hand out a page that
    // is going away.
    for (const Page& page : std::exchange(_pages, {})) page.object->Destroy();
}

/// The pages have their places then.
Routine ROOT_ChooseCharacterController::InitCarousel() {
    co_await NextFrame();
    infiniteScroll->Init();
    resizableInfiniteScrollSnap->Init();
    // Taken as already current, so a first report of this same page isn't mistaken for a change in
    // OnCenterChildChangeEnd.
    _currentChild = resizableInfiniteScrollSnap->TargetChild;
}

// Finds the page of a class or makes it when the class first turns up, so pages stand in the order
// in which the table brings their classes.
ROOT_ChooseCharacterController::Page& ROOT_ChooseCharacterController::PageOfClass(
    const std::string& characterClass) {
    const auto known = std::ranges::find(_pages, characterClass, &Page::CharacterClass);
    if (known != _pages.end()) return *known;

    constexpr float shareOfWidth = 0.4F;
    Object& page = *pagePrefab.Copy(charactersParent);
    page.SetName(pagePrefab->Name() + "_" + std::to_string(_pages.size() + 1));
    // A copy 1000 wide is cut to 400. The position below uses the number of pages so far, so the
    // third page stands at 2 * 400 = 800, and they join without a gap.
    const float width = page.transform.Size().x * shareOfWidth;
    page.transform.SetSize({width, resizableInfiniteScrollSnap->object->transform.Size().y});
    page.transform.SetPosition(Vector2{width * static_cast<float>(_pages.size()), 0});
    return _pages.emplace_back(page, characterClass);
}

// Null when no page has this object, which is also the answer while there are no pages.
const ROOT_ChooseCharacterController::Page* ROOT_ChooseCharacterController::PageOf(const Object* object) const {
    const auto found = std::ranges::find_if(_pages, [object](const Page& page) { return page.object == object; });
    return found == _pages.end() ? nullptr : &*found;
}

void ROOT_ChooseCharacterController::AddCharacter(Page& page, const CharactersSheetData& row) const {
    // The model's name gets a suffix here, so hero in the table becomes heroSelect; the reports
    // and the object's name show this longer form.
    CharacterDisplayData character{.Id = row.id,
                                   .displayNameId = row.displayName,
                                   .descriptionId = row.description,
                                   .SpineModel = row.spineModel + "Select",
                                   .AnimationStart = row.animationStart,
                                   .CharacterClass = row.characterClass,
                                   .ToggleItems = row.toggleItems};
    // The slot has to exist before ShowModel, which draws into it.
    character.AnimationViewerSlot = characterPrefab.Copy(page.object);
    Object& view = *character.AnimationViewerSlot->object;
    view.SetName(character.SpineModel + "_" + character.CharacterClass);
    ShowModel(character);
    // Asked before the character joins the list, when the size is still the index it is about to
    // get. With visible at 0, the first figure is switched on and the second, at size 1, is
    // switched off.
    view.SetActive(page.characters.size() == page.visible);
    page.characters.push_back(std::move(character));
}

/// In the middle of its page.
void ROOT_ChooseCharacterController::ShowModel(const CharacterDisplayData& character) {
    std::string prefab;
    FUNCTIONS::TryGetActorPrefabName(character.SpineModel, prefab);
    const Template<ROOT_Actor> actor("Actors/" + prefab);
    const ROOT_Actor::Skeleton skeleton =
        actor ? actor->GetSkeletonDataAsset(ROOT_Actor::SkeletonType::S) : nullptr;
    // A missing actor and an actor without this skeleton end in the same report, and the slot gets
    // no animation.
    if (!skeleton) return Report::Error("Could not find actor prefab for {0}.", character.SpineModel);
    const AnimationViewerSlot& slot = *character.AnimationViewerSlot;
    slot.InitAnimation(skeleton);
    for (const std::string& item : character.ToggleItems) slot.ToggleAtachment(item);
    PlayCharacterAnimation(character, Managers::ConfigManager()->UIConfig->animationIdle);
    slot.object->transform.SetScale(DEFAULT_SPINE_SCALE);
    engine::Transform& model = slot.skeletonGraphic->object->transform;
    // The first picture of the skeleton gives the height: 300 moves the model to y = -150, and a
    // skeleton without pictures leaves it at 0.
    const float height = skeleton->Pictures().empty() ? 0 : skeleton->Pictures().front()->Size().y;
    model.SetAnchoredPosition({model.AnchoredPosition().x, -height / 2});
}

// The choice

const CharacterDisplayData* ROOT_ChooseCharacterController::CurrentCharacter() const {
    // The carousel's target is the only record of which page is current. It may be no page of
    // ours, as after Clear, so callers have to expect null.
    const Page* const page = PageOf(resizableInfiniteScrollSnap->TargetChild);
    return page ? &page->characters[page->visible] : nullptr;
}

void ROOT_ChooseCharacterController::ShowChoice() {
    const CharacterDisplayData* const chosen = CurrentCharacter();
    if (!chosen) return;
    _playerData.CharacterClass = chosen->CharacterClass;
    _playerData.CharacterID = chosen->Id;
    if (showDescriptionButton) showDescriptionButton->text->Set(chosen->DisplayName());
    _parent->SetCurrentCharacterData(*chosen);
    const ROOT_UIConfig& names = *Managers::ConfigManager()->UIConfig;
    // Goes over the figures of all pages, so the one chosen before falls back to idle. Comparing
    // addresses works because chosen points into these same lists.
    for (const Page& page : _pages)
        for (const CharacterDisplayData& character : page.characters)
            PlayCharacterAnimation(character, &character == chosen ? names.animationAmbient : names.animationIdle);
}

void ROOT_ChooseCharacterController::PlayCharacterAnimation(const CharacterDisplayData& character,
                                                            const std::string& animation) {
    engine::Figure& figure = *character.AnimationViewerSlot->skeletonGraphic;
    if (!figure.Has(animation))
        return Report::Warning("Could not load {0} animation from {1} model.", animation, character.SpineModel);
    // An animation already under way is left alone. ShowChoice comes by here for every figure, and
    // playing it anew would throw those that haven't changed back to their start.
    if (figure.Current() != animation) figure.Play(animation);
}

void ROOT_ChooseCharacterController::SetPageInstant(const std::string& characterClass) {
    const auto page = std::ranges::find(_pages, characterClass, &Page::CharacterClass);
    // An unknown class leaves page and choice as they were.
    if (page == _pages.end()) return;
    CurrentCharacterClass = characterClass;
    // Noted before the carousel moves, so a report of this page coming from SetScreen is ignored
    // and the choice is shown only once, below.
    _currentChild = page->object;
    resizableInfiniteScrollSnap->SetScreen(*page->object);
    // ShowChoice asks the carousel for its target, so it has to come after SetScreen.
    ShowChoice();
}

/// Heard all the while that the carousel turns.
void ROOT_ChooseCharacterController::OnCenterChildChangeEnd() {
    const Page* const page = PageOf(resizableInfiniteScrollSnap->TargetChild);
    // Reports of the page that is already current stop here, so the choice is shown once for each
    // change of page.
    if (!page || _currentChild == page->object) return;
    _currentChild = page->object;
    CurrentCharacterClass = page->CharacterClass;
    ShowChoice();
}

void ROOT_ChooseCharacterController::OnChangeBodyTypeButtonClick() {
    // All pages move on, not only the one in the middle, so pages with equally many figures stay
    // in step when the carousel turns.
    for (Page& page : _pages) {
        const auto show = [&page](bool on) {
            page.characters[page.visible].AnimationViewerSlot->object->SetActive(on);
        };
        show(false);
        // Two figures alternate 0, 1, 0, and a single one stays at 0. The division is sound
        // because ReloadView makes a page only to put a character on it.
        page.visible = (page.visible + 1) % page.characters.size();
        show(true);
    }
    // The page is the same, so the carousel reports nothing and the new figure has to be announced
    // from here.
    ShowChoice();
}

void ROOT_ChooseCharacterController::OnShowDescriptionButtonClick() {
    ROOT_DescriptionPopup* popup = nullptr;
    const CharacterDisplayData* const character = CurrentCharacter();
    if (!character || !Managers::UIManager()->TryGetUIElement(popup)) return;
    popup->Control = ControllerId == 1 ? ControlType::PlayerTwo : ControlType::Singleplayer;
    popup->Open(character->DisplayName(), character->Description());
}

// Two players

bool ROOT_ChooseCharacterController::IsReady() const {
    // A half without a toggle never counts as ready.
    return readyToggle && readyToggle->IsOn();
}

void ROOT_ChooseCharacterController::SetSelectableObjectsForController() const {
    // The cast relies on PlayerControllerEnum numbering the players from 0 in the order of the
    // halves.
    for (SelectableObject* const one : object->GetAllBelow<SelectableObject>())
        one->PlayerController = static_cast<PlayerControllerEnum>(ControllerId);
}

void ROOT_ChooseCharacterController::SelectFirstSelectableObject() const {
    // Selection starts at the name field; a half without one leaves the selection as it is.
    if (changeNameInputField)
        Managers::InputManager()->SetSelectableObject(ControllerId,
                                                      changeNameInputField->object->Get<SelectableObject>());
}

}  // namespace Root
