/*
 * Provides the rows for giving and taking city offices: one lists an office with its holder, the
 * other a member who could be appointed. The office row asks to dismiss the holder, or hands a
 * vacant office to the callback it was given. The candidate row asks to appoint its member to the
 * office fixed at construction. Both questions go through ask(), which sends the request once the
 * player agrees. The rows do not change themselves afterwards; a new show() does that.
 */
#include "ovri/module/cityBattleModule/view/JobListCell.h"

#include "ovri/module/common/Popup.h"
#include "ovri/module/common/askAsMember.h"
#include "ovri/module/common/layout/keys.h"
#include "ovri/module/language.h"
#include "ovri/util/NumberFormat.h"
#include "widgets/UIRichText.h"

namespace ovri {
namespace {

constexpr double KEY_WIDTH = 104, KEY_HEIGHT = 48;

// An id missing from the table gives an empty name rather than a null access.
String officeName(UInt32 id) {
    const auto* office = the<CityWarManager>().getOfficeCfg(id);
    return office ? office->name : "";
}

/// The row may show another by the time of the answer. Both questions share what the player has asked not to be asked.
void ask(const char* key, const String& person, UInt32 office, Int64 roleId, CityWarManager::Appointment type) {
    askAsMember(
        {.type = "JobListCell:onClickGrant", .text = getLang(key, verbatim(person), officeName(office)), .today = true},
        [=] { the<CityWarManager>().reqCitySetOffcieReq(office, roleId, type); });
}

UIPushButton::Options slim(UIPushButton::Options key) {
    key.width = KEY_WIDTH;
    key.height = KEY_HEIGHT;
    return key;
}

// The headings are empty because these columns serve just to divide the row's width.
TableColumns officeColumns() {
    return {.headings = {{"", 1.3}, {"", 1.4}, {"", 0.9}}, .width = Popup::INNER_WIDTH};
}

}  // namespace

JobListCell::JobListCell(Handler<UInt32> choose)
    : TableRow(officeColumns(), PITCH - GAP),
      _choose(std::move(choose)),
      _key(put<UIPushButton>(*this, slim(blueKey("set", "任命", [this] { onClick(); })))) {
    _key->setPosition(lastColumn());
}

void JobListCell::show(const CityWarOffice& office) {
    // A copy, since the key is pressed long after the caller's office may be gone.
    _office = office;
    // An empty holder's name is the mark of a vacancy, here and in onClick(). The two tests must
    // agree, or the key would do something other than its label says.
    const bool isVacant = office.name.empty();
    showCells({officeName(office.officeId), isVacant ? getLang("cityBattle_1059") : office.name});
    _key->setButtonImageAll(isVacant ? BUTTON_BLUE : BUTTON_RED);
    _key->setButtonLabelString(isVacant ? "任命" : "卸任");
}

void JobListCell::onClick() const {
    if (_office.name.empty()) return _choose(_office.officeId);
    // The id inside the office record is passed as the holder's role id, not as the office's.
    ask("cityBattle_1061", _office.name, _office.officeId, _office.id, CityWarManager::DISMISS);
}

TableColumns CandidateCell::columns() {
    return {.headings = {{"姓名", 1.7}, {"等级", 0.7}, {"战力", 1}, {"操作", 1.1}}, .width = Popup::INNER_WIDTH};
}

CandidateCell::CandidateCell(UInt32 officeId) : TableRow(columns(), PITCH - GAP), _officeId(officeId) {
    put<UIPushButton>(*this, slim(goldKey("grant", "授予", [this] { onClickGrant(); })))->setPosition(lastColumn());
}

void CandidateCell::show(const CorpsMember& member) {
    // Copied for the same reason as the office above: onClickGrant() needs the name and role id
    // later.
    _member = member;
    showCells({member.name, join(member.lv), shortNumber(static_cast<double>(member.power))});
}

void CandidateCell::onClickGrant() const {
    ask("cityBattle_1060", _member.name, _officeId, _member.roleId, CityWarManager::APPOINT);
}

}  // namespace ovri
