#include "ovri/world/obj/JuDianBuilding.h"

#include "engine/animation.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/ChapterManager.h"
#include "ovri/manager/WorldManager.h"
#include "ovri/module/armyModule/ArmyData.h"
#include "ovri/module/language.h"
#include "ovri/module/screens.h"
#include "ovri/util/Angles.h"
#include "ovri/util/NodeUtil.h"

namespace ovri {
namespace {

constexpr int SHELLING_SOUND = 3049, SHELLS = 11;
constexpr double SHELL_INTERVAL = 0.2, SOLDIER_RATE = 16;

Ref<Picture> putOccupier(Node& stronghold, const Occupier& man) {
    const auto figure = put<Picture>(stronghold, {.x = man.x, .y = man.y});
    const auto* unit = the<ArmoryManager>().getWeaponCfgById(man.weaponId);
    const auto* spot = the<WorldManager>().getWeaponPosById(man.weaponId);
    if (unit && unit->leixing == WuQiCfg::SPECIAL_FORCES) {
        showLook(figure, join("unit/", man.weaponId, "_", man.direction, "_2"), SOLDIER_RATE);
    } else if (const auto* model = spot ? the<WorldManager>().getAvatarCfg(spot->model) : nullptr) {
        showLook(figure, model->path, model->isAnimation);
    }
    figure->setScale(man.scaleX * man.scale, man.scale);
    return figure;
}

}  // namespace

void JuDianBuilding::setData(const XSCJuDianCfg& stronghold) {
    _buildId = stronghold.id;
    _stronghold = stronghold;
    setPosition({stronghold.weizhi[0], stronghold.weizhi[1]});
    removeChildren();
    _figures.clear();
    initUI();
    updateName({.name = stronghold.name});
    _nameContainer->setPosition(stronghold.name_weizhi - position());
    if (stage() != Stage::Passed) putGround();
    for (const Occupier& man : stronghold.model) addAvatarListener(*_figures.emplace_back(putOccupier(*this, man)));
}

JuDianBuilding::Stage JuDianBuilding::stage() const {
    const auto& campaign = the<ChapterManager>();
    if (campaign.isBattlePass(_stronghold.zhangjie_id, _stronghold.zhanyi_id)) return Stage::Passed;
    return campaign.isBattleOpen(_stronghold.zhangjie_id, _stronghold.zhanyi_id) ? Stage::Open : Stage::Closed;
}

void JuDianBuilding::putGround() {
    const Size ground{_stronghold.weizhi[2], _stronghold.weizhi[3]};
    addGroundListener(ground);
    const auto slanted = put<Node>(*this, {.z = -1});
    slanted->setScale(1, 0.5);
    const auto area = put<ColourLayer>(
        slanted, {.colour = rgb(0x801810), .width = ground.width, .height = ground.height, .anchor = CENTER});
    area->setIgnoreAnchor(false);
    area->setRotation(45);
    area->setVisible(stage() == Stage::Open);
    area->run(forever(sequence({fadeTo(0.5, 50), fadeTo(0.5, OPAQUE)})));

    constexpr Point CORNERS[] = {{-0.5, 0.5}, {0.5, 0.5}, {0.5, -0.5}, {-0.5, -0.5}};
    for (const int number : _stronghold.shabao) {
        if (number < 1 || number > std::ssize(CORNERS)) continue;
        const Point corner = CORNERS[number - 1];
        const Point at = getRotationPoint(-45, {corner.x * ground.width, corner.y * ground.height});
        put<Picture>(*this, {.file = "image/build/sandbags.png", .x = at.x, .y = at.y / 2});
    }
}

void JuDianBuilding::toOpen() {
    if (stage() == Stage::Passed) return;
    if (stage() == Stage::Closed) {
        const auto* before = row<XSCJuDianCfg>(_stronghold.judian_up);
        return before ? showKey("guide_17", before->name) : showKey("common_not_open");
    }
    if (the<BuildManager>().getControlCenterLv() < _stronghold.lv_2) return showKey("guide_29", _stronghold.lv_2);
    open("ArmyMod", ArmyData{.enemyType = EnemyType::Stage,
                             .battleId = _stronghold.zhanyi_id,
                             .chapterId = _stronghold.zhangjie_id,
                             .newPlayer = true,
                             .attackJuDian = true,
                             .juDianId = _buildId});
}

void JuDianBuilding::showFire(Callback done) {
    playAudio(SHELLING_SOUND);
    const auto shell = [this] {
        const Point at = getRandomPt(100);
        playFrames(put<Picture>(*this, {.x = at.x, .y = at.y, .z = 3}), "guide_explode", {.removeAtEnd = true});
    };
    run(sequence({repeat(SHELLS, sequence({call(shell), wait(SHELL_INTERVAL)})), call(std::move(done))}));
}

void JuDianBuilding::blink(Callback done) {
    const auto flash = [this](double fraction) {
        for (const auto& figure : _figures) setTint(figure, 4 - 3 * std::abs(2 * fraction - 1));
    };
    run(sequence({repeat(6, tween(0.5, flash)), call(std::move(done))}));
}

}  // namespace ovri
