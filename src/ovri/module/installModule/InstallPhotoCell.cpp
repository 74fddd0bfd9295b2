/*
 * Builds the slots for one kind of avatar piece and turns taps on them into PiecePick events. The
 * constructor sends frames to a two-column plate of their own and the other kinds to four-column
 * sections, one for each list that the InstallManager gives. Both ways end in putSlot, whose tap
 * leads to onCellClick. The picked id and its highlight belong to the whole grid, so a pick in one
 * section clears the mark in another.
 */
#include "ovri/module/installModule/InstallPhotoCell.h"

#include "ovri/event/EventName.h"
#include "ovri/manager/CityWarManager.h"
#include "ovri/module/common/AvatarView.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/module/language.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

using Kind = TouXiangCfg::Kind;

struct Family {
    const Event<PiecePick>& event;
    const char* commonTitle;  // none: every piece needs a VIP level
    // Null for frames, because the constructor leaves for putFrames before it reads a title.
    const char* vipTitle;
};

/// In the order of Kind.
constexpr Family FAMILIES[] = {
    {EventName::INSTALL_HEAD_ICON, "install_Photo_comm", "install_Photo_vip"},
    {EventName::INSTALL_PENDANT_ICON, "install_GuaJian_comm", "install_GuaJian_vip"},
    {EventName::INSTALL_CAP_ICON, nullptr, "install_cap_vip"},
    {EventName::INSTALL_GLASSES_ICON, nullptr, "install_glass_vip"},
    {EventName::INSTALL_FRAME_ICON, nullptr, nullptr},
};

constexpr double TITLE_ROOM = 50, ROW_HEIGHT = 116, PENDANT_ROOM = 32, FRAME_ROW_HEIGHT = 226;

// The index is the distance from Kind::Head, so the kinds must be consecutive and a new one needs
// its row at the same place in the table. There is no range check.
const Family& familyOf(Kind kind) {
    return FAMILIES[static_cast<int>(kind) - static_cast<int>(Kind::Head)];
}

// Rounds up, so that a last row that is not full still gets its height: 9 pieces in 4 columns make
// (9 + 3) / 4 = 3 rows, and an empty list makes none.
int rowsFor(const InstallManager::Pieces& pieces, int columns) {
    return (static_cast<int>(pieces.size()) + columns - 1) / columns;
}

// Shares the width between the margins equally and returns the middle of a column. Index 5 of 4
// columns is column 1, at 1.5 / 4 of that width. Adding 0.5 first also keeps the division from
// being one of integers.
double columnCentre(int index, int columns) {
    constexpr double MARGIN = 20;
    return MARGIN + (Section::WIDTH - 2 * MARGIN) * (index % columns + 0.5) / columns;
}

}  // namespace

const Event<PiecePick>& pickEventOf(Kind kind) {
    return familyOf(kind).event;
}

InstallPhotoCell::InstallPhotoCell(Kind kind) : Column({.gap = 6}), _kind(kind) {
    // Has to come before the titles are used, since a frame's family has none.
    if (kind == Kind::Frame) {
        putFrames();
        return;
    }
    const InstallManager& install = the<InstallManager>();
    const Family& family = familyOf(kind);
    if (family.commonTitle) putSection(install.getComCfgByIdx(kind), getLang(family.commonTitle));
    putSection(install.getVip5CfgByIdx(kind), getLang(family.vipTitle), getLang("install_label_lastviplv"));
    putSection(install.getVip8CfgByIdx(kind), getLang(family.vipTitle), getLang("install_label_lastviplv8"));
}

Ref<Picture> InstallPhotoCell::putPlate(double height) {
    return put<Picture>(
        *this, {.file = "#common/bg3.png", .insets = CELL_SCALE9_2, .width = Section::WIDTH, .height = height});
}

// The plate's height must be known before the pieces are placed, as they are measured from its
// top. Five pendants need two rows of 116 + 32 = 148, so the plate is 50 + 296 + 6 = 352 high. An
// empty list still leaves a plate of 56 with its title.
void InstallPhotoCell::putSection(const InstallManager::Pieces& pieces, const String& title, const String& level) {
    constexpr int COLUMNS = 4;
    const double pitch = ROW_HEIGHT + (_kind == Kind::Pendant ? PENDANT_ROOM : 0);
    auto section = putPlate(TITLE_ROOM + rowsFor(pieces, COLUMNS) * pitch + 6);
    auto strip = put<Picture>(
        section,
        {.file = "image/guide/guide_talk_title_bg.png", .x = Section::WIDTH / 2, .fromTop = 1, .anchor = TOP_CENTER});
    auto words = put<ButtonRow>(strip, {.gap = 10, .x = strip->width() / 2, .y = strip->height() / 2 + 1});
    put<Text>(words, {.text = title, .style = Text::NAME});
    if (!level.empty()) put<Text>(words, {.text = level, .style = Text::GOLD, .size = 18});

    for (int i = 0; i < std::ssize(pieces); ++i) {
        // Heights count upwards from the bottom edge, and i / COLUMNS is a whole row number. For
        // pendant 5 on a plate of 352 this gives 352 - 50 - 2 * 148 = 6, and its centre is 58
        // higher. A pendant row's extra 32 thus stays free above the slot.
        const double bottom = section->height() - TITLE_ROOM - (i / COLUMNS + 1) * pitch;
        putPiece(*section, *pieces[i], {columnCentre(i, COLUMNS), bottom + ROW_HEIGHT / 2});
    }
}

