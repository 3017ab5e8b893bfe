#include <cstdlib>

#include <fmt/ranges.h>

#include "engine/collide/Collider.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Search.h"
#include "engine/storage/Files.h"
#include "engine/ui/Pointer.h"
#include "game/timemanagement/core/TM_EventManager.h"
#include "game/timemanagement/floor/guests/TM_Customer.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/service/ItemMaker.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "tests/Hand.h"
#include "tests/play/timemanagement/TeaHouseGame.h"

namespace TimeManagement {
namespace {

/// Taps on whatever there is, and rests now and then to see whether the workers come to rest too.
class RandomTapper {
public:
    RandomTapper(engine::World& world, engine::Random& chance) : hand(world), chance(chance) {}

    void Act() {
        if (chance.Chance(0.01F)) return Rest();
        const Vector2 size = engine::Screen::Size();
        Vector2 place{chance.Between(0.0F, size.x), chance.Between(0.0F, size.y)};
        const auto places = engine::FindAll<OperativeTarget>();
        if (!places.empty() && chance.Chance(0.8F))
            if (const auto* const area = chance.Pick(places)->object->Get<engine::Collider>())
                place = Camera::Main()->WorldToScreen(area->WorldBounds().Center());
        if (!engine::Pointers::At(place)) hand.Tap(place);
        hand.Wait(chance.Between(0, 40));
    }

private:
    void Rest() {
        const auto& level = *TM_Managers::LevelManager();
        constexpr int longestVisit = 600;
        int frames = longestVisit;
        for (const Ref<TM_Operative>& worker : level.operatives)
            if (worker) frames += longestVisit * static_cast<int>(worker->Schedule().size());
        const auto isBusy = [](const Ref<TM_Operative>& worker) { return worker && worker->IsBusy; };
        for (; level.IsDuringGameplay() && std::ranges::any_of(level.operatives, isBusy); hand.Wait(1)) {
            if (!level.MinigameNested()) --frames;
            ASSERT_GT(frames, 0) << "a worker is busy for ever";
        }
        if (level.IsDuringGameplay() && level.GetMainOperative() && !level.MinigameNested()) ExpectToBeHeard();
    }
    /// Unless the curtain still hides the floor, or the evening ends just now.
    void ExpectToBeHeard() {
        const auto& level = *TM_Managers::LevelManager();
        const auto* const station = level.ItemMakers.front()->object->Get<engine::Collider>();
        const Vector2 place = Camera::Main()->WorldToScreen(station->WorldBounds().Center());
        if (engine::Pointers::At(place)) return;
        hand.Tap(place);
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
    RandomEveningsTest() { engine::Assets::AddFolder(folder); }
    ~RandomEveningsTest() override { std::filesystem::remove_all(folder); }

    using Words = std::vector<std::string>;

    static std::string Some(engine::Random& chance, const Words& words, int most, const char* between) {
        Words chosen;
        for (int i = chance.Between(most > 3 ? 0 : 1, most); i > 0; --i) chosen.push_back(chance.Pick(words));
        return fmt::format("{}", fmt::join(chosen, between));
    }

    void Write(const std::string& level, engine::Random& chance) const {
        static const Words people{"grandmother", "fisherman", "child",     "courier", "helper", "painter",
                                  "sailor",      "mechanic",  "traveller", "lady",    "nobody"};
        static const Words places{"TABLE",   "TABLE",    "TABLE",     "Sofa",    "Bench",
                                  "Table1",  "Table2",   "TableEbba", "Doormat", "Doormat(obt=Fill)",
                                  "Counter", "CashDesk", "DustSheet", "Nowhere"};
        static const Words goods{"green_tea", "sesame_bun", "plum_cake", "lantern_tea", "drink", "snack", "stone"};
        static const Words delays{"", "0", "0.5", "2", "5", "12"};
        engine::Json rows = {{"#event", "#delay", "#actor", "#place", "#arg"}, {"INIT_PC", "", "heroine", "", ""}};
        if (chance.Chance(0.3F)) rows.push_back({"INIT_PC", "", "helper", "", ""});
        rows.push_back({"INVENTORY", "", "heroine", "", std::to_string(chance.Between(0, 7))});
        for (int i = chance.Between(0, 10); i > 0; --i) {
            std::string order = Some(chance, goods, 5, " ");
            while (chance.Chance(0.3F)) order += " & " + Some(chance, goods, 3, " ");
            rows.push_back(
                {"ORDER", chance.Pick(delays), chance.Pick(people), Some(chance, places, 2, " & "), order});
        }
        rows.push_back({"ENDLEVEL", "", "", "", ""});
        ASSERT_TRUE(engine::WriteFile(TableOf(level), engine::Json{{"values", rows}}.dump()));
    }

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

}  // namespace
}  // namespace TimeManagement
