/*
 * Plays evenings drawn by chance and checks that they come to an end with no guest left behind.
 * The number of an evening seeds both the game's shared generator and the one that draws its rows
 * and random taps, so the number in a failure's trace tells which evening to look at. A table has
 * to lie in the temporary asset folder before the level begins; then a player acts until the level
 * is over, and the way back to the map must leave no customer. One test writes rows without sense,
 * the other keeps to what the day's floor offers.
 */
#include <cstdlib>

#include <fmt/ranges.h>

#include "engine/collide/Collider.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Search.h"
#include "engine/storage/Files.h"
#include "engine/ui/Pointer.h"
#include "game/minigames/ROOT_Minigame.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/guests/TM_QueueTarget.h"
#include "game/timemanagement/floor/service/ItemMaker.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "tests/Hand.h"
#include "tests/play/timemanagement/TeaHouseGame.h"
#include "tests/play/timemanagement/TeaHousePlayer.h"

namespace TimeManagement {
namespace {

/// Taps on whatever there is, and rests now and then to see whether the workers come to rest too. Small games are
/// won, or left.
class RandomTapper {
public:
    // The generator is shared with the test, not copied: taps go on drawing where the writing of
    // the table stopped, and it has to outlive the tapper.
    RandomTapper(engine::World& world, engine::Random& chance) : hand(world), chance(chance) {}

    // Waits a frame before anything else, so that game time moves on whichever way this returns;
    // the time limit in PlayToTheEnd depends on that.
    void Act() {
        hand.Wait(1);
        if (Root::ROOT_Minigame* const game = TM_Managers::LevelManager()->NestedMinigame())
            return game->OnMinigameFinish(chance.Chance(0.5F));
        if (chance.Chance(0.01F)) return Rest();
        const Vector2 size = engine::Screen::Size();
        // Braces fix the order of the two draws, x before y, which the arguments of a function
        // call would not.
        Vector2 place{chance.Between(0.0F, size.x), chance.Between(0.0F, size.y)};
        const auto places = engine::FindAll<OperativeTarget>();
        // Four times in five the point moves to the middle of a place where work can be done.
        // Otherwise, or if that place has no collider, the random point stays.
        if (!places.empty() && chance.Chance(0.8F))
            if (const auto* const area = chance.Pick(places)->object->Get<engine::Collider>())
                place = Camera::Main()->WorldToScreen(area->WorldBounds().Center());
        if (!engine::Pointers::At(place)) hand.Tap(place);
        hand.Wait(chance.Between(0, 40));
    }

private:
    // Waits until no worker is busy, then makes sure that the floor still answers to a tap.
    void Rest() {
        const auto& level = *TM_Managers::LevelManager();
        constexpr int longestVisit = 1800;  // to a lamp
        int frames = longestVisit;
        // Each worker may have a queue, and every entry gets the time of the longest visit, on top
        // of one for the work in hand. With three entries for one worker and one for another that
        // is 1800 * 5 = 9000 frames.
        for (const Ref<TM_Operative>& worker : level.operatives)
            if (worker) frames += longestVisit * static_cast<int>(worker->Schedule().size());
        const auto isBusy = [](const Ref<TM_Operative>& worker) { return worker && worker->IsBusy; };
        for (; level.IsDuringGameplay() && std::ranges::any_of(level.operatives, isBusy); hand.Wait(1)) {
            // Back to Act, which finishes small games; waiting on here would use up the frames
            // while nobody plays it.
            if (level.MinigameNested()) return;
            // A failed assertion leaves only this method. The level is still played on, and the
            // loop over the evenings stops at HasFailure.
            ASSERT_GT(--frames, 0) << "a worker is busy for ever";
        }
        // The wait also ends when the level does, and then there is nobody left to hear a tap.
        if (level.IsDuringGameplay() && level.GetMainOperative()) ExpectToBeHeard();
    }
    /// Unless the curtain still hides the floor, or the evening ends just now.
    void ExpectToBeHeard() {
        const auto& level = *TM_Managers::LevelManager();
        // Any station would do; the first one is taken, so the level must have at least one, with
        // a collider.
        const auto* const station = level.ItemMakers.front()->object->Get<engine::Collider>();
        const Vector2 place = Camera::Main()->WorldToScreen(station->WorldBounds().Center());
        if (engine::Pointers::At(place)) return;
        hand.Tap(place);
        // Asked again because the level may have ended during the tap.
        if (level.IsDuringGameplay())
            EXPECT_TRUE(level.GetMainOperative()->IsBusy) << "taps no longer reach the floor";
    }

