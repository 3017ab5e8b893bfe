#pragma once

#include <unordered_map>
#include <vector>

#include "engine/data/Asset.h"
#include "engine/scene/Template.h"
#include "game/Forward.h"
#include "game/ui/ROOT_ButtonAction.h"
#include "game/ui/ROOT_View.h"

namespace Root {

class ROOT_Shop;

/// A page of a shop, with the tab that leads to it.
class ROOT_ShopPage : public Component {
    DESCRIBED(ROOT_ShopPage, Component)
public:
    void Init(ROOT_Shop& shop, engine::Button& tab);
    void Show() const;
    void Hide() const;

private:
    Ref<ROOT_Shop> _shopRef;
    Ref<engine::Button> _buttonRef;
};

/// What such a page is made from.
class ROOT_ShopPageSO : public engine::DataAsset {
    DESCRIBED(ROOT_ShopPageSO, engine::DataAsset)
public:
    Template<ROOT_ShopPage> shopPagePrefab;
    Template<engine::Button> pageButton;
};

/// Shelves with things to buy, on pages that tabs and arrows turn. It lies over a view, and the page of levels
/// makes room for it. What a thing is and what buying it means, games decide.
class ROOT_Shop : public ROOT_SubView {
    DESCRIBED(ROOT_Shop, ROOT_SubView)
public:
    Ref<Object> pagesContainer;
    Ref<Object> buttonsContainer;
    std::vector<Ref<ROOT_ShopPageSO>> pagesData;
    Ref<engine::Button> closeButton;
    bool useNextPreviousPageButtons = false;
    Ref<engine::Button> nextPageButton;
    Ref<engine::Button> previousPageButton;

    void Created() override;
    /// Nothing for a page that there isn't.
    void ChangePageByIndex(int index);
    void NextPage() { ChangePageByIndex(_currPageIndex + 1); }
    void PreviousPage() { ChangePageByIndex(_currPageIndex - 1); }
    void ChangeToPage(const ROOT_ShopPage& page);
    void ChangeToPageByPageData(const ROOT_ShopPageSO& data);

protected:
    void OnShow() override;
    void OnHide() override;

private:
    bool Validate() const;
    void BuildPages();
    void BindButtons();
    void UpdatePageSwitchingButtons() const;

    std::unordered_map<const ROOT_ShopPageSO*, Ref<ROOT_ShopPage>> _pageDataToPage;
    std::vector<Ref<ROOT_ShopPage>> _pages;
    Ref<ROOT_ShopPage> _currPage;
    int _currPageIndex = 0;
    bool _showNavbarOnHide = false;
};

/// Opens the shop on one of its pages, from wherever the button is.
class ROOT_ShopPageButton : public ROOT_ButtonAction {
    DESCRIBED(ROOT_ShopPageButton, ROOT_ButtonAction)
public:
    Ref<ROOT_ShopPageSO> shopPageData;

    void OnClick() override;
};

}  // namespace Root
