#pragma once

#include <string_view>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"

namespace engine {
class ScrollView;
}

namespace Merge {

class MRG_DiaryItemPanel;
struct MRG_DiaryData;

/// A family in the collection: its things in a row, from the first step to the last. It starts hidden.
class MRG_TabContent : public Component {
    DESCRIBED(MRG_TabContent, Component)
public:
    Ref<engine::ScrollView> ScrollRect;
    Ref<Object> ContentHorizontalLayoutGroup;
    Template<MRG_DiaryItemPanel> diaryItemPanelTemplate;
    std::vector<Ref<MRG_DiaryItemPanel>> DiaryItemPanels;

    void AddDiaryItemPanel(const MRG_DiaryData& data);
    void SetDiaryItemPanelsArrows();
    /// None for what isn't in this family.
    MRG_DiaryItemPanel* GetDiaryItemPanel(std::string_view id) const;
    bool HasUnseenItem() const;
    void Show();
};

}  // namespace Merge