    engine::Hand hand;
    engine::Random& chance;
};

/// Evenings that nobody would plan, with guests who want what there isn't, in places that are taken or don't exist,
/// for a worker without hands. LQ_GAMES says how many.
class RandomEveningsTest : public TeaHouseGame {
protected:
    // From here on the tables written into the folder are found as assets.
    RandomEveningsTest() { engine::Assets::AddFolder(folder); }
    ~RandomEveningsTest() override { std::filesystem::remove_all(folder); }

    using Words = std::vector<std::string>;

    // Draws words with repetition. Up to three, there is at least one; above that there may be
    // none, so five goods can also come out as an empty order.
    static std::string Some(engine::Random& chance, const Words& words, int most, const char* between) {
        Words chosen;
        for (int i = chance.Between(most > 3 ? 0 : 1, most); i > 0; --i) chosen.push_back(chance.Pick(words));
        return fmt::format("{}", fmt::join(chosen, between));
    }

    void Write(const std::string& level, engine::Random& chance) const {
        static const Words people{"grandmother", "fisherman", "child",     "courier", "helper", "painter",
                                  "sailor",      "mechanic",  "traveller", "lady",    "nobody"};
        // A word that is listed more often is drawn more often: TABLE has 3 chances in 14.
        static const Words places{"TABLE",   "TABLE",    "TABLE",     "Sofa",    "Bench",
                                  "Table1",  "Table2",   "TableEbba", "Doormat", "Doormat(obt=Fill)",
                                  "Counter", "CashDesk", "DustSheet", "Nowhere"};
        static const Words goods{"green_tea", "sesame_bun", "plum_cake", "lantern_tea", "drink", "snack", "stone"};
        static const Words delays{"", "0", "0.5", "2", "5", "12"};
        engine::Json rows = {{"#event", "#delay", "#actor", "#place", "#arg"}, {"INIT_PC", "", "heroine", "", ""}};
        if (chance.Chance(0.3F)) rows.push_back({"INIT_PC", "", "helper", "", ""});
        rows.push_back({"INVENTORY", "", "heroine", "", std::to_string(chance.Between(0, 7))});
        for (int i = chance.Between(0, 10); i > 0; --i) {
            // Each further part follows with a chance of 0.3 and without a limit, as in "green_tea
            // stone & snack".
            std::string order = Some(chance, goods, 5, " ");
            while (chance.Chance(0.3F)) order += " & " + Some(chance, goods, 3, " ");
            rows.push_back(
                {"ORDER", chance.Pick(delays), chance.Pick(people), Some(chance, places, 2, " & "), order});
        }
        rows.push_back({"ENDLEVEL", "", "", "", ""});
        ASSERT_TRUE(engine::WriteFile(TableOf(level), engine::Json{{"values", rows}}.dump()));
    }

    // The table goes by the bare number: level 1_3 reads 3.json.
    std::filesystem::path TableOf(const std::string& level) const {
        return folder / "Sheets/teahouse" / (level + ".json");
    }

