#include "ovri/module/installModule/InstallGameCell.h"

#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"

namespace ovri {

InstallGameCell::InstallGameCell(const Options& options) : _option(options.option) {
    const int key = static_cast<int>(_option);
    const double y = options.height / 2;
    setSize({options.width, options.height});
    put<Text>(
        *this,
        {.text = getLang(join("install_game_title1_name", key)), .style = Text::NAME, .size = 22, .x = 10, .y = y});
    _state = put<Text>(*this, {.x = 200, .y = y});
    _switch = put<Picture>(*this, {.x = width() - 10, .y = y, .anchor = CENTER_RIGHT});
    _switch->setName(join("switch", key));
    _switch->onTouch([this](const Touch& touch) {
        if (!touch.takeTap()) return false;
        show(!_on);
        the<InstallManager>().switchOption(_option, _on);
        return false;
    });
}

void InstallGameCell::show(bool on) {
    _on = on;
    _switch->setPicture(on ? "image/common/btn_ON.png" : "image/common/btn_OFF.png");
    _state->setText(on ? getLang("install_game_open") : getLang("install_game_close"),
                    on ? Text::GOOD.colour : Text::MUTED.colour);
}

}  // namespace ovri
