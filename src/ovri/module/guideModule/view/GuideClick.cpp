#include "ovri/module/guideModule/view/GuideClick.h"

#include <algorithm>

#include "engine/format.h"
#include "engine/hittest.h"
#include "engine/loop.h"
#include "ovri/core/requestOnce.h"
#include "ovri/event/EventName.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/module/ScreenTarget.h"
#include "ovri/module/common/hand.h"
#include "ovri/module/controls.h"
#include "ovri/module/guideModule/view/wayBack.h"
#include "ovri/module/language.h"
#include "ovri/world/SceneEvents.h"
#include "ovri/world/manager/SceneManager.h"
#include "widgets/UIRichText.h"
#include "widgets/UIScrollView.h"

namespace ovri {
namespace {

constexpr const char *HOLE_SHAPE = "image/guide/guide_mask.png", *TIP_PLATE = "image/guide/guide_bubble.png";
constexpr std::string_view PAN = "pan";
constexpr double TICK = 0.1;
constexpr int TAPS_IN_VAIN = 3;
constexpr double GLIDE_STEP = 30, LONGEST_GLIDE = 10;  // units a frame, frames
constexpr double HAND_LENGTH = 70;
constexpr double TIP_HEIGHT = 68, TIP_MARGIN = 55, TIP_DISTANCE = 95;

const GuideClick* maskAround(const Node* node) {
    while (node && !dynamic_cast<const GuideClick*>(node)) node = node->parent();
    return static_cast<const GuideClick*>(node);
}

bool isOnScreen(const Node* node) {
    using enum LAYER;
    return std::ranges::any_of(std::array{MAIN_LAYER, FRAME_LAYER, ALERT_LAYER, PLOT_LAYER},
                               [node](LAYER id) { return isWithin(node, &layer(id)); });
}

/// The places to which a guide points lie at home, unless it travels to a map for them.
SceneId sceneOfPlaces() {
    const auto& guides = the<GuideManager>();
    const YinDaozongCfg* guide = guides.getGuideCfg(guides.getCurGuideId());
    if (!guide) return SceneId::Home;
    for (const auto& step : guide->operate_ids) {
        for (const Int64 id : step) {
            const YinDaoxiCfg* operation = guides.getOperateCfg(id);
            if (operation && operation->type == GuideAction::ChangeScene)
                return SceneId(numberAt(operation->param_1, 0).value_or(0));
        }
    }
    return SceneId::Home;
}

bool isOnGlass(Point at) {
    const Size screen = screenSize();
    return Rect{0, 0, screen.width, screen.height}.contains(at);
}

/// With room for the ring round a building between the bars and icons of the main screen.
bool isComfortable(Point at) {
    constexpr double FARTHEST = 50;
    return (at - screenSize().centre()).length() <= FARTHEST;
}

/// Moves the content of the list or bar in which the control lies, if only a drag would show it.
void scrollIntoView(const Node& control) {
    for (Node* node = control.parent(); node; node = node->parent()) {
        auto* view = dynamic_cast<UIScrollView*>(node);
        if (!view) continue;
        const Rect window = view->getViewRectInWorldSpace(), box = control.worldBox();
        const auto wayInto = [](double low, double high, double from, double to) {
            return low < from ? from - low : high > to ? to - high : 0;
        };
        const Point way{
            view->getDirection() == Direction::Vertical ? 0 : wayInto(box.x, box.right(), window.x, window.right()),
            view->getDirection() == Direction::Horizontal ? 0 : wayInto(box.y, box.top(), window.y, window.top())};
        if (way.length() > 1) view->scrollBy(way);
    }
}

}  // namespace

GuideClick::GuideClick(const YinDaoxiCfg& row, LessonPatience search, Callback passOver)
    : _row(row), _passOver(std::move(passOver)), _scene(sceneOfPlaces()), _missingSince(now()), _search(search) {
    setName("guide");
    draw({}, 0);  // the place may have to come into view first
    follow();
    every("follow", TICK, [this] { follow(); });
    // The next tap orders again, and deserves an answer.
    addEvent(REQUEST_UNANSWERED, [this] { _taps = std::min(_taps, TAPS_IN_VAIN - 1); });
    // A touch that came while a long frame was made belongs to the last step, too.
    after("grace", GRACE, [this] { nextFrame("leave", [this] { _mayLeave = true; }); });
    if (_hole && row.weizhi.size() == 3) {
        const Point start{row.weizhi[1], row.weizhi[2]};
        const Point anchored = GuideManager::coordinateTransform(static_cast<int>(row.weizhi[0]), start);
        glideFrom(row.suofang ? changePosByScale(anchored) : anchored);
    }
}

std::optional<GuideClick::Hole> GuideClick::wantedHole() {
    const auto fields = split(_row.param_1, "|", Empty::Drop);
    if (fields.size() > 2) return holeOverControl(fields[2]);

    const Rect place = GuideManager::getRect(_row.basePoint, _row.show_area);
    if (!_row.suofang) return Hole{place.origin(), place.size()};
    if (hasTimer(PAN) || the<SceneManager>().getSceneId() != _scene) return {};
    const Hole hole{changePosByScale(place.origin()), place.size()};
    const Node* taker = firstTaker(hole.at);
    const bool isCovered = taker && isOnScreen(taker), isInView = !isCovered && isComfortable(hole.at);
    if (!isInView && !_hasPanned) {
        bringIntoView(the<SceneManager>().getObjContainer().toLocal(hole.at));
        return {};
    }
    if (isInView) _hasPanned = false;
    return isCovered || !isOnGlass(hole.at) ? std::nullopt : std::optional(hole);
}

/// As large as the control, unless the row says otherwise.
std::optional<GuideClick::Hole> GuideClick::holeOverControl(const String& name) const {
    const int screen = numberAt(_row.param_1, 1).value_or(0), number = numberAt(_row.param_1, 3).value_or(0);
    const Node* control = findControl(screen, name, number);
    if (!control || !control->shown()) return {};
    scrollIntoView(*control);
    const Point at = *controlCentre(screen, name, number);
    const Node* taker = firstTaker(at);
    if (!isOnGlass(at) || (taker && !isWithin(taker, control) && !isWithin(control, taker))) return {};
    if (_row.show_area.size() >= 2) return Hole{at, {_row.show_area[0], _row.show_area[1]}};
    return Hole{at, control->worldBox().size() * (1 / OPEN_PART)};
}

/// Once: what then still lies at the edge of the scene, or under something, is taken as it is.
void GuideClick::bringIntoView(Point place) {
    constexpr double TIME = 0.5;
    _hasPanned = true;
    after(PAN, TIME + 0.2, [] {});
    _missingSince = now();
    dispatchEvent(EventName::SCENE_FOCUS_TO, {.target = place, .time = TIME});
}

/// What a touch at that place would reach, were it not for the tutorial's masks.
const Node* GuideClick::firstTaker(Point at) {
    const auto takers = swallowersAt(at);
    const auto found = std::ranges::find_if(takers, [](const Node* taker) { return !maskAround(taker); });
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
    if (_row.renwu == 0 && _taps >= TAPS_IN_VAIN && _answer.endsAfter(TICK)) return _passOver();
    const auto wanted = wantedHole();
    if (wanted && _hole && wanted->isNear(*_hole)) return;
    if (!wanted && !_hole) return giveWay();

    if (_pointer) std::exchange(_pointer, nullptr)->remove();
    _hole = wanted;
    setVisible(true);
    if (!wanted) {
        _missingSince = now();
        return draw({}, 0);
    }
    draw(*wanted, darkness());
    showHand();
    _search.renew();
}

/// The player is free, and nothing optional hangs about.
void GuideClick::giveWay() {
    const double missing = now() - _missingSince;
    setVisible(missing < PATIENCE);
    if (_row.renwu != 0) {
        if (missing > 2 * PATIENCE) dispatchEvent(EventName::CLEAR_GUIDE);
    } else if (_search.endsAfter(TICK)) {
        leadBack() ? _search.renew() : _passOver();
    }
}

/// Once, to where the control or the place is. False if nothing keeps him from it.
bool GuideClick::leadBack() {
    if (std::exchange(_hasLedBack, true)) return false;
    if (const auto screen = numberAt(_row.param_1, 1)) return uncover(ScreenName(*screen).name);
    if (the<SceneManager>().getSceneId() == _scene) return uncover("World");
    enterScene(_scene);
    return true;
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
                                  .filter = [this](const Touch& touch) { return claims(touch); },
                                  .isOpenAt = [this](Point at) { return letsThrough(at); }});
}

