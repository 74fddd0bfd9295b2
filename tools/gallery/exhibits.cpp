#include "tools/gallery/exhibits.h"

#include <numeric>

#include "ovri/data/Layer.h"
#include "ovri/module/armoryModule/ArmoryChangeUI.h"
#include "ovri/module/armoryModule/ProduceCell.h"
#include "ovri/module/armyModule/view/UIDrag.h"
#include "ovri/module/commanderListModule/CommanderTipsModule.h"
#include "ovri/module/commanderModule/view/PrestigeCell.h"
#include "ovri/module/common/AmountPicker.h"
#include "ovri/module/common/Badge.h"
#include "ovri/module/common/CDEffectManager.h"
#include "ovri/module/common/Countdown.h"
#include "ovri/module/common/Decor.h"
#include "ovri/module/common/DigitRow.h"
#include "ovri/module/common/ItemIcons.h"
#include "ovri/module/common/NodeQueue.h"
#include "ovri/module/common/Pathways.h"
#include "ovri/module/common/Popup.h"
#include "ovri/module/common/PrizeDeal.h"
#include "ovri/module/common/RankBands.h"
#include "ovri/module/common/RewardBox.h"
#include "ovri/module/common/Stepper.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/common/view/PropertyShowCell.h"
#include "ovri/module/common/view/RewardRow.h"
#include "ovri/module/common/view/RewardsCell.h"
#include "ovri/module/guideModule/view/EnemyCell.h"
#include "ovri/module/guideModule/view/GuideFightEffect.h"
#include "ovri/module/mainModule/view/JieSuoSkillCell.h"
#include "ovri/module/shipModule/ShipProperty.h"
#include "ovri/net/Proto/Chapter.h"
#include "ovri/util/Captions.h"
#include "ovri/util/Colours.h"
#include "ovri/util/UIEffects.h"
#include "ovri/world/effect/BombContainer.h"
#include "ovri/world/effect/BulletControl.h"
#include "ovri/world/effect/WeaponControl.h"
#include "ovri/world/obj/ActionWeapon.h"
#include "ovri/world/obj/JuDianBuilding.h"
#include "widgets/ListOf.h"
#include "widgets/Shield.h"
#include "widgets/UICheckBoxButtonGroup.h"
#include "widgets/UIEasySlider.h"
#include "widgets/UIImage.h"
#include "widgets/UINewPageView.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

constexpr LAYER POPUP_LAYER = LAYER::PLOT_LAYER;
constexpr Int64 BOOK = 24000001, SCOUTING = 24000007, VIP_CARD = 24000081, SHARD = 21500065, TANK = 11050001;
constexpr Int64 SOLDIER = 12010001;
constexpr auto SCROLL_BAR = "image/common/scrollbar.png";
constexpr auto ICON = "#main/icon_army.png";

void tell(const String& news) {
    dispatchEvent(GALLERY_NEWS, news);
}

Callback says(String news) {
    return [news] { tell(news); };
}

void caption(Node& panel, const String& text, double x, double y = 16) {
    put<Label>(panel, {.text = text, .size = 15, .colour = LABEL_COLOR_TITLE2, .x = x, .y = y});
}

void keys(Node& panel) {
    put<UIPushButton>(panel, {.text = "升级", .size = BUTTON_SIZE_1, .x = 70, .y = 106, .click = says("size 1")});
    put<UIPushButton>(
        panel,
        {.text = "取消", .skin = BUTTON_RED, .size = BUTTON_SIZE_2, .x = 222, .y = 106, .click = says("size 2")});
    put<UIPushButton>(panel, {.text = "开始制造",
                              .skin = BUTTON_YELLOW,
                              .size = BUTTON_SIZE_4,
                              .x = 475,
                              .y = 106,
                              .click = says("size 4")});
    put<UIPushButton>(panel, {.text = "58",
                              .skin = BUTTON_YELLOW,
                              .icon = "#common/gold.png",
                              .iconAt = {-24, 0},
                              .labelOffset = {14, 0},
                              .x = 95,
                              .y = 42,
                              .click = says("with an icon")});
    put<UIPushButton>(panel, {.text = "已领取", .x = 245, .y = 42})->setGray(true);
    put<UIPushButton>(panel, {.text = "只按一次", .x = 395, .y = 42, .click = [](ButtonEvent& event) {
                                  event.target.setGray(true);
                              }});
    put<UIPushButton>(panel, {.skin = "#common/btn_tip.png", .x = 510, .y = 42, .click = says("help")});
    put<UIPushButton>(panel, {.skin = "#common/btn_close.png", .x = 584, .y = 42, .click = says("close")});
}

