/*
 * Builds a row of tabs with a badge on each, and makes a tab's page when the tab is first shown. A
 * choice arrives through openTab() or the button group and ends in select(), which hides the page
 * before, records the index and has showPage() make, load, show and refresh the new one. Pages can
 * call back into the window at these steps, so the selection is tested again after them. Pages
 * stay in their tabs until the subject changes or the window is disposed.
 */
#include "ovri/module/common/TabWindow.h"

#include "engine/log.h"
#include "ovri/event/EventName.h"
#include "ovri/module/common/Badge.h"
#include "ovri/module/common/layout/Body.h"

namespace ovri {
namespace {

constexpr double FIRST_BADGE_X = 182;
constexpr double TAB_PITCH = 138;

/// One page that fails must not leave the others listening.
void unloadPage(TabPage& page) {
    if (page.isLoaded()) guarded([&] { page.unload(); });
}

}  // namespace

Rect TabPage::areaInWindow() const {
    if (const Node* window = _root->parent()) {
        // Uses the box of the window's first Body child; with no parent or no such child the
        // default area serves.
        for (const auto& child : window->children()) {
            if (dynamic_cast<const Body*>(child.get())) return child->box();
        }
    }
    return Body::below(Body::TABS_HEIGHT);
}

Body& TabPage::body() {
    if (!_body) _body = Body::putIn(*_root, _area);
    return *_body;
}

Rect TabWindow::freeArea() const {
    return Body::below(Body::TABS_HEIGHT);
}

void TabWindow::buildFrame() {
    BaseWindow::buildFrame();
    put<Picture>(_root, {.file = "image/common/bg1_tab_title.jpg", .fromTop = 144, .anchor = BOTTOM_LEFT, .z = 1});
    _btnGroup = put<UICheckBoxButtonGroup>(
        _root, {.name = "tab", .spacing = 4, .x = 44, .fromTop = 137, .z = 100, .changed = [this](int index) {
                    select(index);
                }});
}

void TabWindow::appear(const LoadData& data) {
    addEvent(EventName::TAB_MODULE_SET_UNREAD, [this](const TabUnread& unread) {
        if (unread.modName == getModuleName()) setUnread(unread.index, unread.value);
    });
    BaseWindow::appear(data);
}

void TabWindow::disappear() {
    BaseWindow::disappear();
    for (const Tab& tab : _tabs) {
        if (tab.page) unloadPage(*tab.page);
    }
}

void TabWindow::dispose() {
    dropPages();
    BaseWindow::dispose();
}

void TabWindow::addTab(const String& label, PageMaker maker, const OwnLabelLook& look) {
    _btnGroup->addButton(label, look);
    // Uses the number of tabs before this one is stored: the third finds 2 and gets 182 + 2 * 138
    // = 458.
    const double x = FIRST_BADGE_X + TAB_PITCH * static_cast<double>(_tabs.size());
    auto badge = put<Badge>(_root, {.autoHide = true, .capped = false, .scale = 1, .x = x, .fromTop = 91, .z = 100});
    _tabs.push_back({std::move(maker), std::move(badge)});
}

void TabWindow::openTab(const LoadData& data, Int64 subject) {
    const auto* wanted = data.as<TabData>();
    openTab(wanted ? wanted->index : 1, subject);
}

void TabWindow::openTab(int index, Int64 subject) {
    // exchange() returns the old subject, so pages are dropped only at a change, and before
    // select() could show one made for the former subject.
    if (std::exchange(_subject, subject) != subject) dropPages();
    if (!hasTab(index)) index = 1;
    // The group reports only a change.
    if (_btnGroup->getSelectedIndex() == index) return select(index);
    _btnGroup->setSelectedIndex(index);
}

void TabWindow::select(int index) {
    if (TabPage* before = page(_selected); before && index != _selected) before->hidePage();
    _selected = index;
    if (isInView(index)) showPage(index);
    // Asked after showPage(), since a page gets its Body only when it first calls body().
    yieldBottomBg(page(_selected) && page(_selected)->hasBody());
    if (isInView(index)) onSelectedTabFun(index);
}

void TabWindow::showPage(int index) {
    Tab& tab = _tabs[index - 1];
    if (!tab.maker) return;
    // At any of these steps a page may close or reopen the window, or choose another tab.
    const Ref<TabPage> page = tab.page ? tab.page : tab.maker();
    if (!tab.page) tab.page = page;
    // The maker may itself have led here and filled the tab; the stored page then stays and the
    // surplus one goes.
    if (tab.page != page) return page->dispose();
    if (isInView(index) && !page->isLoaded()) page->load();
    if (!isInView(index) || !page->isLoaded()) return page->hidePage();
    page->showPage();
    page->refresh();
}

void TabWindow::dropPages() {
    for (Tab& tab : _tabs) {
        // Empties the tab first, so code that runs during unload() or dispose() no longer finds
        // this page through page().
        const Ref<TabPage> page = std::exchange(tab.page, nullptr);
        if (!page) continue;
        unloadPage(*page);
        page->dispose();
    }
}

void TabWindow::refreshOn(std::initializer_list<EventKey> keys) {
    addEvent(keys, [this] {
        if (TabPage* shown = page(_selected); shown && shown->isLoaded()) shown->refresh();
    });
}

TabPage* TabWindow::page(int index) const {
    return hasTab(index) ? _tabs[index - 1].page.get() : nullptr;
}

void TabWindow::setTabLabel(int index, const String& label) {
    if (hasTab(index)) _btnGroup->getButtonAtIndex(index)->setButtonLabelString(label);
}

void TabWindow::setUnread(int index, Int64 count) {
    if (hasTab(index)) _tabs[index - 1].badge->updateNum(std::max<Int64>(count, 0));
}

}  // namespace ovri
