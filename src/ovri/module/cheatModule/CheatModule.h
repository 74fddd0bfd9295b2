#pragma once

#include "ovri/module/UIModule.h"
#include "ovri/module/cheatModule/commands.h"

namespace ovri {

class TextEntry;

/// The developer's console: a small input box in the top right corner. A line whose first word it knows runs in the
/// client; every other goes to the game server. "repeat N" runs the last line every N seconds, also while it is closed.
class CheatModule : public UIModule {
public:
    CheatModule();

private:
    void toAdd() override;
    void doUnLoad(const LoadData& data, Unload reason) override;

    void onLine(const String& line);
    void process();
    void run(const ConsoleWords& words);
    bool clientProcess(const ConsoleWords& words);

    void runFile(const String& name);
    void handleOneKey();
    void handleTestGray(const ConsoleWords& words);

    Ref<TextEntry> _box;
    Ref<Node> _skinContainer;  // for the picture of "testgray"
    ConsoleWords _gmStrs;      // the kept line
    bool _runsFile = false;
};

}  // namespace ovri
