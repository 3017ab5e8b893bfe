/*
 * Takes a credits line from the object pool, gives it its words and finishes at once, so the
 * script goes on. A delayed call on the timeline returns the line after 15 seconds. If the event
 * is destroyed earlier, that call is stopped and the line goes back right away.
 */
#include "game/timeline/events/TimelineEventCREDITSLINE.h"

#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/CONSTANTS.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/core/ROOT_ObjectPoolManager.h"
#include "game/data/ROOT_LangManager.h"
#include "game/timeline/ROOT_Timeline.h"
#include "game/ui/ROOT_UIManager.h"

namespace Root {
namespace {

constexpr const char* category = CONSTANTS::POOL_CREDITS_CATEGORY_NAME;
constexpr const char* poolName = "creditsPool";
constexpr float risingSeconds = 15;

}  // namespace

// The words are translated here, once, so the language manager must exist when the event is built.
TimelineEventCREDITSLINE::TimelineEventCREDITSLINE(const std::string& text)
    : _text((*Managers::LangManager())[text]) {}

bool TimelineEventCREDITSLINE::TryPrepareForPlay() {
    const ROOT_UIManager* const ui = Managers::UIManager();
    const bool hasLine = ui && ui->creditsLinePrefab;
    const bool hasParent = ui && ui->CreditsParent();
    if (!hasLine) LogTimelineError("Credits line prefab not found in UIManager!", "", Name);
    // Asked only when the prefab is there, so a failed preparation logs one error and not two.
    if (hasLine && !hasParent) LogTimelineError("Credits parent not found!", "", Name);
    return hasLine && hasParent;
}

void TimelineEventCREDITSLINE::Play() {
    const ROOT_UIManager& ui = *Managers::UIManager();
    _creditsLineObject = Managers::ObjectPoolManager()->GetObjectFromPool(ui.creditsLinePrefab, category, poolName,
                                                                          ui.CreditsParent());
    if (auto* const words = _creditsLineObject ? _creditsLineObject->GetBelow<engine::Text>() : nullptr)
        words->Set(_text);
    returning = Extensions::DelayedInvoke(*Timeline, risingSeconds, [this] { ReturnLine(); });
    Finish();
}

void TimelineEventCREDITSLINE::ReturnLine() {
    // The field is emptied as it is read, so OnDestroy after the delayed call doesn't return the
    // same line twice.
    if (Object* const line = std::exchange(_creditsLineObject, nullptr))
        Managers::ObjectPoolManager()->AddObjectToPool(line, category, poolName);
}

void TimelineEventCREDITSLINE::OnDestroy() {
    returning.Stop();
    ReturnLine();
}

}  // namespace Root
