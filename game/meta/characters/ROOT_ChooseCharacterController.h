#pragma once

#include <string>
#include <vector>

#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/meta/characters/CharacterDisplayData.h"
#include "game/profile/ROOT_MultiplayerManager.h"

namespace engine {
class Button;
class TextField;
class Toggle;
}  // namespace engine

namespace Root {

class InfiniteScroll;
class ROOT_ChooseCharacterPopup;
class SkinableButton;
class UI_ResizableInfiniteScrollSnap;
struct CharactersSheetData;

/// Where one player chooses who to be: a carousel with a page for each class of characters, on which one of them
/// acts. A button lets the next one of each class step forward. Of two players each has such a half of the popup,
/// with a name to write and a switch to say that it is decided.
class ROOT_ChooseCharacterController : public Component {
    DESCRIBED(ROOT_ChooseCharacterController, Component)
public:
    static constexpr float DEFAULT_SPINE_SCALE = 1.5F;

    Template<Object> pagePrefab;
    Template<AnimationViewerSlot> characterPrefab;
    Ref<InfiniteScroll> infiniteScroll;
    Ref<UI_ResizableInfiniteScrollSnap> resizableInfiniteScrollSnap;
    Ref<Object> charactersParent;
    // Any of these may be missing
    Ref<SkinableButton> showDescriptionButton;
    Ref<engine::Button> changeBodyTypeButton;
    Ref<engine::Toggle> readyToggle;
    Ref<engine::TextField> changeNameInputField;

    int ControllerId = 0;               ///< whose half it is
    std::string CurrentCharacterClass;  ///< stays from one opening to the next

    void Created() override;
    void Started() override;

    /// Makes the pages from the table.
    void ReloadView();
    void Clear();
    /// Only the player whose half it is selects something here.
    void SetSelectableObjectsForController() const;
    void SelectFirstSelectableObject() const;

    const ROOT_MultiplayerManager::PlayerData& PlayerData() const { return _playerData; }
    bool IsReady() const;
    /// None while there are no pages.
    const CharacterDisplayData* CurrentCharacter() const;
    /// Brings its page to the centre.
    void SetPageInstant(const std::string& characterClass);
    /// Shows who is in the centre, who then does something.
    void ShowChoice();

private:
    struct Page {
        Ref<Object> object;
        std::string CharacterClass;
        std::vector<CharacterDisplayData> characters;
        std::size_t visible = 0;  ///< one of them
    };

    Page& PageOfClass(const std::string& characterClass);
    const Page* PageOf(const Object* object) const;
    void AddCharacter(Page& page, const CharactersSheetData& row) const;
    static void ShowModel(const CharacterDisplayData& character);
    static void PlayCharacterAnimation(const CharacterDisplayData& character, const std::string& animation);
    Routine InitCarousel();
    void OnCenterChildChangeEnd();
    void OnShowDescriptionButtonClick();
    void OnChangeBodyTypeButtonClick();

    std::vector<Page> _pages;
    Ref<Object> _currentChild;  ///< the page that was last in the centre
    ROOT_MultiplayerManager::PlayerData _playerData;
    Ref<ROOT_ChooseCharacterPopup> _parent;
};

}  // namespace Root
