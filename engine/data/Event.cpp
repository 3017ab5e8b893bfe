/*
 * Turns the text of a call into operation, argument and target, runs it, and writes it as text
 * again. Reading only hands the target's name to the Reader, which sets the target through a
 * callback. A call that has no target when it is run does nothing.
 */
#include "engine/data/Event.h"

namespace engine {

void BoundCall::Run(const Json& eventValue) const {
    if (!target) return;
    const Type& type = target->GetType();
    const Operation* found = type.FindOperation(operation);
    if (!found) return;
    try {
        found->Run(type.Whole(*target), argument.is_null() ? eventValue : argument);
    } catch (...) {
        // The exception ends here, so that the calls after this one in Event::Raise still run.
        Log::Exception(type.Name() + "." + operation);
    }
}

void Value<BoundCall>::Read(BoundCall& value, const Json& json, Reader& reader) {
    value = {};
    if (!json.is_string()) return reader.Mistake("expected a call such as \"Popup.Close\", found {}", Found(json));
    std::string_view text = json.get_ref<const std::string&>();

    // The argument is cut off before the dot is looked for, or the one in "Counter.Add(0.5)" would
    // split the name. In "Counter.Add(3)" the bracket is at 11 of 14 characters, which leaves 14 -
    // 11 - 2 = 1 for "3".
    if (const std::size_t open = text.find('('); open != std::string_view::npos && text.ends_with(')')) {
        const std::string_view argument = text.substr(open + 1, text.size() - open - 2);
        value.argument = TryParseJson(argument).value_or(Json(argument));  // a text needs no quotes
        text = text.substr(0, open);
    }
    const std::size_t dot = text.rfind('.');
    value.operation = text.substr(dot == std::string_view::npos ? 0 : dot + 1);

    // This needs value.operation to be set already: a candidate whose class lacks that operation
    // is refused.
    const Reader::Accept accept = [](void* reference, Referable& candidate) {
        auto& call = *static_cast<BoundCall*>(reference);
        auto* const described = dynamic_cast<Described*>(&candidate);
        if (!described || !described->GetType().FindOperation(call.operation)) return false;
        call.target = described;
        return true;
    };
    reader.Refer(&value, accept, dot == std::string_view::npos ? "." : text.substr(0, dot));
}

Json Value<BoundCall>::Write(const BoundCall& value) {
    std::string text = value.target ? value.target->ReferenceName() + "." : "";
    text += value.operation;
    if (!value.argument.is_null()) text += "(" + value.argument.dump() + ")";
    return text;
}

}  // namespace engine
