/*
 * Shows the recipes and the running orders as two tabs of one window, both built from the same
 * panel template with a different cell, entry and source. A page's refresh reloads its list and
 * rewrites the footer line about the queue. The window asks for refreshes on changes of the bag
 * and the VIP level, while a push about production refreshes the shown page directly.
 */
#include "ovri/event/EventName.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/Body.h"
#include "ovri/module/common/layout/Vista.h"
#include "ovri/module/diyModule/DiyGoodsCell.h"
#include "ovri/module/diyModule/DiyProducingCell.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Bag.h"
#include "widgets/ListOf.h"

namespace ovri {
namespace {

// The orders are the second tab that initUI adds, so this number has to follow the order of the
// addTab calls.
constexpr int QUEUE_TAB = 2;

/// A list, over a line that tells how full the queue is.
template <class Cell, class Entry>
class DiyPanel : public TabPage {
public:
    // The list is handed the function and not its result, so the entries can be fetched anew. The
    // footer note starts empty and gets its text in refresh.
    DiyPanel(Borrowed<Node> container, std::function<std::vector<Entry>()> source) : TabPage(container) {
        _footer = body().footer({.notes = {""}, .buttons = {blueKey("add", getLang("common_upLable_text"), [] {
                                                    open("VipRechargeMod");
                                                })}});
        _list = put<ListOf<Cell, Entry>>(body(), {.empty = getLang("diy_none")});
        _list->source = std::move(source);
    }

    void refresh() override {
        _list->reload(Keep::Place);
        Vista::putUnder(*_list, "works");
        // Both tabs show the fill of the queue here, the recipe tab too, since they share this
        // method.
        _footer->setNotes(
            {getLang("diy_list_info", the<DiyManager>().getCurListNum(), the<DiyManager>().getListMax())});
    }

private:
    Ref<Footer> _footer;
    Ref<ListOf<Cell, Entry>> _list;
};

using DiyGoodsPanel = DiyPanel<DiyGoodsCell, ZhiZGCgongnengCfg>;
using DiyProducingPanel = DiyPanel<DiyProducingCell, DiyProduction>;

// Copies the configs into a vector, the form in which DiyPanel takes its entries.
std::vector<ZhiZGCgongnengCfg> recipes() {
    const auto all = the<DiyManager>().getDiyGoodsCfgArr();
    return {all.begin(), all.end()};
}

std::vector<DiyProduction> orders() {
    return the<DiyManager>().getDiyGoodsList();
}

}  // namespace

/// The window of the manufacturing plant: its recipes and its queue.
class DiyModule : public TabWindow {
    void initUI() override {
        setTitle(getLang("diy_factory_title"));
        addTab(getLang("diy_item"), [this] { return makePage<DiyGoodsPanel>(recipes); });
        addTab(getLang("diy_diying"), [this] { return makePage<DiyProducingPanel>(orders); });
    }

    void registerAll() override {
        refreshOn<BagChangeNotify>();
        refreshOn({EventName::VIP_LEVEL_CHANGE});
        addEvent<DiyProductionMakeRsp>([this] { openTab(QUEUE_TAB); });
        addEvent<DiyProductionNotify>([this](DiyProductionNotify& push) {
            // page can give null, hence the test. Reasons other than the two below refresh the
            // page without a message.
            if (TabPage* shown = page(selectedIndex())) shown->refresh();
            if (push.reason == DIY_SPED_UP) showKey("build_speed");
            if (push.reason == DIY_CANCELLED) showKey("build_cancel");
        });
    }
};

SCREEN(DiyModule)

}  // namespace ovri
