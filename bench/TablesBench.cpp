/*
 * Measures data tables in two ways: what loading one costs beside parsing its text, and whether
 * asking for values and translated texts takes memory. Table makes the text of a sheet and Measure
 * times it for a given sheet type. The second set puts 200 balance values behind a genre and 3,000
 * texts behind the language manager, then asks for the same entry 1,000 times.
 */
#include "bench/Bench.h"
#include "engine/data/Json.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"
#include "game/core/genre/IBalanceManager.h"
#include "game/core/genre/MechanicsConnector.h"
#include "game/data/ROOT_BalanceManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/data/sheets/DictionarySheet.h"
#include "game/data/sheets/ROOT_StoryLevelsSheet.h"
#include "game/data/sheets/SheetReader.h"

namespace {

using namespace Root;

/// A table's file, with so many rows.
template <class MakeRow>
std::string Table(const char* header, int count, const MakeRow& makeRow) {
    // The header and the rows come as the inside of a JSON list, quotes and commas included. A
    // header "#id" with the rows "a" and "b" gives {"values": [["#id"], ["a"], ["b"]]}, apart from
    // line breaks; a count of 0 leaves the header alone.
    std::string table = std::string("{\"values\": [[") + header + "]";
    for (int i = 0; i < count; ++i) table += ",\n  [" + makeRow(i) + "]";
    return table + "\n]}";
}

/// Loading the table beside parsing its text.
template <class Sheet>
void Measure(std::string_view name, const std::string& text) {
    bench::Compare({name,
                    [&text] {
                        // Empty at the start of each round, so no table is carried over. It is
                        // dereferenced right after loading, so the text must be one that this
                        // sheet type accepts.
                        std::shared_ptr<Sheet> sheet;
                        SheetReader::TryLoad(text, "Bench", sheet);
                        bench::Keep(sheet->Rows.Count());
                    },
                    [&text] { bench::Keep(engine::ParseJson(text, "Bench")->size()); }, 1});
}

const bench::Set loading([] {
    // The ids all differ, while the texts repeat after every twelfth row.
    Measure<DictionarySheet>("a table of 10,000 texts", Table("\"#id\", \"#value\", \"note\"", 10'000, [](int i) {
                                 return fmt::format(R"("quay_text_{}", "The lamps of the quay are lit at {}.", "")",
                                                    i, i % 12);
                             }));
    Measure<ROOT_StoryLevelsSheet>(
        "a table of 400 levels",
        Table(
            R"("#level", "#number", "#S1", "#S2", "#S3", "#S1E", "#S2E", "#S3E", "#VC1", "#VC2", "#VC3", "#unlockBy")",
            400, [](int i) {
                // Counted from 0, unlike the ids in ProfileBench. Row 25 is 1_5 with the number
                // 26, the scores 525, 725 and 925, and 1_4 as the level that unlocks it. Row 0 has
                // no level before it and leaves that column empty.
                const auto id = [](int level) { return fmt::format("{}_{}", level / 20, level % 20); };
                return fmt::format(R"("{}", "{}", "{}", "{}", "{}", "50", "80", "120", "10", "15", "25", "{}")",
                                   id(i), i + 1, 500 + i, 700 + i, 900 + i, i > 0 ? id(i - 1) : "");
            }));
});

/// A genre that has nothing but its balance.
struct Genre : engine::Referable, Mechanics::IBalanceManager {
    engine::OrderedMap<std::string, BalanceParameter> parameters;
    engine::OrderedMap<std::string, BalanceParameter>& BalanceParameters() override { return parameters; }
    // There are no modifiers, and any that are handed over below are dropped, so the parameters
    // stay as they were entered.
    const ParametersModifiers* ObjectsParametersModifiers() const override { return nullptr; }
    void SetObjectsParametersModifiers(std::shared_ptr<const ParametersModifiers>) override {}
};

const bench::Set asking([] {
    constexpr int asked = 1000;
    engine::World world;
    Genre genre;
    for (int i = 0; i < 200; ++i)
        genre.parameters[fmt::format("aParameterOfTheQuay{}", i)] = BalanceParameter("", std::to_string(i));
    // The connector is given the address of a local genre. It has to be in place, and its mechanic
    // the current one, before the balance manager is asked.
    MechanicsConnector::GetMechanicsModel(MechanicsEnum::MERGE)->BalanceManager = &genre;
    MechanicsConnector::SetCurrentMechanic(MechanicsEnum::MERGE);
    const auto& balance = engine::Object::Create("balance").Add<ROOT_BalanceManager>();
    long before = bench::Allocations();
    // No lookup is made beforehand, so even the first of the thousand must take no memory.
    for (int i = 0; i < asked; ++i) bench::Keep(balance.GetValueFloat("aParameterOfTheQuay150", 0));
    const long forValues = bench::Allocations() - before;
    bench::Report("memory for 1000 balance values", fmt::format("{} times", forValues), forValues == 0);
    // Clears the connector while the genre still exists, so it does not keep the address of
    // something that has ended.
    MechanicsConnector::Clear();

    auto& texts = engine::Object::Create("texts").Add<ROOT_LangManager>();
    const auto sheet = std::make_shared<DictionarySheet>();
    for (int i = 0; i < 3000; ++i)
        sheet->Rows[fmt::format("a_text_of_the_quay_{}", i)] = "The lamps are lit at nine.";
    texts.Translations = sheet;
    // Read anew, since filling the sheet took memory that must not count.
    before = bench::Allocations();
    // The key has 23 characters, more than the usual libraries keep inside a std::string, so
    // making a string of it would show up as memory taken.
    for (int i = 0; i < asked; ++i) bench::Keep(texts["a_text_of_the_quay_1500"].size());
    const long forTexts = bench::Allocations() - before;
    bench::Report("memory for 1000 translated texts", fmt::format("{} times", forTexts), forTexts == 0);
});

}  // namespace
