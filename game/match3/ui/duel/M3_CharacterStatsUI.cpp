/*
 * Shows one side of a duel and keeps it up to date from the character in characterToRead. Created
 * connects the events, and SetCharacterToRead then stores the character, sets texts and ranges,
 * makes the spell widgets and refreshes the values. Buttons for active spells stand in
 * activeSpellButtons; icons for passive spells and lasting effects stand in buffEffects, one for
 * each id. Effect events change the icons when they concern this panel's character. Clear takes
 * the widgets out of the screen's slots, empties both collections and forgets the character, after
 * which another can be set.
 */
#include "game/match3/ui/duel/M3_CharacterStatsUI.h"

#include <algorithm>
#include <utility>

#include "engine/base/Enum.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/match3/battle/M3_Character.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/M3_TurnCountDown.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/ui/M3_UIManager.h"
#include "game/match3/ui/duel/FadingHint.h"
#include "game/match3/ui/duel/M3_SpellButtonUI.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"
#include "game/profile/ROOT_MultiplayerManager.h"
#include "game/profile/ROOT_PlayerProfile.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_IngameMenu.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/widgets/Button.h"
#include "game/ui/widgets/Image.h"
#include "game/ui/widgets/Text.h"

namespace Match3 {

using Root::Managers;
using Root::SelectableObject;

DESCRIBE(M3_CharacterStatsUI) {
    // The code below dereferences what stands here without asking. A widget that a panel may lack
    // belongs under FIELDS and needs a test where it is used.
    NEEDS(characterNameText, characterHealthSlider, manaParent, fireSlider, iceSlider, spellsParent,
          passiveSpellsParent, passiveComboSpellsParent, SpellButtonUITemplate, PassiveSpellButtonUITemplate,
          passiveSpellInfoPanel, passiveSpellInfoText, turnFlag);
    FIELDS(lostHealthSlider, healthAmountDisplayText, manaSliders, fireResistIcon, hintFireParent, iceResistIcon,
           hintIceParent, spellStatusesText, switchIcon, turnIndicator, turnFlagText, _reverseButtonUI);
    FIELDS(defenseSprite, healSprite, frostSprite, burnSprite, increaseSprite, snowSprite, skullSprite);
    CALLS(ShowIceSliderHint, ShowFireSliderHint, AddStatus, RemoveStatus, SetSwitchIcon, DisableAllSpellsButtons,
          HideAllSpellsHints);
}

void M3_CharacterStatsUI::Created() {
    M3_EventManager& events = *M3_Managers::EventManager();
    events.PlayerStateAffected.Connect(this, &M3_CharacterStatsUI::RefreshStatsValues);
    events.TurnEnded.Connect(this, &M3_CharacterStatsUI::RefreshStatsValues);
    events.PlayerPerformedAction.Connect(this, &M3_CharacterStatsUI::UpdateSpellsButtonStatus);
    events.TurnPointedOut.Connect(this, &M3_CharacterStatsUI::OnTurnPointedOut);
    events.TurnStarted.Connect(this, &M3_CharacterStatsUI::OnTurnStarted);
    events.TurnStart.Connect(this, &M3_CharacterStatsUI::UpdateSpellsButtonStatus);
    // Whoever casts, the buttons are refreshed, so neither argument is needed.
    events.SpellCasted.Connect(this, [this](M3_Character*, M3_Spell*) { UpdateSpellsButtonStatus(); });
    events.SpellEffectStarted.Connect(this, &M3_CharacterStatsUI::OnSpellEffectStarted);
    events.SpellEffectEnded.Connect(this, &M3_CharacterStatsUI::OnSpellEffectEnded);
    events.DuelCleared.Connect(this, &M3_CharacterStatsUI::Clear);
    Managers::EventManager()->LanguageChanged.Connect(this, [this](auto, auto) { ShowTexts(); });
}

// Whose it is

void M3_CharacterStatsUI::SetCharacterToRead(M3_Character& character) {
    // Stored first, because ShowTexts, OwnName and RefreshStatsValues read it.
    characterToRead = character;
    ShowTexts();
    characterHealthSlider->most = static_cast<float>(character.MaxHp());
    if (lostHealthSlider) lostHealthSlider->most = characterHealthSlider->most;
    manaSliders.SetupSliders(character);
    const bool needsMana = std::ranges::any_of(manaParent->Children(), &Object::IsActiveSelf);
    // The whole mana block is hidden when none of its children is active, and for an AI_minion in
    // any case.
    manaParent->SetActive(needsMana && character.Type != M3_CharacterType::AI_minion);
    const auto showResistance = [&character](const Ref<Object>& icon, std::uint32_t maximum) {
        constexpr std::uint32_t usual = 100;
        // For characters the AI controls, and above the usual maximum: 100 hides the icon, 150
        // shows it.
        if (icon) icon->SetActive(character.IsAIcontrolled() && maximum > usual);
    };
    showResistance(fireResistIcon, character.FireMaxValue());
    showResistance(iceResistIcon, character.IceMaxValue());
    for (const auto& spell : character.SpellsForThisCharacter) CreateSpellUI(*spell);
    RefreshStatsValues();
}

void M3_CharacterStatsUI::ShowTexts() const {
    // The language can change before a character is set or after Clear.
    if (!characterToRead) return;
    characterNameText->Set(NameOf(*characterToRead));
    if (turnFlagText) turnFlagText->Set((*Managers::LangManager())["UI_turn"]);
    for (const Ref<M3_SpellButtonUI>& spell : activeSpellButtons) spell->ShowTexts();
}

// In a game for two the name comes from the player's entry, 1 for the reflected actor and 0 for
// the other, or from the character itself if there is no such entry. Otherwise an AI's
// CharacterName is a key for the language table, and a human gets the name of the current profile.
std::string M3_CharacterStatsUI::NameOf(const M3_Character& character) {
    if (Root::IsGameForTwo()) {
        const auto* const player =
            Managers::MultiplayerManager()->AllPlayerData.Find(character.ReflectActor ? 1 : 0);
        return player ? player->PlayerName : character.PlayerName;
    }
    return character.IsAIcontrolled() ? (*Managers::LangManager())[character.CharacterName]
                                      : Managers::PlayerProfile()->CurrentName();
}

/// "frost_door_PlayerOne": tutorials find things by it.
std::string M3_CharacterStatsUI::OwnName(const std::string& id) const {
    // Needs a character to read. The type at the end keeps the two panels apart when both have the
    // same spell.
    return id + "_" + std::string(engine::NameOf(characterToRead->Type));
}

void M3_CharacterStatsUI::CreateSpellUI(M3_Spell& spell) {
    // A passive spell gets an icon under its own ID instead of a button. Without a timer it lands
    // among those that don't end.
    if (spell.IsPassive) return CreateBuffEffectUI(spell.ID, spell, nullptr);
    M3_SpellButtonUI* const button = SpellButtonUITemplate.Copy(spellsParent);
    button->object->SetName(OwnName(spell.ID));
    button->Init(spell, _reverseButtonUI);
    activeSpellButtons.emplace_back(button);
}

namespace {

// Has to come before the button is destroyed, or the screen would keep a slot for something that
// is gone. Without a selectable or a screen there is no slot to give back.
void Leave(const Root::Button& button) {
    const auto* const selectable = button.object->Get<SelectableObject>();
    Root::ROOT_IngameMenu* const screen = Root::ROOT_IngameMenu::Now();
    if (selectable && screen) screen->RemoveSlotFromView(*selectable);
}

}  // namespace

void M3_CharacterStatsUI::Clear() {
    if (!characterToRead) return;
    // Buttons() reads activeSpellButtons and buffEffects, so this comes before the objects are
    // destroyed and the two are emptied.
    for (const Root::Button* const button : Buttons()) Leave(*button);
    for (const Ref<Object>& parent : {spellsParent, passiveSpellsParent, passiveComboSpellsParent})
        Extensions::ClearAllChildrens(*parent);
    for (const Ref<FadingHint>& hint : {passiveSpellInfoPanel, hintFireParent, hintIceParent})
        if (hint) hint->object->SetActive(false);
    activeSpellButtons.clear();
    buffEffects.Clear();
    // From here on the refreshing handlers find nothing to show, and a second Clear returns at its
    // first line.
    characterToRead = nullptr;
    if (spellStatusesText) spellStatusesText->Set("");
}

// How it is

void M3_CharacterStatsUI::RefreshStatsValues() {
    if (!characterToRead) return;
    ShowHealth();
    manaSliders.UpdateSliders(*characterToRead);
    const auto show = [](engine::Slider& meter, float value, std::uint32_t maximum) {
        meter.most = static_cast<float>(maximum);
        meter.Set(value);
        // A meter at 1 or below is hidden: 1 doesn't show, 1.5 does.
        meter.object->SetActive(value > 1);
    };
    show(*fireSlider, characterToRead->FireValue(), characterToRead->FireMaxValue());
    show(*iceSlider, characterToRead->IceValue(), characterToRead->IceMaxValue());
    UpdateSpellsButtonStatus();
}

void M3_CharacterStatsUI::ShowHealth() {
    const float present = characterToRead->CurrentHp();
    // Read before the slider is set, since the old value is where the loss starts from. If health
    // falls from 80 to 60, the main slider jumps to 60 while the lost one starts at 80 and follows
    // after 0.4 seconds.
    const float before = characterHealthSlider->Get();
    characterHealthSlider->Set(present);
    if (healthAmountDisplayText)
        healthAmountDisplayText->Set(std::to_string(static_cast<int>(present)) + "/" +
                                     std::to_string(characterToRead->MaxHp()));
    // Many events refresh the panel without a change in health; they must not start the motion
    // again.
    if (!lostHealthSlider || present == before) return;
    // The larger value is taken for a hit that comes while the last loss is still running. With
    // the lost slider at 75 and the main one going from 60 to 50, it goes on from 75 and doesn't
    // jump to 60.
    engine::Change(*lostHealthSlider, std::max(lostHealthSlider->Get(), before), present, 0.5F,
                   [this](float value) { lostHealthSlider->Set(value); })
        .After(0.4F);
}

void M3_CharacterStatsUI::UpdateSpellsButtonStatus() {
    for (const Ref<M3_SpellButtonUI>& spell : activeSpellButtons) {
        spell->UpdateButtonState();
        spell->UpdateSpellTextColor();
    }
    // Renews the number alone. Whether it is visible, and in which row the icon stands, was
    // settled in CreateBuffIcon.
    for (const auto& [id, effect] : buffEffects)
        if (effect.Timer) effect.Button->text->Set(std::to_string(effect.Timer->CurrentRemaningTurns()));
}

Vector3 M3_CharacterStatsUI::HealthHandlePosition() const {
    const Ref<Object>& handle = characterHealthSlider->handle;
    // A slider without a handle gives its own position instead.
    return (handle ? *handle : *characterHealthSlider->object).transform.WorldPosition();
}

bool M3_CharacterStatsUI::TryGetManaHandlePosition(const Ref<ManaConfig>& mana, Vector3& position) const {
    M3_ManaSliderUI* slider = nullptr;
    // On false, position is left as the caller had it.
    if (!manaSliders.TryGetManaSlider(mana, slider)) return false;
    position = slider->object->transform.WorldPosition();
    return true;
}

// What lasts

void M3_CharacterStatsUI::OnSpellEffectStarted(M3_Character* character, M3_Spell* spell, Timer timer) {
    // The icon is kept under EffectID, and OnSpellEffectEnded asks for the same id to find it
    // again. An effect on the other side is left to the other panel.
    if (character == characterToRead) CreateBuffEffectUI(spell->EffectID(*character), *spell, timer);
}

void M3_CharacterStatsUI::OnSpellEffectEnded(M3_Character* character, M3_Spell* spell) {
    if (character == characterToRead) RemoveBuffEffectUI(spell->EffectID(*character));
}

void M3_CharacterStatsUI::CreateBuffEffectUI(const std::string& buffID, M3_Spell& spell, const Timer& timer) {
    const Ref<Sprite> picture =
        spell.ComesFromItem() ? Managers::PlayerInventoryManager()->GetItemSprite(spell.SpellSource) : nullptr;
    // The description is made when the icon is clicked, so it is in the language of that moment.
    // The spell may have gone by then, which gives an empty text.
    CreateBuffIcon(buffID, picture, timer, [spell = Ref(spell)] {
        return spell ? M3_SpellButtonUI::DescriptionOf(*spell) : std::string();
    });
}

void M3_CharacterStatsUI::CreateBuffEffectUI(const std::string& buffID, const std::string& descriptionKey,
                                             const Timer& timer) {
    // Keeps the key and not the text, so a change of language reaches icons that are already
    // there.
    CreateBuffIcon(buffID, nullptr, timer, [descriptionKey] { return (*Managers::LangManager())[descriptionKey]; });
}

void M3_CharacterStatsUI::CreateBuffIcon(const std::string& buffID, const Ref<Sprite>& picture, const Timer& timer,
                                         std::function<std::string()> describe) {
    // The first icon for an id stays with its timer; a second request for it changes nothing until
    // RemoveBuffEffectUI has run.
    if (!characterToRead || buffEffects.Contains(buffID)) return;
    // No timer gives -1, which is treated like 0 turns left: the icon goes to passiveSpellsParent
    // and its number is hidden. With 3 turns left it goes to passiveComboSpellsParent and shows
    // "3".
    const int turns = timer ? timer->CurrentRemaningTurns() : -1;
    Root::Button& icon =
        *PassiveSpellButtonUITemplate.Copy(turns > 0 ? passiveComboSpellsParent : passiveSpellsParent);
    icon.object->SetName(OwnName(buffID));
    // The icon is captured by reference, which holds because the connection hangs on the icon's
    // own signal.
    icon.clicked.Connect(
        this, [this, &icon, describe = std::move(describe)] { TogglePassiveSpellInfo(describe(), icon); });
    icon.text->object->SetActive(turns > 0);
    icon.text->Set(std::to_string(turns));
    // In a mirrored panel the icon is mirrored once more, and -1 times -1 gives 1, so picture and
    // number read the right way round.
    if (_reverseButtonUI) icon.object->transform.SetScale(icon.object->transform.Scale() * Vector2{-1, 1});
    // The picture handed in comes first, then the one found for the id. With neither, the
    // template's own stays.
    if (const Ref<Sprite> shown = picture ? picture : Of(buffID)) icon.icon->sprite = shown;
    Root::ROOT_IngameMenu* const screen = Root::ROOT_IngameMenu::Now();
    auto* const selectable = icon.object->Get<SelectableObject>();
    if (selectable && screen) screen->AddSlotToView(*selectable);
    buffEffects[buffID] = {icon, timer};
}

void M3_CharacterStatsUI::RemoveBuffEffectUI(const std::string& buffID) {
    const ButtonTimerPair* const effect = buffEffects.Find(buffID);
    if (!effect) return;
    // The slot goes first, while the object still exists. The entry is removed last because effect
    // points into the map.
    Leave(*effect->Button);
    effect->Button->object->Destroy();
    buffEffects.Remove(buffID);
}

std::vector<Root::Button*> M3_CharacterStatsUI::PassiveEffectsButtons() const {
    std::vector<Root::Button*> buttons;
    for (const auto& [id, effect] : buffEffects) buttons.push_back(effect.Button);
    return buttons;
}

std::vector<Root::Button*> M3_CharacterStatsUI::Buttons() const {
    std::vector<Root::Button*> buttons = PassiveEffectsButtons();
    for (const Ref<M3_SpellButtonUI>& spell : activeSpellButtons)
        for (Root::Button* const button : {spell->Button(), spell->HintButton()})
            if (button) buttons.push_back(button);
    return buttons;
}

// A click on the icon that is being explained closes the panel; a click on another one changes the
// text and leaves it open. Click A, then B, then B: A's text, B's text, closed. As the panel must
// also be shown for it to close, A can be opened again after it was hidden.
void M3_CharacterStatsUI::TogglePassiveSpellInfo(const std::string& description, const Root::Button& described) {
    M3_Managers::PieceMovementManager()->DeselectClickSelectedPiece();
    Managers::InputManager()->SetSelectableObject(described.object->Get<SelectableObject>());
    if (passiveSpellInfoPanel->IsShown() && currentPassiveSpell == &described) return passiveSpellInfoPanel->Hide();
    currentPassiveSpell = &described;
    passiveSpellInfoText->Set(description);
    passiveSpellInfoPanel->Show();
}

void M3_CharacterStatsUI::AddStatus(const std::string& statusName) {
    // Each name is written with a space after it, and RemoveStatus takes away the name with that
    // space. A name already in the text isn't added again.
    if (spellStatusesText && spellStatusesText->Get().find(statusName) == std::string::npos)
        spellStatusesText->Set(spellStatusesText->Get() + statusName + " ");
}

void M3_CharacterStatsUI::RemoveStatus(const std::string& statusName) {
    if (spellStatusesText)
        spellStatusesText->Set(engine::text::Replace(spellStatusesText->Get(), statusName + " ", ""));
}

void M3_CharacterStatsUI::ShowIceSliderHint() {
    if (hintIceParent) hintIceParent->Toggle();
}
void M3_CharacterStatsUI::ShowFireSliderHint() {
    if (hintFireParent) hintFireParent->Toggle();
}

// Turns

void M3_CharacterStatsUI::OnTurnPointedOut() {
    UpdateSpellsButtonStatus();
    ToggleTurnIndicator(false);
}

void M3_CharacterStatsUI::OnTurnStarted(M3_Character* character) {
    const bool isMyTurn = character == characterToRead;
    ToggleTurnIndicator(isMyTurn);
    // With two players, the spells of the one whose turn it isn't are locked. In other games this
    // handler leaves the buttons as they are.
    if (Root::IsGameForTwo())
        for (const Ref<M3_SpellButtonUI>& spell : activeSpellButtons) spell->SetInteractable(isMyTurn);
}

void M3_CharacterStatsUI::ToggleTurnIndicator(bool isMyTurn) {
    // Without an indicator the flag isn't touched either.
    if (!turnIndicator) return;
    turnIndicator->SetActive(isMyTurn);
    if (!isMyTurn) {
        // The flag is switched off when the shrinking is done; switched off before, it would
        // vanish without the motion.
        engine::ScaleTo(*turnFlag, 0, 0.5F).Then(this, [this] { turnFlag->SetActive(false); });
        return;
    }
    // Scaled to 0 before it is switched on, so that it doesn't appear at full size first. It then
    // grows past its size to 1.25 in half a second and settles at 1 in another quarter.
    turnFlag->transform.SetScale(0);
    turnFlag->SetActive(true);
    engine::Sequence(this)
        .Add(engine::ScaleTo(*turnFlag, 1.25F, 0.5F))
        .Add(engine::ScaleTo(*turnFlag, 1, 0.25F))
        .Start();
}

void M3_CharacterStatsUI::DisableAllSpellsButtons() {
    for (const Ref<M3_SpellButtonUI>& spell : activeSpellButtons) spell->ToggleButtonActive(false);
}
void M3_CharacterStatsUI::HideAllSpellsHints() {
    for (const Ref<M3_SpellButtonUI>& spell : activeSpellButtons) spell->HideHint();
}

// For players without a pointer

void M3_CharacterStatsUI::SetSelectableObject(int playerId) const {
    // front() needs at least one button. Passive icons don't count here, so a side with nothing
    // else leaves the selection as it was.
    if (activeSpellButtons.empty()) return;
    const Root::Button& first = *activeSpellButtons.front()->Button();
    Managers::InputManager()->SetSelectableObject(playerId, first.object->Get<SelectableObject>());
}

void M3_CharacterStatsUI::SetSwitchIcon(bool singleJoyConImage) {
    if (!switchIcon) return;
    // Spell buttons or passive icons are enough to lead here; with neither, the icon is hidden and
    // its sprite left alone.
    const bool hasAnything = !activeSpellButtons.empty() || !buffEffects.IsEmpty();
    switchIcon->object->SetActive(hasAnything);
    if (!hasAnything) return;
    const M3_IngameMenu& menu = *M3_Managers::UIManager()->InGameMenu();
    // PlayerOne gets the left pictures. Another type, or no character at all, gets the right ones.
    const bool isLeft = characterToRead && characterToRead->Type == M3_CharacterType::PlayerOne;
    switchIcon->sprite = isLeft ? (singleJoyConImage ? menu.switchSLImage : menu.switchLImage)
                                : (singleJoyConImage ? menu.switchSRImage : menu.switchRImage);
}

}  // namespace Match3
