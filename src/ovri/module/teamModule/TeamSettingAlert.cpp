/*
 * Shows a legion's joining rules and its two notices for editing and sends them back in one
 * request. The constructor fills the widgets from the server's info, and the callbacks keep limits
 * and join type in step while the player edits. The edits live in the widgets alone until save
 * reads them, which stops with a tip at the first field that won't do. The dialog closes when the
 * server's reply arrives, not at the tap.
 */
#include "ovri/module/teamModule/TeamSettingAlert.h"

#include <charconv>

#include "ovri/manager/TeamManager.h"
#include "ovri/module/teamModule/legionLayout.h"
#include "ovri/util/Lexicon.h"

namespace ovri {

// One rule serves both for building a row and for reading it back: digits caps the length of the
// entry, most caps the value, and the two tips tell an empty entry from a wrong one.
struct TeamSettingAlert::LimitRule {
    const char* name;
    const char* label;
    int digits;
    UInt64 most;
    const char* emptyTip;
    const char* wrongTip;
};

// The length alone is not enough here: 40000 has five digits but lies above 32767, so read refuses
// it. This bound also keeps the cast to Int16 in save from changing the value.
const TeamSettingAlert::LimitRule TeamSettingAlert::LEVEL{"level", "common_lv", 5, INT16_MAX, "team_1104", "team_1106"};
// Fourteen digits stay far below INT64_MAX, which has 19, so for power the length is the tighter
// bound.
const TeamSettingAlert::LimitRule TeamSettingAlert::POWER{"power",   "team_1006", 14,
                                                          INT64_MAX, "team_1105", "team_1107"};

void TeamSettingAlert::Limit::clear() const {
    box->setButtonSelected(false);
    entry->setText("");
}

std::optional<Int64> TeamSettingAlert::Limit::read(const LimitRule& rule) const {
    // Without a tick the text is not looked at, and 0 stands for no limit; putLimit shows a stored
    // 0 as an empty row without a tick.
    if (!box->isButtonSelected()) return 0;
    const String text = entry->getText();
    UInt64 number = 0;
    const auto [end, fault] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The whole text must be the number: from_chars stops at the "a" of "12a", so end falls short,
    // and for an unsigned type it takes neither a sign nor a leading blank. Empty text fails as
    // well and gets its own tip below.
    if (fault == std::errc() && end == text.data() + text.size() && number <= rule.most) return number;
    showKey(text.empty() ? rule.emptyTip : rule.wrongTip);
    return {};
}

TeamSettingAlert::TeamSettingAlert(Popup& box, const CorpsInfoRsp& legion) : LegionDialog(box) {
    const bool isOpen = legion.joinType == TeamManager::JOIN_AT_ONCE;
    _joinType = putJoinTypes(*putForm(getLang("team_1010"), Align::Left),
                             isOpen ? TeamManager::JOIN_AT_ONCE : TeamManager::JOIN_BY_APPLICATION);
    _joinType->onButtonSelectChanged([this](int type) {
        if (type != TeamManager::JOIN_AT_ONCE) return;
        _level.clear();
        _power.clear();
    });
    const auto limits = putForm(getLang("team_1015"));
    _level = putLimit(*limits, LEVEL, legion.lvLimit);
    _power = putLimit(*limits, POWER, legion.powerLimit);
    _notice = putNote("notice", "team_1027", legion.announceInner);
    _declaration = putNote("declaration", "team_1017", legion.annouceOuter);
    put<UIPushButton>(*this, goldKey("sure", getLang("common_10006"), [this] { save(); }));
    addEvent<CorpsSettingRsp>([this] { close(); });
}

TeamSettingAlert::Limit TeamSettingAlert::putLimit(Section& form, const LimitRule& rule, Int64 value) {
    constexpr Size ENTRY{350, 42};
    const auto line = put<Node>(form, {.width = form.innerWidth(), .height = ENTRY.height});
    const auto box = put<UICheckBoxButton>(line, {.name = join(rule.name, "Box"),
                                                  .text = getLang(rule.label),
                                                  .selected = value > 0,
                                                  .labelSize = Text::NAME.size,
                                                  .y = ENTRY.height / 2,
                                                  .anchor = CENTER_LEFT});
    // Text ticks the box and turns the join type to application. Empty text just removes the tick
    // and leaves the join type alone, so emptying the rows for joining at once can't undo that
    // choice.
    const auto typed = [this, box](const String& text) {
        box->setButtonSelected(!text.empty());
        if (!text.empty()) _joinType->setSelectedIndex(TeamManager::JOIN_BY_APPLICATION);
    };
    return {box, put<TextEntry>(line, {.name = rule.name,
                                       .text = value > 0 ? join(value) : "",
                                       .maxLength = rule.digits,
                                       .x = line->width() - ENTRY.width / 2,
                                       .y = ENTRY.height / 2,
                                       .width = ENTRY.width,
                                       .height = ENTRY.height,
                                       .clean = checkSensitiveWord,
                                       .changed = typed})};
}

Ref<NoteEntry> TeamSettingAlert::putNote(String name, const char* titleKey, const String& text) {
    const auto note = put<Column>(*this, {.gap = 4, .align = Align::Left});
    put<Text>(note, {.text = getLang(titleKey), .style = Text::GOLD});
    return put<NoteEntry>(note, {.name = std::move(name),
                                 .text = text,
                                 .placeholder = getLang("team_tapToWrite"),
                                 .maxLength = LONGEST_NOTICE,
                                 .width = width(),
                                 .height = 92});
}

void TeamSettingAlert::save() const {
    const auto level = _level.read(LEVEL);
    // Power is read after a good level, so two wrong rows give one tip, and the single test below
    // covers both failures.
    const auto power = level ? _power.read(POWER) : std::nullopt;
    if (!power) return;
    if (isCensored(_notice->text())) return showKey("team_1071");
    if (isCensored(_declaration->text())) return showKey("team_1072");
    the<TeamManager>().reqCorpsSettingReq({.joinType = static_cast<UInt16>(_joinType->getSelectedIndex()),
                                           .lv = static_cast<Int16>(*level),
                                           .power = *power,
                                           .announceInner = _notice->text(),
                                           .announceOuter = _declaration->text()});
}

}  // namespace ovri
