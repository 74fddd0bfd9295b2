/*
 * Runs the window of the refit factory, with a page of recipes for each category and a key that
 * shows how full the queue is. doLoad settles on a building, updates the key and hands over to
 * serve. Selecting a tab moves its page to the best activated recipe. Pushes about the queue
 * update the key, or wait until the queue window has closed.
 */
#include "engine/format.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/RepackManager.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/module/armoryModule/FactoryWindow.h"
#include "ovri/module/armoryModule/UnitPage.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/screens.h"
#include "ovri/net/Proto/Weapon.h"

namespace ovri {

/// The window of the refit factory: a tab of recipes for each category, and a key to the queue.
class RepackModule : public FactoryWindow {
    static constexpr std::string_view QUEUE_WINDOW = "RepackProducingMod";

    void initUI() override {
        // Counting starts at 1 because the tab number is also the category and the end of the text
        // key, as in armory_tab1.
        for (int tab = 1; tab <= UNIT_CATEGORIES; ++tab)
            addTab(getLang(join("armory_tab", tab)),
                   [this, tab] { return makePage<UnitPage>(lineOf(tab), factory().page); });
        _queueBtn = put<UIPushButton>(_root, {.name = "queue",
                                              .text = "",
                                              .labelSize = 18,
                                              .x = 66,
                                              .fromTop = 34,
                                              .width = 116,
                                              .height = 48,
                                              .z = 100,
                                              .click = [this] { openQueue(); }});
    }

    void registerAll() override {
        refreshOn<WeaponInfoNotify, ReformSpeedUpRsp, ProducerActiveInfoRsp, ProducerActiveRsp>();
        followFactories();
        addEvent<ReformNotify>([this](ReformNotify& push) { onReformNotify(push.updateUnit); });
        addEvent<DereformRsp>([] { showKey("build_cancel"); });
        addEvent(EventName::VIP_LEVEL_CHANGE, [this] { updateNumber(); });
        addEvent(UNLOADED, [this](const String& screen) {
            // Other screens unload too; only the queue window holds back updates while it is open,
            // so only its end calls for catching up.
            if (screen != QUEUE_WINDOW) return;
            updateNumber();
            // A tab may have no page yet, hence the null check.
            if (TabPage* shown = page(selectedIndex())) shown->refresh();
        });
    }

    void doLoad(const LoadData& data) override {
        FactoryData wanted = wantedBy(data);
        // An id of 0 names no building, so the refit factory takes its place before serve sees it.
        if (wanted.id == 0) wanted.id = BUILDING_REFIT;
        updateNumber();
        serve(wanted, wanted.index);
    }

    /// Goes to the highest recipe that is activated, and if that was a move, tells what the next one needs.
    void onSelectedTabFun(int tab) override {
        // The cast holds because each tab added in initUI makes a UnitPage.
        auto& recipes = static_cast<UnitPage&>(*page(tab));
        const int top = lineOf(tab).highestActivated();
        if (recipes.position() == top) return;
        // With recipe 5 the highest and the page at 2, it jumps to 5 and hints at 6. With none
        // activated, top is 0: the page goes to 1, or stays there, and the hint is for 1.
        if (recipes.position() != std::max(top, 1)) recipes.jumpTo(std::max(top, 1));
        recipes.hintLevelOf(top + 1);
    }

    ProductionLine lineOf(int category) const { return {Work::Refit, factory().id, category}; }
    static Int64 queued() { return std::ssize(the<RepackManager>().getRepackList()); }
    void openQueue() const { open(QUEUE_WINDOW, FactoryOrderData{.buildId = factory().id}); }
    void updateNumber() {
        _queueBtn->setButtonLabelString(getLang("repack_list_newInfo", queued(), productionQueueSize()));
    }

    void onReformNotify(const ProduceUnit& entry) {
        if (isOpen(QUEUE_WINDOW)) return;  // once it closes, the number follows
        updateNumber();
        // A waiting entry opens the queue, and so does one in production if it is alone. One that
        // starts while another is queued changes only the number and shows the message.
        if (entry.status == ProductionQueue::WAITING ||
            (entry.status == ProductionQueue::IN_PRODUCTION && queued() == 1))
            openQueue();
        showKey("repack_list_repackProduce");
    }

    Ref<UIPushButton> _queueBtn;
};

SCREEN(RepackModule)

}  // namespace ovri