void InstallPhotoCell::putPiece(Node& section, const TouXiangCfg& piece, Point at) {
    putSlot(section, piece, "image/common/install_headBg.png", at);
    if (_kind != Kind::Head) {
        put<Picture>(section, {.file = "image/common/head/headBg.png", .x = at.x, .y = at.y - 4})->setOpacity(200);
    }
    auto picture = put<Picture>(section, {.file = avatarPiecePath(_kind, piece.id), .x = at.x, .y = at.y});
    // Only pendants go on from here: they are moved by the same offset constant that AvatarView
    // supplies, and they pulse.
    if (_kind != Kind::Pendant) return;
    picture->setY(at.y + AvatarView::PENDANT_Y);
    picture->run(pendantPulse());
}

void InstallPhotoCell::putFrames() {
    constexpr int COLUMNS = 2, OFFICES_WITH_FRAMES = 4;
    const auto frames = the<InstallManager>().getComCfgByIdx(Kind::Frame);
    auto section = putPlate(rowsFor(frames, COLUMNS) * FRAME_ROW_HEIGHT + 12);
    for (int i = 0; i < std::ssize(frames); ++i) {
        // The row is divided as integers before 0.5 makes the sum a double. Frame 3 is in row 1,
        // so its centre lies 6 + 1.5 * 226 = 345 below the top.
        const double x = columnCentre(i, COLUMNS), y = section->height() - 6 - (i / COLUMNS + 0.5) * FRAME_ROW_HEIGHT;
        putSlot(*section, *frames[i], "image/team/logoBg.png", {x, y}, 1.4);
        put<Picture>(section, {.file = avatarPiecePath(Kind::Frame, frames[i]->id), .x = x, .y = y});
        put<Text>(section, {.text = frames[i]->name, .style = Text::NAME, .align = Align::Centre, .x = x, .y = y + 86});
        put<Text>(section, {.text = getLang("install_frame_tips"),
                            .style = Text::GOLD,
                            .size = 18,
                            .align = Align::Centre,
                            .x = x,
                            .y = y - 86});
        // Frame i belongs to office level i + 1, so the order of the list matters. The first four
        // go without a lock when the player holds that office, and later ones are locked whatever
        // he holds. The lock is a separate picture and leaves the slot's tap handler as it is.
        if (i < OFFICES_WITH_FRAMES && the<CityWarManager>().holdsOfficeOfLevel(i + 1)) continue;
        put<Picture>(section, {.file = "image/armory/lock2.png", .scale = 0.7, .x = x, .y = y})
            ->setName(join("lock", frames[i]->id));
    }
}

// The highlight is a child of the slot, so it is centred in the slot's own size and follows its
// scale. The tap keeps the id by value, because the piece is only borrowed for this call.
void InstallPhotoCell::putSlot(Node& section, const TouXiangCfg& piece, const char* file, Point at, double scale) {
    auto slot = put<Picture>(section, {.file = file, .scale = scale, .x = at.x, .y = at.y});
    auto highlight = put<Picture>(
        slot, {.file = "image/common/install_select.png", .x = slot->width() / 2, .y = slot->height() / 2});
    highlight->setVisible(false);
    slot->setName(join("piece", piece.id));
    onTap(slot, [this, id = piece.id, highlight] { onCellClick(id, *highlight); });
}

// A first tap on 1003 sends {1003, true}, a second one {1003, false}; then _picked is 0, which
// stands for no pick. A new grid starts at 0 too, so the first tap on a piece that is already worn
// also puts it on.
void InstallPhotoCell::onCellClick(Int32 id, Node& highlight) {
    const bool putOn = id != _picked;
    _picked = putOn ? id : 0;
    // The old mark must be hidden before _highlight is replaced, or the former piece would stay
    // marked.
    if (_highlight) _highlight->setVisible(false);
    _highlight = refTo(highlight);
    highlight.setVisible(putOn);
    dispatchEvent(pickEventOf(_kind), {id, putOn});
}

}  // namespace ovri
