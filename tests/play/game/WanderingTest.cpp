/*
 * Lets random players loose on the whole game and checks what they see after every step. A player
 * gets a made-up profile and then up to 60 acts, each of which rests, sometimes leaves a level,
 * looks at the screen and presses or clicks something; at the end the save on disk is compared
 * with the profile in memory. GoToTitle and ReadLanguages must run before the first player, since
 * Look judges texts by the table they fill. The latest acts are kept for the messages, and the
 * first failure ends the run.
 */
#include <cstdlib>
#include <deque>
#include <map>
#include <set>

#include <fmt/ranges.h>

#include "engine/app/PlayerView.h"
#include "engine/base/Random.h"
#include "engine/storage/FileWriter.h"
#include "engine/storage/Files.h"
#include "engine/ui/PagingView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "game/core/genre/ILevelManager.h"
#include "game/core/states/StateManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/sheets/DictionarySheet.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/meta/achievements/ROOT_AchievementsMessagePopup.h"
#include "game/profile/LevelData.h"
#include "game/profile/ROOT_ResourcesManager.h"
#include "game/profile/ROOT_Slot.h"
#include "game/ui/counters/ROOT_AmountResourceCounter.h"
#include "game/ui/input/InputHold.h"
#include "game/ui/input/ROOT_ClickCallback.h"
#include "game/ui/input/ROOT_InputBlocker.h"
#include "game/ui/input/ROOT_InputManager.h"
#include "game/ui/input/ROOT_PlayerUIController.h"
#include "game/ui/popups/ROOT_Popup.h"
#include "game/ui/selection/SelectableObject.h"
#include "tests/game/WholeGame.h"

namespace Root {
namespace {

using engine::InputEvent;
using engine::Key;
using engine::PadKey;
using engine::PlayerView;
using Language = CONSTANTS::SupportedLanguages;
using Things = std::vector<Ref<Object>>;

// Only one level up is named: "Play" below "Menu" gives "Menu/Play", whatever lies above. Objects
// that agree in both names get the same path.
std::string PathOf(const Object& object) {
    const Object* const above = object.Parent();
    return above ? above->Name() + "/" + object.Name() : object.Name();
}

/// Players who have come anywhere in the story wander about between its levels, without any sense: by a gamepad,
/// which has to get wherever a finger would, or by a pointer. Levels and scenes are left soon. LQ_GAMES says how
/// many players there are.
class WanderingTest : public WholeGame {
protected:
    // Both generators are seeded with the player's number, so the choices can be repeated. The
    // draws come in a fixed order, and one more or less shifts all that follow. Only the screens
    // in known carry over from player to player: what an earlier one has searched is not searched
    // again.
    void Play(std::uint64_t seed) {
        chance = engine::Random(seed);
        engine::Random::Shared().Seed(seed);
        engine::Screen::Resize(chance.Chance(0.5F) ? 1820 : 1365, 1024);
        const bool isByPad = chance.Chance(0.5F);
        Managers::MainManager()->LoadMainMenu();  // nobody else takes over in the middle of the attic
        Rest(60);
        BecomePlayer("Player " + std::to_string(seed), chance.Between(0, 30));
        for (int act = 0; act < 60 && !HasFailure(); ++act) {
            Rest(chance.Between(1, 40));
            // Leaving may start a change of scene, so another rest follows before anything on the
            // screen is looked at.
            LeaveLevel();
            Rest(20);
            if (isByPad) LookForWays();
            Look(isByPad);
            isByPad ? PressSomething() : ClickSomething();
        }
        Rest(60);
        // In the middle of a level or scene the save isn't compared.
        if (!PlayedContent::Now().IsDuringContent()) LookAtSave();
    }

