/*
 * Draws a table of donations, one row for each kind from 1 to DONATION_KINDS, and sends the one
 * the player picks. DonationTable::refresh remembers its arguments and passes them to the rows; a
 * row then fetches its next donation, compares the cost with what is owned and redraws its cells,
 * mark and button. Changes of resources or money repeat that refresh with the remembered
 * arguments. A tap runs through onClickBtn, which asks first when the kind is gold, to send, which
 * chooses the request by the donation's target.
 */
#include "ovri/module/teamModule/DonationRow.h"

#include "ovri/data/GameDef.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/Resources.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/askAsMember.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/teamModule/legionLayout.h"
#include "ovri/util/NumberFormat.h"

namespace ovri {
namespace {

// The order matches both the headings in columns() and the texts that refresh() passes to
// showCells(), so the three must change together.
enum Column { ICON, COST, OWNED, GAIN, CONTRIBUTION, KEY };

constexpr double ICON_SIZE = 60, MOST_HEIGHT = 120;
constexpr const char* NOTHING = "--";

String gainText(const Donation& donation, Int32 gain) {
    return donation.isLeft ? join("+", gain) : NOTHING;
}

}  // namespace

TableColumns DonationRow::columns(DonationTo to, double width) {
    const char* gain = to == DonationTo::Level ? "team_1043" : "team_1121";
    return {{{getLang("team_1041"), 80},
             {getLang("team_1042"), 96},
             {getLang("common_own"), 120},
             {getLang(gain), 100},
             {getLang("team_1044"), 90},
             {getLang("mail_btnLabel_operat"), 114}},
            width};
}

DonationRow::DonationRow(DonationTo to, Int64 kind, Size size)
    : TableRow(columns(to, size.width), size.height), _to(to), _kind(kind) {
    const TableColumns places = columns(to, size.width);
    _icon = put<ItemCell>(*this, {.isNum = false, .size = ICON_SIZE, .x = places.middleOf(ICON), .y = height() / 2});
    _mark = put<Picture>(*this, {.scale = 0.7, .x = places.middleOf(OWNED) - 46, .y = height() / 2});
    _button = put<UIPushButton>(*this, rowKey(blueKey("give", getLang("team_1026"), [this] { onClickBtn(); })));
    _button->setPosition(lastColumn());
    setGray(_button, true);
}

void DonationRow::refresh(Int64 technology, bool takesMore) {
    _technology = technology;
    _donation = nextDonation(_to, _kind);
    const auto [itemId, cost] = _donation.cost;
    const Resource* resource = findResource(itemId);
    const Int64 owned = resource ? resource->owned() : 0;
    // A kind with none left is not short, whatever is owned: it keeps the "yes" picture and is
    // greyed by the second condition on the button below.
    const bool isShort = _donation.isLeft && owned < cost;

    _icon->setItemDatas(itemId);
    showCells({"", shortNumber(static_cast<double>(cost)), shortNumber(static_cast<double>(owned)),
               gainText(_donation, _donation.gain), gainText(_donation, _donation.contribution)});
    // Comes after showCells(), because it reads back the text set there to give it another colour.
    cell(OWNED).setText(cell(OWNED).text(), isShort ? COLOR_6 : COLOR_2);
    _mark->setPicture(isShort ? "#common/no.png" : "#common/yes.png");
    setGray(_button, isShort || !_donation.isLeft || !takesMore);
}

void DonationRow::onClickBtn() {
    if (!_donation.isLeft) return;
    if (_kind != GOLD_DONATION) return send(_donation.key);
    // The key is copied now, so the answer sends the donation the question named even if a refresh
    // has replaced _donation by then.
    askAsMember({.type = _to == DonationTo::Level ? "LevelDonateCell:onClickBtn" : "TechDonateCell:onClickBtn",
                 .text = getLang("team_1119", _donation.cost[1]),
                 .today = true},
                bind([this, key = _donation.key] { send(key); }));
}

void DonationRow::send(UInt32 key) {
    auto& team = the<TeamManager>();
    _to == DonationTo::Level ? team.reqCorpsLvDonateReq(key) : team.reqCorpsTechDonateReq(_technology, key);
}

DonationTable::DonationTable(const Options& options) {
    const double room = (options.height - HEAD_ROOM) / DONATION_KINDS - DonationRow::GAP;
    // A row takes an equal share of the height left under the heading, held between 84 and 120: a
    // share of 70 becomes 84, one of 200 becomes 120. The table's own height then follows from the
    // rows and can differ from options.height.
    const Size rowSize{options.width, std::clamp(room, DonationRow::HEIGHT, MOST_HEIGHT)};
    const double pitch = rowSize.height + DonationRow::GAP;
    setSize({options.width, HEAD_ROOM + DONATION_KINDS * pitch});
    setAnchor(TOP_CENTER);
    const double middle = width() / 2;
    put<TableHead>(*this,
                   {.columns = DonationRow::columns(options.to, width()), .x = middle, .y = height() - HEAD_ROOM / 2});
    double y = height() - HEAD_ROOM - rowSize.height / 2;
    for (Int64 kind = 1; kind <= DONATION_KINDS; ++kind) {
        const auto line = make<DonationRow>(options.to, kind, rowSize);
        line->setAnchor(CENTER);
        line->setPosition({middle, std::exchange(y, y - pitch)});
        add(line);
        _rows.push_back(line);
    }
    addEvent({EventName::BASE_RESOURCE_CHANGE, EventName::MONEY_AMOUNT_CHANGE}, [this] {
        if (_shown) refresh(_shown->first, _shown->second);
    });
}

void DonationTable::refresh(Int64 technology, bool takesMore) {
    _shown = {technology, takesMore};
    for (const auto& line : _rows) line->refresh(technology, takesMore);
}

}  // namespace ovri
