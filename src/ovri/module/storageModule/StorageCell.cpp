/*
 * Draws one resource of the storehouse and keeps its figures current. The constructor lays out the
 * row without figures; updateData fills them in from the player's properties, and must run before
 * the row means anything. It also starts a one-second timer for the time left of a boost, which
 * ends itself when no boost remains. The info button builds its text from the same output figure
 * and boosts.
 */
#include "ovri/module/storageModule/StorageCell.h"

#include "ovri/data/BuffTables.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/HelperManager.h"
#include "ovri/manager/LoginManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/common/view/ItemCell.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/util/TimeFormat.h"
#include "widgets/Bar.h"

namespace ovri {
namespace {

constexpr double TEXT_X = 126, VALUE_X = 186;

struct Boost {
    String description;
    double secondsLeft = 0;
};

// Collects the boosts that still run for an item, in the order of its table row. An item without a
// row has none, and a boost whose type has no configuration gets an empty description.
std::vector<Boost> boostsOf(Int64 itemId) {
    std::vector<Boost> boosts;
    const auto* groups = row<CKbuffCfg>(itemId);
    if (!groups) return boosts;
    for (const Int32 group : groups->buff) {
        const BuffInfo* buff = the<CommanderManager>().getBuffInfoByType(group);
        const auto* look = the<CommanderManager>().getBuffTypeCfg(group);
        // time is the moment of the boost's end on the server's clock, so an end at 1000 seen at
        // 940 leaves 60 seconds.
        if (buff && buff->time > serverTime())
            boosts.push_back({look ? look->dec : String(), buff->time - serverTime()});
    }
    return boosts;
}

}  // namespace

StorageCell::StorageCell(const Resource& resource) : ListRow({.height = 124}), _resource(resource) {
    putIcon<ItemCell>({.item = {resource.itemId}, .isNum = false, .canClick = false});
    put<Text>(*this, {.text = getLang(resource.name), .style = Text::NAME, .x = TEXT_X, .y = 98});
    _state = put<Text>(*this, {.align = Align::Right, .x = 470, .y = 98});
    put<Text>(*this, {.text = getLang("storage_output"), .style = Text::MUTED, .x = TEXT_X, .y = 63});
    _output = put<Text>(*this, {.x = VALUE_X, .y = 63});
    _arrow = put<Picture>(*this, {.file = "#common/arrow_up.png", .scale = 0.6, .y = 63});
    _buffTime = put<Text>(*this, {.style = Text::GOOD, .y = 63});
    put<Text>(*this, {.text = getLang("storage_capacity"), .style = Text::MUTED, .x = TEXT_X, .y = 28});
    _bar = put<Bar>(*this, {.labelSize = 16, .x = VALUE_X, .y = 28, .width = 284, .height = 22, .anchor = CENTER_LEFT});
    put<UIPushButton>(
        *this,
        {.name = "info", .skin = "#common/btn_tip.png", .x = 520, .y = height() / 2, .click = [this] { showInfo(); }});
    put<UIPushButton>(
        *this,
        {.name = "add", .skin = "#common/btn_add.png", .x = 586, .y = height() / 2, .click = [way = resource.wayToGet] {
             open("HelperMod", HelperData{way});
         }});
}

Int64 StorageCell::attribute(std::string_view ending) const {
    // The name is put together from the resource's own and the ending: "tie" with "Max" reads
    // "tieMax", and with an empty ending the stock itself. A property that is not there counts as
    // 0.
    return the<RoleManager>().getProperty(join(_resource.attribute, ending)).value_or(0);
}

String StorageCell::outputText() const {
    return getLang("storage_outputNum", shortNumber(attribute("ChanChu")));
}

void StorageCell::updateData() {
    const Int64 stock = attribute(""), capacity = attribute("Max");
    // Full is tested first, so it hides the unsafe state. A stock equal to chanChuSafe is still
    // safe; one more is not.
    if (capacity <= stock) {
        _state->setText(getLang("storage_state_full"), Text::GOLD.colour);
    } else if (the<RoleManager>().record().chanChuSafe < stock) {
        _state->setText(getLang("storage_state_unsafe"), Text::BAD.colour);
    } else {
        _state->setText(getLang("storage_state_safe"), Text::GOOD.colour);
    }
    // A stock at or above capacity is shown as 100, which also keeps a capacity of 0 away from the
    // division when the stock is 0.
    _bar->setPercent(capacity <= stock ? 100 : percent(stock, capacity));
    _bar->setLabel(join(shortNumber(stock), "/", shortNumber(capacity)));
    _output->setText(outputText());
    // The arrow and the time follow the output text, so its width must be read after the text is
    // set. A width of 50 puts them at 254 and 270.
    _arrow->setX(VALUE_X + _output->width() + 18);
    _buffTime->setX(_arrow->x() + 16);
    // Started anew on each refresh, since updateBuffTime cancels the timer once no boost is left
    // and a new boost may have come since.
    cancel("buff");
    every("buff", 1, {.delay = 0}, [this] { updateBuffTime(); });
}

void StorageCell::updateBuffTime() {
    const auto boosts = boostsOf(_resource.itemId);
    _arrow->setVisible(!boosts.empty());
    // Only the first running boost is counted down here; when it ends, the next in table order
    // takes its place. showInfo lists them all.
    _buffTime->setText(boosts.empty() ? String() : join("(", formatTime(boosts.front().secondsLeft), ")"));
    if (boosts.empty()) cancel("buff");
}

void StorageCell::showInfo() const {
    String text = join(getLang("common_tipsTitleText"), COLOR_1_STR, "\n", getLang(_resource.name),
                       getLang("storage_output"), outputText(), getLang("storage_output_tips"), "\n");
    for (const Boost& boost : boostsOf(_resource.itemId))
        text += join("#3aff3f\n", boost.description, " ", formatTime(boost.secondsLeft));
    the<AlertManager>().showPureTextTipsAlert({.type = "StorageCell.InfoAlert", .text = text});
}

}  // namespace ovri