    /// On the title, as somebody who has won so many levels.
    void BecomePlayer(const std::string& name, int levels) {
        ROOT_PlayerProfile& profile = *Managers::PlayerProfile();
        // A new profile needs an empty slot, so the first one makes room when all are taken.
        if (!profile.AreThereAnyAvailableSlots()) profile.DeleteProfile(profile.SlotsNames().front());
        profile.CreateProfileOnEmptySlot(name);
        profile.SelectProfile(name);
        profile.UnlockFirstLevel();
        profile.SetShowTutorials(false);
        std::vector<std::string> ids;
        // The ids are copied first, so that the loop below doesn't walk the profile's own
        // collection while it updates levels.
        for (const auto& [id, data] : profile.AllLevelsDatas()) ids.push_back(id);
        for (const std::string& id : ids) {
            // With levels at 3, three levels are won and the fourth round breaks off; with 0 none
            // is.
            if (levels-- <= 0) break;
            profile.GetLevelData(id)->stars = {2, chance.Between(-1, 2), chance.Between(-1, 2)};
            profile.GetLevelData(id)->introWatched = chance.Between(0, 2);
            profile.UpdateLevelData(id, false);
            profile.SetUnlockAnimationPlayed(id);
        }
        profile.SelectedSlot().itemUsage["green_tea"] = chance.Between(0, 200);
        for (const char* const resource : {"virtual_currency", "premium_currency"})
            Managers::ResourcesManager()->EarnResource(resource,
                                                       static_cast<std::uint32_t>(chance.Between(0, 500)));
        Managers::MainManager()->LoadMainMenu();
    }

    // The screen

    static ROOT_InputManager& Input() { return *Managers::InputManager(); }
    // True while a scene loads, the state changes, no view is current or input is held on the
    // screen. Where and LookForWays use the current view without asking whether there is one, so a
    // Rest has to come before them.
    static bool IsOnTheWay() {
        const ROOT_MainManager& game = *Managers::MainManager();
        return game.IsLoadingScene || game.StateManager->DuringSetOrPush || !Input().CurrentView() ||
               InputHold::OnScreen();
    }
    void Rest(int frames) {
        Step(frames);
        Until([] { return !IsOnTheWay(); });
    }
    /// What a finger could press.
    static Things ToClick() {
        // A widget or callback counts if nothing is in the way of it. Blockers and scroll bars are
        // left out, since pressing them isn't something that directions have to offer.
        Things found;
        const auto add = [&found](const Object& one) {
            if (PlayerView::ObstacleTo(one).empty()) found.emplace_back(const_cast<Object&>(one));
        };
        for (const engine::Widget* const one : engine::FindAll<engine::Widget>())
            if (!dynamic_cast<const BlockerButton*>(one) && !one->object->Get<engine::ScrollBar>())
                add(*one->object);
        // When input to the world is held, widgets still count but click callbacks don't.
        if (InputHold::InWorld()) return found;
        for (const ROOT_ClickCallback* const one : engine::FindAll<ROOT_ClickCallback>())
            if (one->isInteractable && (!one->gameplayOnly || !InputHold::InLevel())) add(*one->object);
        return found;
    }
    std::string Where() const {
        return fmt::format("on {}, after {}", Input().CurrentView()->object->Name(), fmt::join(latest, " "));
    }

