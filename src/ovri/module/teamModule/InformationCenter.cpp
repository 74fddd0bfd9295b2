/*
 * Shows one of three logs from TeamManager in a list with a head for time and text. The list pulls
 * its lines through linesOf for the current _log, and its key for more asks the manager for the
 * next page of that log; when a page has come, updateInfo reloads the list. The helpers that look
 * at pages go through read(), which hides that the intelligence log has entries of another type
 * than the other two.
 */
#include "ovri/module/teamModule/InformationCenter.h"

#include "ovri/manager/TeamManager.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/teamModule/intelligenceText.h"

namespace ovri {
namespace {

using enum InformationCenter::Log;

constexpr double RIM = 5, HEAD_HEIGHT = 40;
constexpr double SHADE = 0.45 * OPAQUE;  // the texts are full of bright red and green

NewsLine lineOf(const CorpsInformation& news) {
    return {NewsLine::Form::Markup, news.infoTime, intelligenceText(news)};
}

NewsLine lineOf(const KeyString& news) {
    // In these entries the key holds the time and the value the text.
    return {NewsLine::Form::ColourRuns, news.key, news.value};
}

/// Calls `reader` with the pages of that log.
auto read(InformationCenter::Log log, const auto& reader) {
    const auto& team = the<TeamManager>();
    // The reader is compiled for each page type and has to return the same type for both, as
    // read() deduces a single one.
    if (log == INTELLIGENCE) return reader(team.getJunQingList());
    return reader(log == CIVIL ? team.getMinQingList() : team.getHonorList());
}

bool hasArrived(InformationCenter::Log log) {
    return read(log, [](const auto& pages) { return pages.lastPage() > 0; });
}

std::vector<NewsLine> linesOf(InformationCenter::Log log) {
    return read(log, [](const auto& pages) {
        std::vector<NewsLine> lines;
        for (const auto& news : pages.entries()) lines.push_back(lineOf(news));
        if (pages.hasMore()) lines.push_back({.form = NewsLine::Form::MoreKey});
        return lines;
    });
}

void askNextPage(InformationCenter::Log log) {
    auto& team = the<TeamManager>();
    if (log == INTELLIGENCE) return team.reqCorpsInformationReq();
    team.reqCorpsMinQingReq(log == CIVIL ? TeamManager::CIVIL_NEWS : TeamManager::HONOUR_NEWS);
}

}  // namespace

InformationCenter::InformationCenter(const Options& options) {
    constexpr double WIDTH = InfoCenterCell::WIDTH, TIME_WIDTH = InfoCenterCell::TIME_WIDTH;
    setSize({options.width, options.height});
    // With a height of 600 the list gets 600 - 40 - 20 = 540 and the ground 550, which leaves a
    // rim of 5 above and below the list.
    const double listHeight = height() - HEAD_HEIGHT - 4 * RIM;
    const Size ground{WIDTH, listHeight + 2 * RIM};
    putPlate(*this, ground)->setPosition({RIM, RIM});
    put<ColourLayer>(*this, {.opacity = SHADE, .x = RIM, .y = RIM, .width = ground.width, .height = ground.height});
    const auto head = putPlate(*this, {WIDTH, HEAD_HEIGHT}, "#common/input_bg.png");
    head->setPosition({RIM, height() - HEAD_HEIGHT - RIM / 2});
    for (const auto& [key, x] : {std::pair{"team_1146", TIME_WIDTH / 2}, {"team_1147", (WIDTH + TIME_WIDTH) / 2}})
        put<Text>(head, {.text = getLang(key), .align = Align::Centre, .x = x, .y = HEAD_HEIGHT / 2});

    _list = put<ListOf<InfoCenterCell, NewsLine>>(
        *this, {.name = "news", .empty = getLang("team_noNews"), .y = 2 * RIM, .width = width(), .height = listHeight});
    // Both callbacks read _log when they run, so the list follows a change of log without being
    // rebuilt.
    _list->makeCell = [this] { return make<InfoCenterCell>([this] { askNextPage(_log); }); };
    _list->source = [this] { return linesOf(_log); };
}

void InformationCenter::fetch() const {
    the<TeamManager>().cleanInfomation();
    for (const Log log : {INTELLIGENCE, CIVIL, HONOUR}) askNextPage(log);
}

void InformationCenter::onSelectedMenu(Log log) {
    _log = log;
    // The old place belonged to the log shown before, so it is not kept.
    refresh(Keep::Nothing);
}

void InformationCenter::refresh(Keep keep) {
    _list->setVisible(hasArrived(_log));  // "no news" would not be true yet
    _list->reload(keep);
}

}  // namespace ovri
