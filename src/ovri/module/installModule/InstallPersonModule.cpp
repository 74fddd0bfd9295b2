/*
 * Shows the role's name in a popup and lets the player edit the signature. Typed text goes through
 * the word filter and is kept whole in _signature, while the entry shows only as much as the limit
 * allows. The button judges and sends the kept text, not what the entry displays, and the server's
 * reply puts the RoleManager's signature back in both.
 */
#include "ovri/module/installModule/InstallPersonModule.h"

#include "ovri/manager/InstallManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Option.h"
#include "ovri/util/Lexicon.h"
#include "ovri/util/TextUtil.h"
#include "widgets/TextEntry.h"

namespace ovri {
namespace {

constexpr int LONGEST_SIGNATURE = 20;

}  // namespace

void InstallPersonModule::registerAll() {
    addEvent<SystemOptionSignRsp>([this] {
        keep(the<RoleManager>().getSignature());
        showKey("install_person_setSuc");
    });
}

void InstallPersonModule::doLoad(const LoadData&) {
    const RoleManager& role = the<RoleManager>();
    Column& column = popup({.title = getLang("install_person")}).column();
    auto form = put<Section>(column, {.gap = 14, .align = Align::Left, .width = column.width()});
    put<Fact>(form, {.label = getLang("install_person_name"), .value = verbatim(role.getRoleName())});
    put<Text>(form, {.text = getLang("install_person_set2"), .style = Text::MUTED});
    // The start of typing brings back the whole signature, so the player can shorten a long one
    // himself; the end of typing filters and cuts it again.
    _entry = put<TextEntry>(form, {.name = "signature",
                                   .placeholder = getLang("install_person_set"),
                                   .size = 22,
                                   .width = form->innerWidth(),
                                   .height = 88,
                                   .began = [this] { _entry->setText(_signature); },
                                   .ended = [this](const String& typed) { keep(checkSensitiveWord(typed)); }});
    put<UIPushButton>(column, goldKey("sure", getLang("install_person_sure"), [this] { confirm(); }));
    keep(role.getSignature());
}

// Writes to the entry, so it may run only once doLoad has created it; that is why doLoad calls it
// last.
void InstallPersonModule::keep(String signature) {
    _signature = std::move(signature);
    _entry->setText(cutText(_signature, LONGEST_SIGNATURE).text);
}

// An empty text is dropped without a message. The search for '*' sees only the cut text, so a '*'
// beyond the limit gets the length message instead.
void InstallPersonModule::confirm() const {
    const auto [text, wasLonger] = cutText(_signature, LONGEST_SIGNATURE);
    if (text.empty()) return;
    if (text.find('*') != text.npos) return showKey("mail_checkSensitive_2");
    if (wasLonger) return showKey("install_QianMing_Enough");
    the<InstallManager>().systemOptionSign(text);
}

SCREEN(InstallPersonModule)

}  // namespace ovri
