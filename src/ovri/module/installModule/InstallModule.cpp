#include "ovri/module/installModule/InstallModule.h"

#include "ovri/manager/InstallManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/platform/SDKManager.h"

namespace ovri {

void InstallModule::doLoad(const LoadData&) {
    const auto options = [] {
        open("InstallGameMod");
        the<InstallManager>().systemOptionInfo();
    };
    const auto profile = [this] {
        close();
        open("InstallPersonMod");
    };
    const auto giftCode = [this] {
        open("ExchangeMod");
        close();
    };

    Column& column = popup({.title = getLang("install_title")}).column();
    auto keys = put<Section>(column, {.gap = 20, .width = column.width()});
    put<ButtonRow>(
        keys, {.buttons = {blueKey("game", getLang("install_game"), options),
                           redKey("account", getLang("install_changeCount"), [] { the<SDKManager>().switchAccount(); }),
                           blueKey("photo", getLang("install_photo"), [] { open("InstallPhotoMod"); })}});
    put<ButtonRow>(keys, {.buttons = {blueKey("person", getLang("install_person"), profile),
                                      goldKey("exchange", getLang("install_exchange"), giftCode)}});
    auto notes = put<Column>(column, {.gap = 6});
    put<Text>(notes, {.text = getLang("install_tips"), .style = Text::MUTED});
    put<Text>(notes, {.text = getLang("install_tips1"), .style = Text::MUTED});
}

SCREEN(InstallModule)

}  // namespace ovri
