/*
 * Plays whole duels through the game fixture and checks what the stage shows: the figures'
 * animations, the spell buttons, hints and icons of the side panels, and which object the keys
 * have selected. Most tests share a fixture that begins level 2_7 in its constructor, so their
 * bodies start in a running duel. They act by calling a character's methods, raising events or
 * pressing buttons. Where the result takes time they let frames pass with Step or Await; where
 * they compare straight away, the change has to happen within the call itself. Some tests edit the
 * loaded configuration or sheets in place first.
 */
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/match3/battle/DuellistColumns.h"
#include "game/match3/battle/M3_CharactersManager.h"
#include "game/match3/battle/M3_CharactersSheet.h"
#include "game/match3/battle/M3_SpellsManager.h"
#include "game/match3/battle/M3_SpellsSheet.h"
#include "game/match3/battle/M3_TurnCountDown.h"
#include "game/match3/battle/spells/M3_Spell.h"
#include "game/match3/core/M3_ConfigSpreadSheet.h"
#include "game/match3/core/M3_EventManager.h"
#include "game/match3/core/M3_MainConfig.h"
#include "game/match3/ui/M3_UIManager.h"
#include "game/match3/ui/duel/FadingHint.h"
#include "game/match3/ui/duel/M3_AnimationConfig.h"
#include "game/match3/ui/duel/M3_AnimationManager.h"
#include "game/match3/ui/duel/M3_CharacterStatsUI.h"
#include "game/match3/ui/duel/M3_SpellButtonUI.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/ui/input/InputActions.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/level/ROOT_ObjectivesPanel.h"
#include "game/ui/selection/SelectableObject.h"
#include "game/ui/skins/SkinableWidgets.h"
#include "tests/game/match3/Match3Game.h"

namespace Match3 {
namespace {

using Root::Managers;
using testing::ElementsAre;

/// What players see of a duel: the first one of the story, in their own turn.
class DuelStageTest : public Match3Game {
protected:
    DuelStageTest() { Begin("2_7"); }