void GuideClick::showHand() {
    _pointer = put<Node>(*this);
    const auto hand = putHand(_pointer, _hole->at);
    // It reaches in from the right, or from the left where the edge of the screen would cut it off.
    const bool fromLeft = _hole->at.x > screenSize().width - HAND_LENGTH;
    if (fromLeft) hand->setScale(-1, 1);
    if (_row.direction == 1) hand->setRotation(fromLeft ? 60 : 300);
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
    if (isOpenAt(touch.at) && now() - _lastTap >= 1) {
        ++_taps;
        _lastTap = now();
    }
    if (letsThrough(touch.at)) return false;
    touchedBeside();
    return true;
}

/// Of two masks side by side, neither closes the hole of the other.
bool GuideClick::letsThrough(Point at) const {
    return _hole && std::ranges::any_of(parent()->children(), [at](const Ref<Node>& each) {
               const auto* mask = dynamic_cast<const GuideClick*>(each.get());
               return mask && mask->isOpenAt(at);
           });
}

bool GuideClick::isOpenAt(Point at) const {
    if (!_hole || _gliding) return false;
    const Point off = at - _hole->at;
    const Size open = _hole->size * (OPEN_PART / 2);
    return std::abs(off.x) < open.width && std::abs(off.y) < open.height;
}

void GuideClick::touchedBeside() const {
    if (_row.renwu != 0) {
        if (_mayLeave) dispatchEvent(EventName::CLEAR_GUIDE);
    } else if (!_row.click_event.empty()) {
        events().dispatchEvent({.name = _row.click_event});
    }
}

}  // namespace ovri
