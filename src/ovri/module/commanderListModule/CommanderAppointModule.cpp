/*
 * Lets the player pick a post for a general from a popup that offers a button per post, two to a
 * line. Loading needs a general's reference in its data and closes the screen without one. A
 * choice goes to choose(), which looks for a building of the post's type, sends the appointment or
 * tells the player about the missing building, and then closes the popup.
 */
#include "ovri/module/commanderListModule/CommanderAppointModule.h"

#include "ovri/manager/BuildManager.h"
#include "ovri/manager/CommanderListManager.h"
#include "ovri/module/commanderListModule/GeneralData.h"
#include "ovri/module/common/layout/kit.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr Size CHOICE{256, 60};

void putChoice(Node& line, const String& name, Callback chosen) {
    const auto plate = put<Picture>(
        line,
        {.file = "#common/button_blue.png", .insets = BUTTON_INSETS, .width = CHOICE.width, .height = CHOICE.height});
    put<Text>(plate, {.text = name,
                      .style = Text::NAME,
                      .size = 22,
                      .align = Align::Centre,
                      .x = CHOICE.width / 2,
                      .y = CHOICE.height / 2 + 1});
    onTap(*plate, {.press = Press::Shrink}, std::move(chosen));
}

}  // namespace

void CommanderAppointModule::doLoad(const LoadData& data) {
    const auto* wanted = data.as<GeneralRef>();
    const auto* general = wanted ? row<JunguanCfg>(wanted->id) : nullptr;
    // Covers both missing data and an id without a table row, before anything is built.
    if (!general) return close();
    Column& column = popup({.title = getLang("commanderList_1043")}).column();
    put<Text>(column, {.text = getLang("commanderList_10441", general->name), .size = 20});
    Ref<ButtonRow> line;
    for (int count = 0; const RenMingCfg& post : rows<RenMingCfg>()) {
        // Even counts open a new line: five posts make three lines, the last with one button.
        if (count++ % 2 == 0) line = put<ButtonRow>(column, {.gap = 16});
        // Id and type are copied, as the callback runs long after doLoad() and its data are gone.
        putChoice(*line, post.name, bind([this, id = wanted->id, type = post.id] { choose(id, type); }));
    }
}

void CommanderAppointModule::choose(Int64 generalId, Int32 buildingType) {
    if (const auto building = the<BuildManager>().getTaskBuildObjByType(buildingType)) {
        the<CommanderListManager>().GeneralAppointReq(generalId, *building, 0);
    } else {
        const auto* kind = row<JianZhuLeiXingCfg>(buildingType);
        // No building of that type was found, so the message names the type, or stays without a
        // name if the table lacks it.
        showKey("commanderList_1044", kind ? kind->name : "");
    }
    // Closes in both cases, without waiting for the server's answer to the appointment.
    close();
}

SCREEN(CommanderAppointModule)

}  // namespace ovri
