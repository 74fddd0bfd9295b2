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
    /// After show(): greys the face and the kind of one who is out of reach.
    void setLocked(const JunguanCfg& general, bool locked);

private:
    Ref<Picture> _face, _kind;
    Ref<Text> _name, _level;
};

/// The colour of a general's name.
Colour generalColour(int quality);

}  // namespace ovri
