/*
 * Runs a quiz of one sum against a clock. ask deals a sum and refills the time, PP_CHECK_IS_TRUE
 * brings the chosen answer back, and tick ends the quiz when the time is up. Each of these ends
 * goes through finish, which reports the result to the server.
 */
#include "ovri/module/preventPluginModule/PreventPluginModule.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/MailManager.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/util/TimeFormat.h"

namespace ovri {
namespace {

constexpr const char* TIMER = "PreventPluginModule.time";

}  // namespace

void PreventPluginModule::registerAll() {
    addEvent(EventName::PP_CHECK_IS_TRUE, [this](bool isRight) { answered(isRight); });
}

void PreventPluginModule::doLoad(const LoadData&) {
    _wasWrong = false;
    // Closing the box without an answer counts as a failure.
    Column& column = popup({.title = getLang("preventPlugin_1001"), .closed = [this] { finish(false); }}).column();
    put<Text>(column, {.text = getLang("preventPlugin_1008"), .align = Align::Centre, .width = column.width()});
    const auto frame = put<Section>(column, {.width = 470});
    _question = put<Text>(frame, {.name = "question", .style = Text::GOLD, .size = 44});
    _answers = put<PPPanel>(column, {});
    _countdown = put<Text>(column, {.size = 20});
    // Comes after the parts it fills and before the timer, whose first tick already counts down
    // _secondsLeft.
    ask();
    every(TIMER, 1, {.delay = 0}, [this] { tick(); });
}

void PreventPluginModule::doUnLoad(const LoadData&, Unload) {
    cancel(TIMER);
}

void PreventPluginModule::ask() {
    const int a = loop().random(1, 100), b = loop().random(1, 100);
    _question->setText(join(a, " + ", b, " = ?"));
    _answers->updataData(a, b);
    _secondsLeft = MINUTE;
}

void PreventPluginModule::tick() {
    // Counts down before showing, so the first text is one second short of MINUTE.
    _countdown->setText(getLang("preventPlugin_1005", formatTime(--_secondsLeft)));
    if (_secondsLeft <= 0) finish(false);
}

void PreventPluginModule::answered(bool isRight) {
    // The exchange is false at the first wrong answer and records it, which leads to a new sum
    // with a full minute; a second wrong answer finishes the quiz.
    if (isRight || std::exchange(_wasWrong, true)) return finish(isRight);
    showKey("preventPlugin_1007");
    ask();
}

void PreventPluginModule::finish(bool passed) {
    showKey(passed ? "preventPlugin_1006" : "preventPlugin_1003");
    the<MailManager>().reqAntiCheat(passed);
    close();
}

SCREEN(PreventPluginModule)

}  // namespace ovri
