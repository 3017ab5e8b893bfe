#include "engine/data/Json.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/storage/Files.h"

namespace engine {
namespace {

/// Builds the tree while the text is read. The library's own builder has no limit for how deep a text nests, looks
/// through a dictionary for every new name, and drops what stands in it twice without a word. What belongs to an
/// open dictionary or list waits until it ends: a dictionary that grows copies everything below it each time.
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
        waiting.push_back({std::move(value), nullptr});
        return true;
    }
    bool start_object(std::size_t) override { return Open(false); }
    bool end_object() override {
        names.clear();
        for (const Member& member : Members()) names.push_back(member.name);
        std::ranges::sort(names);
        if (const auto twice = std::ranges::adjacent_find(names); twice != names.end()) {
            mistake = fmt::format("'{}' stands twice in the same place; the last one counts", *twice);
            KeepLastOnes();
        }
        JsonMembers object(Members().size());
        for (Member& member : Members()) object.Add(std::move(member.name), std::move(member.value));
        return Close(object.Take());
    }
    bool start_array(std::size_t) override { return Open(true); }
    bool end_array() override {
        Json::array_t array;
        array.reserve(Members().size());
        for (Member& member : Members()) array.push_back(std::move(member.value));
        return Close(std::move(array));
    }
    bool parse_error(std::size_t, const std::string&, const Json::exception& exception) override {
        const std::string_view text = exception.what();
        return Fail(std::string(text.substr(text.find("] ") + 2)));  // without the library's number for it
    }

private:
    struct Member {
        std::string name;  ///< none in a list
        Json value;
    };
    struct Opened {
        std::size_t first;  ///< of its members among those that wait
        bool isArray;
    };

    std::span<Member> Members() { return std::span(waiting).subspan(open.back().first); }
    void KeepLastOnes() {
        std::unordered_map<std::string_view, const Member*> last;
        for (const Member& member : Members()) last[member.name] = &member;
        std::vector<Member> kept;
        for (Member& member : Members())
            if (last[member.name] == &member) kept.push_back({member.name, std::move(member.value)});
        waiting.resize(open.back().first);
        std::ranges::move(kept, std::back_inserter(waiting));
    }
    bool Fail(std::string why) {
        mistake = std::move(why);
        return false;
    }
    bool Add(Json value) {
        if (open.empty())
            root = std::move(value);
        else if (open.back().isArray)
            waiting.push_back({{}, std::move(value)});
        else
            waiting.back().value = std::move(value);
        return true;
    }
    bool Open(bool isArray) {
        constexpr std::size_t deepest = 500;  // code that goes through a tree calls itself at each level
        if (open.size() == deepest) return Fail("it is nested too deep");
        open.push_back({waiting.size(), isArray});
        return true;
    }
    bool Close(Json whole) {
        waiting.resize(open.back().first);
        open.pop_back();
        return Add(std::move(whole));
    }

    std::vector<std::string_view> names;
    std::vector<Member> waiting;  ///< those of the innermost one last
    std::vector<Opened> open;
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
