#include "ovri/module/guideModule/GuideTalkModule.h"

#include "engine/format.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/GuideManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/ScreenTarget.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "ovri/movie/SpineMovie.h"
#include "widgets/Shield.h"

namespace ovri {
namespace {

constexpr Size PANEL{620, 170};
constexpr double TEXT_MARGIN = 32, MARKER_ROOM = 60, BUTTON_ROOM = 190;
constexpr double ENTRANCE = 0.2;
constexpr int SECRETARY = 1, PLAYER = 4, ENEMY = 5;

}  // namespace

/// The fields of an operation's tip_param.
struct GuideTalkModule::Line {
    explicit Line(const String& fields)
        : text(split(fields, "|", Empty::Drop)),
          speaker(numberAt(fields, 1).value_or(SECRETARY)),
          takesAllTaps(numberAt(fields, 2).has_value()),
          onLeft(numberAt(fields, 3) == 1),
          rest(numberAt(fields, 4).value_or(0)),
          voice(numberAt(fields, 5).value_or(0)),
          slides(numberAt(fields, 6).value_or(1) == 1) {}

    std::vector<String> text;
    int speaker;
    bool takesAllTaps;
    bool onLeft;
    double rest;  // seconds before it takes taps
    Int64 voice;
    bool slides;

    String words() const { return text.empty() ? "" : getLang(text[0], verbatim(the<RoleManager>().getRoleName())); }
    String button() const { return text.size() > 7 ? getLang(text[7]) : ""; }
};

void GuideTalkModule::doLoad(const LoadData& data) {
    const auto* given = data.as<GuideTalkData>();
    const YinDaoxiCfg* row = given ? the<GuideManager>().getOperateCfg(given->id) : nullptr;
    if (!row) return close();
    _callBack = given->callBack;
    _hold.emplace();
    _ready = false;

    const Line line(row->tip_param);
    const Point at = GuideManager::getRect(row->basePoint, row->show_area).origin();
    if (line.takesAllTaps)
        put<Shield>(_root, {.dim = 0, .filter = [this](const Touch& touch) { return touched(touch); }});
    putFigure(line, at);
    putPanel(line, at);
    playVoice(line.voice);
    after("rest", (line.slides ? 2 * ENTRANCE : 0) + line.rest, [this] {
        // Taps that came while a long frame was made belong to what he saw before.
        nextFrame("ready", [this] { _ready = true; });
    });
}

/// It stands behind the panel, which hides its lower part.
void GuideTalkModule::putFigure(const Line& line, Point at) {
    constexpr double EDGE = 15, SECRETARY_INSET = 90, PLAYER_INSET = -50;
    const double foot = at.y - PANEL.height / 2 + 8;
    const double inset = line.speaker == SECRETARY ? SECRETARY_INSET : line.speaker == PLAYER ? PLAYER_INSET : 0;
    const double x = line.onLeft ? EDGE + inset : display::width() - inset;

    Ref<Node> figure;
    if (line.speaker == SECRETARY) {
        constexpr double SCALE = 1.2;
        const auto secretary =
            put<SpineMovie>(_root, {.file = "skeleton/mishu", .scaleX = -SCALE, .scaleY = SCALE, .x = x, .y = foot});
        secretary->playAction(0, "stand", Play::Loop);
        figure = secretary;
    } else {
        const bool isPlayer = line.speaker == PLAYER;
        figure = put<Picture>(_root, {.file = isPlayer ? "image/player/manImg.png"
                                                       : join("icon/banshenxiang/banshen_", line.speaker, ".png"),
                                      .scale = isPlayer ? 0.7 : 1.2,
                                      .flipX = !line.onLeft,
                                      .x = x,
                                      .y = foot,
                                      .anchor = line.onLeft ? BOTTOM_LEFT : BOTTOM_RIGHT});
    }
    if (!line.slides) return;
    figure->setX(line.onLeft ? 0 : display::width() + 50);
    figure->run(moveTo(ENTRANCE, {x, foot}));
}

void GuideTalkModule::putPanel(const Line& line, Point at) {
    const auto panel =
        put<Picture>(_root, {.file = line.speaker == ENEMY ? "image/guide/talk_bg2.png" : "image/guide/talk_bg.png",
                             .flipX = !line.onLeft,
                             .x = at.x,
                             .y = at.y});
    panel->setName("speech");
    panel->setCascade(true);
    panel->onTouch([this](const Touch& touch) { return touched(touch); });

    const String button = line.button();
    put<Text>(panel, {.text = line.words(),
                      .size = 25,
                      .wrap = true,
                      .x = TEXT_MARGIN,
                      .fromTop = 24,
                      .width = PANEL.width - 2 * TEXT_MARGIN,
                      .height = PANEL.height - 40});
    if (button.empty()) {
        const auto marker =
            put<Picture>(panel, {.file = "image/guide/talk_next.png", .x = PANEL.width - MARKER_ROOM / 2 - 8, .y = 26});
        marker->run(forever(sequence({moveBy(0.5, {0, 10}), moveBy(0.5, {0, -10})})));
    } else {
        put<UIPushButton>(panel, goldKey("go", button, [this] { end(); }))
            ->setPosition({PANEL.width - BUTTON_ROOM / 2 - 10, 42});
    }
    if (!line.slides) return;
    panel->setOpacity(0);
    panel->run(sequence({wait(ENTRANCE), fadeIn(ENTRANCE)}));
}

void GuideTalkModule::playVoice(Int64 id) {
    if (id == 0) return;
    if (_voice != 0) the<AudioManager>().stopAudio(_voice);
    _voice = id;
    playAudio(id);
}

/// An early touch is taken as well, lest it reach what lies beneath, but ends nothing.
bool GuideTalkModule::touched(const Touch& touch) {
    if (touch.phase == Phase::Ended && _ready && touch.takeTap()) end();
    return true;
}

void GuideTalkModule::end() {
    if (const Callback heard = std::exchange(_callBack, nullptr)) heard();
}

void GuideTalkModule::doUnLoad(const LoadData& /*data*/, Unload /*reason*/) {
    _callBack = nullptr;
    cancelAllTimers();
    _root->removeChildren();
    _hold.reset();
}

void GuideTalkModule::dispose() {
    _callBack = nullptr;
    UIModule::dispose();
}

SCREEN(GuideTalkModule)

}  // namespace ovri
