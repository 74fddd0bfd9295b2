#pragma once

#include "engine/picture.h"
#include "engine/text.h"

namespace ovri {

/// Below this height the logo moves up to the edge.
inline constexpr double SHORT_SCREEN = 1000;

/// The living picture behind the login screen's controls: the ship, mist on the water, the logo and the version line.
class LoginScenery : public Node {
public:
    /// The places that hear the hidden taps, as the code of the build spells them.
    enum class Spot : char { Logo = '1', Glass = '2' };

    struct Options {
        PLACE
        std::function<void(Spot)> tapped;
    };

    explicit LoginScenery(const Options& options);

    /// Takes its pictures out of the caches: nothing else in the game shows them.
    static void releasePictures();

private:
    void showVersion();
    void loadLoginAnm();
    void animateGlass();
    void animateLogo();
    void reportTouches(Node& node, Spot spot);

    std::function<void(Spot)> _tapped;
    std::vector<Ref<Picture>> _mists;
    Ref<Picture> _logo;
    Ref<Label> _version;
};

}  // namespace ovri
