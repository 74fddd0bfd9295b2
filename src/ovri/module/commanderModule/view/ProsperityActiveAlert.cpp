/*
 * Opens a popup that lists the gains of one prosperity level, a DecorateCell for each, above a
 * button that requests its activation. Whether the button is greyed is the caller's decision,
 * passed as canActivate; this code only chooses the caption by comparing the level with the one in
 * effect. The button's handler sends the request and does not itself close the box.
 */
#include "ovri/module/commanderModule/view/ProsperityActiveAlert.h"

#include "ovri/data/RoleTables.h"
#include "ovri/manager/CommanderManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/common/ModelView.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri::ProsperityActiveAlert {
namespace {

/// One gain of the level.
class DecorateCell : public Node {
public:
    struct Options {
        Int64 model = 0;  // 0 leaves the frame empty
        String text;
        PLACE
    };

    explicit DecorateCell(const Options& options) {
        constexpr double HEIGHT = 96, MIDDLE = HEIGHT / 2;
        setSize({Popup::INNER_WIDTH, HEIGHT});
        putPlate(*this, {width(), HEIGHT});
        put<Picture>(*this, {.file = "#common/arrow_up.png", .x = 44, .y = MIDDLE});
        put<Picture>(*this, {.file = "image/player/gainFrame.png", .x = 140, .y = MIDDLE});
        // The text is skipped along with the model, so such a row shows just the arrow and the
        // frame.
        if (options.model == 0) return;
        put<ModelView>(*this, {.model = options.model, .x = 140, .y = MIDDLE, .width = 100, .height = 80});
        put<Text>(*this, {.text = options.text, .size = 22, .x = 220, .y = MIDDLE, .width = 300});
    }
};

}  // namespace

void show(std::string_view screen, int level, bool canActivate) {
    const auto& commander = the<CommanderManager>();
    const FanRongDuLvLCfg* step = commander.getProsperityCfg(level);
    // A level without a table row opens no box.
    if (!step) return;

    Column& column = showPopup(screen, {.title = getLang("commander_10061")}, LAYER::ALERT_LAYER)->column();
    put<Picture>(column, {.file = "image/player/activeHeader.jpg"});
    const auto gains = put<Column>(column, {.gap = ListRow::GAP});
    for (const auto& [model, text] : step->zhuangshi_id) put<DecorateCell>(gains, {.model = model, .text = text});

    // Levels up to the current one count as in effect: at level 4, both 3 and 4 get the first
    // caption and 5 gets the second.
    const bool isInEffect = level <= the<RoleManager>().getProsperityLv();
    // The handler runs after show has returned, so it captures the level by value.
    const auto key =
        put<UIPushButton>(column, {.name = "sure",
                                   .text = getLang(isInEffect ? "research_9" : "research_8"),
                                   .skin = BUTTON_YELLOW,
                                   .size = BUTTON_SIZE_4,
                                   .click = [level] { the<CommanderManager>().reqProsperActivateReq(level); }});
    // Independent of the caption: a level already in effect is greyed only if the caller says so.
    setGray(key, !canActivate);
}

}  // namespace ovri::ProsperityActiveAlert
