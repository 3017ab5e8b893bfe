/*
 * Plays the tea house without drawing: one level as fast as it will go, to compare game time with
 * real time, then a crowded one, to find the cost of a frame. The crowd is the game's own scene
 * with stations and a worker added, and a level table written here. WriteCrowd has to come before
 * MeasureCrowd, which hands that folder to the game. KeepBusy gives the workers new targets in
 * both.
 */
#include <array>
#include <filesystem>
#include <string>

#include <fmt/format.h>

#include "bench/Game.h"
#include "engine/scene/Search.h"
#include "engine/scene/Time.h"
#include "engine/storage/Files.h"
#include "game/core/Managers.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/flow/ROOT_MainManager.h"
#include "game/timemanagement/core/TM_Managers.h"
#include "game/timemanagement/floor/guests/TM_OrderManager.h"
#include "game/timemanagement/floor/service/ItemMaker.h"
#include "game/timemanagement/floor/service/OperativeTarget.h"
#include "game/timemanagement/floor/service/TM_Operative.h"
#include "game/timemanagement/level/TM_LevelManager.h"

namespace {

using namespace engine;
using namespace TimeManagement;
using Root::Managers;

constexpr int stations = 20;
// One guest for each entry, so the size of this list is also the number of guests that
// MeasureCrowd expects to find.
constexpr std::array wishes{"TableEbba", "Doormat", "Counter", "Counter", "Counter", "Counter",
                            "Counter",   "TABLE",   "TABLE",   "TABLE",   "TABLE",   "TABLE"};
const std::filesystem::path crowd = std::filesystem::temp_directory_path() / "lantern-quay-bench-teahouse";

/// A floor with more stations and one worker more, to which everybody comes at once.
void WriteCrowd() {
    const std::string helper = R"({ "name": "Spawn_helper")";
    // Every piece added to this text ends with a comma, since all of it goes in front of an object
    // that is already in the scene's list.
    std::string more = R"({ "name": "Spawn_child", "ROOT_OperativeSpawnPoint": { "spawn": "O21" } },)";
    // The stations stand in a row from -10 to 9, each with a drink and a recipe of its own name,
    // and all are served from the node I21. Doubled braces are how fmt writes a single one.
    for (int i = 0; i < stations; ++i)
        more += fmt::format(R"({{ "name": "tea{0}", "place": {{ "at": [{1}, 1], "depth": -0.8 }}, )"
                            R"("SpriteRenderer": {{ "sprite": "floor/station-samovar-ready" }}, )"
                            R"("Item": {{ "type": "Drink", "inventorySprite": "floor/item-green-tea" }}, )"
                            R"("ItemMaker": {{ "recipes": [ {{ "output": "tea{0}" }} ] }}, )"
                            R"("OperativeTarget": {{ "node": "I21" }}, "BoxCollider": {{}} }},)",
                            i, i - stations / 2);
    // An unreadable scene becomes an empty text. Then, as when the helper's spawn point is not
    // found, find returns npos and insert throws std::out_of_range.
    std::string scene = ReadFile("content/Scenes/1_teahouse.json").value_or("");
    scene.insert(scene.find(helper), more);
    bench::Keep(WriteFile(crowd / "Scenes/1_teahouse.json", scene));

    // Heroine, helper and child are the three workers that the report asks for; the child starts
    // at the spawn point added to the scene.
    std::string table = R"({ "values": [ ["#event", "#delay", "#actor", "#place", "#arg"],)"
                        R"( ["INIT_PC", "", "heroine", "", ""], ["INIT_PC", "", "helper", "", ""],)"
                        R"( ["INIT_PC", "", "child", "", ""], ["INVENTORY", "", "heroine", "", "3"])";
    for (const char* const place : wishes)
        table += fmt::format(R"(, ["ORDER", "0.5", "sailor", "{}", "green_tea sesame_bun"])", place);
    // The last order has a delay of 999 and stands before ENDLEVEL, which keeps the level from
    // ending while it is measured.
    bench::Keep(WriteFile(
        crowd / "Sheets/teahouse/8.json",
        table + R"(, ["ORDER", "999", "helper", "TABLE", "green_tea"], ["ENDLEVEL", "", "", "", ""] ] })"));
}

/// Each worker has something to do all the time.
void KeepBusy() {
    // Kept between calls and between both measurements, so the targets go round all the places
    // instead of starting over. There must be at least one place, as the remainder is taken by
    // their number.
    static std::size_t next = 0;
    const auto places = FindAll<OperativeTarget>();
    // Entries may be null and are passed over. A worker with two targets gets no more, so
    // schedules do not grow without end.
    for (const Ref<TM_Operative>& worker : TM_Managers::LevelManager()->operatives)
        if (worker && worker->Schedule().size() < 2) worker->AddTarget(*places[next++ % places.size()]);
}

void MeasureLevel() {
    const bench::Game game("1_5");
    const double begin = Time::Now();
    const double start = bench::Time();
    while (TM_Managers::LevelManager()->IsDuringGameplay()) {
        if (Time::Frame() % 30 == 0) KeepBusy();
        game.Step();
    }
    // Game seconds become microseconds before the division: 120 s played in 200,000 us of real
    // time is 600 times, enough for the 500 asked.
    const double speed = (Time::Now() - begin) * 1e6 / (bench::Time() - start);
    bench::Report("the tea house: a level without a window", fmt::format("{:.0f} times real time", speed),
                  speed >= 500);
}

void MeasureCrowd() {
    const bench::Game game("1_8", {crowd});
    Managers::BalanceManager()->AddTemporaryModifier("r0", "satisfactionDropSpeed", "");
    const auto& customers = TM_Managers::OrderManager()->customers;
    // The guests arrive before the clock starts, so the frames measured are those of a floor
    // already full.
    for (int i = 0; i < 1200; ++i) game.Step();
    constexpr int frames = 600;
    const double start = bench::Time();
    for (int i = 0; i < frames; ++i) {
        if (i % 30 == 0) KeepBusy();
        game.Step();
    }
    const double each = (bench::Time() - start) / frames;
    // Only those that are not null count as workers.
    const auto workers = std::ranges::count_if(TM_Managers::LevelManager()->operatives,
                                               [](const Ref<TM_Operative>& worker) { return worker; });
    // The guests are counted after the last frame, so all twelve must still be there. A frame may
    // take a tenth of a screen frame, about 1,667 us.
    bench::Report("the tea house: a full floor, without drawing",
                  fmt::format("{} guests, {} workers, {:.0f} us a frame", customers.size(), workers, each),
                  customers.size() == wishes.size() && workers == 3 && each <= 1e6 / 60 / 10);
}

const bench::Set teahouse([] {
    if (!bench::IsWanted("the tea house")) return;
    MeasureLevel();
    WriteCrowd();
    MeasureCrowd();
    // By now the game that read from this folder has ended.
    std::filesystem::remove_all(crowd);
});

}  // namespace
