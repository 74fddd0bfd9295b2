#include "ovri/module/installModule/ExchangeModule.h"

#include "ovri/manager/InstallManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/util/Lexicon.h"
#include "widgets/TextEntry.h"

namespace ovri {
namespace {

constexpr int LONGEST_CODE = 30;

void redeem(const String& code) {
    if (code.empty()) return showKey("mail_toWrite_content_tips");
    the<InstallManager>().packageCodeReq(code);
}

}  // namespace

void ExchangeModule::doLoad(const LoadData&) {
    Column& column = popup({.title = getLang("install_exchange")}).column();
    auto form = put<Section>(column, {.gap = 14, .width = column.width()});
    put<Text>(form, {.text = getLang("install_inputNum")});
    // Banned words stay: a code is random letters, and nobody else reads it.
    auto entry = put<TextEntry>(form, {.name = "code",
                                       .size = 22,
                                       .align = Align::Centre,
                                       .maxLength = LONGEST_CODE,
                                       .width = form->innerWidth(),
                                       .height = 56,
                                       .clean = Lexicon::delErrorChar});
    put<UIPushButton>(column, goldKey("sure", getLang("install_exchange"), [entry] { redeem(entry->getText()); }));
}

SCREEN(ExchangeModule)

}  // namespace ovri
