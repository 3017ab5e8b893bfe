/*
 * Shows one spell as a button with its picture, costs and readiness, and casts it on a click. Init
 * has to run first, since the updates and the cast read the spell it stores. UpdateButtonState
 * compares the caster's mana with the cost and passes the result through ToggleButtonActive to one
 * of two looks. A click goes through InvokeButtonAction to CastSpell, which asks the spell again
 * instead of relying on the look. Init also decides isReadinessShown for SetAsNotActive, while
 * isReady carries the last answer from one update to the next.
 */
#include "game/match3/ui/duel/M3_SpellButtonUI.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_EventManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/match3/battle/M3_Character.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/M3_SpellsManager.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/battle/spells/M3_SpellAction.h"
#include "game/match3/board/M3_BoardManager.h"
#include "game/match3/board/M3_GameplayCore.h"
#include "game/match3/board/M3_PieceMovementManager.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_Managers.h"
#include "game/match3/pieces/Piece.h"
#include "game/match3/pieces/PieceConfig.h"
#include "game/match3/ui/duel/FadingHint.h"
#include "game/match3/ui/duel/ManaWidgets.h"
#include "game/meta/inventory/ROOT_PlayerInventoryManager.h"
#include "game/timeline/labels/ScoreLabelCanvas.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/skins/SkinableWidgets.h"

