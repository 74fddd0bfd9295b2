#include "ovri/module/buildModule/DismantleModule.h"

#include "ovri/manager/BuildManager.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/common/layout/keys.h"
#include "ovri/module/language.h"
#include "ovri/util/Lexicon.h"
#include "widgets/TextEntry.h"

namespace ovri {
namespace {

constexpr std::string_view CONFIRMATION = "确认";
constexpr int LONGEST_WORD = 6;

}  // namespace

void DismantleModule::doLoad(const LoadData& data) {
    const auto* slot = data.as<Int32>();
    auto* record = slot ? the<BuildManager>().getBuildDataById(*slot) : nullptr;
    if (!record) return close();

    auto& box = popup({.title = getLang("common_10017"), .width = 582, .height = 283});
    const double middle = box.width() / 2;
    put<Text>(box, {.text = getLang("build_alert_dismantle", the<BuildManager>().nameOf(record->id), record->lv),
                    .size = 20,
                    .align = Align::Centre,
                    .x = middle,
                    .fromTop = 84,
                    .width = Popup::INNER_WIDTH});
    const auto word = put<TextEntry>(box, {.name = "word",
                                           .size = 28,
                                           .align = Align::Centre,
                                           .maxLength = LONGEST_WORD,
                                           .x = middle,
                                           .fromTop = 131,
                                           .width = 215,
                                           .height = 38,
                                           .clean = checkSensitiveWord});
    put<Text>(box,
              {.text = getLang("team_1070"), .style = Text::NAME, .align = Align::Centre, .x = middle, .fromTop = 175});
    put<UIPushButton>(box, goldKey("sure", getLang("build_sure_dismantle"),
                                   [this, id = record->id, word] { confirm(id, word->getText()); }))
        ->setPosition({middle, 50});
}

void DismantleModule::confirm(UInt16 slot, std::string_view typed) {
    if (typed != CONFIRMATION) return showKey("team_1070");
    the<BuildManager>().reqBuildDismantle(slot);
    close();
}

SCREEN(DismantleModule)

}  // namespace ovri
