#pragma once

#include "game/timemanagement/floor/service/OperativeTarget.h"

namespace engine {
class Slider;
}

namespace TimeManagement {

/// A place with a long task: its bar fills while somebody works there, and waits when they are called away. Its
/// stages show how far it is. The side goal that asks for it shows it.
class TM_ProgressPoint : public OperativeTarget {
    DESCRIBED(TM_ProgressPoint, OperativeTarget)
public:
    float progressSpeed = 0.1F;  ///< of the bar, a second
    Ref<engine::Slider> progressBar;
    Ref<OperativeTarget> interruptTarget;        ///< where the worker is called to meanwhile; none for a rest
    std::vector<float> interruptProgressValues;  ///< when, each larger than the one before

    /// Hidden, with nothing done yet.
    void Init();
    void Toggle(bool show);
    void HideBar() const;
    float Progress() const { return progress; }

    void Interact(Root::ROOT_PathWalker& walker, Callback onFinish) override;

private:
    Routine ShowBubble();
    Routine Work(Ref<TM_Operative> worker, Callback onFinish);
    void LetHelpersPlay(std::string OperativeHelper::*animation, const char* usual) const;
    void SetProgress(float value);
    void ShowStage();
    /// Whether the worker stops here.
    bool IsInterrupted(TM_Operative& worker);
    void OnFullProgress();

    float progress = 0;
    int stagesShown = 0;
    std::size_t interruptions = 0;
    Running work;
};

}  // namespace TimeManagement
