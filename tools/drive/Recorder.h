#pragma once

#include <fstream>

#include "engine/types.h"

namespace ovri {

/// Stands in for the sound card, and writes down what the mixer plays, by the clock of the script. It must be there
/// before the first sound, and go before the client does.
class Recorder {
public:
    /// Goes on at the end of the file: 44100 times a second the left and the right sample, as floats.
    explicit Recorder(const String& file);
    ~Recorder();
    Recorder(const Recorder&) = delete;
    Recorder& operator=(const Recorder&) = delete;

    void record(double seconds);

private:
    std::ofstream _out;
    int _card = -1;
    bool _plays = false;  // the mixer has opened the card
    double _owed = 0;     // samples of each channel
};

}  // namespace ovri
