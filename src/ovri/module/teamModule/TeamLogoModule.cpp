/*
 * Lets a member try icons and frames on a preview of the legion's emblem, and sends a leader's
 * wish to buy or use one. _tried holds the emblem on trial, and _kind says which half of it the
 * description, price and keys refer to. Choices in the grids come in as events that change _tried.
 * Choices, tab changes and replies all end in refresh, which redraws from these two fields, the
 * configuration and the manager's records.
 */
#include "ovri/module/teamModule/TeamLogoModule.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/common/askAsMember.h"
#include "ovri/util/TimeFormat.h"
#include "ovri/util/findBy.h"
#include "widgets/UICheckBoxButtonGroup.h"

namespace ovri {
namespace {

constexpr double WIDTH = Popup::INNER_WIDTH, BANNER_HEIGHT = 190, TABS_HEIGHT = 56;

}  // namespace

void TeamLogoModule::registerAll() {
    // Only the icon is replaced, so a frame already on trial stays with it; the border event does
    // the reverse.
    addEvent(EventName::TEAM_LOGO_ICON, [this](Int64 id) {
        _tried.icon = id;
        refresh();
    });
    addEvent(EventName::TEAM_LOGO_BORDER, [this](Int64 id) {
        _tried.frame = id;
        refresh();
    });
    addEvent<CorpsInfoRsp>([this] { refresh(); });
    addEvent<CorpsBuyEmblemRsp>([this] {
        showKey("store_buy_suc");
        refresh();
    });
    addEvent<CorpsActiveEmblemRsp>([this] {
        showKey("bag_used_success");
        refresh();
    });
    addEvent<PlayerAttrNotify>([this](PlayerAttrNotify& push) { onAttributes(push); });
}

void TeamLogoModule::doLoad(const LoadData& /*data*/) {
    the<TeamManager>().reqCorpsInfoReq();
    _kind = TeamLogoCfg::Kind::Icon;
    // The trial starts from the emblem in use and is drawn at once, without waiting for the reply
    // to the request above.
    _tried = ownEmblem();

    Column& column = popup({.title = getLang("team_1155")}).column();
    putPreview(*put<Node>(column, {.width = WIDTH, .height = BANNER_HEIGHT}));
    // On a tall phone all icons are in sight.
    const double gridHeight = std::min(display::height() - 480, 560.0);
    const auto choice = put<Node>(column, {.width = WIDTH, .height = TABS_HEIGHT + gridHeight});
    putPlate(choice, {WIDTH, gridHeight});
    put<UICheckBoxButtonGroup>(choice, {.name = "tab",
                                        .labels = {getLang("team_1156"), getLang("team_1157")},
                                        .spacing = 4,
                                        .selected = 1,
                                        .x = 12,
                                        .y = gridHeight,
                                        .changed = [this](int tab) {
                                            // The tab number is cast straight to Kind, so the
                                            // labels must keep the order of that enum.
                                            _kind = TeamLogoCfg::Kind(tab);
                                            refresh();
                                        }});
    const LogoPanel::Options place{.y = 6, .width = WIDTH, .height = gridHeight - 12};
    _icons = put<LogoIconPanel>(choice, place);
    _frames = put<LogoBorderPanel>(choice, place);
    refresh();
}

void TeamLogoModule::putPreview(Node& banner) {
    constexpr double LEFT = 200, TEXT_WIDTH = WIDTH - LEFT - 16, KEY_X = WIDTH - 86, KEY_Y = 42;
    put<Picture>(banner, {.file = "image/team/logoBanner.jpg", .anchor = BOTTOM_LEFT});
    _preview = put<LegionEmblem>(banner, {.scale = 1.4, .x = LEFT / 2, .y = BANNER_HEIGHT / 2});
    _description = put<Text>(banner, {.wrap = true, .x = LEFT, .fromTop = 18, .width = TEXT_WIDTH, .height = 52});
    _time = put<Text>(banner, {.style = Text::NAME, .x = LEFT, .y = 98, .width = TEXT_WIDTH});
    _price = put<Price>(banner, {.x = LEFT, .y = KEY_Y, .anchor = CENTER_LEFT});
    _buy = put<UIPushButton>(banner, goldKey("buy", getLang("common_10011"), [this] { onBuyClick(); }));
    _use = put<UIPushButton>(banner, goldKey("use", getLang("team_1164"), [this] { onUseClick(); }));
    // Both keys can share one spot because refresh shows each in a different state, never the two
    // together.
    for (const auto& key : {_buy, _use}) key->setPosition({KEY_X, KEY_Y});
}

// The push also comes for attributes that do not matter here. A new legion emblem replaces the
// trial; a new honour place alone is copied in and leaves the tried icon and frame as they are. If
// neither changed, nothing is redrawn.
void TeamLogoModule::onAttributes(const PlayerAttrNotify& push) {
    const Emblem own = ownEmblem();
    const bool changed = findBy(push.attrList, &KeyInt64::key, Attribute::LEGION_EMBLEM);
    if (!changed && own.honourPlace == _tried.honourPlace) return;
    if (changed) _tried = own;
    _tried.honourPlace = own.honourPlace;
    refresh();
}

const LegionLogo* TeamLogoModule::selected() const {
    const auto& team = the<TeamManager>();
    // Gives null when the manager has no record of the tried id, which refresh treats as locked.
    return findBy(showsIcons() ? team.getLogoIconInfo() : team.getLogoBorderInfo(), &LegionLogo::id, selectedId());
}

void TeamLogoModule::refresh() {
    _preview->show(_tried);
    _icons->setVisible(showsIcons());
    _frames->setVisible(!showsIcons());
    (showsIcons() ? _icons : _frames)->upDataInfo(selectedId());

    auto* offer = row<TeamLogoCfg>(selectedId());
    auto* logo = selected();
    const auto state = logo ? logo->stateNow() : LegionLogo::LOCKED;
    _description->setText(offer ? offer->miaosu : "");
    _price->show(offer ? offer->price : 0);
    // A missing configuration row also shows a price of 0, so the row itself is tested too, or an
    // unknown logo would be labelled free.
    const bool isFree = offer && offer->price == 0;
    _price->setVisible(state == LegionLogo::FOR_SALE && !isFree);
    _buy->setButtonLabelString(getLang(isFree ? "main_newTips_free" : "common_10011"));
    _buy->setVisible(state == LegionLogo::FOR_SALE);
    _use->setVisible(state == LegionLogo::OWNED);

    // The running timer belongs to the earlier choice. It is stopped before any return below, so
    // it cannot write over the text of a logo without a countdown.
    cancel("validity");
    // A youxiaoqi of 0 gets a fixed text in place of a countdown; otherwise the label is cleared
    // until updataTimeLabel fills it.
    _time->setText(offer && offer->youxiaoqi == 0 && state != LegionLogo::EXPIRED ? getLang("team_1162") : "");
    if (!logo || !logo->left || state == LegionLogo::EXPIRED) return;
    every("validity", 1.0, [this] { updataTimeLabel(); });
    // Called directly so that the time does not depend on the timer's first tick.
    updataTimeLabel();
}

void TeamLogoModule::updataTimeLabel() {
    auto* logo = selected();
    // When the time is over a new label is not enough, as the state decides the price and keys
    // too, so everything is redrawn.
    if (!logo || !logo->left || logo->left->over()) return refresh();
    // One second is taken off: 60 whole seconds left are formatted as 59.
    _time->setText(getLang("team_1163", formatTime(static_cast<double>(logo->left->wholeSeconds() - 1))));
}

void TeamLogoModule::onBuyClick() const {
    auto* offer = row<TeamLogoCfg>(selectedId());
    if (!offer || !the<TeamManager>().checkLeader()) return;
    // A free logo is requested without a question, since nothing is spent.
    if (offer->price == 0) return the<TeamManager>().reqCorpsBuyEmblemReq(offer->id);
    askAsMember({.type = "TeamLogoModule:onBuyClick", .text = getLang("team_iconDoBuy", offer->price), .today = true},
                [id = offer->id] { the<TeamManager>().reqCorpsBuyEmblemReq(id); });
}

void TeamLogoModule::onUseClick() const {
    // An id alone does not tell an icon from a frame, so the kind is sent with it.
    if (the<TeamManager>().checkLeader()) the<TeamManager>().reqCorpsActiveEmblemReq(_kind, selectedId());
}

SCREEN(TeamLogoModule)

}  // namespace ovri
