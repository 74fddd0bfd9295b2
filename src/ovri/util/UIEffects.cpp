/*
 * Shows and closes dialogs with short animations, and adds pulsing marks and tint changes. Both
 * touch blockers come from addCover(): the backdrop at z -1 stays until it is removed, while the
 * lock at LOCK_Z leaves after POP_TIME. Both are children of the dialog and scale with it, which
 * their size allows for.
 */
#include "ovri/util/UIEffects.h"

#include "engine/hittest.h"

namespace ovri {
namespace {

constexpr double POP_TIME = 0.15, DIM_TIME = 0.1;
constexpr double POP_IN_FROM = 0.8, POP_OUT_TO = 0.6;
constexpr double LOCK_Z = 100000;
constexpr auto BACKDROP = "layerColorBg";

/// Takes every touch. It is large enough to cover the screen wherever the dialog stands and however small it gets.
Ref<ColourLayer> addCover(Node& dialog, double z) {
    // For a screen 1000 wide this gives 3333, which at the smallest scale of 0.6 is still 2000: a
    // full screen to either side of the centre.
    const Size size = screenSize() * (2 / POP_OUT_TO);
    auto cover =
        put<ColourLayer>(dialog, {.opacity = 0, .width = size.width, .height = size.height, .anchor = CENTER, .z = z});
    cover->setTouchEnabled(true);
    return cover;
}

void lockTouches(Node& dialog) {
    addCover(dialog, LOCK_Z)->run(sequence({wait(POP_TIME), leave()}));
}

}  // namespace

Ref<Node> addBackdrop(Borrowed<Node> node, const BackdropOptions& options) {
    removeBackdrop(node);
    letSettle(*node);
    auto backdrop = addCover(*node, -1);
    // removeBackdrop() finds the backdrop by this name alone.
    backdrop->setName(BACKDROP);
    backdrop->run(fadeTo(options.fadeTime, options.dim));
    backdrop->onTouch([touched = options.touched](const Touch& touch) {
        touched(touch);
        return true;
    });
    return backdrop;
}

void removeBackdrop(Borrowed<Node> node) {
    const auto& children = node->children();
    if (const auto old = std::ranges::find(children, BACKDROP, &Node::name); old != children.end()) (*old)->remove();
}

Ref<Node> addShowEffect(Borrowed<Node> dialog, const ShowEffectOptions& options) {
    dialog->setScale(POP_IN_FROM);
    dialog->run(scaleTo(POP_TIME, 1));
    lockTouches(*dialog);
    return addBackdrop(dialog, {options.dim, DIM_TIME, options.backdropTouched});
}

void addCloseEffect(Borrowed<Node> dialog, Callback finished) {
    lockTouches(*dialog);
    const Action shrink = scaleTo(POP_TIME, POP_OUT_TO);
    // The dialog is not removed here; without a `finished` that does so, it stays in place at its
    // small scale.
    dialog->run(finished ? sequence({shrink, call(std::move(finished))}) : shrink);
}

Ref<Node> createBtnEffect(Size size) {
    constexpr Point CORNERS[] = {{-1, 1}, {1, 1}, {1, -1}, {-1, -1}};  // clockwise, as the mark is turned
    constexpr double WAY = 10, PULSE_TIME = 0.5;

    auto marks = make<Node>();
    double turn = 45;  // the picture points to the right, and each mark is to point at the middle
    for (const Point corner : CORNERS) {
        auto mark = put<Picture>(
            marks, {.file = "#common/img_goto.png", .x = corner.x * size.width / 2, .y = corner.y * size.height / 2});
        // The upper left mark is turned by 45 and points to the lower right; the next gets 135 and
        // points to the lower left.
        mark->setRotation(std::exchange(turn, turn + 90));
        // The two moves cancel out, so a mark does not drift from its corner.
        mark->run(forever(sequence({moveBy(PULSE_TIME, corner * WAY), moveBy(PULSE_TIME, corner * -WAY)})));
    }
    return marks;
}

void toRGBFilter(Borrowed<Picture> picture, int steps, TintFactors from, TintFactors to) {
    constexpr double STEP_TIME = 0.01;
    steps = std::max(steps, 1);
    // The count is shared so that copies of this step go on with the same one. Shares run from
    // 1/steps to 1: four steps from 1 to 0.2 set 0.8, 0.6, 0.4 and 0.2.
    const auto step = [&picture = *picture, steps, from, to, done = std::make_shared<int>(0)] {
        const double share = static_cast<double>(++*done) / steps;
        setTint(picture, std::lerp(from.r, to.r, share), std::lerp(from.g, to.g, share),
                std::lerp(from.b, to.b, share));
    };
    picture->run(repeat(steps, sequence({wait(STEP_TIME), call(step)})));
}

}  // namespace ovri