void buttonStates(Node& panel) {
    auto mirrored = put<UIPushButton>(panel, {.skin = "image/common/btn_flip.png", .flipX = true, .x = 50, .y = 40});
    put<UIPushButton>(
        panel, {.text = "按下变色", .pressedSkin = BUTTON_YELLOW, .x = 170, .y = 40, .click = says("two pictures")});
    put<UIPushButton>(panel, {.text = "灰而可按", .x = 320, .y = 40, .click = says("grey but enabled")})
        ->setGray(true, true);
    put<UIPushButton>(panel, {.text = "已停用", .disabledSkin = BUTTON_RED, .x = 470, .y = 40})
        ->setButtonEnabled(false);
    const auto copy = mirrored->clone();
    copy->setFlippedX(false);
    copy->setX(590);
    panel.add(copy);
}

void checkBoxes(Node& panel) {
    const auto told = [](bool on) { tell(on ? "on" : "off"); };
    put<UICheckBoxButton>(panel, {.text = "今日不再提示", .x = 42, .y = 36, .changed = told});
    put<UICheckBoxButton>(panel, {.text = "自动领取", .selected = true, .x = 215, .y = 36, .changed = told});
    setGray(put<UICheckBoxButton>(panel, {.text = "不可用", .selected = true, .x = 355, .y = 36}), true);
    put<UICheckBoxButton>(panel, {.skins = CheckBoxSkins::onOff(), .x = 560, .y = 36, .changed = told});
}

void groups(Node& panel) {
    auto dots = put<UICheckBoxButtonGroup>(panel, {.labels = std::vector<String>(4),
                                                   .skins = CheckBoxSkins::dot(),
                                                   .spacing = 12,
                                                   .selected = 1,
                                                   .enabled = false,
                                                   .x = 460,
                                                   .y = 26});
    put<UICheckBoxButtonGroup>(panel, {.labels = {"队列", "图纸", "部件", "仓库"},
                                       .spacing = 4,
                                       .selected = 1,
                                       .x = 44,
                                       .y = 70,
                                       .changed = [dots](int index) { dots->setSelectedIndex(index); }});
    put<UICheckBoxButtonGroup>(panel, {.labels = {"自由加入", "需要审批"},
                                       .skins = CheckBoxSkins::tick(),
                                       .spacing = 30,
                                       .selected = 2,
                                       .labelSize = 18,
                                       .onColour = LABEL_COLOR_1,
                                       .labelAnchor = CENTER_LEFT,
                                       .x = 10,
                                       .y = 18,
                                       .changed = [](int index) { tell(join("choice ", index)); }});
}

void bars(Node& panel) {
    const auto bar = [&](int colour, double x, double y) {
        return put<Bar>(
            panel, {.image = join("#common/progress", colour, ".png"), .labelSize = 16, .x = x, .y = y, .width = 280});
    };
    bar(4, 165, 96)->show(2, 3);
    bar(1, 475, 96)->show(12, 8);
    bar(2, 165, 62)->show(3, 100);
    bar(3, 475, 62)->show(5, 0);
    for (const int step : {0, 1, 2}) {
        put<Bar>(panel, {.fill = Fill::Clip,
                         .levelColours = true,
                         .percent = 20.0 + 35 * step,
                         .x = 68.0 + 97 * step,
                         .y = 28,
                         .width = 86,
                         .height = 14});
    }
    put<UILoadingBar>(panel, {.image = "#common/progress3.png",
                              .insets = BAR_INSETS,
                              .fromRight = true,
                              .percent = 60,
                              .x = 337,
                              .y = 20,
                              .width = 276,
                              .height = 16});
}

void amounts(Node& panel) {
    auto count = put<Label>(panel, {.colour = LABEL_COLOR_new, .x = 614, .y = 96, .anchor = CENTER_RIGHT});
    auto slider =
        put<UIEasySlider>(panel, {.max = 60, .x = 270, .y = 96, .width = 378, .changed = [count](double value) {
                                      count->setText(join(std::floor(value), " / 60"));
                                  }});
    slider->setValue(24);
    stepWhileHeld(*put<UIPushButton>(panel, {.skin = "#common/btn_minus.png", .x = 45, .y = 96}),
                  [slider] { slider->addValue(-1); });
    stepWhileHeld(*put<UIPushButton>(panel, {.skin = "#common/btn_add.png", .x = 495, .y = 96}),
                  [slider] { slider->addValue(1); });
    put<Stepper>(panel, {.count = 5,
                         .max = 200,
                         .showsMax = true,
                         .maxButton = true,
                         .minButton = true,
                         .typed = true,
                         .x = 320,
                         .y = 36,
                         .width = 180,
                         .height = 40});
}

