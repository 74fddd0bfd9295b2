#include "ovri/module/guideModule/view/GuideClick.h"

#include <algorithm>

#include "engine/animation.h"
#include "engine/format.h"
#include "engine/hittest.h"
#include "engine/loop.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/module/common/ScreenTarget.h"
#include "ovri/module/common/language.h"
#include "ovri/module/controls.h"
#include "ovri/world/manager/SceneManager.h"
#include "widgets/UIRichText.h"

namespace ovri {
namespace {

constexpr const char *HOLE_SHAPE = "image/guide/guide_mask.png", *TIP_PLATE = "image/guide/guide_bubble.png";
constexpr double GLIDE_STEP = 30, LONGEST_GLIDE = 10;  // units a frame, frames
constexpr double CONTROL_MARGIN = 24;
constexpr double TIP_HEIGHT = 68, TIP_MARGIN = 55, TIP_DISTANCE = 95;

bool isWithin(const Node* node, const Node* ancestor) {
    while (node && node != ancestor) node = node->parent();
    return node;
}

bool isOnScreen(const Node* node) {
    using enum LAYER;
    return std::ranges::any_of(std::array{MAIN_LAYER, FRAME_LAYER, ALERT_LAYER, PLOT_LAYER},
                               [node](LAYER id) { return isWithin(node, &layer(id)); });
}

}  // namespace

GuideClick::GuideClick(const YinDaoxiCfg& row) : _row(row), _startTime(now()), _missingSince(now()) {
    setName("guide");
    follow();
    every("follow", 0.1, [this] { follow(); });
    if (_hole && row.weizhi.size() == 3) {
        const Point start{row.weizhi[1], row.weizhi[2]};
        const Point anchored = GuideManager::coordinateTransform(static_cast<int>(row.weizhi[0]), start);
        glideFrom(row.suofang ? changePosByScale(anchored) : anchored);
    }
}

std::optional<GuideClick::Hole> GuideClick::wantedHole() const {
    const auto fields = split(_row.param_1, "|", Empty::Drop);
    if (fields.size() > 2) return holeOverControl(fields[2]);

    const Rect place = GuideManager::getRect(_row.basePoint, _row.show_area);
    const Hole hole{_row.suofang ? changePosByScale(place.origin()) : place.origin(), place.size()};
    const Node* taker = firstTaker(hole.at);
    return _row.suofang && taker && isOnScreen(taker) ? std::nullopt : std::optional(hole);
}

/// As large as the control, unless the row says otherwise.
std::optional<GuideClick::Hole> GuideClick::holeOverControl(const String& name) const {
    const int screen = numberAt(_row.param_1, 1).value_or(0), number = numberAt(_row.param_1, 3).value_or(0);
    const Node* control = findControl(screen, name, number);
    if (!control || !control->shown()) return {};
    const Point at = *controlCentre(screen, name, number);
    const Node* taker = firstTaker(at);
    if (taker && !isWithin(taker, control) && !isWithin(control, taker)) return {};
    if (_row.show_area.size() >= 2) return Hole{at, {_row.show_area[0], _row.show_area[1]}};
    return Hole{at, control->worldBox().grown(CONTROL_MARGIN).size()};
}

/// What a touch at that place would reach, were it not for this mask.
const Node* GuideClick::firstTaker(Point at) const {
    const auto takers = swallowersAt(at);
    const auto found = std::ranges::find_if(takers, [this](const Node* taker) { return !isWithin(taker, this); });
    return found == takers.end() ? nullptr : *found;
}

/// The offset from the middle of the screen grows with the scene, and goes along with its point.
Point GuideClick::changePosByScale(Point at) const {
    auto& scene = the<SceneManager>();
    const Point middle = screenSize().centre();
    const Point ground = _row.zuobiao ? scene.getObjContainer().toWorld(*_row.zuobiao) : middle;
    return ground + (at - middle) * scene.getScale();
}

void GuideClick::follow() {
    if (_gliding) return;
    const auto wanted = wantedHole();
    if (wanted && _hole && wanted->isNear(*_hole)) return;
    if (!wanted && !_hole) return setVisible(now() - _missingSince < PATIENCE);

    if (_pointer) std::exchange(_pointer, nullptr)->remove();
    _hole = wanted;
    setVisible(true);
    if (!wanted) {
        _missingSince = now();
        return draw({}, 0);
    }
    draw(*wanted, darkness());
    showHand();
}

double GuideClick::darkness() const {
    const auto fields = split(_row.param_1, "|");
    return std::clamp(parseNumber(fields.front()).value_or(0), 0.0, 1.0);
}

void GuideClick::glideFrom(Point start) {
    const Point way = _hole->at - start;
    const int frames = static_cast<int>(std::ceil(std::clamp(way.length() / GLIDE_STEP, 1.0, LONGEST_GLIDE)));
    _gliding = true;
    _pointer->setVisible(false);
    draw({start, _hole->size}, darkness());
    every("glide", 0, {.count = frames}, [=, this](const Tick& tick) {
        draw({start + way * (1.0 * tick.count / frames), _hole->size}, darkness());
        _gliding = tick.count < frames;
        _pointer->setVisible(!_gliding);
    });
}

void GuideClick::draw(const Hole& hole, double darkness) {
    if (_shield) _shield->remove();
    _shield = put<Shield>(*this, {.dim = darkness * OPAQUE,
                                  .shape = hole.size.empty() ? "" : HOLE_SHAPE,
                                  .centre = hole.at,
                                  .hole = hole.size,
                                  .z = -1,
                                  .filter = [this](const Touch& touch) { return claims(touch); }});
}

void GuideClick::showHand() {
    const Point at = _hole->at;
    _pointer = put<Node>(*this);
    put<Node>(_pointer, {.name = "hand", .x = at.x, .y = at.y, .anchor = CENTER})->setSize({2, 2});
    const auto hand = put<Armature>(_pointer, {.file = "armature/dianji.ExportJson", .x = at.x, .y = at.y});
    if (_row.direction == 1) hand->setRotation(300);
    hand->play("dianji", Play::Loop);
    if (!_row.tip_param.empty()) putTip();
}

void GuideClick::putTip() {
    const auto text = placed<UIRichText>({.text = getLang(_row.tip_param), .size = 20, .anchor = CENTER});
    const Size box{text->width() + TIP_MARGIN, TIP_HEIGHT};
    const double half = std::min(box.width, screenSize().width) / 2;
    const auto plate = put<Picture>(_pointer, {.file = TIP_PLATE,
                                               .stretch = true,
                                               .x = std::clamp(_hole->at.x, half, screenSize().width - half),
                                               .y = _hole->at.y + TIP_DISTANCE * _row.direction,
                                               .width = box.width,
                                               .height = box.height});
    text->setPosition(box.centre());
    plate->add(text);
}

bool GuideClick::claims(const Touch& touch) {
    if (touch.phase != Phase::Began) return true;
    if (!_hole) return true;  // not for long
    const Point off = touch.at - _hole->at;
    const Size open = _hole->size * (OPEN_PART / 2);
    if (!_gliding && std::abs(off.x) < open.width && std::abs(off.y) < open.height) return false;
    touchedBeside();
    return true;
}

void GuideClick::touchedBeside() const {
    if (_row.renwu != 0) {
        if (now() - _startTime >= GRACE) dispatchEvent(EventName::CLEAR_GUIDE);
    } else if (!_row.click_event.empty()) {
        events().dispatchEvent({.name = _row.click_event});
    }
}

}  // namespace ovri
