#pragma once

#include "ovri/module/common/layout/Text.h"

namespace ovri {

class Picture;
struct JunguanCfg;

/// The large face of a general in its frame, with his kind, his level, and his name in the colour of his quality. Its
/// anchor is the centre.
class GeneralPortrait : public Node {
public:
    struct Options {
        PLACE
    };

    explicit GeneralPortrait(const Options& options);

    void show(const JunguanCfg& general, int level, int quality);

private:
    Ref<Picture> _face, _kind;
    Ref<Text> _name, _level;
};

/// The colour of a general's name.
Colour generalColour(int quality);

}  // namespace ovri