    /// Directions lead to everything that a finger could press.
    void LookForWays() {
        const Ref<InputView> view = Input().CurrentView();
        const Things things = ToClick();
        // The name of the view and the paths of all that can be pressed tell one screen from
        // another. The same popup with another button is a new screen and is searched again.
        std::set<std::string> names{view->object->Name()};
        for (const Ref<Object>& one : things) names.insert(PathOf(*one));
        const bool isTaught = InputHold::ForLesson() || Input().IsCursorActive() || Input().PopupWithInput();
        // The insertion stands last on purpose: a screen passed over because of a lesson, a cursor
        // or gameplay isn't marked as known and can still be searched on a later visit.
        if (isTaught || PlayedContent::Now().IsPlayingGameplay() || !known.insert(names).second) return;
        Press(PadKey::Up);
        std::vector<Ref<SelectableObject>> seen{Input().SelectedBy(0)};
        // Goes on from each object found until no key leads to a new one. Entries that are null or
        // can no longer be selected are skipped, and the rest of the list is still tried.
        for (std::size_t i = 0; i < seen.size(); ++i)
            for (const PadKey key : {PadKey::Left, PadKey::Right, PadKey::Up, PadKey::Down}) {
                if (!seen[i] || !seen[i]->CanBeSelected()) continue;
                Input().SetSelectableObject(0, seen[i]);
                // Where there is a paging view, the new selection gets 45 frames instead of 2
                // before the key, so that the pages can come to rest.
                Step(engine::Find<engine::PagingView>() ? 45 : 2);
                Press(key);
                const Ref<SelectableObject> next = Input().SelectedBy(0);
                if (std::ranges::find(seen, next) == seen.end()) seen.push_back(next);
            }
        if (InputHold::ForLesson()) return;  // which has begun meanwhile
        for (const Ref<Object>& thing : things)
            if (thing && !IsReached(*thing, *view, seen))
                ADD_FAILURE() << PathOf(*thing) << " can't be reached " << Where();
    }
    /// Some have a key of their own, some do nothing just now, and a popup keeps what lies below it waiting.
    static bool IsReached(const Object& thing, const InputView& view,
                          const std::vector<Ref<SelectableObject>>& seen) {
        // A thing passes without being found if it lies outside the open popup or if its own
        // selectable object can't or needn't be selected. Otherwise it must be among those seen,
        // either itself or as the object that a seen one acts for, as when the selectable object
        // sits on another object than its button.
        const auto* const own = thing.Get<SelectableObject>();
        const auto* const popup = dynamic_cast<const ROOT_Popup*>(&view);
        const bool isElsewhere = popup && !thing.IsBelow(*popup->object);
        if (isElsewhere ||
            (own && (own->DontRequireSelect || !own->CanBeSelected() || !own->CanBeSelectedByController(0))))
            return true;
        return std::ranges::any_of(seen, [&thing, own](const Ref<SelectableObject>& one) {
            return one && (one == own || (one->Selectable() && one->Selectable()->object == &thing));
        });
    }

    /// The console is quiet, something answers, the right sums are shown, all in the player's language.
    void Look(bool isByPad) {
        EXPECT_THAT(mistakes.lines, testing::IsEmpty()) << Where();
        // Counters without a resource and those out of sight are passed over. The others may still
        // be counting up, so their sums are awaited and not checked at once.
        const auto isCounted = [] {
            return std::ranges::all_of(engine::FindAll<ROOT_AmountResourceCounter>(), [](const auto* counter) {
                return counter->ResourceName.empty() || !PlayerView::IsSeen(*counter->object) ||
                       counter->Amount() == counter->ResourceAmount();
            });
        };
        Until(isCounted);
        const std::vector<std::string> names = Managers::PlayerProfile()->SlotsNames();
        for (const engine::Text* const text : engine::FindAll<engine::Text>()) {
            // A text known only in German and Japanese is foreign to an English player; one shared
            // by German and English is not, nor is one that no table holds. Names of profiles are
            // exempt, because a player may be called like any word.
            const auto used = languages.find(text->Get());
            const bool isForeign = used != languages.end() && !used->second.contains(CONSTANTS::LANGUAGE()) &&
                                   std::ranges::count(names, text->Get()) == 0;
            const bool isMessage = text->object->GetAbove<ROOT_AchievementsMessagePopup>();  // it was told before
            if (isForeign && !isMessage && PlayerView::IsSeen(*text->object))
                ADD_FAILURE() << text->Get() << " " << Where();
        }
        // During a level or scene there may be nothing to press, so the checks below don't apply.
        if (PlayedContent::Now().IsDuringContent()) return;
        Until([] { return !ToClick().empty(); });
        // A gamepad player needs a selection to go on from, except while pointing or in a lesson.
        const bool isPointing = Input().CurrentPlayerControllers().front()->IsPointing();
        if (isByPad && !isPointing && !InputHold::ForLesson())
            EXPECT_TRUE(Input().SelectedBy(0)) << "nothing is selected " << Where();
    }
    /// Nothing waits for the end of the game.
    void LookAtSave() {
        Managers::UIManager()->CloseAll();
        // No save is asked for here. The game has these frames to write by itself, and Finish then
        // waits for the writer, or the file could be read too early.
        Step(2000);
        engine::FileWriter::Finish();
        const ROOT_Slot& player = Managers::PlayerProfile()->SelectedSlot();
        const auto file = ROOT_PlayerProfile::SaveDirectoryPath() /
                          fmt::format("PlayerProfile_{}.sav", engine::FileNameFor(player.playerName));
        // The difference of two equal documents is an empty array, and otherwise the message shows
        // what differs. A file that isn't there is read as "{}", so it fails as a difference too.
        EXPECT_EQ(engine::Json::diff(engine::Json::parse(engine::ReadFile(file).value_or("{}")), player.ToJson()),
                  engine::Json::array())
            << Where();
    }

