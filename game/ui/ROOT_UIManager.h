#pragma once

#include <string>
#include <vector>

#include "engine/base/Color.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/core/Managers.h"
#include "game/ui/Curtain.h"
#include "game/ui/UIElements.h"
#include "game/ui/popups/OpenedPopups.h"
#include "game/ui/popups/WaitingPopups.h"

namespace TutorialSystemPrototype {
class TutorialCursor;
}  // namespace TutorialSystemPrototype

namespace Root {

class BubbleCanvas;
class Menu;
class ROOT_Spotlight;
class ROOT_FlyingCanvas;
class ROOT_IngameMenu;
class ROOT_MapController;
class ROOT_LoadingDim;
class ROOT_Popup;
class ROOT_ResourcesCountersController;
class ROOT_SkinableManager;
class ROOT_UIConfig;
class ScoreLabelCanvas;
class SkinableText;
enum class Difficulty;

/// Which popups close beside the usual ones, and how.
struct PopupsToClose {
    bool withDebug = false;    ///< the tools of developers
    bool closeNavbar = false;  ///< the page of levels
    bool instant = false;
};

/// The way to every popup and menu, by class. It also keeps the order of the opened popups with their dim, shows
/// one menu at a time, and has two curtains: one over the game with its menus, one right under the popups.
class ROOT_UIManager : public Component {
    DESCRIBED(ROOT_UIManager, Component)
public:
    Template<Object> dimPrefab;
    Template<Curtain> curtainPrefab;
    Template<Curtain> sheetCurtainPrefab;  ///< of scripts; none: as the other one
    Template<ROOT_LoadingDim> loadingDimPrefab;
    Template<ROOT_FlyingCanvas> flyingCanvasPrefab;
    Template<ROOT_FlyingCanvas> flyingCanvasOnTopPrefab;
    Template<Root::BubbleCanvas> bubbleCanvasPrefab;
    Template<Root::BubbleCanvas> tutorialBubbleCanvasPrefab;
    Template<Root::ScoreLabelCanvas> scoreLabelCanvasPrefab;
    Template<Object> cutscenesTextPrefab;
    Template<ROOT_Spotlight> spotlightPrefab;  ///< of lessons, like the next one
    Template<TutorialSystemPrototype::TutorialCursor> tutorialCursorPrefab;
    Template<Object> creditsParentPrefab;
    Template<Object> creditsLinePrefab;
    Template<SkinableText> versionLabelPrefab;  ///< beside the pause; none for no label
    // For the genres' notices
    Template<Object> newItemPopupPrefab;
    Template<Object> newestUpgradeNotifyPrefab;

    bool UIObjectsLoaded = false;
    bool Initialized = false;
    Ref<Menu> CurrentMenu;

    void Created() override;
    void Init();

    /// A popup that isn't there yet is made.
    template <class Element>
    bool TryGetUIElement(Element*& element) const {
        element = elements.Find<Element>();
        // One that derives from the class may still stand for itself only.
        while (!element && waitingPopups.Make(Element::ClassType())) element = elements.Find<Element>();
        return element;
    }
    void SetWaitingPopups(WaitingPopups popups) { waitingPopups = std::move(popups); }

    // Popups
    /// Nothing happens when there is none of this class.
    template <class Popup>
    void OpenPopup() const {
        if (Popup* popup = nullptr; TryGetUIElement(popup)) popup->Open();
    }
    void AddPopup(ROOT_Popup& popup);
    void RemovePopup(ROOT_Popup& popup);
    void AddPopupToClearBeforeLoad(ROOT_Popup& popup);
    /// By its object's name, or by its identifier.
    bool TryGetPopupByName(const std::string& name, ROOT_Popup*& popup) const;
    bool IsPopupOpened(const std::string& name) const;
    bool IsOpened(const ROOT_Popup& popup) const;
    void RegisterPopupOpen(ROOT_Popup& popup) { opened.Add(popup); }
    void RegisterPopupClose(ROOT_Popup& popup) { opened.Remove(popup); }
    int OpenedPopupsCount() const { return static_cast<int>(opened.All().size()); }
    int InteractiveOpenedPopupsCount() const { return opened.InteractiveCount(); }
    bool AnyInteractivePopupsOpened() const { return InteractiveOpenedPopupsCount() > 0; }
    int MaxOpenedPopupIndex() const { return opened.HighestIndex(); }
    bool IsAnyPopupPausingApartFrom(const ROOT_Popup& popup) const;
    bool AnyPausingPopupOpen() const;
    bool IsInputBlockedByOpenedPopups() const;
    bool TryHandlingEscapeByOpenedPopups() { return opened.TryHandlingEscape(); }
    /// `CloseOpenedPopups({.closeNavbar = true})` answers which popups it has closed.
    std::vector<Ref<ROOT_Popup>> CloseOpenedPopups(const PopupsToClose& which);
    void CloseAll();
    void ClosePausingPopups(const std::vector<const engine::Type*>& exceptions = {});
    void ClearBeforeLoad();
    void OnLoadGameContent() const;

