#pragma once

#include <string>
#include <vector>

#include "engine/data/Bundle.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/timeline/actors/ROOT_Actor.h"
#include "game/ui/input/InputView.h"

namespace engine {
class Button;
class DropDown;
class TextField;
}  // namespace engine

namespace Root {

class AnimationViewerList;
class AnimationViewerSlot;

/// Shows all animations of an actor side by side, a row for each actor and way to look. "V" opens it over the game,
/// which waits meanwhile. The rows are there again the next time.
class AnimationViewer : public InputView {
    DESCRIBED(AnimationViewer, InputView)
public:
    void Show();
    void Hide();
    void DestroyViewerList(AnimationViewerList& list);

    void Created() override;
    void Started() override;
    void Enabled() override;

private:
    Routine Begin();
    Routine OpenBundles();
    Routine AddRow();
    void FillCharacters();
    void RestoreRows();
    void Populate(const std::string& actorName, int skeleton, const std::string& attachment);
    void AddSlots(AnimationViewerList& list, const ROOT_Actor::Skeleton& skeleton) const;
    void Clear();
    void FilterAnimations(const std::string& text);
    void UpdatePlayerPrefs() const;
    static void CalculateAnimationViewport(const AnimationViewerSlot& slot);
    static ROOT_Actor::SkeletonType SetSkeletonType(int index);
    static void PauseGameplay(bool unpause);

    Template<AnimationViewerList> horizontalList;
    Template<AnimationViewerSlot> animationSlot;
    Ref<engine::Button> populateButton;
    Ref<engine::Button> clearButton;
    Ref<engine::Button> closeButton;
    Ref<Object> horizontalListParent;
    Ref<engine::TextField> animationFilter;
    Ref<engine::DropDown> characterDropdown;
    Ref<engine::DropDown> directionDropdown;  ///< in the order of an actor's skeletons

    std::vector<Ref<AnimationViewerList>> _horizontalLists;
    std::vector<engine::Bundle> _bundles;  ///< with the actors; levels open and close them too
    bool _isFilled = false;
};

}  // namespace Root