namespace Match3 {

using Root::ButtonSkinType;
using Root::ImageSkinType;
using Root::Managers;

DESCRIBE(M3_SpellButtonUI) {
    NEEDS(button, manaCostsParent, manaCostTemplate, activeSpellIndicator, _abilityReadinessSlider);
    FIELDS(spellNameText, hintButton, hintDescriptionPanel, lackingMana, hasMana, onReady, defenseSprite,
           healSprite, frostSprite, burnSprite, increaseSprite, snowSprite, skullSprite);
}

// What it shows

void M3_SpellButtonUI::Init(M3_Spell& spellToShow, bool reverseButtonUI) {
    visualizedSpell = spellToShow;
    const M3_Character& caster = *spellToShow.CharacterToCast;
    const bool isMinions = caster.Type == M3_CharacterType::AI_minion;
    ShowTexts();
    M3_Managers::EventManager()->SpellCasted.Connect(this, &M3_SpellButtonUI::ShowName);
    const Ref<Sprite> itemSprite = spellToShow.ComesFromItem()
                                       ? Managers::PlayerInventoryManager()->GetItemSprite(spellToShow.SpellSource)
                                       : nullptr;
    if (itemSprite) button->icon->sprite = itemSprite;
    // A picture for the kind in the spell's id replaces the item's; with neither, the icon keeps
    // the sprite it had.
    if (const Ref<Sprite> sprite = Of(spellToShow.ID)) button->icon->sprite = sprite;
    SetHintButton();

    float wholeCost = 0;
    // Costs of 3 and 2 make a bar that ends at 5. Whether it is shown depends on single costs, not
    // the sum: two kinds at 1 each add up to 2, yet leave it hidden. A spell without costs still
    // gets 1 as its end, so the range isn't empty.
    for (const auto& [mana, cost] : spellToShow.ManaCost) {
        wholeCost += static_cast<float>(cost);
        isReadinessShown = isReadinessShown || cost > 1;
    }
    _abilityReadinessSlider->most = std::max(wholeCost, 1.0F);
    // A minion's button gets no cost entries, so manaObjects stays empty and UpdateSpellTextColor
    // has nothing to color.
    if (!isMinions) CreateSpell(spellToShow.ManaCost);
    if (caster.IsAIcontrolled())
        button->SetInteractable(false);
    else
        button->clicked.Connect(this, &M3_SpellButtonUI::InvokeButtonAction);
    if (reverseButtonUI) ReverseSpellUI();
    // Has to follow the loop over the costs, which decides whether the bar is shown; the colors
    // below likewise need the entries from CreateSpell.
    SetAsNotActive();
    UpdateSpellTextColor();
}

Root::Button* M3_SpellButtonUI::Button() const {
    return button;
}
Root::Button* M3_SpellButtonUI::HintButton() const {
    return hintButton;
}

/// In a panel that is mirrored as a whole, what can be read is mirrored back.
void M3_SpellButtonUI::ReverseSpellUI() const {
    // Only the sign of x changes, so a part keeps its size. A second call would turn everything
    // back.
    const auto reverse = [](Object* part) {
        if (part) part->transform.SetScale(part->transform.Scale() * Vector2{-1, 1});
    };
    const auto objectOf = [](const Component* part) { return part ? part->object : nullptr; };
    reverse(objectOf(_abilityReadinessSlider));
    reverse(objectOf(spellNameText));
    reverse(manaCostsParent);
    reverse(objectOf(button));
    reverse(objectOf(hintButton));
    reverse(objectOf(hintDescriptionPanel));
}

void M3_SpellButtonUI::CreateSpell(const Manas& manaCosts) {
    for (const auto& [mana, cost] : manaCosts) {
        // The picture comes from the piece that gains this mana, so a kind without one can't be
        // shown here, though its cost still counts for the bar.
        if (cost == 0 || !mana->gainPiece) continue;
        M3_ManaCostUI* const shown = manaCostTemplate.Copy(manaCostsParent);
        shown->Init(mana->gainPiece->piecePrefab->Sprite(), cost);
        manaObjects[mana] = shown;
    }
}

void M3_SpellButtonUI::ShowTexts() {
    ShowName();
    if (Hint()) hintDescriptionPanel->text->Set(DescriptionOf(*visualizedSpell));
}

/// Some spells are another one after each that the opponent casts.
void M3_SpellButtonUI::ShowName() {
    if (spellNameText) spellNameText->Set(visualizedSpell->SpellAction()->ShownName());
}

void M3_SpellButtonUI::SetInteractable(bool value) const {
    button->SetInteractable(value);
}

// Whether it can be cast

void M3_SpellButtonUI::UpdateButtonState() {
    const M3_Character& caster = *visualizedSpell->CharacterToCast;
    float paid = 0;
    // Each kind is capped at its own cost, so a surplus of one can't stand in for another: costs
    // of 3 and 2 with 5 and 1 in hand give 3 + 1 = 4 of 5.
    for (const auto& [mana, cost] : visualizedSpell->ManaCost)
        paid += std::min(caster.GetManaCountByType(mana), static_cast<float>(cost));
    _abilityReadinessSlider->Set(paid);
    if (caster.Type != M3_CharacterType::AI_minion) {
        const bool canBeCast = visualizedSpell->CanBeCasted();
        // The exchange stores the new answer and returns the old one, so only a change from false
        // to true is told. Losing the mana arms it again.
        if (!std::exchange(isReady, canBeCast) && canBeCast) TellReadiness();
        return ToggleButtonActive(canBeCast);
    }
    // Minions get here: their button is never lit, only hidden once the spell is disabled.
    if (!visualizedSpell->IsDisabled()) return;
    object->SetActive(false);
    activeSpellIndicator->SetSkin(ImageSkinType::SpellBG);
}

void M3_SpellButtonUI::ToggleButtonActive(bool active) {
    const M3_CharactersManager& duel = *M3_Managers::CharactersManager();
    const M3_Character* const caster = visualizedSpell->CharacterToCast;
    // Enough mana alone doesn't light the button: it must also be the caster's turn, with no
    // switch under way and the caster not frozen.
    active && !duel.IsSwitchingTurn() && !caster->IsFrozen() && duel.CurrentCharacter() == caster
        ? SetAsActive()
        : SetAsNotActive();
}

void M3_SpellButtonUI::SetAsActive() {
    _abilityReadinessSlider->object->SetActive(false);
    button->SetSkin(ButtonSkinType::UseSpellButton);
    button->icon->color = {1, 1, 1, 1};
    activeSpellIndicator->SetSkin(ImageSkinType::ActiveSpellBG);
    // Raised at each update that finds the button active, not just at the first, so listeners must
    // bear repeats; onReady is the one that marks the change.
    M3_Managers::EventManager()->EnoughManaForSpell.Raise(visualizedSpell->ID,
                                                          visualizedSpell->CharacterToCast->CharacterName);
}

/// Once for each time that it was paid for, also in the other's turn.
void M3_SpellButtonUI::TellReadiness() {
    Object& indicator = *activeSpellIndicator->object;
    engine::Sequence().Add(engine::ScaleTo(indicator, 1.05F, 1)).Add(engine::ScaleTo(indicator, 1, 1)).Start();
    onReady.Raise();
}

void M3_SpellButtonUI::SetAsNotActive() {
    _abilityReadinessSlider->object->SetActive(isReadinessShown);
    button->SetSkin(ButtonSkinType::CantUseSpellButton);
    button->icon->color = {0.5F, 0.5F, 0.5F, 1};
    // A spell that is paid for but has to wait for its turn keeps the indicator's skin, while the
    // button itself turns grey.
    if (!visualizedSpell->CanBeCasted()) activeSpellIndicator->SetSkin(ImageSkinType::SpellBG);
}

void M3_SpellButtonUI::UpdateSpellTextColor() const {
    for (const auto& [mana, shown] : manaObjects) {
        const bool isCovered =
            visualizedSpell->CharacterToCast->GetManaCountByType(mana) >= visualizedSpell->GetCostForMana(mana);
        shown->ChnageTextColor(isCovered ? lackingMana : hasMana);
    }
}

// Casting

/// One that still waits for a piece is called off, as by a pointer.
void M3_SpellButtonUI::InvokeButtonAction() {
    M3_GameplayCore& core = *M3_Managers::GameplayCore();
    // Leaves before any selection is touched, so a click during blocked input changes nothing.
    if (core.BlockPlayerGameplayInput()) return;
    if (core.InSelectionMode) core.CancelSelectionMode();
    M3_Managers::PieceMovementManager()->DeselectClickSelectedPiece();
    Managers::InputManager()->SetSelectableObject(button->object->Get<Root::SelectableObject>());
    CastSpell();
}

void M3_SpellButtonUI::CastSpell() const {
    if (visualizedSpell->CanBeCasted()) return visualizedSpell->CastActiveSpell();
    const Vector3 board = M3_Managers::BoardManager()->boardParent->transform.WorldPosition();
    // Moves the message by up to 1.5 either way on each axis: with the board at x = 2 it lands
    // between 0.5 and 3.5. Depth stays the board's.
    const auto aside = [] { return engine::Random::Shared().Between(-1.5F, 1.5F); };
    const Vector3 place{board.x + aside(), board.y + aside(), board.z};
    Managers::UIManager()->ScoreLabelCanvas()->ShowTextLabel(place, (*Managers::LangManager())["no_mana_msg"]);
}

// The hint

std::string M3_SpellButtonUI::DescriptionOf(const M3_Spell& spell) {
    const std::string& text = (*Managers::LangManager())[spell.DescriptionOfSpell];
    return M3_SpellsManager::TryReplaceArgsWithCalculatedValues(text, &spell).value_or("");
}

// The fading group sits on the panel's parent, not on the panel. A missing panel, parent or
// component all give null, so a caller that finds a hint knows the panel is there too.
FadingHint* M3_SpellButtonUI::Hint() const {
    const Object* const parent = hintDescriptionPanel ? hintDescriptionPanel->object->Parent() : nullptr;
    return parent ? parent->Get<FadingHint>() : nullptr;
}

void M3_SpellButtonUI::SetHintButton() {
    if (!Hint() || !hintButton) return;
    hintButton->clicked.Connect(this, &M3_SpellButtonUI::OnHintButtonClick);
    hintButton->SetSkin(ButtonSkinType::HintButton);
}

void M3_SpellButtonUI::HideHint() const {
    if (FadingHint* const hint = Hint()) hint->Hide();
}

void M3_SpellButtonUI::OnHintButtonClick() {
    M3_Managers::PieceMovementManager()->DeselectClickSelectedPiece();
    Managers::InputManager()->SetSelectableObject(button->object->Get<Root::SelectableObject>());
    // Needs no null test because SetHintButton connects this handler only if there was a hint; the
    // panel has to stay under that parent afterwards.
    Hint()->Toggle();
}

}  // namespace Match3
