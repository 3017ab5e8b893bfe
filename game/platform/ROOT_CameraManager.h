#pragma once

#include <functional>
#include <vector>

#include "engine/base/Vector.h"
#include "engine/scene/Component.h"

namespace Root {

struct AspectRatioSettings;
class ROOT_CameraConfig;

/// Fits the view to the shape of the screen, for each kind of screen in its own way, and moves it. Without a
/// configuration every screen has the base view.
class ROOT_CameraManager : public engine::Component {
    DESCRIBED(ROOT_CameraManager, engine::Component)
public:
    using Callback = std::function<void()>;

    engine::Ref<ROOT_CameraConfig> GlobalCameraConfig;
    engine::Vector2 ScenePosition;  ///< what a script adds to the fitted view
    float SceneScale = 1;
    float CurrentAspect = 0;
    bool IsMoving = false;

    void Init() { InitBaseCalculation(true); }
    void InitBaseCalculation(bool instant, Callback callback = {}) { Show(View::Base, instant, callback); }
    void InitMenuCalculation(bool instant, Callback callback = {}) { Show(View::Menu, instant, callback); }
    void InitInGameCalculation(bool instant, Callback callback = {}) { Show(View::InGame, instant, callback); }
    void InitCutsceneCalculation(bool instant, Callback callback = {}) { Show(View::Cutscene, instant, callback); }

    void MoveSceneCamera(engine::Vector2 position, float scale, float seconds, Callback callback = {});
    /// A new move replaces the present one; the callbacks of both run at its end.
    void RawMoveCamera(engine::Vector2 position, float size, float seconds, Callback callback = {});

    void Update() override;

private:
    enum class View { None, Base, Menu, InGame, Cutscene };

    void Show(View newView, bool instant, const Callback& callback);
    void Calculate();
    void Fit(const AspectRatioSettings& max, const std::vector<AspectRatioSettings>& keys,
             const AspectRatioSettings& min);
    void MoveCamera(float seconds, const Callback& callback);
    void Advance(float seconds);

    View view = View::None;
    engine::Vector2 fittedPosition;
    float fittedSize = 5.12F;
    engine::Vector2 targetPosition;
    float targetSize = 5.12F;
    float timeLeft = 0;
    std::vector<Callback> callbacks;
};

}  // namespace Root
