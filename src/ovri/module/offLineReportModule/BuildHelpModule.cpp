/*
 * Fills a popup with a building's introduction above and the table of its levels below. doLoad()
 * finds the record of the slot, whose type selects the texts and whose level selects the line to
 * highlight. The first configured row holds the heads and fixes the number of columns; the rows
 * after it become the lines of a scrolling list.
 */
#include "ovri/module/offLineReportModule/BuildHelpModule.h"

#include "ovri/data/HelpTables.h"
#include "ovri/manager/BuildManager.h"
#include "ovri/manager/InstallManager.h"
#include "ovri/module/buildModule/BuildingData.h"
#include "ovri/module/common/ModelView.h"
#include "ovri/module/common/layout/Text.h"
#include "ovri/module/offLineReportModule/BuildHelpCell.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/util/TimeFormat.h"
#include "widgets/ListOf.h"

namespace ovri {
namespace {

using Line = BuildHelpCell::Line;

constexpr double LIST_HEIGHT = 446;

std::vector<String> headsOf(const bz_liebiaoCfg& header) {
    std::vector<String> heads{header.lie_1, header.lie_2, header.lie_3, header.lie_4};
    // textsOf() takes the leading texts of a row, so unused heads have to be the last ones: an
    // empty head in between would shift the others over the wrong columns. A single remaining head
    // counts as no table at all.
    std::erase(heads, "");
    if (heads.size() < 2) heads.clear();
    return heads;
}

/// The tables of mines and storehouses hold plain numbers.
std::vector<String> textsOf(const bz_liebiaoCfg& level, std::size_t columns) {
    std::vector<String> texts{level.lie_1, level.lie_2, level.lie_3, level.lie_4};
    // At most four heads exist, so this only cuts texts off.
    texts.resize(columns);
    if (columns != 3 || !(isMine(level.jianzhu) || level.jianzhu == BUILD_TYPE_STOREHOUSE)) return texts;
    // A text that is not an integer counts as 0.
    const auto number = [&](int column) { return static_cast<double>(parseInteger(texts[column]).value_or(0)); };
    // The second column is a time for mines and an amount for storehouses.
    texts[1] = isMine(level.jianzhu) ? formatTime(number(1)) : shortNumber(number(1));
    texts[2] = shortNumber(number(2));
    return texts;
}

void putIntroduction(Node& box, Int64 type) {
    const auto strip = put<Picture>(box, {.file = "image/guide/banshen_bg.jpg",
                                          .stretch = true,
                                          .x = box.width() / 2,
                                          .fromTop = 58,
                                          .width = box.width() - 10,
                                          .height = 190,
                                          .anchor = TOP_CENTER});
    auto* kind = the<BuildManager>().getBuildingTypeCfg(type);
    // A type without configuration shows model 0 instead of stopping the popup.
    put<ModelView>(strip, {.model = kind ? kind->model_id : 0, .x = 78, .y = 95, .width = 120, .height = 160});
    auto* introduction = the<InstallManager>().getHelpJJCfg(type);
    put<UIRichText>(strip, {.text = introduction ? introduction->jianjie : "the plot is not dispose the string",
                            .size = 20,
                            .space = 9,
                            .x = 152,
                            .y = 102,
                            .width = 435,
                            .anchor = CENTER_LEFT});
}

void putLevels(Node& box, Int64 type, Int64 level) {
    const auto frame = put<Picture>(box, {.file = "#common/bg3.png",
                                          .insets = CELL_SCALE9_2,
                                          .x = box.width() / 2,
                                          .y = 16,
                                          .width = BuildHelpCell::SIZE.width,
                                          .height = 500,
                                          .anchor = BOTTOM_CENTER});
    const auto rows = the<InstallManager>().getHelpCfgByIndex(type);
    // Without rows the empty frame stays. The return also protects front() and subspan(1) below,
    // which need at least the row of heads.
    if (rows.empty()) return;

    const std::vector<String> heads = headsOf(*rows.front());
    for (std::size_t column = 0; column < heads.size(); ++column) {
        put<Label>(frame, {.text = heads[column],
                           .colour = COLOR_TAB_OFF,
                           .x = BuildHelpCell::columnX(column, heads.size()),
                           .fromTop = 25});
    }
    std::vector<Line> lines;
    for (const auto* each : std::span(rows).subspan(1))
        lines.push_back({textsOf(*each, heads.size()), each->hangshu == level});

    const double rowHeight = BuildHelpCell::SIZE.height;
    // How far the list can scroll: 20 lines take 1000, so 554; 5 lines take 250 and fit, so 0.
    const double furthest = std::max(0.0, rowHeight * static_cast<double>(lines.size()) - LIST_HEIGHT);
    const auto list = put<ListOf<BuildHelpCell, Line>>(frame, {.x = 5, .y = 5, .width = 580, .height = LIST_HEIGHT});
    // The list keeps its own copy, since `lines` ends with this function while the list may ask
    // again.
    list->source = [lines] { return lines; };
    list->reload();
    // Brings the present level to the top, as far as the list reaches. Level 5 scrolls by 200;
    // level 20 of 20 would need 950 and stops at 554. This counts on rows that begin with level 1
    // and leave none out.
    list->scrollBy({0, std::clamp(rowHeight * static_cast<double>(level - 1), 0.0, furthest)});
}

}  // namespace

void BuildHelpModule::doLoad(const LoadData& data) {
    // Data of another kind and a slot without a building both end in closing, before any popup is
    // built.
    const auto* wanted = data.as<BuildingData>();
    auto* record = wanted ? the<BuildManager>().getBuildDataById(wanted->id) : nullptr;
    if (!record) return close();

    auto& box =
        popup({.title = join(buildingName(record->id, record->type), "Lv.", record->lv), .width = 610, .height = 774});
    putIntroduction(box, record->type);
    putLevels(box, record->type, record->lv);
}

SCREEN(BuildHelpModule)

}  // namespace ovri