void entries(Node& panel) {
    put<TextEntry>(panel,
                   {.placeholder = "最多六个字", .maxLength = 6, .x = 120, .y = 40, .width = 190, .changed = tell});
    put<TextEntry>(panel, {.text = "secret", .secret = true, .x = 320, .y = 40, .width = 190});
    put<TextEntry>(panel, {.text = "不可修改", .colour = COLOR_7, .x = 520, .y = 40, .width = 190})->setEnabled(false);
}

void taps(Node& panel) {
    constexpr std::pair<const char*, Press> LOOKS[] = {
        {"Shrink", Press::Shrink}, {"Brighten", Press::Brighten}, {"Darken", Press::Darken}};
    double x = 70;
    for (const auto& [name, press] : LOOKS) {
        onTap(put<Picture>(panel, {.file = ICON, .x = x, .y = 70}), {.press = press}, says(name));
        caption(panel, name, std::exchange(x, x + 120));
    }
    registerLongPressAndClickEvent(put<Picture>(panel, {.file = ICON, .x = x, .y = 70}),
                                   {says("click"), says("long press"), says("long press ended")});
    caption(panel, "long press", x);

    auto ground = put<Node>(panel, {.x = 555, .y = 70});
    ground->setScale(1, 0.5);
    put<ColourLayer>(ground, {.colour = LABEL_COLOR_2, .width = 84, .height = 84, .anchor = CENTER})->setRotation(45);
    create45Touch(put<Node>(panel, {.x = 555, .y = 70}), {84, 84}, says("diamond"));
    caption(panel, "diamond", 555);
}

void richTexts(Node& panel) {
    String qualities;
    for (int quality = 1; quality <= 6; ++quality)
        qualities += getQualityRGB(quality) + getQualityColorName(quality) + "品质 ";
    put<UIRichText>(panel, {.text = qualities, .size = 20, .x = 25, .y = 80});
    put<UIRichText>(panel, {.size = 18,
                            .space = 4,
                            .x = 25,
                            .y = 72,
                            .width = 590,
                            .anchor = TOP_LEFT,
                            .touched = [](const String& name, Point) { tell(name); }})
        ->setTable({RichTextRun{.text = "敌军舰队正在接近，请立即布防！花费", .colour = COLOR_MILK_WHITE},
                    RichImage{.file = "#common/gold.png", .scale = 0.7},
                    RichTextRun{.text = "58", .colour = LABEL_COLOR_1},
                    RichTextRun{.text = "可立即完成全部工事，或向军团求援：", .colour = COLOR_MILK_WHITE},
                    RichTextRun{
                        .text = "申请加入", .colour = COLOR_2, .underlined = true, .touchable = true, .name = "link"}});
}

/// A tappable cell with a button on it.
class Card : public Node {
public:
    Card() {
        setSize({130, 116});
        put<Picture>(*this, {.file = "#common/input_bg.png",
                             .stretch = true,
                             .width = width(),
                             .height = height(),
                             .anchor = BOTTOM_LEFT});
        _title = put<Label>(*this, {.colour = COLOR_MILK_WHITE, .x = 65, .fromTop = 26});
        put<UIPushButton>(*this, {.text = "出征", .size = BUTTON_SIZE_1, .x = 65, .y = 38, .click = [this] {
                                      tell("button of " + _title->text());
                                  }});
        onTap(*this, [this] { tell(_title->text()); });
    }

    void show(int number) { _title->setText(join("第", number, "队")); }

private:
    Ref<Label> _title;
};

