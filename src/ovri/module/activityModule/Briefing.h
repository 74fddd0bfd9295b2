#pragma once

#include "engine/node.h"

namespace ovri {

class SpineMovie;

/// The secretary, and beside her what she has to say about an activity.
///
///     put<Briefing>(body().top(Briefing::HEIGHT), {.help = "vipbxdesc"});
class Briefing : public Node {
public:
    static constexpr double HEIGHT = 128;

    struct Options {
        String help;  // a key of the help texts
        String text;  // in place of it
        PLACE
    };

    explicit Briefing(const Options& options);

private:
    void onEnter() override;

    Ref<SpineMovie> _secretary;
};

}  // namespace ovri
