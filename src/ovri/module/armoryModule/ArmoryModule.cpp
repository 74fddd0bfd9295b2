/*
 * Runs the window of one factory, with a tab for its units and one for its queue. doLoad completes
 * what it was opened with and passes it to serve; the tab makers run later and read the result
 * through factory() and line(). Notices from the server refresh the window, and a new order brings
 * the queue to the front.
 */
#include "engine/format.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/module/armoryModule/FactoryWindow.h"
#include "ovri/module/armoryModule/ProducingPanel.h"
#include "ovri/module/armoryModule/UnitPage.h"

namespace ovri {

/// The window of a factory: its units and its queue.
class ArmoryModule : public FactoryWindow {
    static constexpr int UNIT_TAB = 1, QUEUE_TAB = 2;
    static constexpr int LAST_PAGE_WITH_HINT = 8;

    void initUI() override {
        addTab(getLang("armory_tab1"), [this] { return makeUnitPage(); });
        addTab(getLang("armory_producing"), [this] { return makePage<ArmoryProducingPanel>(line()); });
    }

    void registerAll() override {
        refreshOn<WeaponInfoNotify, ProducerActiveInfoRsp, ProducerActiveRsp>();
        followFactories();
        refreshOn({EventName::VIP_LEVEL_CHANGE});
        addEvent<ProduceNotify>([this](ProduceNotify& push) { onProduceNotify(push); });
        addEvent<DeproduceRsp>([] { showKey("build_cancel"); });
    }

    // The slot is settled before the category. A slot that is no factory gives way to the factory
    // of the index; if there is still none, the slot from getArmoryBuildMaxLevel is taken, or else
    // the first factory. Then an index without a factory is replaced by the category of the slot,
    // which is why this step comes last.
    void doLoad(const LoadData& data) override {
        FactoryData wanted = wantedBy(data);
        if (wanted.id != 0 && categoryOf(wanted.id) == 0) wanted.id = factoryOf(wanted.index);  // some other building
        if (wanted.id == 0) wanted.id = the<BuildManager>().getArmoryBuildMaxLevel().id.value_or(factoryOf(1));
        if (factoryOf(wanted.index) == 0) wanted.index = categoryOf(wanted.id);
        setTabLabel(UNIT_TAB, getLang(join("armory_tab", wanted.index)));
        serve(wanted, wanted.queue ? QUEUE_TAB : UNIT_TAB);
    }

    ProductionLine line() const { return {Work::Production, factory().id, factory().index}; }

    Ref<TabPage> makeUnitPage() {
        const FactoryData& wanted = factory();
        // A page of 0 leaves the choice of the first unit to the manager.
        const int page =
            wanted.page > 0 ? wanted.page : the<ArmoryManager>().getMaxWeaponIndex(wanted.index, wanted.id);
        const auto units = make<UnitPage>(_root, line(), page);
        // At position 8 the hint is for unit 9; from position 9 on there is none.
        if (units->position() <= LAST_PAGE_WITH_HINT) units->hintLevelOf(units->position() + 1);
        return units;
    }

    void onProduceNotify(const ProduceNotify& push) {
        const auto status = push.updateUnit.status;
        // An order may skip the wait and start at once. It then counts as new if it belongs to
        // this factory and is alone in the queue; with two orders there, a start is just the next
        // one's turn.
        const bool isNew = status == ProductionQueue::WAITING ||
                           (status == ProductionQueue::IN_PRODUCTION && push.updateUnit.buildId == factory().id &&
                            line().queue().size() == 1);
        if (isNew || selectedIndex() == QUEUE_TAB) showTab(QUEUE_TAB);
        playQueueSound(push);
    }
};

SCREEN(ArmoryModule)

}  // namespace ovri
