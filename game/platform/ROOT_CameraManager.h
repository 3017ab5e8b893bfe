#pragma once

#include <functional>
#include <vector>

#include "engine/base/Rect.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace Root {

struct AspectRatioSettings;
class ROOT_CameraConfig;
class ROOT_MinigamePopup;

/// Fits the view to the shape of the screen, for each kind of screen in its own way, and moves it. Scripts add a
/// place and a zoom of their own. Without a configuration every screen has the base view.
class ROOT_CameraManager : public Component {
    DESCRIBED(ROOT_CameraManager, Component)
public:
    using Callback = std::function<void()>;

    Ref<ROOT_CameraConfig> GlobalCameraConfig;
    Vector2 ScenePosition;  ///< what a script adds to the fitted view
    float SceneScale = 1;
    float CurrentAspect = 0;
    bool IsMoving = false;

    void Init() { InitBaseCalculation(true); }
    // The callback runs when the view is there. A level that is played keeps its view unless it changes at once.
    void InitBaseCalculation(bool instant, Callback callback = {}) { Show(View::Base, instant, callback); }
    void InitMenuCalculation(bool instant, Callback callback = {}) { Show(View::Menu, instant, callback); }
    void InitInGameCalculation(bool instant, Callback callback = {}) { Show(View::InGame, instant, callback); }
    void InitCutsceneCalculation(bool instant, Callback callback = {}, bool reset = true) {
        Show(View::Cutscene, instant, callback, reset);
    }
    void InitPreCutsceneCalculation(bool instant, Callback callback = {}) {
        Show(View::PreCutscene, instant, callback);
    }

    void MoveSceneCamera(Vector2 position, float scale, float seconds, Callback callback = {});
    /// A new move replaces the present one; the callbacks of both run at its end.
    void RawMoveCamera(Vector2 position, float size, float seconds, Callback callback = {});
    /// After the screen's shape or the place's configuration has changed; forced, in any case.
    void ApplyNewLocalConfig(bool forced);

    /// That of the place that is shown, else the one that holds everywhere.
    ROOT_CameraConfig* CameraConfig();
    void AddLocationCameraConfig(ROOT_CameraConfig& config);

    static Camera* MainCamera();
    /// That which looks at what a minigame's popup shows; none for popups without a picture.
    static Camera* GetMinigamePopupCamera(const ROOT_MinigamePopup* popup);
    /// What a camera shows, without a border of this width.
    static engine::Rect GetCameraBoundaries(const Camera& camera, float padding = 0);
    void ClampToBoundaries(Object& clamped, const Camera& camera, float padding, float outsidePercent = 0) const;
    /// How far the view moves aside to be in the middle of so many pixels more.
    static float GetCompensationShift(float pixels) { return -pixels / 100 / 2; }
    float GetMinBonusLabelCanvasOffset();

    void Update() override;

private:
    enum class View { None, Base, Menu, InGame, Cutscene, PreCutscene };

    void Show(View newView, bool instant, const Callback& callback, bool reset = true);
    void Calculate();
    void Fit(const AspectRatioSettings& max, const std::vector<AspectRatioSettings>& keys,
             const AspectRatioSettings& min);
    // The menu in a level goes by the shape of the screen too.
    void ArrangeIngameMenu(const AspectRatioSettings* settings, float moreWidth, float moreHeight) const;
    void ChooseHUD(const ROOT_CameraConfig& config) const;
    void MoveCamera(float seconds, const Callback& callback);
    void KeepWindowInShape();
    void Advance(float seconds);

    View view = View::None;
    std::vector<Ref<ROOT_CameraConfig>> locationCameraConfigs;
    Ref<ROOT_CameraConfig> lastAppliedCameraConfig;
    Vector2 fittedPosition;
    float fittedSize = 5.12F;
    Vector2 targetPosition;
    float targetSize = 5.12F;
    float timeLeft = 0;
    std::vector<Callback> callbacks;

    Vector2 windowSize;
    double windowRestsSince = 0;
    Vector2 askedAbout;  ///< the last size that could have had another shape
};

}  // namespace Root
