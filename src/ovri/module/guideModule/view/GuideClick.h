#pragma once

#include "ovri/data/GuideTables.h"
#include "ovri/data/MapTables.h"
#include "ovri/module/guideModule/view/LessonPatience.h"
#include "widgets/Shield.h"

namespace ovri {

/// Darkens the screen but for a hole over what the player is to touch, with a hand that points there. The hole keeps to
/// its control or its place in the scene. Where that is not there, or something lies on it, the mask soon lets go: the
/// player can always close what has come between. A step that he has to take but cannot is passed over.
class GuideClick : public Node {
public:
    /// The part of the hole that lets touches through.
    static constexpr double OPEN_PART = 0.7;
    /// Touches beside an optional hole end the guide, but not one of the last step.
    static constexpr double GRACE = 0.5;
    /// For how long touches are kept away while there is nothing to touch.
    static constexpr double PATIENCE = 1.5;

    GuideClick(const YinDaoxiCfg& row, LessonPatience search, Callback passOver);

    /// Whether the player has touched what the hand points at.
    bool isTapped() const { return _taps > 0; }

private:
    struct Hole {
        Point at;
        Size size;

        bool isNear(const Hole& other) const { return size == other.size && (at - other.at).length() < 1; }
    };

    /// Where the hole belongs now; empty while that is out of reach.
    std::optional<Hole> wantedHole();
    std::optional<Hole> holeOverControl(const String& name) const;
    void bringIntoView(Point place);
    static const Node* firstTaker(Point at);
    Point changePosByScale(Point at) const;

    void follow();
    void giveWay();
    bool leadBack();
    void glideFrom(Point start);
    double darkness() const;
    void draw(const Hole& hole, double darkness);
    void showHand();
    void putTip();

    bool claims(const Touch& touch);
    bool letsThrough(Point at) const;
    bool isOpenAt(Point at) const;
    void touchedBeside() const;

    const YinDaoxiCfg _row;
    const Callback _passOver;
    const SceneId _scene;
    std::optional<Hole> _hole;  // as drawn
    double _missingSince;
    LessonPatience _search;      // for the control
    LessonPatience _answer{10};  // for what the taps on it are to bring, also on a slow line
    int _taps = 0;               // through the hole, a second apart
    double _lastTap = 0;
    bool _hasLedBack = false;
    bool _gliding = false;
    bool _mayLeave = false;
    bool _hasPanned = false;  // since the hole's place was last in view
    Ref<Shield> _shield;
    Ref<Node> _pointer;
};

}  // namespace ovri
