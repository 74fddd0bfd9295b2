/*
 * Builds a unit's encyclopedia page: a titled window with the unit's picture, star ratings and a
 * scrolling article. The frame, the close button and the picture come first, and the texts follow
 * only if both the unit and its page have rows. The window's size is fixed, so an article of any
 * length has to scroll inside its view.
 */
#include "ovri/module/common/alerts/WeaponDetailTipsAlert.h"

#include "ovri/data/ModelTables.h"
#include "ovri/manager/ArmoryManager.h"
#include "ovri/module/common/alerts/Window.h"
#include "ovri/module/language.h"
#include "ovri/util/Colours.h"
#include "widgets/UIRichText.h"
#include "widgets/UIScrollView.h"

namespace ovri {
namespace {

constexpr Size WINDOW{586, 700}, TEXT_VIEW{550, 430};
constexpr double MIDDLE = WINDOW.width / 2, PICTURE_X = WINDOW.width - 130;
constexpr double RING_FROM_TOP = 186;  // of the stage on which the unit stands

// The rows stand at 122, 160 and 198 from the top. Stars start at x 155 and follow every 42, so a
// rating of 3 fills 155, 197 and 239, and a rating of 0 leaves the label alone.
void createStars(Node& window, const WuQZLCfg& page) {
    const std::pair<const char*, int> ratings[] = {
        {"armory_weili", page.weili}, {"armory_fanghu", page.fanghu}, {"armory_xuhang", page.xuhang}};
    double fromTop = 122;
    for (const auto& [key, stars] : ratings) {
        put<Label>(window, {.text = getLang(key), .size = 24, .x = 20, .fromTop = fromTop, .anchor = CENTER_LEFT});
        for (int star = 0; star < stars; ++star)
            put<Picture>(window, {.file = "#common/star_on.png", .x = 155.0 + 42 * star, .fromTop = fromTop});
        fromTop += 38;
    }
}

// The text is wrapped to the width of the view, so it needs to scroll only vertically. The scroll
// position is set after the text has been added.
void putArticle(Node& window, const String& text) {
    put<UIScrollView>(window, {.direction = Direction::Vertical,
                               .x = 18,
                               .fromTop = 670,
                               .width = TEXT_VIEW.width,
                               .height = TEXT_VIEW.height})
        ->addScrollNode(placed<UIRichText>({.text = text, .size = 20, .space = 7, .width = TEXT_VIEW.width}))
        .scrollToStart();
}

}  // namespace

WeaponDetailTipsAlert::WeaponDetailTipsAlert(Int64 weaponId) {
    const auto window = putTitledPlate(*this, WINDOW, getLang("armory_detail"));
    window->setTouchEnabled(true);
    put<Picture>(
        window,
        {.file = "#common/input_bg.png", .stretch = true, .x = MIDDLE, .fromTop = 455, .width = 565, .height = 435});
    putCloseButton(window, *this);

    const auto& armory = the<ArmoryManager>();
    put<Picture>(window, {.file = "image/common/weapon_bg.png", .x = PICTURE_X, .fromTop = 170});
    if (auto* model = armory.getWeaponIconPath(weaponId)) {
        // The offset brings the model's own centre point onto the ring. fromTop grows downwards,
        // hence the plus: a centre of (10, 20) puts the picture at x 446 and 206 from the top.
        put<Picture>(
            window,
            {.file = model->path, .x = PICTURE_X - model->centerPos.x, .fromTop = RING_FROM_TOP + model->centerPos.y});
    }
    auto* unit = armory.getWeaponCfgById(weaponId);
    auto* page = armory.getWeaponDetailCfgById(weaponId);
    // The close button is in place by now, so the window can be dismissed even if the page is
    // missing.
    if (!unit || !page) return;
    put<Label>(window,
               {.text = page->name, .size = 24, .colour = qualityColour(unit->pinzhi), .x = MIDDLE, .fromTop = 75});
    createStars(*window, *page);
    putArticle(*window, page->ziliao);
}

}  // namespace ovri
