#include "game/timeline/ROOT_Timeline.h"

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_DebugManager.h"
#include "game/mechanics/BaseTimeline.h"
#include "game/timeline/ROOT_TimelineSheet.h"

namespace Root {

DESCRIBE(ROOT_Timeline) {
    FIELDS(type);
}

ROOT_Timeline::~ROOT_Timeline() = default;

ROOT_Timeline::Builder::Builder(Object* object) : _timeline(object ? &object->Add<ROOT_Timeline>() : nullptr) {}
ROOT_Timeline::Builder& ROOT_Timeline::Builder::OfType(TimelineType type) {
    if (_timeline) _timeline->type = type;
    return *this;
}
ROOT_Timeline::Builder& ROOT_Timeline::Builder::AsSkipped() {
    return *this;
}
ROOT_Timeline::Builder& ROOT_Timeline::Builder::PopulateFrom(Sheet sheet) {
    _sheet = std::move(sheet);
    return *this;
}
ROOT_Timeline::Builder& ROOT_Timeline::Builder::AttachGameplayTimeline(Mechanics::BaseTimeline*) {
    return OfType(TimelineType::Gameplay);
}
ROOT_Timeline* ROOT_Timeline::Builder::Collect() {
    if (_timeline) _timeline->Init(_sheet);
    return _timeline;
}

void ROOT_Timeline::Init(Sheet) {}

void ROOT_Timeline::LogTimelineError(const std::string& message, const std::string& value,
                                     const std::string& eventName) const {
    if (ROOT_DebugManager* const log = Managers::DebugManager())
        log->LogTimelineError(this, message, value, eventName);
}

void ROOT_Timeline::LogTimelineWarning(const std::string& message, const std::string& value,
                                       const std::string& eventName) const {
    if (ROOT_DebugManager* const log = Managers::DebugManager())
        log->LogTimelineWarning(this, message, value, eventName);
}

}  // namespace Root