    // What a player does

    using WholeGame::Press;
    // Without the using above, this overload would hide the one for keys, which ClickSomething
    // needs for Escape.
    void Press(PadKey key) {
        engine::Input::Feed({InputEvent::PadButton{0, key, true}});
        Step(2);
        engine::Input::Feed({InputEvent::PadButton{0, key, false}});
        Step();
    }
    void PressSomething() {
        constexpr std::array directions{PadKey::Left, PadKey::Right, PadKey::Up, PadKey::Down};
        for (int i = chance.Between(0, 4); i > 0; --i) Press(chance.Pick(directions));
        // Noted before the press, so that a failure which the press brings about names it.
        const SelectableObject* const selected = Input().SelectedBy(0);
        Note(selected ? PathOf(*selected->object) : "nothing");
        constexpr std::array others{PadKey::East, PadKey::West, PadKey::North, PadKey::LeftShoulder,
                                    PadKey::RightShoulder};
        // Four presses in five confirm; the rest try one of the other buttons.
        Press(chance.Chance(0.8F) ? PadKey::South : chance.Pick(others));
    }
    void ClickSomething() {
        const Things things = ToClick();
        // Escape is the way on when nothing can be clicked, and now and then it is pressed anyway.
        if (things.empty() || chance.Chance(0.1F)) return Press(Key::Escape);
        const Ref<Object> one = chance.Pick(things);
        Note(PathOf(*one));
        const engine::Vector2 place = PlayerView::PointOn(*one).value_or(engine::Vector2());
        engine::Input::Feed({InputEvent::PointerDown{0, place}});
        Step(2);
        engine::Input::Feed({InputEvent::PointerUp{0}});
        Step();
    }
    void Note(const std::string& act) {
        latest.push_back(act);
        // Only the last twelve acts are kept for the messages.
        if (latest.size() > 12) latest.pop_front();
    }
    void LeaveLevel() {
        const PlayedContent& played = PlayedContent::Now();
        // A level or scene goes on in four acts out of five, so most last for a few acts before
        // they are left.
        if (!played.IsDuringContent() || chance.Chance(0.8F)) return;
        Note("the end");
        if (played.IsPlayingCutscene()) return Managers::LevelLauncher()->SkipCurrentTimeline(true, true);
        const auto* const genre = MechanicsConnector::CurrentMechanicsModel();
        // A level is left only while its gameplay is really going on; before and after that it is
        // let be.
        const bool isPlayed = played.IsPlayingGameplay() && genre && genre->LevelManager->IsDuringGameplay();
        if (isPlayed) Managers::LevelLauncher()->Leave(false);
    }

    /// Who speaks so, by text.
    void ReadLanguages() {
        // English comes last, so the game is left in it. A text that several languages share gets
        // an entry for each, and rows whose id begins with "lng_" stay out, so Look never takes
        // their texts for foreign.
        for (const Language language : {Language::de, Language::ja, Language::en}) {
            CONSTANTS::SET_LANGUAGE(language);
            Step(20);
            for (const auto& texts :
                 {Managers::LangManager()->Translations, Managers::LangManager()->CommonTranslations})
                for (const auto& [id, text] : texts->Rows)
                    if (!id.starts_with("lng_")) languages[text].insert(language);
        }
    }

    engine::Random chance{1};
    std::deque<std::string> latest;
    std::set<std::set<std::string>> known;  ///< screens, by what there is to press
    std::map<std::string, std::set<Language>> languages;
};

TEST_F(WanderingTest, EveryScreenAnswersAndTellsTheTruth) {
    GoToTitle();
    ReadLanguages();
    // Without the variable there are four players. A value that isn't a number becomes 0, and then
    // nobody plays.
    const char* const wanted = std::getenv("LQ_GAMES");
    const int players = wanted ? std::atoi(wanted) : 4;
    for (int player = 1; player <= players && !HasFailure(); ++player) {
        SCOPED_TRACE("player " + std::to_string(player));
        Play(static_cast<std::uint64_t>(player));
    }
}

}  // namespace
}  // namespace Root
