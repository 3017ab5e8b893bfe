#pragma once

#include <string>

#include "engine/base/Color.h"
#include "engine/scene/Component.h"
#include "game/Forward.h"

namespace engine {
class Button;
class Group;
class Image;
class Text;
}  // namespace engine
namespace Root {
class SkinableImage;
}

namespace Merge {

struct MRG_DiaryData;

/// A thing in the collection: a shadow until it was met, new until it was touched, and then with all that is known.
class MRG_DiaryItemPanel : public Component {
    DESCRIBED(MRG_DiaryItemPanel, Component)
public:
    Ref<engine::Text> ItemName;
    Ref<engine::Text> ItemDescription;
    Ref<engine::Group> LockedImage;
    Ref<engine::Group> UnlockedImage;
    Ref<engine::Group> VisibleImage;
    Ref<engine::Image> ItemImage;
    Ref<engine::Group> ArrowImage;  ///< to what it merges into
    Ref<engine::Button> Button;
    Ref<Root::SkinableImage> Background;
    Color silhouette;  ///< of what was not met yet

    /// The object has its id for a name from now on.
    void SetDiaryItemPanel(const MRG_DiaryData& data);
    void ShowTexts() const;
    void SetImageByState();
    /// The next one in the collection; none for the last.
    void SetArrow(const MRG_DiaryItemPanel* next);

    const MRG_DiaryData& DiaryData() const;

private:
    void OnClick();
    bool LeadsTo(const MRG_DiaryItemPanel& next) const;
};

}  // namespace Merge
