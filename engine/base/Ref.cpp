/*
 * Gives each Referable a numbered slot with a generation, which a Ref compares with its own to
 * learn whether its target is still there. Slots of destroyed objects are used again under a
 * higher generation, so old references don't take the newcomer for their target.
 */
#include "engine/base/Ref.h"

#include <stdexcept>
#include <string>
#include <vector>

namespace engine {
namespace {

/// The numbers of slots whose owners are gone. Never freed itself: statics may die after it would have been.
std::vector<std::uint32_t>& FreeSlots() {
    static auto* free = new std::vector<std::uint32_t>;
    return *free;
}

}  // namespace

Referable::Referable() {
    static auto* all = new std::vector<Slot>;
    auto& free = FreeSlots();
    if (free.empty()) {
        slot = static_cast<std::uint32_t>(all->size());
        all->push_back({this, nullptr, 1});
        // Growing may have moved the list, and every Ref looks its slot up through this pointer.
        slots = all->data();
    } else {
        slot = free.back();
        free.pop_back();
        slots[slot].target = this;
    }
    generation = slots[slot].generation;
}

Referable::~Referable() {
    // Counts from the object's own generation, so that an earlier Expire doesn't raise it twice.
    slots[slot] = {nullptr, nullptr, generation + 1};
    FreeSlots().push_back(slot);
}

void UseOfNothing(std::string_view function) {
    // From "[T = engine::Object]" the bracket goes, then all up to the last colon, which leaves
    // "Object".
    function.remove_suffix(1);
    throw std::logic_error("there is no " + std::string(function.substr(function.find_last_of(" :") + 1)) +
                           " to use here");
}

void Referable::Expire() {
    slots[slot].generation = generation + 1;
}

void Referable::Revive() {
    slots[slot].generation = generation;
}

}  // namespace engine
