#include <map>

#include "bench/Bench.h"
#include "engine/data/Json.h"
#include "game/data/DictionarySheet.h"
#include "game/data/SheetReader.h"

namespace {

using namespace Root;

const bench::Set tables([] {
    std::string texts = "{\"values\": [[\"#id\", \"#value\", \"note\"]";
    for (int i = 0; i < 10'000; ++i)
        texts += fmt::format(",\n  [\"quay_text_{}\", \"The lamps of the quay are lit at {} o'clock.\", \"\"]", i,
                             i % 12);
    texts += "\n]}";
    bench::Compare({"a table of 10,000 texts",
                    [&texts] {
                        std::shared_ptr<DictionarySheet> sheet;
                        SheetReader::TryLoad(texts, "Texts", sheet);
                        bench::Keep(sheet->Rows.Count());
                    },
                    [&texts] { bench::Keep(engine::ParseJson(texts, "Texts")->size()); }, 1});
});

}  // namespace