std::vector<int> tenThousand() {
    std::vector<int> numbers(10'000);
    std::iota(numbers.begin(), numbers.end(), 1);
    return numbers;
}

void list(Node& panel) {
    auto cards = put<ListOf<Card, int>>(
        panel, {.direction = Direction::Horizontal, .gap = 6, .x = 22, .y = 14, .width = 596, .height = 116});
    cards->source = tenThousand;
    cards->fill = &Card::show;
    cards->reload();
}

void pages(Node& panel) {
    constexpr int PAGES = 4;
    auto dots = put<UICheckBoxButtonGroup>(panel, {.labels = std::vector<String>(PAGES),
                                                   .skins = CheckBoxSkins::dot(),
                                                   .spacing = 12,
                                                   .selected = 1,
                                                   .enabled = false,
                                                   .x = 320,
                                                   .y = 8,
                                                   .anchor = BOTTOM_CENTER});
    auto view = put<UINewPageView>(
        panel, {.totalPagesNum = PAGES, .circular = true, .x = 90, .y = 32, .width = 460, .height = 90});
    view->setdelegate([&view = *view](int page) {
        auto item = view.newItem();
        put<Picture>(item, {.file = join("#common/itemBg_", page + 1, ".png"),
                            .stretch = true,
                            .x = 230,
                            .y = 45,
                            .width = 440,
                            .height = 84});
        put<Label>(item, {.text = join("第", page, "页"), .size = 26, .x = 230, .y = 45});
        return view.addItem(item, page).createPage(page);
    });
    view->onTouch([dots](const PageEvent& event) { dots->setSelectedIndex(event.pageIdx); }).reload();
    for (const auto side : {UINewPageView::Side::Left, UINewPageView::Side::Right}) {
        put<UIPushButton>(panel,
                          {.skin = "image/common/btn_flip.png",
                           .flipX = side == UINewPageView::Side::Left,
                           .x = 320.0 + 268 * static_cast<int>(side),
                           .y = 77,
                           .click = [view, side] { view->gotoPage(view->getNextPageIndex(side), Turn::Smooth); }});
    }
}

void numbers(Node& panel) {
    put<ColourLayer>(panel,
                     {.colour = COLOR_MILK_WHITE, .x = 560, .y = 104, .width = 90, .height = 30, .anchor = CENTER});
    for (int index = 0; index < 10; ++index) {
        put<DigitRow>(
            panel,
            {.text = "1945", .type = NumType(index + 1), .x = 80.0 + 120 * (index % 5), .y = 148.0 - 44 * (index / 5)});
    }
    put<Badge>(panel, {.count = 3, .x = 50, .y = 42});
    put<Badge>(panel, {.count = 42, .x = 100, .y = 42});
    put<Badge>(panel, {.count = 100, .x = 150, .y = 42});
    put<Badge>(panel, {.count = 1280, .capped = false, .x = 210, .y = 42});
    for (const int level : {3, 12}) put<Node>(panel, {.x = 280.0 + 8 * level, .y = 42})->add(createVipNode(level));
}

void captions(Node& panel) {
    put<Node>(panel, {.x = 135, .y = 14})->add(createBubbleTalk({.text = "指挥官，工厂已经建好了，快来看看吧！"}));
    addNavigator(panel, {270, 68},
                 {.file = "image/common/btn_flip.png",
                  .anchor = CENTER_LEFT,
                  .steps = {moveBy(0.4, {-10, 0}), moveBy(0.4, {10, 0})},
                  .text = "点击这里继续",
                  .word = {.background = "image/common/tips_bg.png", .width = 125}});
    auto frame = createFrame({80, 100});
    put<Label>(frame, {.text = wordVertical("司令部"), .colour = LABEL_COLOR_1, .x = 40, .y = 50});
    put<Node>(panel, {.x = 530, .y = 18})->add(frame);
}

void openDialog() {
    auto dialog = put<Node>(layer(POPUP_LAYER), {.x = display::cx(), .y = display::cy()});
    put<Picture>(dialog, {.file = "image/common/tips_bg.png", .insets = COMMON_9IMAGES_1, .width = 360, .height = 180});
    put<UIPushButton>(dialog, {.text = "关闭", .click = [&dialog = *dialog] {
                                   addCloseEffect(dialog, [&dialog] { dialog.remove(); });
                               }});
    addShowEffect(dialog);
}

void openShield(ButtonEvent& event) {
    UIButton& button = event.target;
    if (!layer(POPUP_LAYER).children().empty()) return layer(POPUP_LAYER).removeChildren();
    put<Shield>(layer(POPUP_LAYER), {.shape = BUTTON_BLUE, .centre = button.toWorld({}), .hole = {160, 76}});
}

void openFullWindow() {
    auto window = createFullWindow("#common/vip_name.png", [] { layer(POPUP_LAYER).removeChildren(); });
    window->setPosition(display::centre());
    layer(POPUP_LAYER).add(window);
}

void openPopup() {
    auto box = put<Popup>(layer(LAYER::FRAME_LAYER), {.title = "获得奖励",
                                                      .x = display::cx(),
                                                      .y = display::cy(),
                                                      .width = 520,
                                                      .height = 260,
                                                      .outside = Outside::Closes});
    put<RewardRow>(box, {.rewards = {{BOOK, 3}, {SHARD, 20}, {TANK, 150}}, .y = 140, .width = 520});
    put<UIPushButton>(box, {.text = "领取", .skin = BUTTON_YELLOW, .x = 260, .y = 50, .click = [&box = *box] {
                                box.close();
                                showEffectTo({{BOOK, 3}, {SHARD, 2}});
                            }});
}

void effects(Node& panel) {
    const auto key = [](const char* text, ButtonListener click) {
        return placed<UIPushButton>({.text = text, .size = BUTTON_SIZE_2, .click = std::move(click)});
    };
    const auto marked = key("弹窗", openDialog);
    auto row = put<UIBoxLayout>(panel, {.x = 45, .y = 32, .width = 570});
    row->addWidget(marked);
    for (const auto& each : {key("遮罩", openShield), key("全屏", openFullWindow), key("奖励", openPopup)}) {
        row->addStretch().addWidget(each);
    }
    put<Node>(row, {.x = marked->x(), .y = marked->y()})->add(createBtnEffect({120, 50}));
}

void countdowns(Node& panel) {
    const auto left = TimeLeft::fromNow(104);
    put<Countdown>(panel, {.left = left, .total = 180, .x = 135, .y = 30, .width = 220, .done = says("time is up")});
    put<Countdown>(panel, {.left = TimeLeft::fromNow(90'000), .x = 325, .y = 30});
    put<Countdown>(panel, {.left = left, .form = Countdown::Form::Latin, .x = 450, .y = 30});
    put<Countdown>(panel, {.left = left, .form = Countdown::Form::Digits, .x = 560, .y = 30});
}

/// A skill that cools down after each tap.
class SkillIcon : public CooldownIcon {
public:
    SkillIcon() : CooldownIcon({.name = "skill", .width = 80, .height = 80}) {
        put<ItemCell>(*this, {.item = {SCOUTING}, .isNum = false, .x = 40, .y = 40, .click = [this] { use(); }});
        _seconds = put<Label>(*this, {.size = 28, .outline = Outline{}, .x = 40, .y = 40, .z = 2});
    }

    void use() { the<CDEffectManager>().startCD(Cooldown::fromNow(4000), *this); }

    Size getCDEffectSize() const override { return size(); }
    WhenOver addCDEffect(Ref<Sweep> effect, Int64) override {
        effect->setPosition(size().centre());
        add(effect, 1);
        return WhenOver::RemoveSweep;
    }
    void updateCD(Int64 left) override { _seconds->setText(join((left + 999) / 1000)); }
    void removeCDEffect() override { _seconds->setText(""); }

private:
    Ref<Label> _seconds;
};

void items(Node& panel) {
    put<ItemCell>(panel, {.item = {BOOK, 1280}, .x = 65, .y = 55});
    put<ItemCell>(panel, {.item = {VIP_CARD}, .x = 155, .y = 55});
    put<ItemCell>(panel, {.item = {SHARD, 20}, .x = 245, .y = 55});
    put<ItemCell>(panel, {.item = {TANK, 150}, .x = 335, .y = 55})->setBgGray(true);
    put<ItemCell>(panel, {.item = {TANK, 7}, .size = 50, .x = 410, .y = 55});
    put<ItemCell>(panel, {.x = 485, .y = 55})->clear();
    auto skill = make<SkillIcon>();
    put<Node>(panel, {.x = 535, .y = 15})->add(skill);
    skill->use();
}

void dragging(Node& panel) {
    constexpr int SLOT = 1;
    auto drag = put<UIDrag>(panel, {.isExchangeModel = true, .isISOModel = true, .z = 5});
    drag->setSize(panel.size());
    drag->setOnDragMoveBeforeEvent(
        [](UIDragItem& item, Point) { return item.getGroup() != SLOT || item.getDragObj(); });
    drag->setOnDragDownBeforeEvent([](UIDragItem& item, UIDragItem* target, Point) {
        return target && target->getGroup() == SLOT && (item.getGroup() == SLOT || !target->getDragObj());
    });
    drag->setOnDragDownAfterEvent([](UIDragItem&, UIDragItem&, Point) { tell("dropped"); });
    for (double x = 70; const Int64 itemId : {TANK, BOOK}) {
        const auto cell = [itemId] { return placed<ItemCell>({.item = {itemId}, .isNum = false, .canClick = false}); };
        const auto stock = cell();
        stock->setPosition({std::exchange(x, x + 100), 60});
        panel.add(stock);
        drag->addDragItem(stock, {.clone = cell});
    }
    for (const double x : {290, 400, 510}) {
        auto slot = put<UIImage>(
            panel, {.file = "#common/input_bg.png", .stretch = true, .x = x, .y = 12, .width = 96, .height = 96});
        drag->addDragItem(slot, {.group = SLOT});
    }
}

void badInput(Node& panel) {
    const String broken = "坏字节\xff\xe4\xb8 #ff0 #00ff00" + String(70, 'W') + "#<l>";
    put<UIRichText>(panel, {.text = broken, .size = 18, .x = 25, .y = 140, .width = 590, .anchor = TOP_LEFT});
    put<UIPushButton>(panel, {.text = "没有图片",
                              .skin = "image/none.png",
                              .labelColour = WHITE,
                              .x = 70,
                              .y = 36,
                              .click = says("no picture")});
    put<Bar>(panel, {.x = 220, .y = 36, .width = 160})->show(0, 0);
    put<UIEasySlider>(panel, {.min = 1, .max = 0, .x = 410, .y = 36, .width = 160});
    put<ItemCell>(panel, {.item = {-1, 5}, .size = 50, .x = 560, .y = 40});
}

Ref<Picture> card(Size size) {
    return placed<Picture>(
        {.file = "#common/bg3.png", .insets = CELL_SCALE9_2, .width = size.width, .height = size.height});
}

class RankRow : public Node {
public:
    RankRow() : Node({.width = 590, .height = 66}) {
        auto back = card(size());
        back->setAnchor(BOTTOM_LEFT);
        add(back);
        _name = put<Label>(*this, {.colour = COLOR_MILK_WHITE, .x = 24, .y = 33, .anchor = CENTER_LEFT});
        put<UIPushButton>(*this, {.text = "查看", .size = BUTTON_SIZE_1, .x = 530, .y = 33, .click = [this] {
                                      tell(_name->text());
                                  }});
    }

    void show(int rank) { _name->setText("第" + std::to_string(rank) + "名"); }

private:
    Ref<Label> _name;
};

void longList(Node& panel) {
    auto list = put<ListOf<RankRow, int>>(
        panel, {.gap = 4, .scrollbarImg = SCROLL_BAR, .x = 15, .y = 12, .width = 610, .height = 245});
    list->source = tenThousand;
    list->fill = [](RankRow& row, int rank) { row.show(rank); };
    list->reload();
}

void keptRows(Node& panel) {
    const ListedItem goods[] = {{BOOK, 12, true}, {SCOUTING, 3}, {VIP_CARD, 1, true}, {SHARD, 4500}};
    panel.add(createListView(
        goods,
        {.direction = Direction::Horizontal, .scrollbarImg = SCROLL_BAR, .x = 20, .y = 20, .width = 230, .height = 100},
        6));
    const Int64 links[] = {10, 10, 10};
    auto ways = put<UIListView>(panel, {.scrollbarImg = SCROLL_BAR, .x = 262, .y = 14, .width = 364, .height = 124});
    setPathwayToListView(*ways, links, [](Int64 link) { tell(join("link ", link)); });
}

void textStyles(Node& panel) {
    const auto line = put<ButtonRow>(panel, {.x = 320, .y = 28, .width = 620});
    const std::pair<const char*, TextStyle> styles[] = {
        {"TITLE", Text::TITLE}, {"NAME", Text::NAME}, {"BODY", Text::BODY}, {"MUTED", Text::MUTED},
        {"GOLD", Text::GOLD},   {"GOOD", Text::GOOD}, {"BAD", Text::BAD}};
    for (const auto& [name, style] : styles) put<Text>(line, {.text = name, .style = style});
}

void kitRows(Node& panel) {
    const auto column = put<Column>(panel, {.gap = ListRow::GAP, .x = 320, .y = 462});
    const auto good = put<ListRow>(column, {.button = blueKey("buy", "购买", says("buy")), .tapped = says("row")});
    good->showItem(SCOUTING);
    good->putAside<Price>({.amount = 28});
    const auto task = put<ListRow>(
        column, {.icon = ICON, .title = "扩充军备", .detail = "已生产 " + coloured("12", COLOR_2) + " 辆"});
    task->putAside<ClaimButton>({.waits = true})->setStatus(ClaimStatus::READY);
    task->putUnder<Bar>({.labelSize = 16})->show(12, 20);
    put<ListRow>(column, {.well = false,
                          .title = "战斗报告",
                          .detail = verbatim("a#ff0000b") + " 挑战 你，" + coloured("挑战失败", Text::BAD.colour)})
        ->setNote("12月23日 04:26");
    const auto band = make<RankBandRow>();
    band->show({4, 5, {{BOOK, 12}, {SCOUTING, 3}, {VIP_CARD, 1}}});
    column->add(band);
}

void section(Node& panel) {
    const auto plate = put<Section>(panel, {.title = "追加制造", .note = "今日剩余 18 次", .x = 320, .y = 360});
    const auto fact = put<Fact>(plate, {.label = "侦察机图纸", .value = "24 / 60", .width = plate->innerWidth()});
    put<AmountPicker>(plate, {.max = 60, .count = 24, .width = plate->innerWidth(), .changed = [fact](Int64 count) {
                                  fact->setValue(join(count, " / 60"));
                              }});
    const auto costs = put<ButtonRow>(plate, {.width = plate->innerWidth()});
    put<Price>(costs, {.itemId = GameDef::ITEM_IRON, .amount = 12500, .warns = false});
    put<Price>(costs, {.itemId = BOOK, .amount = 3});
    put<Price>(costs, {.amount = 58, .warns = false});
    put<ButtonRow>(plate, {.buttons = {redKey("no", "取 消", says("no")), goldKey("yes", "开始制造", says("yes"))}});
    put<Footer>(panel,
                {.notes = {"共 3 封", "战报最多保留20条"}, .buttons = {blueKey("read", "全部已读", says("read"))}});
}

void ranking(Node& panel) {
    const auto table = put<RankTable>(
        panel,
        {.columns = {{"排名"}, {"指挥官", 2}, {"战力", 1, Text::GOLD}}, .ownLine = true, .width = 640, .height = 392});
    table->show(
        {{1, {"北海舰队总司令", "8.12M"}}, {2, {"林海", "7.4M"}, true}, {3, {"铁锚老兵", "960K"}}, {4, {"a", "12"}}});
    table->showOwn({0, {"林海", "7.4M"}});
}

void grids(Node& panel) {
    const auto grid = put<GridOf<ItemCell, Int64>>(panel, {.width = 400, .height = 140});
    grid->source = [] { return std::vector<Int64>(30, BOOK); };
    grid->makeCell = [] { return placed<ItemCell>({}); };
    grid->fill = [](ItemCell& cell, Int64 id) { cell.setItemDatas(id); };
    grid->reload();
    put<UIListView>(panel, {.empty = "暂无战报", .x = 400, .width = 240, .height = 140})->reload();
}

void prizes(Node& panel) {
    const auto deal = put<PrizeDeal>(panel, {.pitch = {120, 0}, .from = {300, 0}, .x = 460, .y = 80});
    for (const int status : {ClaimStatus::NOT_YET, ClaimStatus::READY, ClaimStatus::CLAIMED}) {
        put<RewardBox>(panel, {.pulses = true,
                               .x = 50.0 + 85 * status,
                               .y = 70,
                               .tapped =
                                   [deal] {
                                       deal->deal({{BOOK, 2}, {SCOUTING, 1}});
                                   }})
            ->setStatus(status);
    }
    put<RewardsCell>(panel, {.showBg = true, .x = 330, .y = 80})->updateCell(SCOUTING, 3).addNameBg();
}

void strongholds(Node& panel) {
    for (double x = 140; const XSCJuDianCfg& held : rows<XSCJuDianCfg>()) {
        const auto stronghold = make<JuDianBuilding>();
        panel.add(stronghold);
        stronghold->setData(held);
        stronghold->setPosition({x, 80});
        stronghold->setScale(0.8);
        x += 270;
    }
    struct Sentry : Node {
        ActionWeapon action;
    };
    const auto sentry = make<Sentry>();
    panel.add(sentry);
    sentry->action.setAvatar(put<Picture>(sentry, {.x = 585, .y = 80}), SOLDIER);
    sentry->action.start();
}

void landing(Node& panel) {
    const auto target = put<Node>(panel, {.x = 320, .y = 110});
    panel.setClip(Rect{0, 0, panel.width(), panel.height()});
    const auto bombs = put<BombContainer>(target, {.z = 1});
    bombs->addEvent(EventName::SEA_WAR_BOMB, [&bombs = *bombs](const SeaHit& hit) { bombs.addBomb(hit); });
    const std::vector<Point> ships{{-220, -60}, {-240, 20}};
    for (const Point at : ships) put<Picture>(target, {.file = "#seaWar/ship_small_4.png", .x = at.x, .y = at.y});
    put<BulletControl>(target, {.firePoints = ships})->start();
    put<WeaponControl>(target, {.units = {{1, 11010001, 1}, {2, 12010001, 1}, {4, 13010001, 1}, {6, 14010001, 1}}})
        ->start();
}

void commanderSkills(Node& panel) {
    put<JieSuoSkillCell>(panel, {.x = 200, .y = 110})->updateCellInfo(61000001, "救援", "加快下一次行军");
    put<JieSuoSkillCell>(panel, {.showLv = false, .canClick = false, .x = 440, .y = 110})
        ->updateCellInfo(61000003, "修复", "尚未激活")
        .setGray(true);
}

void unitCards(Node& panel) {
    put<ProducePanel>(panel,
                      {.line = {Work::Production, factoryOf(1), 1}, .y = 70, .width = panel.width(), .height = 190})
        ->reload();
    put<PropertyShowCell>(panel, {.itemId = GameDef::ITEM_IRON, .value = 1300, .most = 2000, .x = 40, .y = 34});
    put<ArmoryChangeUI>(panel, {.x = 380, .y = 34});
}

void landAttacks(Node& panel) {
    using enum GuideFightEffect::Side;
    for (const auto side : {LowerRight, LowerLeft, UpperLeft, UpperRight}) {
        const auto attack = put<GuideFightEffect>(panel, {.x = 320, .y = 160});
        attack->setScale(0.8);
        attack->setData(side);
    }
}

void lastNews(Node& panel) {
    const auto queue = put<NodeQueue>(panel);
    for (int line = 1; line <= 6; ++line) queue->push(make<Text>(Text::Options{.text = join("News ", line)}));
}

void enemyMarks(Node& panel) {
    constexpr UInt32 CHAPTER = 1, PASSED = 1301, OPEN = 1302, CLOSED = 1303;
    ChapterListRsp campaign{{{.chapterId = CHAPTER, .battleList = {{.battleId = PASSED, .isPass = 1}}}}};
    events().dispatchMessage(ChapterListRsp::opcode, &campaign);
    for (double x = 80; const Int64 stage : {PASSED, OPEN, CLOSED}) {
        for (const Int64 player : {Int64{1}, Int64{GameDef::NEW_BOSS_ID}}) {
            put<EnemyCell>(panel, {.x = x, .y = 60})->setData({player, CHAPTER, stage});
            x += 95;
        }
    }
}

void carrierFigures(Node& panel) {
    constexpr Int64 HEAVY_CARRIER = 51000004;
    put<ShipProperty>(panel, {.clickSkill = true, .showFull = true, .x = 30, .y = 8, .width = 580})
        ->updateData(HEAVY_CARRIER);
}

constexpr Exhibit EXHIBITS[] = {
    {"UIPushButton", 140, keys},
    {"UIPushButton: skins by state, mirrored, cloned", 76, buttonStates},
    {"UICheckBoxButton", 68, checkBoxes},
    {"UICheckBoxButtonGroup", 128, groups},
    {"Bar, UILoadingBar", 116, bars},
    {"UIEasySlider, Stepper", 122, amounts},
    {"TextEntry", 72, entries},
    {"onTap", 114, taps},
    {"UIRichText", 112, richTexts},
    {"ListOf, 10,000 entries", 134, list},
    {"UINewPageView", 126, pages},
    {"DigitRow, Badge, createVipNode", 172, numbers},
    {"createBubbleTalk, addNavigator, createFrame", 126, captions},
    {"createBtnEffect, addShowEffect, Shield, createFullWindow, Popup", 112, effects},
    {"ListOf, 10,000 rows", 262, longList},
    {"createListView, setPathwayToListView", 144, keptRows},
    {"Countdown", 58, countdowns},
    {"ItemCell, CooldownIcon", 106, items},
    {"UIDrag: from the left into a slot, UIImage", 114, dragging},
    {"Text", 56, textStyles},
    {"Column, ListRow, Price, ClaimButton, RankBandRow", 466, kitRows},
    {"Section, Fact, AmountPicker, ButtonRow, Footer", 364, section},
    {"RankTable", 396, ranking},
    {"ShipProperty: at the top level; tap the skill", 216, carrierFigures},
    {"CommanderTipsModule", 166,
     [](Node& panel) { put<CommanderTipsModule>(panel, {.x = 320, .y = 83})->showAlert("general"); }},
    {"GridOf, an empty list", 144, grids},
    {"RewardBox, RewardsCell, PrizeDeal: tap a box", 134, prizes},
    {"JuDianBuilding, ActionWeapon", 190, strongholds},
    {"BulletControl, WeaponControl: the landing begins after five seconds", 190, landing},
    {"ProducePanel, PropertyShowCell, ArmoryChangeUI", 266, unitCards},
    {"PrestigeCell", 118, [](Node& panel) { put<PrestigeCell>(panel, {.x = 320, .y = 59}); }},
    {"JieSuoSkillCell", 164, commanderSkills},
    {"GuideFightEffect: from all sides", 350, landAttacks},
    {"EnemyCell: passed, open and closed", 120, enemyMarks},
    {"NodeQueue: the last four of six", 230, lastNews},
    {"Bad input", 144, badInput},
};

}  // namespace

std::span<const Exhibit> exhibits() {
    return EXHIBITS;
}

}  // namespace ovri
