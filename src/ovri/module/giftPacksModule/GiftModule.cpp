/*
 * Runs the common course of a timed gift window: it builds the box, draws what is already known,
 * then asks the server for the activity. Replies and pushes lead back to updatePanel(), where the
 * derived window chooses between setStatus() and await().
 */
#include "ovri/module/giftPacksModule/GiftModule.h"

#include "ovri/util/TimeFormat.h"

namespace ovri {
namespace {

constexpr const char* CLOCK = "clock";
constexpr double WIDTH = 608;

}  // namespace

void GiftModule::registerAll() {
    const auto redraw = [this](UInt32 activity) {
        // The same messages serve other activities too, so the id decides.
        if (activity == _kind.activity) updatePanel();
    };
    addEvent<ActInfoRsp>([redraw](ActInfoRsp& reply) { redraw(reply.id); });
    addEvent<ActRewardDrawRsp>([redraw](ActRewardDrawRsp& reply) { redraw(reply.id); });
    addEvent<ActStateNotify>([redraw](ActStateNotify& push) { redraw(push.info.id); });
}

void GiftModule::doLoad(const LoadData&) {
    Column& column = popup({.title = getLang(_kind.title), .width = WIDTH, .outside = _kind.outside}).column();
    putContent(column);
    _claim = put<ClaimButton>(column, {.text = getLang("team_getBtn"),
                                       .early = getLang(_kind.waitLabel),
                                       .size = BUTTON_SIZE_4,
                                       .waits = true,
                                       .click = [this] { claim(); }});
    _note = put<Text>(column, {.name = "wait", .style = Text::NAME, .align = Align::Centre, .height = 24});
    // Comes after _claim and _note exist, since setStatus() uses both.
    updatePanel();
    the<ActivityManager>().reqActInfoReq(_kind.activity);
}

void GiftModule::doUnLoad(const LoadData&, Unload) {
    cancel(CLOCK);
}

void GiftModule::setStatus(Int64 status, const String& note) {
    // An old countdown would otherwise overwrite the new note.
    cancel(CLOCK);
    _claim->setStatus(status);
    _note->setText(note);
    _note->setVisible(!note.empty());
}

void GiftModule::await(TimeLeft left) {
    // With first = -1, 90 seconds left are shown as 89, and onReady() comes when one is left.
    const auto seconds = [left, first = _kind.first] { return left.wholeSeconds() + first; };
    if (seconds() <= 0) return onReady();
    const auto note = [this, seconds] { return getLang(_kind.waitText, formatTime(static_cast<double>(seconds()))); };
    setStatus(ClaimStatus::NOT_YET, note());
    // The tick goes on until onReady() calls setStatus(), so an override must do so too.
    every(CLOCK, 1, [this, seconds, note] { seconds() > 0 ? _note->setText(note()) : onReady(); });
}

}  // namespace ovri
