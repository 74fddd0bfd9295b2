#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <iostream>
#include <span>

#include "engine/app.h"
#include "engine/format.h"
#include "engine/log.h"
#include "standin/StandIn.h"
#include "standin/features/chat.h"

namespace ovri {
namespace {

constexpr std::string_view USAGE =
    R"(usage: standin                     serves until it is ended; prints the options that lead a client here
       standin CLIENT [OPTION]...  starts the client with those options, and serves until it ends)";

constexpr double FRAME_TIME = 0.005;  // an answer takes a few frames, and the player should not notice them
constexpr int CANNOT_START = 127;
constexpr int KILLED_BY = 128;

std::vector<String> clientOptions(const StandIn& standIn) {
    std::vector<String> options;
    for (const auto& [name, value] : standIn.switches()) {
        // Every user of the machine can read a command line, and a desktop client signs no traces.
        if (name != "TRACE_KEY") options.insert(options.end(), {"--set", name + "=" + value});
    }
    return options;
}

/// The child is told to end when this process does, however that comes about. Below 0 when there is no child.
pid_t startChild(std::vector<String> command) {
    std::vector<char*> words;
    for (String& word : command) words.push_back(word.data());
    words.push_back(nullptr);

    const pid_t child = fork();
    if (child != 0) return child;
    prctl(PR_SET_PDEATHSIG, SIGTERM);
    execvp(words.front(), words.data());
    _exit(CANNOT_START);
}

int serveBehind(const StandIn& standIn, std::span<char*> client) {
    std::vector<String> command = clientOptions(standIn);
    command.emplace(command.begin(), client.front());
    command.insert(command.end(), client.begin() + 1, client.end());  // last, so that the user's own switches win

    const pid_t child = startChild(std::move(command));
    if (child < 0) return CANNOT_START;
    int status = 0;
    Owner watch;
    watch.every("client", 0, [&] {
        if (waitpid(child, &status, WNOHANG) != 0) engine().quit();
    });
    engine().run();
    return WIFEXITED(status) ? WEXITSTATUS(status) : KILLED_BY + WTERMSIG(status);
}

int serve(std::span<char*> client) {
    Engine engine({});
    loop().setFrameTime(FRAME_TIME);
    StandIn standIn;
    livenUpChat(standIn.worlds);
    if (!client.empty()) {
        const int status = serveBehind(standIn, client);
        if (status == CANNOT_START) consoleLine(join("Cannot start ", client.front(), ".\n", USAGE));
        return status;
    }
    for (const String& option : clientOptions(standIn)) std::cout << option << ' ';
    std::cout << std::endl;
    engine.run();
    return 0;
}

}  // namespace
}  // namespace ovri

int main(int count, char** words) {
    int status = 1;
    ovri::guarded([&] { status = ovri::serve(std::span(words, count).subspan(1)); });
    return status;
}
