#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/OrderedSet.h"
#include "engine/data/Bundle.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/core/CONSTANTS.h"

namespace Root {

class ROOT_ClipSet;
class ROOT_LoadingMenu;

/// What a level or a cutscene needs beside its own objects, by name.
struct UsedContent {
    using Names = OrderedSet<std::string>;
    Names scenes;
    Names themes;
    Names actors;
};

/// The templates of the actors that the present content uses; none while no content is prepared.
struct ROOT_AssetsDataPack {
    std::optional<OrderedMap<std::string, Template<Object>>> actors;
    void Clear() { actors.reset(); }
};

/// Gets everything ready that a level or a cutscene needs before it is shown: the scenes of its place, its music,
/// its actors with one of each waiting, and the objects of its own. The loading screen tells how far it is.
///
/// Templates/Actors, Themes, Level and Cutscenes hold them by name; a level's own objects bear its id.
class ROOT_AssetsManager : public Component {
    DESCRIBED(ROOT_AssetsManager, Component)
public:
    Root::UsedContent UsedContent;  ///< of the next preparation: whoever chooses the content says it here
    ROOT_AssetsDataPack CurrentLoadedData;
    Ref<Object> ContentObject;       ///< made from the content's own template, if it has one
    Ref<ROOT_ClipSet> ContentClips;  ///< on it or below: sounds for the animations of all its actors

    /// Goes on when the caller is stopped.
    Routine PrepareAssetsForContent(std::string contentId);
    /// While the content is played: brings what has come into its tables since, and makes its themes and actors
    /// anew.
    Routine ReloadData(std::string contentId);
    void ClearAssets() { CurrentLoadedData.Clear(); }
    /// The last step of clearing the stage: nothing holds what only the content needed.
    void UnloadAssetBundles();

    /// For who shows somebody outside of levels; none when there is no such template.
    static Routine GetCharacter(std::string objectPath, Template<Object>& character);
    /// Hands over the font of a language, empty for the one that all texts have. It lies in a folder of its name
    /// below Localization, unless every device has it.
    Routine LoadLanguageFont(CONSTANTS::SupportedLanguages language,
                             std::function<void(const std::string& font)> setFont);

private:
    struct Preparation;

    Routine PrepareAssets(std::string contentId);
    Root::UsedContent TakeUsedContent();
    /// Beside one another.
    Routine OpenBundles(std::string contentId, Root::UsedContent used);
    void TakeTemplates(const Preparation& preparation);
    Routine WaitFor(std::shared_ptr<const Preparation> preparation, Ref<ROOT_LoadingMenu> menu);
    void PoolActors() const;
    void PrepareThemes(const Preparation& preparation);
    void MakeContentObject(const std::string& contentId, const Template<Object>& content);
    void ClearThemes();

    std::vector<Ref<Object>> spawnedThemes;
    std::vector<engine::Bundle> bundles;  ///< with what the content needs
    engine::Bundle fontBundle;            ///< of the present language
};

}  // namespace Root
