/*
 * Fills the list page with generals, sorted and filtered by what the window was opened for. Both
 * callbacks call purpose() anew, so a reload follows the latest data instead of that from
 * construction.
 */
#include "ovri/module/commanderListModule/CommanderListPanel.h"

namespace ovri {
namespace {

std::vector<GeneralRow> generalsFor(const CommanderListData& purpose) {
    std::vector<GeneralRow> generals = the<CommanderListManager>().getCommanderListInfo();
    if (!purpose.picks()) {
        CommanderListManager::sortTable(generals);
        return generals;
    }
    CommanderListManager::sortCanFightCommander(generals);
    std::erase_if(generals, [&](const GeneralRow& general) {
        // A DEFENDING general stays out unless the pick comes from the defence. Even then he is
        // dropped if he is civil or already in purpose.list.
        const bool isHeld = general.status == GeneralRow::DEFENDING && !purpose.isFromDefense;
        return general.isCivil() || isHeld || std::ranges::count(purpose.list, general.id) > 0;
    });
    return generals;
}

}  // namespace

CommanderListPanel::CommanderListPanel(Borrowed<Node> window, std::function<CommanderListData()> purpose)
    : TabPage(window) {
    _list = put<ListOf<CommanderListCell, GeneralRow>>(body(), {.empty = getLang("commanderList_none")});
    _list->source = [purpose] { return generalsFor(purpose()); };
    _list->fill = [purpose](CommanderListCell& cell, const GeneralRow& general) { cell.show(general, purpose()); };
}

UIPushButton* CommanderListPanel::getFightBtn() const {
    // Gives null when there is no first row.
    const UIListItem* first = _list->getItem(1);
    const auto* cell = first ? first->getContent<CommanderListCell>() : nullptr;
    return cell ? &cell->getFightBtn() : nullptr;
}

}  // namespace ovri
