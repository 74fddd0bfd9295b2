/*
 * Shows a production or refit queue in a popup, under a header that sets the number of entries
 * against the queue size. doLoad builds the widgets and gives the list a source that reads the
 * line's queue. refreshData then brings list and header up to date, both on opening and on later
 * events. The derived screens choose the row type, the texts and the events.
 */
#include "ovri/event/EventName.h"
#include "ovri/module/ModuleCfg.h"
#include "ovri/module/armoryModule/FactoryData.h"
#include "ovri/module/armoryModule/ProducingPanel.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/reloadFitted.h"

namespace ovri {

/// A queue in a box. It is opened with a FactoryOrderData.
template <class Cell>
class ProducingDialog : public PopupModule {
protected:
    ProducingDialog(Work work, const char* title, const char* header)
        : _work(work), _title(title), _headerKey(header) {}

    void refreshData(Keep keep) {
        // An event that comes before doLoad has made the list finds nothing to refresh.
        if (!_list) return;
        reloadFitted(*_list, _list->source().size(), PITCH, MOST_ROWS);
        // Keep::Place leaves it at the fitted reload; Keep::Nothing adds a plain one.
        if (keep == Keep::Nothing) _list->reload();
        // Set after the reload, so that the number matches the entries now listed.
        _header->setText(getLang(_headerKey, std::ssize(_list->entries()), productionQueueSize()));
    }

private:
    static constexpr double WIDTH = 636, PITCH = 119;
    static constexpr std::size_t MOST_ROWS = 3;

    void doLoad(const LoadData& data) override {
        const auto* wanted = data.as<FactoryOrderData>();
        // Without a request the line gets building 0.
        const ProductionLine line{_work, wanted ? wanted->buildId : 0};
        Column& column = popup({.title = getLang(_title), .width = WIDTH}).column();
        _header = put<Text>(column, {.style = Text::NAME, .size = 22, .align = Align::Centre});
        put<Text>(
            column,
            {.text = getLang("armory_produce_newTips"), .style = Text::MUTED, .size = 22, .align = Align::Centre});
        _list = put<ListOf<Cell, ProductionQueue::Entry>>(
            column, {.empty = getLang("armory_queue_none"), .width = ListRow::WIDTH, .height = PITCH});
        // The source outlives this method, so it owns its copy of the line. The queue is fetched
        // again whenever the source is called.
        _list->source = [line] { return line.queue(); };
        put<ButtonRow>(column,
                       {.buttons = {blueKey("add", getLang("common_10036"), [] { ovri::open("VipRechargeMod"); }),
                                    goldKey("sure", getLang("common_10037"), [this] { close(); })}});
        // Has to follow the making of both header and list, which it fills.
        refreshData(Keep::Nothing);
    }

    Work _work;
    const char *_title, *_headerKey;
    Ref<Text> _header;
    Ref<ListOf<Cell, ProductionQueue::Entry>> _list;
};

class ArmoryProducingModule : public ProducingDialog<ArmoryProducingCell> {
public:
    ArmoryProducingModule() : ProducingDialog(Work::Production, "armory_producing", "armory_produce_newUnit") {}

private:
    void registerAll() override {
        addEvent<ProduceNotify>([this](ProduceNotify& push) {
            refreshData(Keep::Place);
            playQueueSound(push);
        });
        // The header's limit is read again here, since a change of VIP level brings no queue push
        // of its own.
        addEvent(EventName::VIP_LEVEL_CHANGE, [this] { refreshData(Keep::Place); });
    }
};

class RepackProducingModule : public ProducingDialog<RepackProducingCell> {
public:
    RepackProducingModule() : ProducingDialog(Work::Refit, "repack_producing", "armory_produce_newUnit2") {}

private:
    void registerAll() override {
        // A refit push reloads without keeping the place, whereas the production screen keeps it.
        addEvent<ReformNotify>([this] { refreshData(Keep::Nothing); });
        addEvent(EventName::VIP_LEVEL_CHANGE, [this] { refreshData(Keep::Place); });
    }
};

SCREEN(ArmoryProducingModule)
SCREEN(RepackProducingModule)

}  // namespace ovri
