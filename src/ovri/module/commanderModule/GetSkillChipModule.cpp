#include "ovri/module/commanderModule/GetSkillChipModule.h"

#include "engine/action.h"
#include "engine/animation.h"
#include "engine/format.h"
#include "ovri/data/ItemTables.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/module/common/ScreenTarget.h"
#include "ovri/module/common/TabData.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/screens.h"
#include "widgets/onTap.h"

namespace ovri {

namespace {

constexpr int SOUND = 3017;
constexpr double ORDER = 11110, PIECE_Y = 130, STREAK_TIME = 0.3;

std::optional<int> menuOf(const String& model) {
    return numberAt(model, 2);
}

}  // namespace

void GetSkillChipModule::toAdd() {
    UIModule::toAdd();
    _root->setZ(ORDER);
}

void GetSkillChipModule::doLoad(const LoadData& data) {
    const auto* id = data.as<Int64>();
    const auto* tab = id ? nullptr : data.as<TabData>();
    const auto* item = row<DaoJbiaoCfg>(id ? *id : tab ? tab->index : 0);
    if (!item) return close();

    if (_stage) _stage->dispose();
    _stage = put<Node>(_root, {.x = display::cx(), .y = display::cy()});
    onTap(put<ColourLayer>(_stage,
                           {.opacity = 210, .x = -display::cx(), .y = -display::cy(), .anchor = BOTTOM_LEFT, .z = -2}),
          [] {});
    put<Picture>(_stage, {.file = "image/skill/skillChipTitle.png", .y = 270});
    putPiece(*item);
    put<UIPushButton>(_stage, blueKey("later", getLang("commander_10077"), [this] { close(); }))
        ->setPosition({-92, -150});
    put<UIPushButton>(
        _stage, goldKey("activate", getLang("commander_10076"), [this, model = item->model] { goToActive(model); }))
        ->setPosition({92, -150});
    playAudio(SOUND);
}

void GetSkillChipModule::putPiece(const DaoJbiaoCfg& item) {
    const auto rays = put<Picture>(_stage, {.file = "image/guide/sun_effect.png", .scale = 10, .y = PIECE_Y, .z = -1});
    rays->setOpacity(0);
    rays->run(sequence({wait(STREAK_TIME), fadeIn(0.5), forever(rotateBy(10, 360))}));
    put<Picture>(_stage,
                 {.file = "image/guide/new_weapon_effect_line.png", .blend = Blend::Add, .x = 310, .y = 283, .z = -1})
        ->run(moveBy(STREAK_TIME, {-310, 0}));
    put<Picture>(_stage, {.file = itemIconFile(item.icon), .scale = 0, .y = PIECE_Y})
        ->run(sequence({wait(STREAK_TIME), scaleTo(0.3, 1.8)}));
    playFrames(put<Picture>(_stage, {.scale = 4, .y = 190}), "upgradeLevelEffect",
               {.interval = 0.1, .delay = STREAK_TIME, .removeAtEnd = true, .additive = true});

    const auto plate = put<Picture>(_stage, {.file = "image/guide/new_weapon_name_bg.png", .y = -25});
    const Point middle = plate->size().centre();
    const String category = getLang(join("commander_100", 65 + std::clamp(menuOf(item.model).value_or(1), 1, 6)));
    put<Text>(plate, {.text = getLang("commander_10079", item.name),
                      .style = Text::TITLE,
                      .align = Align::Centre,
                      .x = middle.x,
                      .y = middle.y + 27,
                      .width = 500});
    put<Text>(plate, {.text = getLang("commander_10089", category),
                      .size = 20,
                      .align = Align::Centre,
                      .x = middle.x,
                      .y = middle.y - 28,
                      .width = 500});
    plate->setCascade(true);
    plate->setOpacity(0);
    plate->run(sequence({wait(STREAK_TIME), fadeIn(1)}));
}

void GetSkillChipModule::goToActive(const String& model) {
    if (const auto target = ScreenTarget::parse(model)) target->open({{"param1", menuOf(model)}});
    close();
}

SCREEN(GetSkillChipModule)

}  // namespace ovri
