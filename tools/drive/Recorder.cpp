/*
 * Lets a script set the pace of the sound: SDL's disk driver writes into a named pipe, and
 * record() moves as many bytes from it to the file as the given time holds. The constructor has to
 * run before SDL opens its audio, since SDL learns of the pipe from environment variables. The
 * destructor finds the pipe again through the same variable.
 */
#include "tools/drive/Recorder.h"

#include <fcntl.h>
#include <poll.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <cmath>
#include <csignal>
#include <cstdlib>
#include <thread>

#include "engine/mixer.h"
#include "tools/drive/Driver.h"

namespace ovri {
namespace {

constexpr double SAMPLE_RATE = 44100;
constexpr std::size_t SAMPLE_BYTES = 2 * sizeof(float);
constexpr int SMALLEST_PIPE = 4096;  // what waits in it sounds too late
constexpr int PATIENCE = 1000;       // milliseconds

}  // namespace

Recorder::Recorder(const String& file) : _out(file, std::ios::binary | std::ios::app) {
    if (!_out) throw DriveError("cannot write " + file);
    // SDL's disk driver writes as fast as somebody reads.
    const String pipe = file + ".pipe";
    ::unlink(pipe.c_str());
    if (::mkfifo(pipe.c_str(), 0600) != 0) throw DriveError("cannot make " + pipe);
    // Without O_NONBLOCK, this would wait until something opens the pipe for writing.
    _card = ::open(pipe.c_str(), O_RDONLY | O_NONBLOCK);
    ::fcntl(_card, F_SETPIPE_SZ, SMALLEST_PIPE);
    std::signal(SIGPIPE, SIG_IGN);
    ::setenv("SDL_AUDIODRIVER", "disk", 1);
    ::setenv("SDL_DISKAUDIOFILE", pipe.c_str(), 1);
    ::setenv("SDL_DISKAUDIODELAY", "0", 1);
}

Recorder::~Recorder() {
    ::unlink(std::getenv("SDL_DISKAUDIOFILE"));
    ::close(_card);
}

void Recorder::record(double seconds) {
    if (_plays && Mixer::isFading())
        std::this_thread::sleep_for(std::chrono::duration<double>(seconds));  // by the real clock only
    // Part samples carry over: 1/64 s makes 689.0625 samples, so 689 * 8 = 5512 bytes are due now
    // and 0.0625 waits for the next call.
    _owed += seconds * SAMPLE_RATE;
    std::size_t bytes = static_cast<std::size_t>(_owed) * SAMPLE_BYTES;
    _owed -= std::floor(_owed);
    std::array<char, 4096> heard{};
    while (bytes > 0) {
        const ssize_t count = ::read(_card, heard.data(), std::min(bytes, heard.size()));
        if (count > 0) {
            _plays = true;
            _out.write(heard.data(), count);
            bytes -= count;
            continue;
        }
        // A count of 0 means that nobody has the pipe open for writing, so silence follows at
        // once; only a negative count is worth the wait.
        pollfd card{.fd = _card, .events = POLLIN, .revents = 0};
        if (count < 0 && ::poll(&card, 1, PATIENCE) > 0) continue;
        // The mixer has not opened the card yet.
        for (; bytes > 0; --bytes) _out.put(0);
    }
    _out.flush();
}

}  // namespace ovri
