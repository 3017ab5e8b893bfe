/*
 * Builds a shop's pages and tabs from its data assets and turns between them. Created checks the
 * assigned fields, then copies the prefabs and connects the buttons; tabs, arrows and page data
 * all end in ChangePageByIndex, which hides the old page before it shows the new one. The current
 * index outlives hiding, so the shop comes back on the page where it was left. Showing and hiding
 * the shop also closes and reopens the navbar of levels.
 */
#include "game/meta/shop/ROOT_Shop.h"

#include <algorithm>

#include "engine/data/Describe.h"
#include "engine/scene/Object.h"
#include "engine/ui/Widget.h"
#include "game/core/Managers.h"
#include "game/core/Report.h"
#include "game/meta/navbar/ROOT_NavbarPopup.h"
#include "game/ui/ROOT_UIManager.h"
#include "game/ui/ROOT_ViewsManager.h"
#include "game/ui/SetShown.h"

namespace Root {

DESCRIBE(ROOT_ShopPage) {}
DESCRIBE(ROOT_ShopPageSO) {
    FIELDS(shopPagePrefab, pageButton);
}
DESCRIBE(ROOT_Shop) {
    FIELDS(pagesContainer, buttonsContainer, pagesData, closeButton, useNextPreviousPageButtons, nextPageButton,
           previousPageButton);
    CALLS(NextPage, PreviousPage);
}
DESCRIBE(ROOT_ShopPageButton) {
    FIELDS(shopPageData);
}

void ROOT_ShopPage::Init(ROOT_Shop& shop, engine::Button& tab) {
    _shopRef = shop;
    _buttonRef = tab;
}

void ROOT_ShopPage::Show() const {
    constexpr float shownTab = 1.2F;
    object->SetActive(true);
    // The tab of the page in view is drawn at 1.2 times its size, and Hide sets it back to 1.
    _buttonRef->object->transform.SetScale(shownTab);
}

void ROOT_ShopPage::Hide() const {
    object->SetActive(false);
    _buttonRef->object->transform.SetScale(1);
}

// Building

void ROOT_Shop::Created() {
    ROOT_SubView::Created();
    // After a mistake _pages stays empty, and ChangePageByIndex then turns down any index.
    if (!Validate()) return;
    BuildPages();
    BindButtons();
}

bool ROOT_Shop::Validate() const {
    // The conditions are tried in order, so one report names the first mistake and later ones show
    // up once that is mended.
    const char* const mistake = !pagesContainer     ? " has no pagesContainer assigned."
                                : !buttonsContainer ? " has no buttonsContainer assigned."
                                : pagesData.empty() ? " requires at least one ROOT_ShopPageSO assigned."
                                : !closeButton      ? " has unassigned closeButton."
                                                    : nullptr;
    if (mistake) Report::InspectorError("{0}{1}", object->Name(), mistake);
    return !mistake;
}

void ROOT_Shop::BuildPages() {
    for (const Ref<ROOT_ShopPageSO>& data : pagesData) {
        // Empty entries and failed copies get no place in _pages, so a page's index can be lower
        // than its place in pagesData.
        if (!data) continue;
        const Ref<ROOT_ShopPage> page = data->shopPagePrefab.Copy(pagesContainer);
        const Ref<engine::Button> tab = data->pageButton.Copy(buttonsContainer);
        if (!page || !tab) continue;
        // Pages start hidden; ChangePageByIndex later shows the one it is asked for.
        page->object->SetActive(false);
        page->Init(*this, *tab);
        tab->clicked.Connect(this, [this, page] { ChangeToPage(*page); });
        _pages.push_back(page);
        // If the same asset is listed twice, both pages exist but the later one is found by its
        // data.
        _pageDataToPage[data.Get()] = page;
    }
}

void ROOT_Shop::BindButtons() {
    closeButton->clicked.Connect(this, [this] { Managers::ViewsManager()->HideSubView(this); });
    // The number is the step of the arrow: from page 1, next asks for 2 and previous for 0.
    for (const auto& [button, way] : {std::pair(nextPageButton, 1), {previousPageButton, -1}}) {
        SetShown(button, useNextPreviousPageButtons);
        if (button) button->clicked.Connect(this, [this, way] { ChangePageByIndex(_currPageIndex + way); });
    }
}

// Pages

void ROOT_Shop::ChangePageByIndex(int index) {
    // This check is what lets the arrows, NextPage and PreviousPage ask for a page past either end
    // without a check of their own.
    if (index < 0 || index >= std::ssize(_pages)) return;
    if (_currPage) _currPage->Hide();
    _currPageIndex = index;
    _currPage = _pages[static_cast<std::size_t>(index)];
    _currPage->Show();
    UpdatePageSwitchingButtons();
}

void ROOT_Shop::ChangeToPage(const ROOT_ShopPage& page) {
    // A page that is not in the list gives an index equal to the size, which ChangePageByIndex
    // ignores.
    ChangePageByIndex(static_cast<int>(std::ranges::find(_pages, &page) - _pages.begin()));
}

void ROOT_Shop::ChangeToPageByPageData(const ROOT_ShopPageSO& data) {
    const auto page = _pageDataToPage.find(&data);
    if (page != _pageDataToPage.end()) ChangeToPage(*page->second);
}

void ROOT_Shop::UpdatePageSwitchingButtons() const {
    if (!useNextPreviousPageButtons) return;
    // Of three pages, the first shows just the next arrow, the last just the previous one, and the
    // middle one both.
    SetShown(nextPageButton, _currPageIndex + 1 < std::ssize(_pages));
    SetShown(previousPageButton, _currPageIndex > 0);
}

// Shown and hidden

void ROOT_Shop::OnShow() {
    ChangePageByIndex(_currPageIndex);
    ROOT_NavbarPopup* levels = nullptr;
    // A navbar that was already closed leaves the flag unset, so OnHide will not open it.
    if (!Managers::UIManager()->TryGetUIElement(levels) || !levels->IsOpen) return;
    levels->Close();
    _showNavbarOnHide = true;
}

void ROOT_Shop::OnHide() {
    if (_currPage) _currPage->Hide();
    ROOT_NavbarPopup* levels = nullptr;
    // The flag is cleared as it is read, so a navbar is reopened once for the time it was closed
    // by OnShow.
    if (std::exchange(_showNavbarOnHide, false) && Managers::UIManager()->TryGetUIElement(levels)) levels->Open();
}

void ROOT_ShopPageButton::OnClick() {
    ROOT_Shop* shop = nullptr;
    if (!shopPageData || !Managers::ViewsManager()->TryGetSubView(shop)) return;
    // The page is chosen before the shop is shown, because OnShow opens whatever page
    // _currPageIndex holds.
    shop->ChangeToPageByPageData(*shopPageData);
    if (!shop->IsVisible()) Managers::ViewsManager()->ShowSubView(shop);
}

}  // namespace Root