    Object* PopupDim() const { return opened.Dim(); }
    void ShowPopupDim();
    void UpdatePopupDim() { opened.UpdateDim(); }
    void ResetPopupDim() { opened.ResetDim(); }

    // Menus
    void AddMenu(Menu& menu);
    void RemoveMenu(Menu& menu);
    Menu* GetMenuByName(const std::string& name) const;
    void ShowMenu(Menu* menu);
    template <class Type>
    void ShowMenu() {
        if (Type* menu = nullptr; TryGetUIElement(menu)) ShowMenu(menu);
    }
    void HideMenus();
    void HideAll() { HideMenus(); }
    bool IsCurrentMainMenu() const;
    void ShowMainMenu();
    void ShowMapMenu();
    void ShowLoadingMenu();
    /// What lies over a level; none, with an error, in a game without levels.
    ROOT_IngameMenu* GameplayMenu() const;

    // The curtains; seconds of 0 are at once. Who wants to go on in the dark writes co_await before it.
    virtual RealSeconds FadeOut(float duration);
    virtual RealSeconds FadeIn(float duration = 0.5F);
    RealSeconds SheetFadeOut(float duration);
    RealSeconds SheetFadeIn(float duration);
    void DeactivateCurtain();
    bool IsCurtainActive() const { return curtain && curtain->object->IsActive(); }
    Curtain* MainCurtain() const { return curtain; }
    Curtain* SheetCurtain() const { return sheetCurtain; }

    // What scripts show
    Root::BubbleCanvas* BubbleCanvas() const { return bubbleCanvas; }
    Root::BubbleCanvas* UITutorialBubbleCanvas() const { return tutorialBubbleCanvas; }
    Root::ScoreLabelCanvas* ScoreLabelCanvas() const { return scoreLabelCanvas; }
    Object* CutsceneText() const { return cutsceneText; }
    Object* CreditsParent() const { return creditsParent; }

    // Looks
    /// Pictures and colours by what they show.
    ROOT_SkinableManager* SkinableManager() const { return skinableManager; }
    ROOT_UIConfig* GameSkin() const;
    ROOT_UIConfig* LocationSkin() const;  ///< of the present place; mostly none
    void SetGameSkin(ROOT_UIConfig* skin);
    void SetLocationSkin(ROOT_UIConfig* skin);
    virtual Sprite* GetDifficultyStarSprite(Difficulty difficulty, bool hud) const;
    virtual Sprite* GetDifficultyDiamondSprite(Difficulty difficulty, bool hud) const;
    /// By the three parts of a skin's name; the flag says whether the skins have something there.
    Sprite* GetButtonSprites(const std::string& type, const std::string& element, const std::string& state,
                             bool& changeSprite) const;
    Color GetButtonColors(const std::string& type, const std::string& element, const std::string& state,
                          bool& changeColor) const;

    /// Over everything, while the game waits for something short.
    ROOT_LoadingDim* LoadingDim() const { return loadingDim; }
    void ShowLoadingDimOnTop() const;
    void HideLoadingDim() const;

    // What a player earns flies on these: within the game, and above all popups
    ROOT_FlyingCanvas* FlyingCanvas() const { return flyingCanvas; }
    ROOT_FlyingCanvas* FlyingCanvasOnTop() const { return flyingCanvasOnTop; }
    void ConnectResourcesCountersController(ROOT_ResourcesCountersController& controller);
    bool TryGetResourcesCountersController(ROOT_ResourcesCountersController*& controller) const;
    /// Of the map that was shown last.
    ROOT_MapController* MapController() const { return mapController; }
    void AssignMapController(ROOT_MapController* controller);

private:
    Routine CreateUIObjects();
    Routine FinishInit();
    Routine MakeWaitingPopups();
    void OnGamePaused();
    void MakeDim();
    void MakeScriptObjects();
    static Curtain* MakeCurtain(const Template<Curtain>& prefab, const char* name, Object* parent, int index);

    UIElements elements;
    std::vector<Ref<ROOT_Popup>> popups;
    std::vector<Ref<ROOT_Popup>> clearedBeforeLoad;
    std::vector<Ref<Menu>> menus;
    OpenedPopups opened;
    mutable WaitingPopups waitingPopups;
    Ref<Curtain> curtain;
    Ref<Curtain> sheetCurtain;
    Ref<ROOT_LoadingDim> loadingDim;
    Ref<Root::BubbleCanvas> bubbleCanvas;
    Ref<Root::BubbleCanvas> tutorialBubbleCanvas;
    Ref<Root::ScoreLabelCanvas> scoreLabelCanvas;
    Ref<Object> cutsceneText;
    Ref<Object> creditsParent;
    mutable Ref<ROOT_IngameMenu> gameplayMenu;
    Ref<ROOT_SkinableManager> skinableManager;
    Ref<ROOT_MapController> mapController;
    Ref<ROOT_FlyingCanvas> flyingCanvas;
    Ref<ROOT_FlyingCanvas> flyingCanvasOnTop;
    Ref<ROOT_ResourcesCountersController> resourcesCountersController;
};

}  // namespace Root
