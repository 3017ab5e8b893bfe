/*
 * Static helpers that keep no state of their own, for languages, object names, scenes and
 * routines. Looking a language up runs GetLanguageName over the candidates, and taking an id off a
 * name relies on GetID giving the same text as when it was put on. Delayed actions go through
 * StartCoroutine to the host that Managers names.
 */
#include "game/core/FUNCTIONS.h"

#include "engine/data/Asset.h"
#include "engine/scene/Scenes.h"
#include "game/core/Extensions.h"
#include "game/core/Managers.h"
#include "game/data/LanguageConfig.h"
#include "game/data/ROOT_ConfigManager.h"
#include "game/data/ROOT_ExternalLinksConfig.h"

namespace Root {

std::string FUNCTIONS::GetLanguageName(CONSTANTS::SupportedLanguages language) {
    using enum CONSTANTS::SupportedLanguages;
    if (language == zhHant) return "zh-Hant";
    if (language == zhHans) return "zh-Hans";
    return std::string(engine::NameOf(language));
}

CONSTANTS::SupportedLanguages FUNCTIONS::GetLanguageByName(std::string_view languageName) {
    // Tries the values from 0 up to tr, so a language placed after tr would not be found. Case
    // counts: "zh-hant" doesn't match "zh-Hant".
    for (int i = 0; i <= static_cast<int>(CONSTANTS::SupportedLanguages::tr); ++i) {
        const auto language = static_cast<CONSTANTS::SupportedLanguages>(i);
        if (GetLanguageName(language) == languageName) return language;
    }
    // No match: the configured default, or English while no configuration is there.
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
    // A name customised twice ends in the id twice, so "Lamp-57-57" becomes "Lamp". Without the
    // check for an empty id the loop would never end.
    std::string name = go.Name();
    while (!id.empty() && name.ends_with(id)) name.resize(name.size() - id.size());
    return name;
}

bool FUNCTIONS::TryGetActorPrefabName(std::string_view name, std::string& prefabName) {
    // Without an underscore find gives npos, and the whole name is taken.
    prefabName = name.substr(0, name.find('_'));
    return !name.empty();
}

void FUNCTIONS::OpenSceneInGame(std::string_view sceneName) {
    if (engine::Scenes::Find(sceneName)) return;
    // Checked before loading, so that a wrong name leaves the present scenes standing.
    if (engine::Assets::FindFile({"Scenes", ".json"}, sceneName).empty())
        return engine::Log::Error("Could not open scene: {}", sceneName);
    engine::Scenes::LoadAlone(sceneName);
}

Running FUNCTIONS::StartCoroutine(Routine toRun) {
    Component* const host = Managers::Host();
    // Without a host the routine is dropped and an empty handle comes back.
    return host ? host->Start(std::move(toRun)) : Running();
}

Running FUNCTIONS::DoActionWithDelay(std::function<void()> action, float delay) {
    return StartCoroutine(Extensions::InvokeCo(delay, std::move(action)));
}

PlatformTypeEnum FUNCTIONS::GetPlatformType() {
    return PlatformTypeEnum::Mobile;
}

}  // namespace Root
