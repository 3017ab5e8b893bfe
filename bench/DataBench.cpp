/*
 * Measures how long a JSON table takes to become a vector of typed Row records, beside parsing the
 * same text alone.
 */
#include "bench/Bench.h"
#include "engine/data/Describe.h"

namespace {

using namespace engine;

struct Row {
    RECORD(Row)
    std::string id;
    int price = 0;
    float weight = 0;
    std::string text;
    std::vector<int> stars;
};
DESCRIBE(Row) {
    FIELDS(id, price, weight, text, stars);
}

const bench::Set rows([] {
    std::string table = "[";
    // Row 2, for example, gets the id item_2, price 6 and weight 2.5.
    for (int i = 0; i < 10'000; ++i)
        table += fmt::format(
            "{}{{\"id\": \"item_{}\", \"price\": {}, \"weight\": {}.5, \"text\": \"A lantern for the "
            "quay\", \"stars\": [1, 2, 3]}}",
            i ? ",\n" : "", i, i * 3, i);
    table += "]";
    // Both sides parse the text, so an aim of 1.5 leaves the conversion at most half the parsing
    // time.
    bench::Compare({"a table of 10,000 rows into typed rows",
                    [&table] {
                        std::vector<Row> read;
                        Reader reader("table");
                        Value<std::vector<Row>>::Read(read, *ParseJson(table, "table"), reader);
                        bench::Keep(read.size());
                    },
                    [&table] { bench::Keep(ParseJson(table, "table")->size()); }, 1.5});
});

}  // namespace
