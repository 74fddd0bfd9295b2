#include "ovri/module/commanderListModule/CommanderDrawAwardAlert.h"

#include "ovri/data/GeneralTables.h"
#include "ovri/manager/CommanderListManager.h"
#include "ovri/module/commanderListModule/CommanderAwardCell.h"

namespace ovri {
namespace {

constexpr int PER_ROW = 3, MOST_PRIZES = 2 * PER_ROW;
constexpr double BOX_HEIGHT = 320;
constexpr Size PITCH{170, 145};
constexpr double PAUSE = 0.1, POP_TIME = 0.1, POP_SCALE = 1.2;

}  // namespace

String drawLabel(DrawType type) {
    return getLang(type == DrawType::FiveGold ? "commanderList_1057" : "commanderList_1056");
}

CommanderDrawAwardAlert::CommanderDrawAwardAlert(const Options& options) : Column({.width = options.width}) {
    const auto plate = put<Section>(*this, {.width = options.width});
    _prizeBox = put<Node>(plate, {.width = plate->innerWidth(), .height = BOX_HEIGHT});
    _crit = put<Text>(*this, {.align = Align::Centre});
    const auto keys = put<ButtonRow>(*this, {.width = options.width});
    _price = put<Price>(keys, {});
    _again = put<UIPushButton>(
        keys, goldKey("again", getLang("activity_1042"), [this, again = options.again] { again(_type); }));
    put<UIPushButton>(keys, blueKey("ok", getLang("common_10040"), options.done));
}

void CommanderDrawAwardAlert::show(DrawType type, const std::vector<KeyInt32>& prizes) {
    const GeneralDrawPrizesRsp& record = the<CommanderListManager>().getJunguanDrawInfo();
    const DrawPrice price = drawPrice(type, record.baoshiDrawTimes);
    _type = type;
    _price->show(price.currency, price.amount);
    _again->setButtonLabelString(drawLabel(type));
    _crit->setText(getLang("commanderList_1059", type == DrawType::Gems ? record.baoshiCrit : record.jinbiCrit));
    showPrizes(prizes);
}

void CommanderDrawAwardAlert::showPrizes(std::vector<KeyInt32> prizes) {
    std::erase_if(prizes, [](const KeyInt32& won) { return !row<JunguanCJCfg>(won.key); });
    const int count = static_cast<int>(std::min<std::size_t>(prizes.size(), MOST_PRIZES));
    const double lift = 12 + (count > PER_ROW ? PITCH.height / 2 : 0);
    _prizeBox->removeChildren();
    for (int place = 0; place < count; ++place) {
        const JunguanCJCfg& prize = *row<JunguanCJCfg>(prizes[place].key);
        const int line = place / PER_ROW, inLine = std::min(PER_ROW, count - line * PER_ROW);
        const auto cell = put<CommanderAwardCell>(
            _prizeBox, {.itemId = prize.item_id,
                        .amount = prizes[place].value,
                        .tableAmount = prize.num,
                        .x = _prizeBox->width() / 2 + (place % PER_ROW - (inLine - 1) / 2.0) * PITCH.width,
                        .y = BOX_HEIGHT / 2 + lift - line * PITCH.height});
        cell->setScale(0);
        cell->run(sequence({wait(PAUSE * place), scaleTo(POP_TIME, POP_SCALE), scaleTo(POP_TIME, 1)}));
    }
}

}  // namespace ovri
