/*
 * Leafs through the units of a line, keeping a page view, a strip of units and the panels of facts
 * and order in step. After construction only onPageChange sets _position, from which the panels
 * find their recipe. A tap on the strip or a flip key moves the highlight at once; the panels
 * follow when the page view reports the change. refresh redraws locks, pictures and panels without
 * turning the page.
 */
#include "ovri/module/armoryModule/UnitPage.h"

#include "engine/format.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/manager/AudioManager.h"
#include "ovri/module/common/flipKeys.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/common/view/ArmoryPropertyMovie.h"
#include "ovri/module/common/view/AttackDiagram.h"
#include "ovri/module/common/view/OrderBlock.h"
#include "ovri/module/common/view/UnitStrip.h"
#include "ovri/util/Colours.h"
#include "widgets/UINewPageView.h"

namespace ovri {
namespace {

constexpr Int64 UNIT_SOUND = 3022;
constexpr Size PICTURE{400, 300};
constexpr double LARGEST_PICTURE = 1.35, FACTS_HEIGHT = 166;
/// Of the body, on a tall screen.
constexpr double BLOCK_SHARE = 0.27;

}  // namespace

// With 12 recipes, 0 becomes 1 and 40 becomes 12. An empty line still gives 1, so code that looks
// up a recipe by position has to check for null.
UnitPage::UnitPage(Borrowed<Node> window, const ProductionLine& line, int position)
    : TabPage(window), _line(line), _position(std::max(1, std::min<int>(position, std::ssize(line.recipes())))) {
    // The share counts only on a tall body: at a height of 1000 it gives 270, unless LEAST_HEIGHT
    // is more.
    const auto bottom = body().bottom(std::max(OrderBlock::LEAST_HEIGHT, body().height() * BLOCK_SHARE));
    bottom->add(_block = make<OrderBlock>(line, bottom->size()));
    putFacts(*body().bottom(FACTS_HEIGHT));
    _strip = make<UnitStrip>(line, body().width(), [this](int tapped) {
        _strip->highlight(tapped);
        slideTo(tapped);
    });
    const auto shelf = body().bottom(UnitStrip::HEIGHT);
    put<ColourLayer>(shelf,
                     {.opacity = 190, .width = shelf->width(), .height = shelf->height(), .anchor = BOTTOM_LEFT});
    shelf->add(_strip);
    // The stage comes last because it takes its size from the body after the panels have been
    // placed at the bottom.
    putStage(body());
    _strip->highlight(_position);
    _strip->centreOn(_position, false);
}

void UnitPage::putStage(Node& stage) {
    const double width = stage.width(), height = stage.height();
    // Stretched in height alone: a stage 450 high scales the picture by 1.5 upwards and leaves its
    // width.
    put<Picture>(stage, {.file = "image/armory/armory_bg.jpg", .x = width / 2, .y = height / 2})
        ->setScale(1, height / PICTURE.height);
    _pages = put<UINewPageView>(
        stage,
        {.name = "pages", .totalPagesNum = static_cast<int>(_line.recipes().size()), .width = width, .height = height});
    // Width and height are captured by value, since pages are also built after this method has
    // returned.
    _pages->setdelegate([=, this](int page) {
        const auto item = _pages->newItem();
        if (const UnitRecipe* recipe = _line.recipeAt(page)) {
            // Remembered by recipe so that refreshWeaponState can grey or colour it later; a page
            // built again replaces its older entry.
            const auto picture = _pictures[recipe] = put<Picture>(
                item, {.file = join("icon/wuqi/max_", recipe->id, ".png"), .x = width / 2, .y = height / 2});
            // A stage 360 high gives a scale of 1.2; at 450 it would be 1.5, so the limit of 1.35
            // applies.
            picture->setScale(std::min(height / PICTURE.height, LARGEST_PICTURE));
            setGray(picture, !_line.isActivated(*recipe));
        }
        return _pages->addItem(item, page).createPage(page);
    });
    _pages->onTouch([this](const PageEvent& event) {
        if (event.kind == PageEvent::Kind::PageChange) onPageChange(event.pageIdx);
    });
    // Delegate and touch handler have to be in place before this call, which builds the first
    // pages.
    _pages->reload(_position);

    putFlipKeys(stage, _pages,
                {.middle = {width / 2, height / 2}, .spread = width / 2 - 36, .turning = [this](int position) {
                     pointAt(position);
                 }});
    _name = put<Text>(stage, {.style = Text::TITLE, .x = 20, .fromTop = 28, .width = 280});
    _owned = put<Text>(stage, {.size = 20, .x = 20, .fromTop = 60});
    put<UIPushButton>(stage,
                      {.name = "tip", .skin = "#common/btn_tip.png", .x = width - 38, .fromTop = 36, .click = [this] {
                           onInfoClick();
                       }});
}

void UnitPage::putFacts(Node& panel) {
    put<Section>(panel, {.x = panel.width() / 2, .fromTop = 0, .height = FACTS_HEIGHT - 4});
    _bars = put<ArmoryPropertyMovie>(panel, {.x = 10, .y = FACTS_HEIGHT - 6});
    _targets = put<AttackDiagram>(panel, {.x = 360, .y = FACTS_HEIGHT / 2});
    _skill = put<Text>(
        panel, {.size = 18, .align = Align::Centre, .wrap = true, .x = 524, .fromTop = 16, .width = 200, .height = 72});
    auto key = blueKey("detail", getLang("armory_detail"), [this] { onDescClick(); });
    key.x = 524;
    key.y = 44;
    put<UIPushButton>(panel, key);
}

void UnitPage::refresh() {
    refreshWeaponState();
    refreshState();
}

// The strip is centred on _position, as stored by onPageChange, and not on the argument.
void UnitPage::jumpTo(int position) {
    _pages->gotoPage(position);
    _strip->centreOn(_position, false);
}

void UnitPage::hintLevelOf(int position) {
    _strip->hintLevelOf(position);
}

void UnitPage::slideTo(int position) {
    // Ignores a tap during a turn, on the unit already shown, or on a position without a recipe.
    if (_pages->isTurning() || position == _position || !_line.recipeAt(position)) return;
    // Moves the strip before the slide starts, so that the tap is answered at once.
    pointAt(position);
    _pages->gotoPage(position, Turn::Smooth);
}

void UnitPage::pointAt(int position) {
    _strip->highlight(position);
    _strip->centreOn(position, true);
}

void UnitPage::onPageChange(int position) {
    // Stored first, because refreshState looks up its recipe by it.
    _position = position;
    // Needed here as well: a page dragged by hand has not passed through slideTo or the flip keys.
    pointAt(position);
    refreshState();
}

void UnitPage::refreshWeaponState() {
    _strip->showLocks();
    // Covers only the pages built so far. The others get the right colour from the delegate when
    // they are built.
    for (const auto& [recipe, picture] : _pictures) setGray(picture, !_line.isActivated(*recipe));
}

void UnitPage::refreshState() {
    const auto& armory = the<ArmoryManager>();
    const UnitRecipe* recipe = _line.recipeAt(_position);
    const WuQiCfg* unit = recipe ? armory.getWeaponCfgById(recipe->id) : nullptr;
    // Without a recipe or its unit there is nothing to order, so the block is hidden and the rest
    // is skipped.
    _block->setVisible(unit != nullptr);
    if (!unit) return;
    playAudio(UNIT_SOUND);
    _bars->setData(armory.getKeysAndValues(*unit),
                   std::vector<double>(unit->shuxingzhu.begin(), unit->shuxingzhu.end()));
    // A quality without a colour of its own is written in white.
    _name->setText(unit->name, getQualityColor3b(unit->pinzhi).value_or(WHITE));
    _owned->setText(getLang("armory_newOwn", armory.owned(unit->id)));
    _skill->setText(unit->skillmiaoshu + "\n" + unit->kezhimiaoshu);
    _targets->show(unit->gongji_show);
    _block->show(*recipe);
}

void UnitPage::onInfoClick() const {
    if (auto* recipe = _line.recipeAt(_position))
        the<AlertManager>().showWeaponTipsAlert(alertType("onInfoClick"), {.weaponId = recipe->id});
}

void UnitPage::onDescClick() const {
    if (auto* recipe = _line.recipeAt(_position))
        the<AlertManager>().showWeaponDetialTipsAlert(alertType("onDescClick"), recipe->id);
}

// Production and refit get separate alert types, for example RepackClassifyPanel.onInfoClick for a
// refit line.
String UnitPage::alertType(std::string_view handler) const {
    return join(_line.isRefit() ? "RepackClassifyPanel." : "ArmoryClassifyPanel.", handler);
}

}  // namespace ovri
