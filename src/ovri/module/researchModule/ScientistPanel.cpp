#include "ovri/module/researchModule/ScientistPanel.h"

#include "ovri/core/requestOnce.h"
#include "ovri/manager/ResearchManager.h"
#include "ovri/module/alert.h"
#include "ovri/module/common/flipKeys.h"
#include "ovri/module/common/layout/Body.h"
#include "ovri/module/common/layout/Vista.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Research.h"

namespace ovri {

using State = ResearchManager::ScientistState;

namespace {

constexpr double DECK_ROOM = 800;  // for a card, the dots and the key

}  // namespace

int readyScientists(int first, int last) {
    return static_cast<int>(std::ranges::count_if(rows<KeXueJiaCfg>(), [&](const KeXueJiaCfg& each) {
        return each.id >= first && each.id <= last && the<ResearchManager>().getActiveState(each) == State::Ready;
    }));
}

ScientistPanel::ScientistPanel(Borrowed<Node> container) : TabPage(container) {
    Vista::putOver(body(), DECK_ROOM, "laboratory");
    const int count = static_cast<int>(rows<KeXueJiaCfg>().size());
    const Size card = ScientistCell::SIZE;
    const double foot = (body().height() - card.height + 120) / 2;
    _pageView = put<UINewPageView>(
        body(), {.name = "deck", .viewRect = Rect{0, foot, card.width, card.height}, .totalPagesNum = count});
    for (const KeXueJiaCfg& scientist : rows<KeXueJiaCfg>()) {
        _cells.push_back(make<ScientistCell>(scientist));
        _pageView->addItem(_cells.back(), scientist.id);
        _dots.push_back(put<Picture>(body(), {.file = "image/research/research_ball.png",
                                              .x = 320 + 28 * (scientist.id - (count + 1) / 2.0),
                                              .y = foot - 24}));
    }
    const FlipKeys keys{.middle = {card.width / 2, body().height() / 2 + 160}, .spread = 280};
    putFlipKeys(body(), _pageView, keys);
    _leftTag = put<Badge>(body(), {.autoHide = true, .x = keys.middle.x - keys.spread, .y = keys.middle.y + 50});
    _rightTag = put<Badge>(body(), {.autoHide = true, .x = keys.middle.x + keys.spread, .y = keys.middle.y + 50});
    _activeBtn = put<UIPushButton>(body(), {.name = "activate",
                                            .text = "",
                                            .skin = BUTTON_YELLOW,
                                            .size = BUTTON_SIZE_4,
                                            .x = 320,
                                            .y = foot - 82,
                                            .click = [this] { activeClickHandler(); }});
    _pageView
        ->onTouch([this](const PageEvent& event) {
            if (event.kind == PageEvent::Kind::PageChange) updateControls();
        })
        .reload();
}

void ScientistPanel::refresh() {
    for (const auto& cell : _cells) cell->refresh();
    updateControls();
}

void ScientistPanel::turnToFirstInactive() {
    int page = 1;
    while (page < _pageView->getPageCount() && the<ResearchManager>().isScientistActived(page)) ++page;
    _pageView->gotoPage(page);
    updateControls();
}

void ScientistPanel::updateControls() {
    const int page = _pageView->getCurPageIdx();
    for (int dot = 1; const auto& picture : _dots) picture->setScale(dot++ == page ? 1 : 0.45);
    _leftTag->updateNum(readyScientists(1, page - 1));
    _rightTag->updateNum(readyScientists(page + 1));
    const bool isActive = the<ResearchManager>().isScientistActived(page);
    _activeBtn->setButtonLabelString(getLang(isActive ? "research_9" : "research_8"));
    _activeBtn->setGray(isActive);
}

void ScientistPanel::activeClickHandler() {
    auto& research = the<ResearchManager>();
    const auto id = static_cast<UInt16>(_pageView->getCurPageIdx());
    auto* scientist = row<KeXueJiaCfg>(id);
    if (!scientist || _pageView->isTurning()) return;  // the player may mean the card that is coming
    switch (research.getActiveState(*scientist)) {
        case State::Active: return;
        case State::Ready: return research.reqActiveScientist(id);
        case State::TechnologiesShort: return showKey("research_10");
        case State::BooksShort:
            if (mustWaitFor<ActiveScientistReq, MallBuyItemReq>()) return;
            showAlert({.type = "ScientistPanel:activeClickHandler",
                       .text = getLang("commander_10027", research.missingBooksPrice(*scientist)),
                       .today = true},
                      [id] { the<ResearchManager>().reqActiveScientist(id, ScientistPay::GoldForMissingBooks); });
    }
}

}  // namespace ovri
