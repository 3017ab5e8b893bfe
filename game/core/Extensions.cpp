#include "game/core/Extensions.h"

#include "engine/motion/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/DropDown.h"
#include "game/core/Managers.h"
#include "game/level/launcher/ROOT_LevelLauncher.h"
#include "game/scenery/ROOT_PulseRedirect.h"
#include "game/timeline/ROOT_TimelineSheet.h"
#include "game/ui/ROOT_NotificationHandler.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/flying/ROOT_FlyingCanvas.h"

using Root::Managers;
using Root::ROOT_TimelineSheet;
using Root::TimelineSheetData;

namespace {

/// What stands in the actors' column of all rows with the event, up to a mark that ends the name.
std::vector<std::string> NamesOf(const ROOT_TimelineSheet& sheet, std::string_view ev, std::string_view mark = {}) {
    std::vector<std::string> names;
    for (const TimelineSheetData& row : sheet.Rows) {
        if (row.EventName() != ev) continue;
        for (const std::string& actor : row.actors) {
            const std::string name = actor.substr(0, actor.find_first_of(mark));
            if (std::ranges::find(names, name) == names.end()) names.push_back(name);
        }
    }
    return names;
}

}  // namespace

void Extensions::AddOptions(engine::DropDown& dropdown, const std::vector<std::string_view>& names) {
    std::vector<std::string> options = dropdown.options;
    options.insert(options.end(), names.begin(), names.end());
    dropdown.SetOptions(std::move(options));
    dropdown.Set(0);
}

const std::string& Extensions::ChosenOption(const engine::DropDown& dropdown) {
    return dropdown.Chosen();
}

std::string Extensions::GetSceneName(const Object* object) {
    const engine::Scene* const scene = object ? object->GetScene() : nullptr;
    return scene ? scene->Name() : "";
}

bool Extensions::IsObjectOnUI(const Object& targetObject) {
    return targetObject.GetAbove<engine::Canvas>();
}

void Extensions::DestroyGameObjectsFromList(std::vector<engine::Ref<Object>>& list) {
    for (const engine::Ref<Object>& object : list)
        if (object) object->Destroy();
    list.clear();
}

void Extensions::ClearAllChildrens(const Object& source) {
    const std::vector<Object*> children = source.Children();
    for (Object* const child : children) child->Destroy();
}

void Extensions::HandleNotification(const Object& notifying, Root::ROOT_NotificationHandler* notification,
                                    bool start) {
    if (!notification) notification = notifying.Get<Root::ROOT_NotificationHandler>();
    if (!notification) return;
    start ? notification->StartNotification() : notification->StopNotification();
}

void Extensions::DoPulse(Object* go, float time, int vibration) {
    if (!go) return;
    if (Root::ROOT_PulseRedirect* const redirect = go->Get<Root::ROOT_PulseRedirect>())
        return redirect->DoPulse(time, vibration);
    engine::PunchScale(*go, {-0.15F, 0.15F}, time, vibration);
}

engine::Routine Extensions::InvokeCo(float duration, std::function<void()> action) {
    co_await engine::Seconds(duration);
    if (action) action();
}

engine::Running Extensions::DelayedInvoke(engine::Component& host, float duration, std::function<void()> action) {
    return host.Start(InvokeCo(duration, std::move(action)));
}

bool Extensions::TryStartGameplayCoroutine(engine::Component& host, engine::Routine routine,
                                           engine::Running& handle) {
    Root::ROOT_LevelLauncher* const launcher = Managers::LevelLauncher();
    handle = {};
    return launcher && launcher->TryStartGameplayCoroutine(host, std::move(routine), handle);
}

engine::Running Extensions::StartGameplayCoroutine(engine::Component& host, engine::Routine routine) {
    engine::Running handle;
    TryStartGameplayCoroutine(host, std::move(routine), handle);
    return handle;
}

engine::Routine Extensions::PlayRewardAnimation(Root::FlyingItem reward, std::uint32_t rewardsCount, float delay,
                                                bool inGameTime) {
    reward.type = Root::FlyingObjectType::Coin;
    reward.animation = Root::FlyingAnimationType::PURCHASE;
    reward.peakInX = true;
    for (; rewardsCount > 0; --rewardsCount) {
        const Root::ROOT_UIManager* const screens = Managers::UIManager();
        Root::ROOT_FlyingCanvas* const canvas = screens ? screens->FlyingCanvasOnTop() : nullptr;
        if (canvas) canvas->FlyItem(reward);
        if (inGameTime)
            co_await engine::Seconds(delay);
        else
            co_await engine::RealSeconds(delay);
    }
}

bool Extensions::IsValid(const ROOT_TimelineSheet* sheet) {
    return sheet && !sheet->Rows.empty();
}

bool Extensions::HasContent(const ROOT_TimelineSheet& sheet) {
    return std::ranges::any_of(sheet.Rows, [](const TimelineSheetData& row) {
        return row.EventName() != "FADEIN" && row.EventName() != "FADEOUT";
    });
}

std::vector<std::string> Extensions::GetAllActors(const ROOT_TimelineSheet& sheet) {
    return NamesOf(sheet, "SPAWN", "_");
}
std::vector<std::string> Extensions::GetAllThemes(const ROOT_TimelineSheet& sheet) {
    return NamesOf(sheet, "THEME");
}
std::vector<std::string> Extensions::GetAllScenes(const ROOT_TimelineSheet& sheet) {
    return NamesOf(sheet, "SCENE");
}

std::string Extensions::ToVisibleString(std::chrono::milliseconds timeSpan) {
    const auto seconds = std::chrono::abs(std::chrono::duration_cast<std::chrono::seconds>(timeSpan)).count();
    return engine::Format("{:02}:{:02}:{:02}", seconds / 3600 % 24, seconds / 60 % 60, seconds % 60);
}
