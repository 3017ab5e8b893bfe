#include "engine/data/Json.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/storage/Files.h"

namespace engine {
namespace {

/// Builds the tree while the text is read. The library's own builder has no limit for how deep a text nests, looks
/// through a dictionary for every new name, and drops what stands in it twice without a word.
class Builder : public nlohmann::json_sax<Json> {
public:
    Json root;
    std::string mistake;

    bool null() override { return Add(nullptr); }
    bool boolean(bool value) override { return Add(value); }
    bool number_integer(number_integer_t value) override { return Add(value); }
    bool number_unsigned(number_unsigned_t value) override { return Add(value); }
    bool number_float(number_float_t value, const string_t&) override { return Add(value); }
    bool string(string_t& value) override { return Add(std::move(value)); }
    bool binary(binary_t&) override { return false; }
    bool key(string_t& value) override {
        // Straight to its end: the dictionary itself would look for the name first.
        static_cast<Json::object_t::Container&>(Members()).emplace_back(std::move(value), nullptr);
        return true;
    }
    bool start_object(std::size_t) override { return Open(Json::object()); }
    bool end_object() override {
        names.clear();
        for (const auto& [name, value] : Members()) names.push_back(name);
        std::ranges::sort(names);
        if (const auto twice = std::ranges::adjacent_find(names); twice != names.end()) {
            mistake = fmt::format("'{}' stands twice in the same place; the last one counts", *twice);
            KeepLastOnes();
        }
        return end_array();
    }
    bool start_array(std::size_t) override { return Open(Json::array()); }
    bool end_array() override {
        open.pop_back();
        return true;
    }
    bool parse_error(std::size_t, const std::string&, const Json::exception& exception) override {
        const std::string_view text = exception.what();
        return Fail(std::string(text.substr(text.find("] ") + 2)));  // without the library's number for it
    }

private:
    Json::object_t& Members() { return open.back()->get_ref<Json::object_t&>(); }
    void KeepLastOnes() {
        std::unordered_map<std::string_view, const Json*> last;
        for (const auto& [name, value] : Members()) last[name] = &value;
        Json::object_t kept;
        for (auto& [name, value] : Members())
            if (last[name] == &value) kept.push_back({name, std::move(value)});
        Members().swap(kept);
    }
    bool Fail(std::string why) {
        mistake = std::move(why);
        return false;
    }
    bool Add(Json value) {
        Put(std::move(value));
        return true;
    }
    Json& Put(Json value) {
        if (open.empty()) return root = std::move(value);
        if (open.back()->is_array()) return open.back()->emplace_back(std::move(value));
        return Members().back().second = std::move(value);
    }
    bool Open(Json value) {
        constexpr std::size_t deepest = 500;  // code that goes through a tree calls itself at each level
        if (open.size() == deepest) return Fail("it is nested too deep");
        open.push_back(&Put(std::move(value)));
        return true;
    }

    std::vector<std::string_view> names;
    std::vector<Json*> open;  ///< each stays in place, since nothing is added around it meanwhile
};

}  // namespace

std::optional<Json> TryParseJson(std::string_view text, std::string* mistake) {
    Builder builder;
    const bool isGood = Json::sax_parse(text, &builder, Json::input_format_t::json, true, true);
    if (mistake && !builder.mistake.empty()) *mistake = std::move(builder.mistake);
    return isGood ? std::optional(std::move(builder.root)) : std::nullopt;
}

std::optional<Json> ParseJson(std::string_view text, std::string_view source) {
    std::string mistake;
    std::optional<Json> json = TryParseJson(text, &mistake);
    if (!mistake.empty()) Log::Error("{}: {}", source, text::Excerpt(mistake));
    return json;
}

std::optional<Json> ParseJsonFile(const std::filesystem::path& file) {
    if (const std::optional<std::string> content = ReadFile(file)) return ParseJson(*content, file.string());
    Log::Error("{} can't be read", file.string());
    return std::nullopt;
}

}  // namespace engine
