#include "ovri/module/cheatModule/CheatModule.h"

#include "engine/format.h"
#include "engine/log.h"
#include "ovri/core/request.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/util/OvriUtil.h"
#include "ovri/util/UIEffects.h"
#include "widgets/TextEntry.h"

namespace ovri {
namespace {

constexpr double MARGIN = 10;
constexpr double BOX_SIDE = 30;
constexpr int PREVIEW_STEPS = 3;
constexpr std::string_view REPEAT_TIMER = "CheatModule.onTimeing";

/// Takes a fresh role past the tutorial and the first chapters.
constexpr const char* ONE_KEY[] = {"setGuideInfo -1 0", "tongguan 1212", "setLevel 30",
                                   "setBuildLevel",     "setBuildLevel", "task2 44000079"};

}  // namespace

CheatModule::CheatModule() {
    const Point corner{screenSize().width - MARGIN, screenSize().height - MARGIN};
    const Point toCentre = screenSize().centre() - corner;
    _root->setPosition(corner);
    _skinContainer = put<Node>(_root, {.x = toCentre.x, .y = toCentre.y});
    _box = put<TextEntry>(_root, {.name = "cheatBox",
                                  .background = "image/common/progress_yellow.png",
                                  .width = BOX_SIDE,
                                  .height = BOX_SIDE,
                                  .changed = [this](const String& line) { onLine(line); }});
}

void CheatModule::toAdd() {
    layer(LAYER::PLOT_LAYER).add(_root, Order::CONSOLE);
}

void CheatModule::doUnLoad(const LoadData& /*data*/, Unload /*reason*/) {
    _skinContainer->removeChildren();
}

void CheatModule::onLine(const String& line) {
    _box->setText("");  // so that the same line is a change again
    ConsoleWords words = split(line, " ");
    if (words.front() == "repeat") {
        const auto interval = numberAt(words, 1);
        if (!interval) return;
        cancel(REPEAT_TIMER);
        if (*interval > 0) every(REPEAT_TIMER, *interval, [this] { process(); });
    } else {
        _gmStrs = std::move(words);
    }
    process();
}

void CheatModule::process() {
    if (_gmStrs.empty()) return logLine("The console has no line to run");
    run(ConsoleWords(_gmStrs));  // a copy, since a command may replace the kept line
}

void CheatModule::run(const ConsoleWords& words) {
    if (!clientProcess(words)) request(CheatReq{.content = OvriUtil::joinString(words, " ")});
}

bool CheatModule::clientProcess(const ConsoleWords& words) {
    const String& command = words.front();
    if (command == "testf") {
        runFile(wordAt(words, 1, "console/test.txt"));
    } else if (command == "tests") {
        if (words.size() == 1) runFile("console/test2.txt");
    } else if (command == "onekey") {
        handleOneKey();
    } else if (command == "testgray") {
        handleTestGray(words);
    } else {
        return runConsoleCommand(words);
    }
    return true;
}

/// A test file holds lines for this console.
void CheatModule::runFile(const String& name) {
    if (std::exchange(_runsFile, true)) return logLine("One test file cannot run another");
    for (const String& line : split(readConsoleFile(name), "\n")) {
        if (const auto command = trimmed(line); !command.empty()) guarded([&] { run(split(command, " ")); });
    }
    _runsFile = false;
}

void CheatModule::handleOneKey() {
    for (const char* line : ONE_KEY) {
        _gmStrs = split(line, " ");
        process();
    }
}

void CheatModule::handleTestGray(const ConsoleWords& words) {
    _skinContainer->removeChildren();
    if (words.size() < 2) return;
    toRGBFilter(put<Picture>(_skinContainer, {.file = words[1]}), PREVIEW_STEPS, {0.5, 0, 0}, {1, 0, 0});
}

SCREEN(CheatModule)

}  // namespace ovri