    const std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "evenings";
};

TEST_F(RandomEveningsTest, EndForEverybody) {
    const char* const wanted = std::getenv("LQ_GAMES");
    const int games = wanted ? std::atoi(wanted) : 6;
    for (int game = 1; game <= games && !HasFailure(); ++game) {
        SCOPED_TRACE("evening " + std::to_string(game));
        engine::Random chance(static_cast<std::uint64_t>(game));
        const std::string level = std::to_string(chance.Between(1, 5));
        // One evening in five plays the game's own table. What an earlier evening wrote for the
        // same level has to go first, or it would be played again.
        if (chance.Chance(0.8F))
            Write(level, chance);
        else
            std::filesystem::remove(TableOf(level));
        Begin("1_" + level, static_cast<std::uint64_t>(game));
        RandomTapper player(world, chance);
        PlayToTheEnd(player);
        GoOn();
        EXPECT_EQ(engine::Find<TM_Customer>(), nullptr) << "somebody was left behind";
    }
}

/// Evenings with all that a row may say, in any combination, on the floor of any day, with a player who knows the
/// game or one who doesn't.
class AnyRowsTest : public RandomEveningsTest {
protected:
    // What guests can be sent to and can ask for on one day.
    struct Day {
        Words places;
        Words goods;
    };
    // Days count from 1 to 10, the list from 0. The number isn't checked.
    static const Day& DayOf(int number) {
        static const Words benches{"TABLE", "TableEbba", "Sofa", "Bench", "Bench2"};
        static const Words tables{"TABLE", "TABLE", "TableEbba", "Sofa", "Table1", "Table2"};
        static const Words withDoor{"TABLE", "TABLE", "TableEbba", "Sofa", "Table1", "Table3", "Doormat"};
        static const std::vector<Day> days{
            {benches, {"green_tea", "drink"}},
            {benches, {"green_tea", "sesame_bun", "snack"}},
            {tables, {"green_tea", "sesame_bun", "clues"}},
            {withDoor, {"green_tea", "sesame_bun", "plum_cake"}},
            {withDoor, {"green_tea", "lantern_tea", "sesame_bun", "plum_cake"}},
            {withDoor, {"green_tea", "sesame_bun", "soup_bowl"}},
            {withDoor, {"green_tea", "sesame_bun", "soup_bowl", "fish_pie", "sugar"}},
            {{"TABLE", "TableEbba", "Doormat", "Counter", "Corner(key=playing_cards)", "Corner(key=warm_blanket)"},
             {"green_tea", "sesame_bun", "soup_bowl", "fish_pie", "plum_cake", "cards"}},
            {{"TABLE", "TableEbba", "Sofa", "Table1", "BOAT"}, {"green_tea", "soup_bowl", "skewer"}},
            {tables, {"green_tea", "lantern_tea", "soup_bowl", "skewer", "plum_cake"}}};
        return days[static_cast<std::size_t>(number - 1)];
    }

    /// How often somebody comes there is added to `visits`.
    std::string Place(const Day& day, int& visits) {
        const std::string place = chance.Pick(day.places);
        // A place may bring parameters of its own. They are taken out of the brackets, to be
        // joined with those drawn here: "Corner(key=playing_cards)" can become
        // "Corner(key=playing_cards,rnw=2,igh)".
        const std::size_t own = place.find('(');
        Words params;
        if (own != std::string::npos) params.push_back(place.substr(own + 1, place.size() - own - 2));
        const int times = chance.Chance(0.4F) ? chance.Between(1, 3) : 0;
        if (times > 0) params.push_back(fmt::format("{}={}", chance.Chance(0.5F) ? "fac" : "rnw", times));
        // A place without a number still counts as one visit.
        visits += std::max(times, 1);
        for (const char* const other : {"obt=Fill", "igh", "dlg"})
            if (chance.Chance(0.15F)) params.emplace_back(other);
        // Without a bracket `own` is npos, and substr then takes the whole name.
        return params.empty() ? place : fmt::format("{}({})", place.substr(0, own), fmt::join(params, ","));
    }
    std::string Orders(const Day& day, int most) {
        std::string orders = Some(chance, day.goods, 3, " ");
        // Counts down to 2 because the first part is already there: a draw of 1 adds nothing.
        for (int i = chance.Between(1, most); i > 1; --i) orders += " & " + Some(chance, day.goods, 3, " ");
        return orders;
    }
    /// One place, several in brackets, or one after another.
    engine::Json Order(const Day& day, int& named) {
        static const Words people{"grandmother", "fisherman", "child", "courier", "painter", "sailor",
                                  "mechanic",    "traveller", "lady",  "guest",   "@guest",  "friend"};
        int visits = 0;
        int most = 4;
        std::string places = Place(day, visits);
        if (chance.Chance(0.25F)) {
            places += " & " + Place(day, visits);
            // The number of the group is never below the visits its places ask for together. With
            // "fac=2" on one and none on the other, visits is 3 and the group gets 3 to 5.
            places = fmt::format("[{}]({}={}{})", places, chance.Chance(0.5F) ? "fac" : "rnw",
                                 visits + chance.Between(0, 2), chance.Chance(0.3F) ? ",rnd" : "");
        } else if (chance.Chance(0.15F)) {
            // Replaces the place drawn above, so visits no longer matters. The lower `most` keeps
            // the orders to two parts and also rules out a name.
            places = "TableEbba & " + chance.Pick(day.places);
            most = 2;
        }
        std::string who = places.find("BOAT") == std::string::npos ? chance.Pick(people) : "sailor";
        // "BOAT" alone therefore gets "sailor sailor", but a group in brackets starts with "[" and
        // gets a single "sailor".
        if (places.starts_with("BOAT") || places.starts_with("Counter")) who += " sailor";
        // Names are numbered without gaps from #1, so that WriteDay can pick any number up to
        // `named` and find a guest from an earlier row.
        if (most > 2 && chance.Chance(0.2F)) who += fmt::format(" #{}", ++named);
        return {"ORDER", Delay(), who, places, Orders(day, most)};
    }
    std::string Delay() {
        static const Words delays{"", "0", "0.5", "2", "5", "12"};
        return chance.Pick(delays);
    }

