/*
 * Builds a tab page from a queue list and a footer with a key to the VIP screen. The constructor
 * only sets them up; refresh loads the entries and then writes the footer. The cell type decides
 * how an entry looks, while the line decides which queue is read and which footer text is used.
 */
#pragma once

#include "ovri/manager/ProductionLine.h"
#include "ovri/module/armoryModule/ProducingCells.h"
#include "ovri/module/common/TabWindow.h"
#include "ovri/module/common/layout/Vista.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/screens.h"

namespace ovri {

/// A queue as the page of a tab, over a line that tells how full it is.
template <class Cell>
class ProducingPanel : public TabPage {
public:
    ProducingPanel(Borrowed<Node> window, const ProductionLine& line) : TabPage(window), _line(line) {
        _footer = body().footer({.notes = {""}, .buttons = {blueKey("add", getLang("common_upLable_text"), [] {
                                                    open("VipRechargeMod");
                                                })}});
        _list = put<ListOf<Cell, ProductionQueue::Entry>>(body(), {.empty = getLang("armory_queue_none")});
        _list->source = [line] { return line.queue(); };
    }

    void refresh() override {
        // The list must reload before the footer is written, as the footer counts its entries: 2
        // of them with room for 5 pass 2 and 5 to the text.
        _list->reload(Keep::Place);
        Vista::putUnder(*_list, "works");
        _footer->setNotes({getLang(_line.isRefit() ? "repack_list_info" : "diy_list_info1",
                                   std::ssize(_list->entries()), productionQueueSize())});
    }

private:
    ProductionLine _line;
    Ref<Footer> _footer;
    Ref<ListOf<Cell, ProductionQueue::Entry>> _list;
};

using ArmoryProducingPanel = ProducingPanel<ArmoryProducingCell>;
using RepackProducingPanel = ProducingPanel<RepackProducingCell>;

/// What a factory's windows play when units are ready.
void playQueueSound(const ProduceNotify& push);

}  // namespace ovri
