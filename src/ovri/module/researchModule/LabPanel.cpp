/*
 * Lays out the laboratory page, with the level and its bar above one LabCell for each row of the
 * TeGongCfg table. The constructor makes the cells once, and refresh fills them, the level and the
 * footer from the managers. The level shown last is remembered, which is how a refresh notices a
 * change and starts the celebration. showBalls is separate from this and only animates.
 */
#include "ovri/module/researchModule/LabPanel.h"

#include "engine/action.h"
#include "engine/loop.h"
#include "ovri/manager/ResearchManager.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/Celebration.h"
#include "ovri/module/common/HelpButton.h"
#include "ovri/module/common/layout/Body.h"
#include "ovri/module/common/layout/Vista.h"
#include "ovri/module/language.h"
#include "ovri/util/findBy.h"

namespace ovri {
namespace {

constexpr int BALLS = 10;
constexpr double HEIGHT = 700, ROW_STEP = 130;

}  // namespace

LabPanel::LabPanel(Borrowed<Node> container) : TabPage(container) {
    _footer = body().footer({.notes = {""}});
    _page = put<Node>(body(), {.fromTop = 0, .width = body().width(), .height = HEIGHT, .anchor = TOP_LEFT});
    put<ListRow>(_page, {.well = false, .x = 320, .fromTop = 73, .height = 134});
    _lvLabel = put<Text>(_page, {.style = Text::TITLE, .x = 25, .fromTop = 38, .width = 480});
    put<HelpButton>(_page, {.help = "research_tips", .boxWidth = 600, .x = 592, .fromTop = 40});
    _progressBar = put<Bar>(_page, {.labelSize = 16, .x = 320, .fromTop = 82, .width = 590});
    put<Text>(_page,
              {.text = getLang("research_lab_tip"), .style = Text::MUTED, .x = 25, .fromTop = 115, .width = 590});
    put<Text>(_page, {.text = getLang("research_steal_info"), .style = Text::GOLD, .x = 25, .fromTop = 170});
    // Offsets count from the top while positions count from the bottom. On a page 700 high the
    // first cell gets y = 450, the second 320 and the third 190.
    double fromTop = 250;
    for (const TeGongCfg& agent : rows<TeGongCfg>()) {
        auto cell = _cells[agent.id] = make<LabCell>();
        _page->add(cell);
        cell->setPosition({320, _page->height() - fromTop});
        fromTop += ROW_STEP;
    }
    Vista::putAbove(*_page, "laboratory");
}

void LabPanel::refresh() {
    updateLabLevel();
    // at() throws for an agent without a cell; the constructor went through the same table, so
    // each one has its own.
    for (const TeGongCfg& agent : rows<TeGongCfg>()) _cells.at(agent.id)->show(agent);
    _footer->setNotes({getLang("research_agnet_remain", the<ResearchManager>().getAgentRemainNum())});
}

void LabPanel::updateLabLevel() {
    const PlayerData& role = the<RoleManager>().record();
    const int level = role.shengWangLv;
    // std::exchange stores the new level and hands back the old. On the first refresh there is no
    // old one, value_or gives the new level, and nothing plays. Going from 3 to 4 compares 3 with
    // 4 and plays.
    if (std::exchange(_lv, level).value_or(level) != level) playLevelUp();
    const auto& research = the<ResearchManager>();
    const Int64 need = research.getLabUpgradeNeed(level + 1);
    _lvLabel->setText(getLang("research_lab_lv", level));
    // If the next level has no need above 0, the bar is measured against the need of the present
    // level.
    _progressBar->show(role.shengWang, need > 0 ? need : research.getLabUpgradeNeed(level));
}

void LabPanel::playLevelUp() {
    // An earlier celebration is removed first, so that two changes in quick succession don't lie
    // on top of each other.
    if (_celebration) _celebration->remove();
    _celebration = put<Celebration>(_page, {.leftWords = "image/research/lab_ef_1.png",
                                            .rightWords = "image/research/lab_ef_2.png",
                                            .x = 320,
                                            .fromTop = 170,
                                            .z = 5});
}

void LabPanel::showBalls(Int64 agentId) {
    auto* cell = findIn(_cells, agentId);
    // An agent that has no cell on this page sends no balls.
    if (!cell) return;
    const Point start{550, (*cell)->position().y};
    for (int i = 0; i < BALLS; ++i) {
        const Point bend(loop().random(-150, 0), loop().random(-50, 50));
        put<Picture>(_page, {.file = "image/research/research_ball.png", .x = start.x, .y = start.y, .z = 5})
            ->run(sequence(
                {curveBy(loop().random(80, 150) / 100.0, bend, bend, _progressBar->position() - start), leave()}));
    }
}

}  // namespace ovri
