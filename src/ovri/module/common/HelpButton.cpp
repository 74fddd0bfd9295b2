/*
 * Opens a text box for a key, either directly or by a tap on the button. The button copies the
 * help text and the width into its click, so the options need not outlive the constructor.
 */
#include "ovri/module/common/HelpButton.h"

#include "ovri/data/RoleTables.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/language.h"

namespace ovri {

void infoBox(std::string_view keyOrText, double width) {
    // The help table comes first, so a key that is in both tables shows the help text.
    const auto* help = row<CommonTipsCfg>(keyOrText);
    the<AlertManager>().showPureTextTipsAlert({.text = help ? help->text : getLang(keyOrText), .width = width});
}

HelpButton::HelpButton(const Options& options)
    : UIPushButton({.name = "help",
                    .skin = "#common/btn_tip.png",
                    .anchor = options.anchor,
                    .click = [help = options.help, width = options.boxWidth] { infoBox(help, width); }}) {}

}  // namespace ovri
