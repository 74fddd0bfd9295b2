#pragma once

#include "engine/node.h"
#include "ovri/manager/BaseManager.h"
#include "widgets/onTap.h"

namespace ovri {

class BaseBuilding;
enum class Hit;

/// Whether a finger that has come this way from its start is still tapping the scene.
inline bool withinTapLimit(Point way) {
    return std::abs(way.x) <= MAP_TAP_SLIP && std::abs(way.y) <= MAP_TAP_SLIP;
}

/// Whether the end of a glide asks for what lies around the camera.
enum class LoadAround { Yes, No };

struct SceneTouchState {
    struct Pinch {
        double spread;  // the squared distance of the fingers
        double zoom;
    };

    /// From the first finger's coming down to its lifting.
    struct Gesture {
        Point start;  // in scene pixels
        bool moved = false;
        bool dragging = false;
        std::optional<Pinch> pinch;
        Point speed;  // how far the camera was pushed in the last frame that had a move
        UInt64 lastMoveFrame = 0;
        double lastMoveTime = 0;
    };

    Gesture gesture;
    bool edgeTold = false;  // once for a gesture and its glide, or the tip could not be read
    Point dragDistance;     // since the map was last asked to load
    Hit chosenHit{};        // of the object that is about to answer a tap
    Weak<Node> root;
    Ref<Node> idleCatcher;
};

/// Turns fingers and the mouse wheel on the scene into moves of the camera and taps on tiles, picks the one object that
/// answers a tap, and gives a new player a hint who has not touched anything for a while.
class SceneTouchManager : public Manager<SceneTouchState> {
public:
    /// The ground, whose touches are routed here from now on.
    void setTouchRoot(Node& ground);
    void startCheckTouchScreen();

    /// Of all objects that report one tap, the first that is seen there acts, or else the first of all: in the next
    /// frame, and if it is still there.
    void clickBuilding(BaseBuilding& object, Hit hit);
    /// Moves the camera as a short drag would, until the next touch on the scene.
    void glideBy(Point way);
    /// Ends a glide.
    void stopScroll(LoadAround load = LoadAround::Yes);
    void clearMoveDistance() { _state.dragDistance = {}; }

private:
    void registerAll() override;
    void tearDown() override;

    void onFingers(const Fingers& fingers);
    void onBegan(const Touch& touch);
    void onMoved(const Fingers& fingers);
    void onOver(const Touch& touch);
    void pinch(const Touch& one, const Touch& other);
    void onWheel(double turn);
    bool windowCoversScene() const;

    /// False if the map is locked or ends there.
    bool moveCamera(Point way);
    bool startGlide(const Touch& lifted);
    void toLoadWildInfo();

    void onAnyTouch();
    void showIdleHint();
};

}  // namespace ovri
