/*
 * Turns a battle report into a row told from the reader's side, with city, time, story and a
 * replay key. The server's result is read as the attacker's, so both the story and its colour turn
 * it round when the side is not 0. show() also keeps the battle's id, which the replay key reads
 * when it is pressed.
 */
#include "ovri/module/cityBattleModule/view/CityWarReportCell.h"

#include "ovri/data/WorldTables.h"
#include "ovri/manager/MailManager.h"
#include "ovri/module/common/FramedPicture.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "widgets/UIRichText.h"

namespace ovri {
namespace {

// The order matters: everything from WON upward is a victory of the attacker, and the code
// compares with >= WON.
enum Result { LOST, LOST_CITY, WON, WON_CITY };

/// Told by the attacker, or by the defender with the roles and the result turned round.
String storyOf(const CityReport& report, const String& city) {
    const bool byAttacker = report.side == 0;
    const String attacker = verbatim(report.atkName), defender = verbatim(report.defName);
    const String &self = byAttacker ? attacker : defender, &other = byAttacker ? defender : attacker;
    const String legion = verbatim(byAttacker ? report.defCorpsName : report.atkCorpsName);
    // Equality turns the result for the defender. LOST_CITY with side 1 gives false == false, so
    // the defender won; WON_CITY with side 1 gives true == false, so he lost.
    const bool won = (report.result >= WON) == byAttacker;
    switch (report.result) {
        case LOST:
        case WON: return getLang(won ? "cityBattle_1049" : "cityBattle_1075", self, other, legion);
        case LOST_CITY:
        case WON_CITY:
            return won ? getLang("cityBattle_1050", self, other, legion, city)
                       : getLang("cityBattle_1076", self, other, legion, legion, city);
        // A result outside the four yields an empty story.
        default: return "";
    }
}

}  // namespace

CityWarReportCell::CityWarReportCell()
    : ListRow({.button = blueKey("replay", getLang("mail_btnLabel_video"),
                                 [this] { the<MailManager>().reqFightReportReq(_battleId); }),
               .height = 124 - GAP}) {
    putIcon<FramedPicture>({.file = "image/cityBattle/reportLogo.jpg"});
}

void CityWarReportCell::show(const CityReport& report) {
    _battleId = report.btId;
    const auto* city = row<ChengShiCfg>(report.cityId);
    const String name = city ? city->name : "";
    // The same rule as in storyOf(); change both together, or the colour will contradict the
    // words.
    const bool won = (report.result >= WON) == (report.side == 0);
    setTitle(name);
    setNote(localTime("%m月%d日 %H:%M", report.time));
    setDetail(storyOf(report, name), won ? Colour(rgb(0x75fb5e)) : Colour(rgb(0xff4f4f)));
}

}  // namespace ovri
