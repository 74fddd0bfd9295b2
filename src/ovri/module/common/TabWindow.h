#pragma once

#include "ovri/module/BasePage.h"
#include "ovri/module/TabData.h"
#include "ovri/module/common/BaseWindow.h"
#include "widgets/UICheckBoxButtonGroup.h"

namespace ovri {

class Badge;

/// What one tab shows. Hidden behind another tab it keeps its state, listeners and timers.
class TabPage : public BasePage {
public:
    using BasePage::BasePage;

    /// Draws the model anew: whenever the page comes into view, and at the window's refreshOn() while it is in view.
    virtual void refresh() {}
    bool hasBody() const { return _body != nullptr; }

protected:
    /// The free area below the tabs, without what the window has taken from its own body.
    Body& body();

private:
    Rect areaInWindow() const;

    Rect _area = areaInWindow();
    Ref<Body> _body;
};

/// A window with a row of tabs, named "tab1", "tab2" ..., a badge on each, and pages that are made at their first
/// choice.
///
///     void initUI() override { addTab(getLang("team_1156"), [this] { return makePage<LogoIconPanel>(); }); ... }
///     void registerAll() override { refreshOn<CorpsInfoRsp, CorpsBuyEmblemRsp>(); }
class TabWindow : public BaseWindow {
public:
    void dispose() override;

    /// 0 until a tab has been chosen.
    int selectedIndex() const { return _selected; }

protected:
    using PageMaker = std::function<Ref<TabPage>()>;

    /// A window that has its own must call openTab() there.
    void doLoad(const LoadData& data) override { openTab(data); }

    /// Without a maker the tab has no page, and onSelectedTabFun() does the work.
    void addTab(const String& label, PageMaker maker = {}, const OwnLabelLook& look = {});

    template <class Page, class... Arguments>
    Ref<TabPage> makePage(Arguments&&... arguments) {
        return make<Page>(_root, std::forward<Arguments>(arguments)...);
    }

    /// Chooses a tab, also the one that is chosen; an index without a tab means the first. `subject` is what the window
    /// is about, such as a building: pages that were made for another are made anew.
    void openTab(int index, Int64 subject = 0);
    /// The tab of a TabData, else the first.
    void openTab(const LoadData& data, Int64 subject = 0);
    /// After the tab's page has come into view.
    virtual void onSelectedTabFun(int /*index*/) {}

    /// For registerAll(): these messages or events refresh the page in view.
    template <Message... Messages>
    void refreshOn() {
        refreshOn({EventKey{.opcode = Messages::opcode}...});
    }
    void refreshOn(std::initializer_list<EventKey> keys);

    /// Empty for a tab that has none, or has never been chosen.
    TabPage* page(int index) const;
    void setUnread(int index, Int64 count);
    void setTabLabel(int index, const String& label);

private:
    struct Tab {
        PageMaker maker;
        Ref<Badge> badge;
        Ref<TabPage> page;
    };

    void buildFrame() final;
    Rect freeArea() const final;
    void appear(const LoadData& data) final;
    void disappear() final;
    bool hasTab(int index) const { return index >= 1 && index <= std::ssize(_tabs); }
    bool isInView(int index) const { return isLoaded() && index == _selected; }
    void select(int index);
    void showPage(int index);
    void dropPages();

    Ref<UICheckBoxButtonGroup> _btnGroup;
    std::vector<Tab> _tabs;
    int _selected = 0;
    Int64 _subject = 0;
};

}  // namespace ovri
