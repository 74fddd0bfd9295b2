#pragma once

#include <map>

#include "ovri/core/Service.h"

namespace ovri {

class SimpleMovie;

struct PlayState {
    std::map<String, Weak<SimpleMovie>> players;  // by their ids
    std::map<int, double> speeds;                 // by movie type
};

/// The one clock of all frame movies that play. Each type of movie has a speed of its own.
class PlayManager : public WithState<PlayState> {
public:
    void registerPlay(SimpleMovie& player);
    void unRegisterPlay(const SimpleMovie& player);
    void setPlayScale(int movieType, double scale) { _state.speeds[movieType] = scale; }

private:
    void updatePlay(double dt);
};

}  // namespace ovri
