/*
 * Gives each mistake its source and place, counts it and logs it. The places are remembered, so
 * that the later look for missing fields passes over those already complained of. References are
 * tried as paths of settings here, and one that can't be set becomes a mistake too.
 */
#include "engine/data/Reader.h"

#include "engine/base/Text.h"
#include "engine/data/Asset.h"
#include "engine/data/Type.h"

namespace engine {

void Reader::Refer(void* reference, Accept accept, std::string_view target) {
    if (!ReferToSettings(reference, accept, target))
        Mistake("'{}' refers to another object, and there are none here", target);
}

bool Reader::ReferToSettings(void* reference, Accept accept, std::string_view path) {
    const Ref<DataAsset> settings = Assets::Load<DataAsset>(path);
    return settings && accept(reference, *settings);
}

void Reader::Report(const std::string& mistake) {
    ++mistakes;
    mistaken.insert(Place());
    Log::Warning("{}", Line(mistake));
}

std::string Reader::Line(std::string_view mistake) const {
    const std::string where = text::Excerpt(Place());
    return fmt::format("{}{}{}: {}", source, where.empty() ? "" : ", ", where, text::Excerpt(mistake));
}

std::vector<std::string> Reader::Missing(const Type& type, const void* whole) {
    std::vector<std::string> lines;
    for (const Field& field : type.AllFields()) {
        if (!field.isNeeded) continue;
        const Json value = field.kind->write(field.In(whole));
        // The field's name has to be in place before Place() is asked, since mistakes are
        // remembered under the full path.
        const Inside inside(*this, field.name);
        // For the library null and a list without items are empty, but a string never is, so "" is
        // compared by itself.
        if ((value.empty() || value == "") && !mistaken.contains(Place()))
            lines.push_back(Line(type.Name() + " needs it, and nothing is named"));
    }
    return lines;
}

std::string Reader::Place() const {
    std::string text;
    for (const std::string_view part : place) {
        if (!text.empty()) text += '.';
        text += part;
    }
    return text;
}

}  // namespace engine