    // These helpers ask the managers on every call instead of keeping a reference, so they still
    // find the current duel after a test has loaded the map and begun the level again.
    static M3_Character& Own() { return *M3_Managers::CharactersManager()->LeftCharacter(); }
    static M3_Character& Other() { return *M3_Managers::CharactersManager()->RightCharacter(); }
    static M3_CharacterStatsUI& Panel() { return *Own().CharacterStatsUI; }
    static M3_SpellButtonUI& FirstSpell() { return *Panel().ActiveSpellButtons().front(); }
    // Adds the full cost of every mana in the spell's price, whatever is there already. It gives
    // the mana only; the spell still has to be cast.
    static void Pay(const M3_Spell& spell) {
        for (const auto& [mana, cost] : spell.ManaCost)
            Own().IncreaseManaValue(mana, static_cast<float>(cost), true);
    }
    // Polls until the name matches, so animations that play in between are passed over. Where the
    // exact moment matters, the tests compare CurrentAnimation directly instead.
    void AwaitAnimation(const M3_Character& character, const std::string& name) {
        Await([&] { return character.Actor()->CurrentAnimation == name; });
    }
    // The 30 frames let what the press sets going show before the caller looks. A test that needs
    // the state within the press itself must not use this.
    void Tap(Root::Button& button) {
        button.Press();
        Step(30);
    }
};

TEST_F(DuelStageTest, ThePeopleActWhatHappensToThem) {
    AwaitAnimation(Own(), "duelReady");
    AwaitAnimation(Other(), "duelWatch");
    Own().TakeDamage(5, {M3_SourceTag::Physical}, true, 0.2F);
    AwaitAnimation(Own(), "duelHit");
    // Nothing is called between the two waits, so the figure has to come back from the hit to its
    // idle animation by itself.
    AwaitAnimation(Own(), "duelReady");

    // Ice up to the maximum freezes at once: the next line compares without a frame in between.
    // The later hit must leave that animation in place 300 frames on, and fire leads back to
    // duelReady by way of duelThaw.
    Own().ApplyIceEffect(static_cast<int>(Own().IceMaxValue()));
    EXPECT_EQ(Own().Actor()->CurrentAnimation, "duelFrozen");
    Own().TakeDamage(5, {M3_SourceTag::Physical}, true, 0);
    Step(300);
    EXPECT_EQ(Own().Actor()->CurrentAnimation, "duelFrozen") << "who is frozen doesn't move";
    Own().ApplyFireEffect(10);
    AwaitAnimation(Own(), "duelThaw");
    AwaitAnimation(Own(), "duelReady");
}

TEST_F(DuelStageTest, NobodyWaitsForAnAnimationThatTheFigureLacks) {
    AwaitAnimation(Own(), "duelReady");
    // Raises only the event of a cast. No mana is needed, and what the stage shows comes from the
    // listeners alone.
    const auto cast = [] {
        M3_Managers::EventManager()->SpellCasted.Raise(&Own(), FirstSpell().VisualizedSpell());
    };
    cast();
    Step(5);
    EXPECT_EQ(Own().Actor()->CurrentAnimation, "duelCast");
    // Both are back in their idle animations before the second cast, so the duelHit awaited at the
    // end can't be one left over from the first.
    AwaitAnimation(Own(), "duelReady");
    AwaitAnimation(Other(), "duelWatch");

    CharacterAnimations& own = M3_MainConfig::Current()->animationConfig->characterAnimationsList.front();
    // Changes the loaded configuration in place, to a name for which the figure has no animation.
    // The caster then simply stays in duelReady, yet the opponent's duelHit must still come: the
    // reaction may not hang on the end of an animation that never starts.
    own.actionSpecificAnimations["skull_today"].nameOfAnimation = "cartwheel";
    cast();
    Step(5);
    EXPECT_EQ(Own().Actor()->CurrentAnimation, "duelReady");
    AwaitAnimation(Other(), "duelHit");
}

TEST_F(DuelStageTest, WhoIsBeatenStaysDown) {
    AwaitAnimation(Own(), "duelReady");
    // Taken before the blow, so that the checks below look at this same actor, whatever Other()
    // would give by then.
    const Ref<Root::ROOT_Actor> loser = Other().Actor();
    Other().TakeDamage(1000, {M3_SourceTag::Physical}, true, 0);
    // Compared without a frame in between: duelBeaten starts within TakeDamage. It then gives way
    // to duelDown, while the winner turns to "happy".
    EXPECT_EQ(loser->CurrentAnimation, "duelBeaten");
    AwaitAnimation(Own(), "happy");
    Await([&] { return loser->CurrentAnimation == "duelDown"; });
}

TEST_F(DuelStageTest, NobodySeesThemStepBackAtTheEnd) {
    Object& loser = *Other().Actor()->object;
    const engine::Vector2 size = loser.transform.Scale();
    // Ends the play and clears the animations, as at the end of a level. For ten frames the loser
    // has to keep its size, because the screen isn't covered yet; it may shrink only after the
    // fade below.
    Managers::LevelLauncher()->GameplayIsActive = false;
    M3_Managers::AnimationManager()->Clear();
    Step(10);
    EXPECT_EQ(engine::Vector2(loser.transform.Scale()), size);
    // One unit beside its place on the stage, so that a figure put back to its old position would
    // be told apart from one that was left where it is.
    const engine::Vector2 home = loser.transform.WorldPosition() + engine::Vector3(1, 0, 0);
    loser.transform.SetWorldPosition(home);
    Managers::UIManager()->SheetFadeOut(0);
    Await([&] { return loser.transform.Scale().y < size.y; });
    EXPECT_EQ(engine::Vector2(loser.transform.WorldPosition()), home) << "where the next scene wants them";
}

TEST_F(DuelStageTest, TheLevelsOwnGoalsCanBeSeen) {
    const Object& hud = *M3_Managers::UIManager()->InGameMenu()->CurrentHUD()->object;
    const auto* const goals = hud.GetBelow<Root::ROOT_ObjectivesPanel>();
    ASSERT_TRUE(goals);
    // Looks at the position of the panel's object only, not at its whole extent.
    EXPECT_TRUE(engine::Camera::ScreenView().Contains(goals->object->transform.WorldPosition()));
}

TEST_F(DuelStageTest, TheyStandNearerToTheBoardWhereTheScreenIsNarrow) {
    // The x of the opponent, who stands right of the middle, so a smaller value is nearer to the
    // board. Were it 10 on the usual screen, the narrow one would have to give between 6 and 8.
    const auto place = [] { return Other().Actor()->object->transform.WorldPosition().x; };
    const float usual = place();
    engine::Screen::Resize(1366, 1024);
    Step(10);
    const float near = place();
    EXPECT_LT(near, 0.8F * usual);
    EXPECT_GT(near, 0.6F * usual);
    Step(10);
    // Exactly equal after ten more frames: the shift is worked out from the screen and isn't added
    // again each frame.
    EXPECT_EQ(place(), near);

    Other().ApplyIceEffect(static_cast<int>(Other().IceMaxValue()));
    // Found once and kept through both sizes, so this very object has to move along with the
    // figure; a new one in the right place wouldn't do.
    const Object& cold = *M3_Managers::UIManager()->InGameMenu()->CurrentHUD()->object->FindBelow("Cold");
    // First wide, 1820 / 1024 = 1.78, then narrow, 1366 / 1024 = 1.33, so the cold has to follow
    // outwards as well as inwards.
    for (const int width : {1820, 1366}) {
        engine::Screen::Resize(width, 1024);
        Step(10);
        EXPECT_NEAR(cold.transform.WorldPosition().x, place(), 0.01F) << "who is frozen stays in the cold";
    }
}

TEST_F(DuelStageTest, WhatIsSeenOfASpellEndsWithItWhicheverOfSeveralHasCastIt) {
    // Every entry gets the effect, so it can be seen whichever of the two actors of the pair does
    // the casting.
    for (CharacterAnimations& one : M3_MainConfig::Current()->animationConfig->characterAnimationsList)
        one.defaultActionAnimation.longlastingEffect = Template<Object>("match3/duel/Cold");
    DuellistSheetData row;
    row.hp = 100;
    const M3_Character::Spells spells{M3_SpellsManager::GetSpellByID("defense_letters"),
                                      M3_SpellsManager::GetSpellByID("defense_cushion")};
    // A character made by hand with two actors and two spells. It borrows the opponent's panel and
    // has the player's own character as its opponent.
    M3_Character pair;
    pair.Init(row, {.statsUI = Other().CharacterStatsUI,
                    .type = M3_CharacterType::AI_minion,
                    .actorNames = {"heroine", "fishseller"},
                    .opponent = &Own(),
                    .spells = spells});
    const Object& hud = *M3_Managers::UIManager()->InGameMenu()->CurrentHUD()->object;
    for (const auto& spell : spells) {
        spell->CastActiveSpell();
        Await([&hud] { return hud.FindBelow("Cold"); });
        // Ends the modifiers before their turns are over. The effect has one frame to disappear,
        // and the next round starts without it, so its wait can't be met by the effect of the
        // spell before.
        pair.ForceRemoveAbilityModifiersEarly();
        Step();
        EXPECT_FALSE(hud.FindBelow("Cold")) << spell->ID;
    }
}

TEST_F(DuelStageTest, SomebodyWithoutAnimationsStandsStill) {
    auto& stranger = Object::Create("stranger").Add<Root::ROOT_Actor>();
    M3_AnimationManager& animations = *M3_Managers::AnimationManager();
    // These three calls have no expectation of their own: the test is that they get through with
    // an actor for whom nothing is configured.
    animations.SetAnimationControllerForActor(&stranger);
    animations.AnimateTakingDamage(&stranger, 0);
    M3_Managers::EventManager()->ActorDefeated.Raise(&stranger);
    EXPECT_EQ(animations.GetAnimationTimeForAbility(&stranger, "skull_today"), 0);
    // The same ability has a length for a configured actor, so the 0 above comes from the stranger
    // and not from an unknown spell.
    EXPECT_GT(animations.GetAnimationTimeForAbility(Own().Actor(), "skull_today"), 0);
}

TEST_F(DuelStageTest, ASpellTellsWhenItCanBeCastAndWhatItCosts) {
    const M3_Spell& spell = *FirstSpell().VisualizedSpell();
    const float hearts = Other().CurrentHp();
    // Pressed before anything is paid: the opponent's hearts must not change, and the skin has to
    // say that the spell can't be used.
    Tap(*FirstSpell().Button());
    EXPECT_EQ(Other().CurrentHp(), hearts) << "not paid for";
    EXPECT_EQ(FirstSpell().button->SkinType(), Root::ButtonSkinType::CantUseSpellButton);

    Pay(spell);
    // No frame passes after paying, so the skin has to follow the mana at once. The cast takes it
    // back again, while the damage arrives later and is awaited.
    EXPECT_EQ(FirstSpell().button->SkinType(), Root::ButtonSkinType::UseSpellButton);
    Tap(*FirstSpell().Button());
    EXPECT_EQ(FirstSpell().button->SkinType(), Root::ButtonSkinType::CantUseSpellButton);
    Await([hearts] { return Other().CurrentHp() < hearts; });
    EXPECT_FALSE(Other().CharacterStatsUI->ActiveSpellButtons().front()->Button()->IsInteractable())
        << "opponents cast by themselves";
}

TEST_F(DuelStageTest, ASpellTakesThePlaceOfOneThatWaitsForAPiece) {
    M3_GameplayCore& core = *M3_Managers::GameplayCore();
    core.SwitchIntoNodeSelectionMode([](Piece&) {});
    // Nothing has been paid, so a tap on a spell that isn't ready is already enough to end the
    // selection of a piece.
    Tap(*FirstSpell().Button());
    EXPECT_FALSE(core.InSelectionMode);
}

TEST_F(DuelStageTest, AHintKnowsWhatTheOtherSideHas) {
    const M3_SpellButtonUI& excuse = *Panel().ActiveSpellButtons().at(2);
    EXPECT_EQ(excuse.hintDescriptionPanel->text->Get(), "Your opponent loses the thread, and 6 of the plums.");
}

TEST_F(DuelStageTest, ThePanelsSpeakTheLanguageThatIsChosenMeanwhile) {
    Root::CONSTANTS::SET_LANGUAGE(Root::CONSTANTS::SupportedLanguages::de);
    // Only this text is awaited. The hint and the turn flag are compared right afterwards, so they
    // must have changed by the same frame, in a panel that is already open.
    Await([] { return FirstSpell().spellNameText->Get() == "Fangfrisch!"; });
    EXPECT_EQ(FirstSpell().hintDescriptionPanel->text->Get(), "Dein Gegenüber verliert 12 Herzen.");
    EXPECT_EQ(Panel().turnFlagText->Get(), "Los!");
}

TEST_F(DuelStageTest, AHintStaysUntilThePlayerDoesSomethingElse) {
    // Sought with Seek::All before the hint has been shown for the first time.
    auto* const hint = FirstSpell().object->GetBelow<FadingHint>(engine::Seek::All);
    const Ref<Root::Button> info = FirstSpell().HintButton();
    Tap(*info);
    EXPECT_TRUE(hint->IsShown());
    Tap(*info);
    EXPECT_FALSE(hint->IsShown());
    Tap(*info);
    // A released button anywhere, raised here without naming one, closes the hint just as a second
    // tap on its own button does.
    M3_Managers::EventManager()->ActionButtonEvent.Raise(Root::ActionButtonEventType::ButtonUp);
    EXPECT_FALSE(hint->IsShown());
}

TEST_F(DuelStageTest, WhatLastsHasOneIconWithItsTurns) {
    const auto timer = M3_Managers::TurnCountDownManager()->AddTurnTimer(Own(), 3, [] {});
    Panel().CreateBuffEffectUI("frost_bonus", "ui_ice_tile_bonus_description", timer);
    // The same name a second time must not add another icon. The "3" on the one that remains is
    // the number of turns given to the timer.
    Panel().CreateBuffEffectUI("frost_bonus", "ui_ice_tile_bonus_description", timer);
    ASSERT_EQ(Panel().PassiveEffectsButtons().size(), 1);
    Root::Button& icon = *Panel().PassiveEffectsButtons().front();
    EXPECT_EQ(icon.text->Get(), "3");
    EXPECT_EQ(icon.icon->sprite, Panel().frostSprite);
    Tap(icon);
    EXPECT_TRUE(Panel().passiveSpellInfoPanel->IsShown());
    EXPECT_EQ(Panel().passiveSpellInfoText->Get(), "Cold hands are quick: shells count half as much again.");
    Panel().RemoveBuffEffectUI("frost_bonus");
    EXPECT_TRUE(Panel().PassiveEffectsButtons().empty());

    M3_EventManager& events = *M3_Managers::EventManager();
    M3_Spell& spell = *FirstSpell().VisualizedSpell();
    // The same through events: the icon goes to the panel of the character named in the event and
    // not to the opponent's. The end names only character and spell, which is enough to find the
    // icon again.
    events.SpellEffectStarted.Raise(&Own(), &spell, timer);
    EXPECT_EQ(Panel().PassiveEffectsButtons().size(), 1);
    EXPECT_TRUE(Other().CharacterStatsUI->PassiveEffectsButtons().empty());
    events.SpellEffectEnded.Raise(&Own(), &spell);
    EXPECT_TRUE(Panel().PassiveEffectsButtons().empty());
}

class SeveralOpponentsTest : public Match3Game {
protected:
    SeveralOpponentsTest() : Match3Game("tests/game/match3/practice") {}
};

TEST_F(SeveralOpponentsTest, WhatLastsIsSeenWithWhoCastItUntilItEnds) {
    Begin("2_10");
    M3_Character& others = *M3_Managers::CharactersManager()->RightCharacter();
    M3_Spell& spell = *others.SpellsForThisCharacter.front();
    const Root::ROOT_Actor* const caster = others.FindActorAssignedToSpell(spell);
    // The test means something only if the caster isn't the main actor. The effect is configured
    // for the caster alone, found by the name of its object, so it wouldn't show if the main actor
    // were taken for it.
    ASSERT_NE(caster, others.Actor());
    for (CharacterAnimations& one : M3_MainConfig::Current()->animationConfig->characterAnimationsList)
        if (one.characterID == caster->object->Name())
            one.actionSpecificAnimations[spell.ID].longlastingEffect = Template<Object>("match3/duel/Cold");
    const auto effect = [] {
        return M3_Managers::UIManager()->InGameMenu()->CurrentHUD()->object->FindChild("Cold");
    };
    M3_Managers::EventManager()->SpellCasted.Raise(&others, &spell);
    Await([&effect] { return effect(); });
    M3_Managers::EventManager()->SpellEffectEnded.Raise(&others, &spell);
    Step();
    EXPECT_FALSE(effect());
}

TEST_F(DuelStageTest, ASpellThatCostsNothingTellsAtOnceThatItWorks) {
    M3_ConfigSpreadSheet& tables = *M3_ConfigSpreadSheet::Loaded();
    // The sheets are changed first and the level is begun anew afterwards, because the duel that
    // the fixture has started already has its spells.
    tables.CharactersSheet->Rows["heroine_1"].spells = {"defense_face"};
    tables.SpellsSheet->Rows["defense_face"].cost.Clear();
    Managers::MainManager()->LoadMap();
    ReachMap();
    Begin("2_7");
    EXPECT_EQ(FirstSpell().button->SkinType(), Root::ButtonSkinType::UseSpellButton);
    // Click without any frames after it, unlike Tap: the skin has to change within the click
    // itself.
    FirstSpell().Button()->Click();
    EXPECT_EQ(FirstSpell().button->SkinType(), Root::ButtonSkinType::CantUseSpellButton) << "no longer than now";
}

TEST_F(DuelStageTest, AnEchoBearsTheNameOfWhatItRepeats) {
    const auto echo = M3_Managers::SpellsManager()->GetSpellByID("echo_same");
    echo->AttachCharacterToCast(Own());
    // A button of its own, copied from the panel's template, so the test doesn't depend on the
    // echo being among the character's spells.
    M3_SpellButtonUI& button = *Ref(Panel().SpellButtonUITemplate.Copy(Panel().spellsParent));
    button.Init(*echo, false);
    EXPECT_EQ(button.spellNameText->Get(), "Same to you");
    // Until the other side casts, the echo bears its own name. From then on it shows the name of
    // the repeated spell with " - copied" behind it.
    M3_Managers::EventManager()->SpellCasted.Raise(&Other(), Other().SpellsForThisCharacter.front().get());
    EXPECT_EQ(button.spellNameText->Get(), "Finest on the coast! - copied");
}

class KeysTest : public Match3Game {};

TEST_F(KeysTest, BeginOnTheBoard) {
    // Pressed before any level begins, so that keys are already in use when the board appears.
    Press(engine::Key::Right);
    for (const char* const level : {"2_1", "2_7"}) {
        Begin(level);
        const auto* const selected = Managers::InputManager()->SelectedBy(0);
        EXPECT_TRUE(selected && selected->object->Get<Piece>()) << level;
        Managers::MainManager()->LoadMap();
        ReachMap();
    }
}

TEST_F(KeysTest, FindTheBoardWhenItHasNewPieces) {
    Begin("2_1");
    Press(engine::Key::Right);
    // The pieces are replaced, and the selected one with them. After the turn is back, two frames
    // are enough for a new piece to be selected.
    ASSERT_TRUE(M3_Managers::BoardManager()->Sequences().TryResetBoard());
    AwaitTurn();
    Step(2);
    const auto* const selected = Managers::InputManager()->SelectedBy(0);
    EXPECT_TRUE(selected && selected->object->Get<Piece>());
}

TEST_F(DuelStageTest, KeysJumpFromTheBoardToTheSpellsAndBack) {
    const auto selected = [] { return Managers::InputManager()->SelectedBy(0); };
    Press(engine::Key::Right);
    Step(10);
    const Ref<Root::SelectableObject> before = selected();
    ASSERT_TRUE(before && before->object->Get<Piece>());
    EXPECT_EQ(before->object->Get<Piece>()->Index(), (Cell{3, 3})) << "without a spell that is ready";
    M3_IngameMenu& menu = *M3_Managers::UIManager()->InGameMenu();
    menu.OnLeftBumper1Down(0);
    EXPECT_EQ(selected()->object, FirstSpell().Button()->object);
    menu.OnLeftBumper1Down(0);
    // The second press returns to the very piece that was left, not just to the board.
    EXPECT_EQ(selected(), before);
    menu.OnRightBumper1Down(0);
    const M3_SpellButtonUI& others = *Other().CharacterStatsUI->ActiveSpellButtons().front();
    EXPECT_EQ(selected()->object, others.Button()->object);
    Press(engine::Key::Tab);
    EXPECT_TRUE(others.object->GetBelow<FadingHint>()) << "the same place explains it";
    menu.OnDownButtonDown(0);
    EXPECT_EQ(selected(), before);

    menu.OnRightBumper1Down(0);
    // Saving and restoring stand for the pause. They bring back the opponent's button, and from
    // there down must still lead to a piece, though here it may be any piece.
    menu.SaveLastSelectableObjectForActivePlayers();
    menu.SelectLastSelectableObjectsForActivePlayers();
    EXPECT_EQ(selected()->object, others.Button()->object) << "after a pause";
    menu.OnDownButtonDown(0);
    EXPECT_TRUE(selected()->object->Get<Piece>());
}

}  // namespace
}  // namespace Match3
