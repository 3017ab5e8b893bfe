#include "game/core/FUNCTIONS.h"

#include <cmath>

#include "engine/data/Asset.h"
#include "engine/scene/Scenes.h"
#include "game/core/Extensions.h"
#include "game/core/GameFlow.h"
#include "game/core/Managers.h"
#include "game/core/PlayedContent.h"
#include "game/core/ROOT_ConfigManager.h"
#include "game/core/Report.h"
#include "game/data/LanguageConfig.h"
#include "game/data/ROOT_ExternalLinksConfig.h"
#include "game/profile/Resource.h"
#include "game/tutorial/TutorialManager.h"

namespace Root {
namespace {

/// What stands before the separator; the text becomes what follows it.
std::string_view TakePiece(std::string_view& text, char separator) {
    const std::size_t end = text.find(separator);
    const std::string_view piece = text.substr(0, end);
    text = end == std::string_view::npos ? std::string_view() : text.substr(end + 1);
    return piece;
}

void AddParam(FUNCTIONS::Params& params, std::string_view key, std::string_view value) {
    if (!params.Contains(key)) params[key] = value;
}

void WarnOfObsoleteParam(std::string_view param) {
    if (const ROOT_Timeline* const timeline = PlayedContent::Now().CurrentTimeline())
        Report::TimelineWarning(
            timeline, "You are using obsolete way of setting timeline params: ", "@" + std::string(param));
}

}  // namespace

bool FUNCTIONS::TryGetParams(std::string_view argString, std::string_view mainParamName, Params& ret) {
    std::string text(argString);
    std::erase(text, ')');
    const auto pieces = engine::text::Split(text, '(');
    ret.Clear();
    AddParam(ret, mainParamName, pieces[0]);
    if (pieces.size() < 2) return false;
    for (std::string_view entry : engine::text::Split(pieces[1], ',')) {
        const std::string_view key = engine::text::Trim(TakePiece(entry, '='));
        AddParam(ret, key, engine::text::Trim(TakePiece(entry, '=')));
    }
    return true;
}

FUNCTIONS::Params FUNCTIONS::GetTimelineParams(std::string_view argString, std::string_view mainParamName) {
    Params params;
    const auto pieces = engine::text::Split(argString, CONSTANTS::TIMELINE_SHEET_SEPARATOR);
    if (pieces.size() < 2) {
        TryGetParams(argString, mainParamName, params);
        return params;
    }
    AddParam(params, mainParamName, pieces[0]);
    for (std::size_t i = 1; i < pieces.size(); ++i) {
        WarnOfObsoleteParam(pieces[i]);
        std::string_view value = pieces[i];
        const std::string_view key = TakePiece(value, ':');
        AddParam(params, key, TakePiece(value, ':'));
    }
    return params;
}

bool FUNCTIONS::TryParseResourcesAmounts(std::string_view toParse, std::vector<Resource>& resources) {
    resources.clear();
    if (engine::text::Trim(toParse).empty()) return false;
    for (const std::string_view entry : engine::text::Split(toParse, ' ')) {
        const auto pieces = engine::text::Split(entry, '*');
        const std::vector<std::string> amountAndName(pieces.begin(), pieces.end());
        if (Resource resource; Resource::TryParse(amountAndName, resource)) resources.push_back(resource);
    }
    return true;
}

bool FUNCTIONS::TryParseTimeSpan(std::string_view timeText, std::chrono::seconds& timeSpan) {
    timeSpan = {};
    const auto pieces = engine::text::Split(timeText, ':');
    if (pieces.size() < 3) return false;
    std::int64_t seconds = 0;
    for (std::size_t i = 0; i < 3; ++i) {
        const auto number = engine::text::ToInteger(i < 2 ? pieces[i] : pieces[i].substr(0, pieces[i].find('.')));
        if (!number || !std::in_range<std::int32_t>(*number)) return false;
        seconds = seconds * 60 + *number;
    }
    timeSpan = std::chrono::seconds(seconds);
    return true;
}

std::string FUNCTIONS::GetLanguageName(CONSTANTS::SupportedLanguages language) {
    using enum CONSTANTS::SupportedLanguages;
    if (language == zhHant) return "zh-Hant";
    if (language == zhHans) return "zh-Hans";
    return std::string(engine::NameOf(language));
}

CONSTANTS::SupportedLanguages FUNCTIONS::GetLanguageByName(std::string_view languageName) {
    for (int i = 0; i <= static_cast<int>(CONSTANTS::SupportedLanguages::tr); ++i) {
        const auto language = static_cast<CONSTANTS::SupportedLanguages>(i);
        if (GetLanguageName(language) == languageName) return language;
    }
    const ROOT_ConfigManager* const configs = Managers::ConfigManager();
    const LanguageConfig* const languages = configs ? configs->LanguageConfig.Get() : nullptr;
    return languages ? languages->DefaultLanguage() : CONSTANTS::SupportedLanguages::en;
}

std::string FUNCTIONS::GetID(const engine::Referable* target) {
    const Ref<const engine::Referable> reference(target);
    return reference ? "-" + std::to_string(reference.Hash()) : std::string();
}

void FUNCTIONS::CustomizeName(Object& go, std::string_view name) {
    go.SetName((name.empty() ? go.Name() : std::string(name)) + GetID(&go));
}

std::string FUNCTIONS::GetDecustomisedName(const Object& go) {
    const std::string id = GetID(&go);
    std::string name = go.Name();
    while (!id.empty() && name.ends_with(id)) name.resize(name.size() - id.size());
    return name;
}

bool FUNCTIONS::TryGetActorPrefabName(std::string_view name, std::string& prefabName) {
    prefabName = name.substr(0, name.find('_'));
    return !name.empty();
}

void FUNCTIONS::OpenSceneInGame(std::string_view sceneName) {
    if (engine::Scenes::Find(sceneName)) return;
    if (engine::Assets::FindFile({"Scenes", ".json"}, sceneName).empty())
        return engine::Log::Error("Could not open scene: {}", sceneName);
    engine::Scenes::LoadAlone(sceneName);
}

Running FUNCTIONS::StartCoroutine(Routine toRun) {
    Component* const host = Managers::Host();
    return host ? host->Start(std::move(toRun)) : Running();
}

Running FUNCTIONS::StartGameplayCoroutine(Routine toRun) {
    Component* const host = Managers::Host();
    return host ? Extensions::StartGameplayCoroutine(*host, std::move(toRun)) : Running();
}

Running FUNCTIONS::DoActionWithDelay(std::function<void()> action, float delay) {
    return StartCoroutine(Extensions::InvokeCo(delay, std::move(action)));
}

Routine FUNCTIONS::CountDownCoroutine(std::chrono::milliseconds timeSpan,
                                      std::function<void(std::chrono::milliseconds)> onUpdate,
                                      std::function<void()> callback) {
    using namespace std::chrono_literals;
    for (auto left = timeSpan; left >= 0s; left -= 1s) {
        if (onUpdate) onUpdate(left);
        co_await RealSeconds(1);
    }
    if (onUpdate) onUpdate(0s);
    if (callback) callback();
}

FUNCTIONS::Paths::Points FUNCTIONS::Paths::PathAlongLine(const Vector3& source, const Vector3& destination,
                                                         std::uint32_t sampling) {
    Points path{source};
    for (std::uint32_t i = 1; i <= sampling; ++i)
        path.push_back(engine::Lerp(source, destination, static_cast<float>(i) / static_cast<float>(sampling + 1)));
    path.push_back(destination);
    return path;
}

FUNCTIONS::Paths::Points FUNCTIONS::Paths::PathAlongArch(const Vector3& source, const Vector3& destination,
                                                         std::uint32_t sampling, float ratio) {
    Points path = PathAlongLine(source, destination, sampling);
    const float half = 2 * std::atan(2 * std::clamp(ratio, -0.5F, 0.5F));  // of the angle that the arch spans
    if (half == 0) return path;
    const Vector2 way = destination - source;
    const Vector2 left{-way.y, way.x};
    for (std::uint32_t i = 1; i <= sampling; ++i) {
        const float turn = half * (2 * static_cast<float>(i) / static_cast<float>(sampling + 1) - 1);
        const float along = (1 + std::sin(turn) / std::sin(half)) / 2;
        const float beside = std::sin((half + turn) / 2) * std::sin((half - turn) / 2) / std::sin(half);
        path[i] = {source + way * along + left * beside, path[i].z};
    }
    return path;
}

void FUNCTIONS::EscapeContent(int) {
    const auto* const tutorials = engine::Find<TutorialSystemPrototype::TutorialManager>();
    GameFlow* const game = Managers::Flow();
    if (game && !(tutorials && tutorials->TutorialActive())) game->EscapeContent();
}

PlatformTypeEnum FUNCTIONS::GetPlatformType() {
    return PlatformTypeEnum::Mobile;
}

void FUNCTIONS::LogCodeError(const std::string& message) {
    Report::CodeError(message);
}

}  // namespace Root
