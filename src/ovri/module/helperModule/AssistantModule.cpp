#include "ovri/module/helperModule/AssistantModule.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/HelperManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/movie/SpineMovie.h"

namespace ovri {
namespace {

constexpr Size PANEL{600, 220}, KEY{140, 56};
constexpr int COLUMNS = 3;
constexpr Point PITCH{160, 86};

}  // namespace

void AssistantModule::doLoad(const LoadData& /*data*/) {
    _root->removeChildren();
    addUIShowEffect(_root, {.dim = 40, .click = [this] { close(); }});

    const Point middle = screenSize().centre();
    const auto secretary = put<SpineMovie>(
        _root, {.file = "skeleton/mishu", .scaleX = -1.2, .scaleY = 1.2, .x = middle.x - 190, .y = middle.y + 106});
    secretary->playAction(0, "stand", Play::Loop);
    put<Picture>(_root, {.file = "image/guide/assistant_title.png", .x = middle.x + 80, .y = middle.y + 190});
    _panel = put<Picture>(_root, {.file = "image/common/bg_alert.png",
                                  .insets = COMMON_9IMAGES_1,
                                  .x = middle.x,
                                  .y = middle.y,
                                  .width = PANEL.width,
                                  .height = PANEL.height});
    _panel->setTouchEnabled(true);
    showMenu(JieMianTiaoZhuanCfg::MAIN_MENU);
}

void AssistantModule::showMenu(int style) {
    if (_menu) _menu->remove();
    _menu = put<Node>(_panel);
    for (int place = 0; const auto* entry : the<HelperManager>().getAssistantCfg(style)) {
        const int column = place % COLUMNS, row = place++ / COLUMNS;
        put<UIPushButton>(_menu, {.name = join("entry", entry->id),
                                  .text = entry->describe,
                                  .size = ButtonSize{KEY.width, KEY.height, 20},
                                  .x = PANEL.width / 2 + (column - 1) * PITCH.x,
                                  .y = PANEL.height / 2 + (0.5 - row) * PITCH.y,
                                  .click = [this, id = entry->id] { choose(id); }});
    }
    if (style == JieMianTiaoZhuanCfg::MAIN_MENU) return;
    put<UIPushButton>(
        _menu, {.name = "back", .skin = "image/guide/btn_back.png", .x = 22, .y = PANEL.height - 8, .click = [this] {
                    showMenu(JieMianTiaoZhuanCfg::MAIN_MENU);
                }});
}

void AssistantModule::choose(Int32 entryId) {
    const auto* entry = row<JieMianTiaoZhuanCfg>(entryId);
    if (entry->zijiemian != 0) return showMenu(entry->zijiemian);
    close();
    if (entry->yindao != 0) dispatchEvent(EventName::ADD_GUIDE, {.id = entry->yindao});
}

SCREEN(AssistantModule)

}  // namespace ovri