    // Writes the table of the day and returns its rows as text, for the trace of a failure.
    std::string WriteDay(int number) {
        static const Words services{"NewsRack", "NewsRack(tgt=TABLE)", "NewsRack(rnw=2)"};
        const Day& day = DayOf(number);
        engine::Json rows = {{"#event", "#delay", "#actor", "#place", "#arg"}, {"INIT_PC", "", "heroine", "", ""}};
        if (number > 8) rows.push_back({"TOGGLE", "", "Room", "", "Terrace"});
        if (number > 8) rows.push_back({"INIT_PC", "", "helper", "", ""});
        rows.push_back({"INVENTORY", "", "heroine", "", std::to_string(chance.Between(2, 5))});
        int named = 0;
        for (int i = chance.Between(1, 8); i > 0; --i) {
            // Another order for a guest named before, which is why no place is given. Until
            // somebody has a name, this row can't be drawn.
            if (named > 0 && chance.Chance(0.3F))
                rows.push_back(
                    {"ORDER", Delay(), fmt::format("#{}", chance.Between(1, named)), "", Orders(day, 2)});
            else if (number == 6 && chance.Chance(0.3F))
                rows.push_back({"SIMPLE_SERVICE", Delay(), "child", chance.Pick(services), ""});
            else
                rows.push_back(Order(day, named));
        }
        rows.push_back({"ENDLEVEL", "", "", "", ""});
        EXPECT_TRUE(engine::WriteFile(TableOf(std::to_string(number)), engine::Json{{"values", rows}}.dump()));
        std::string text;
        for (const engine::Json& row : rows) text += row.dump() + "\n";
        return text;
    }

    // The seed given here doesn't matter: the test puts a new generator in place for each evening.
    engine::Random chance{1};
};

TEST_F(AnyRowsTest, ServeEverybodyAndLeaveNoPlaceTaken) {
    const char* const wanted = std::getenv("LQ_GAMES");
    const int games = wanted ? std::atoi(wanted) : 10;
    for (int game = 1; game <= games && !HasFailure(); ++game) {
        const auto seed = static_cast<std::uint64_t>(game);
        chance = engine::Random(seed);
        const int day = chance.Between(1, 10);
        // The table is written here, inside the message, which is built whether or not anything
        // fails. It has to stay before Begin.
        SCOPED_TRACE(fmt::format("evening {} on day {}:\n{}", game, day, WriteDay(day)));
        // Mistakes are judged evening by evening.
        mistakes.lines.clear();
        Begin(fmt::format("1_{}", day), seed);
        if (chance.Chance(0.5F)) {
            RandomTapper player(world, chance);
            PlayToTheEnd(player);
        } else {
            TeaHousePlayer player(world, chance.Pick(TeaHousePlayer::kinds), seed);
            PlayToTheEnd(player);
        }
        // Looked at before GoOn, while the floor is still there. A place may stay reserved only
        // for a customer who is already on the way out.
        for (const TM_QueueTarget* const place : engine::FindAll<TM_QueueTarget>())
            EXPECT_TRUE(!place->IsReserved() || (place->Customer && place->Customer->IsLeaving()))
                << place->object->Name() << " is taken";
        EXPECT_THAT(mistakes.lines, testing::IsEmpty());
        GoOn();
        EXPECT_EQ(engine::Find<TM_Customer>(), nullptr) << "somebody was left behind";
    }
}

}  // namespace
}  // namespace TimeManagement
