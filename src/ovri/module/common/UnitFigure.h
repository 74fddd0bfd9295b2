#pragma once

#include "ovri/util/Avatar.h"

namespace ovri {

/// A fighting unit as it stands or moves: foot soldiers in threes, what flies above its shadow, all others alone.
/// It lies around its position.
///
///     put<UnitFigure>(cell, {.unit = stack.id, .mirrored = true, .x = 70, .y = 60});
class UnitFigure : public Node {
public:
    enum class Shade {
        UnderFliers,
        None,
        Only,  // the figure is the shadow of another
    };

    struct Options {
        Int64 unit = 0;  // one that the unit table lacks is a single figure, and empty until show()
        Pace pace = Pace::Animated;
        Shade shade = Shade::UnderFliers;
        bool away = false;     // faces the upper right, not the lower left
        bool hostile = false;  // looks as in a fight against the player
        bool mirrored = false;
        Point thirdMan{0, 30};  // of a squad
        PLACE
    };

    explicit UnitFigure(const Options& options);

    /// Another look: frames in a loop at `rate` a second, or with 0 a picture.
    void show(std::string_view look, double rate);
    /// A soldier shifts his feet, once.
    void fidget(Callback done);
    void standStill();
    bool isSquad() const;

    void applyTint(double r, double g, double b) override;

private:
    void addBody(Point at);
    void showOwnLook();
    void showFromBehind();
    void showHostile();

    Int64 _unit;
    Pace _pace;
    std::vector<Ref<Picture>> _bodies;
};

}  // namespace ovri
