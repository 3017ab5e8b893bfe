/*
 * Keeps the preferences as one JSON object in memory, loaded from the file on first access.
 * Changes only raise a flag; saving then either writes at once and reports the result, or hands a
 * copy of the text to the writer. A second flag remembers such a handover, so that a later Save
 * still writes the file itself.
 */
#include "engine/storage/Preferences.h"

#include <utility>

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/data/Json.h"
#include "engine/storage/FileWriter.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"

namespace engine {
namespace {

Json values = Json::object();
bool isLoaded = false;
bool isChanged = false;
bool isOnItsWay = false;  ///< with the writer, who tells nobody whether it got there

std::filesystem::path File() {
    return Folders::Persistent() / "preferences.json";
}

// Access from outside goes through here, so that it can't meet the empty object from before
// loading. Load uses the variable directly and so doesn't call itself.
Json& Values() {
    if (!isLoaded) Preferences::Load();
    return values;
}

// Invalid UTF-8 in a value is replaced, where the default handler would throw.
std::string Content() {
    return values.dump(2, ' ', false, Json::error_handler_t::replace);
}

void Set(std::string_view name, Json value) {
    // A new name starts as null here, which differs from a text or number and so counts as a
    // change.
    Json& stored = Values()[std::string(name)];
    if (stored == value) return;
    stored = std::move(value);
    isChanged = true;
}

}  // namespace

void Preferences::Load() {
    FileWriter::Forget(File());
    RemoveLeftovers(Folders::Persistent());
    isLoaded = true;
    isChanged = isOnItsWay = false;
    values = Json::object();
    const std::optional<std::string> content = ReadFile(File());
    std::error_code none;
    // A missing file is an ordinary first start. One that exists but can't be read goes on as
    // empty text, fails to parse and is set aside.
    if (!content && !std::filesystem::exists(File(), none)) return;
    std::string mistake = "it holds no values by name";
    std::optional<Json> read = TryParseJson(content.value_or(""), &mistake);
    if (read && read->is_object()) {
        values = std::move(*read);
        return;
    }
    const std::string kept = SetAside(File()).string();
    Log::Error("the preferences can't be read, and are kept as {}: {}", kept, text::Excerpt(mistake));
}

bool Preferences::Has(std::string_view name) {
    return Values().contains(name);
}

// A value of another type counts as missing.
std::string Preferences::GetText(std::string_view name, std::string_view otherwise) {
    const auto found = Values().find(name);
    return found != values.end() && found->is_string() ? found->get<std::string>() : std::string(otherwise);
}

int Preferences::GetInt(std::string_view name, int otherwise) {
    const auto found = Values().find(name);
    return found == values.end() ? otherwise : NumberFrom<int>(*found).value_or(otherwise);
}

void Preferences::SetText(std::string_view name, std::string_view value) {
    Set(name, value);
}
void Preferences::SetInt(std::string_view name, int value) {
    Set(name, value);
}

void Preferences::Delete(std::string_view name) {
    if (Values().erase(std::string(name)) > 0) isChanged = true;
}

void Preferences::DeleteAll() {
    // Values() also loads the file if need be; otherwise a later first access would bring the old
    // values back.
    isChanged = isChanged || !Values().empty();
    values = Json::object();
}

bool Preferences::Save() {
    FileWriter::Forget(File());
    // After a handover the file is written again even without changes, since the writer's result
    // is unknown.
    if (!isChanged && !std::exchange(isOnItsWay, false)) return true;
    // A failed write leaves the flag up, so the next Save tries again.
    isChanged = !WriteFile(File(), Content());
    return !isChanged;
}

void Preferences::SaveLater() {
    if (!std::exchange(isChanged, false)) return;
    isOnItsWay = true;
    // The text is made now, so later changes stay out of this write and raise the flag anew.
    FileWriter::Write(File(), [content = Content()] { return content; });
}

}  // namespace engine
