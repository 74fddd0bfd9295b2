/*
 * Lets a new player pick one of two portraits and a name, and sends both in one request. A name
 * arrives either from a RandomNameRsp or from the end of typing, and both ways end in
 * setRoleName(), which keeps the label equal to _name. Another portrait or a tap on the dice asks
 * for a new random name for the gender then selected. create() tests the name here before it asks
 * the server; a NamingRsp closes the screen, and so does create() itself once the attempts are
 * used up.
 */
#include "ovri/module/newPlayerModule/CreatePlayerModule.h"

#include "ovri/manager/GuideManager.h"
#include "ovri/module/common/hand.h"
#include "ovri/module/common/roleName.h"
#include "ovri/module/language.h"
#include "ovri/net/Proto/Player.h"
#include "ovri/util/Lexicon.h"
#include "ovri/util/NodeUtil.h"
#include "ovri/util/TextUtil.h"
#include "widgets/Shield.h"
#include "widgets/TextEntry.h"
#include "widgets/UIPushButton.h"
#include "widgets/onTap.h"

namespace ovri {
namespace {

// SHORTEST_NAME is in the units of lengthOf(), not in characters: four ASCII letters reach it, and
// so do two wide characters.
constexpr int SHORTEST_NAME = 4, MOST_ATTEMPTS = 8;
constexpr double DIMMED = 0.3;
constexpr Size NAME_BOX{340, 60};

// From the middle of the screen: all of it fits on the shortest one.
constexpr double TITLE_Y = 370, PORTRAIT_Y = 90, NAME_Y = -190, HINT_Y = -246, CREATE_Y = -345;

// Unlike the heights above, which count from the middle of the screen, `x` is used as it stands,
// from the left edge of the root.
struct CandidateLook {
    Gender gender;
    const char* name;
    const char* backdrop;
    const char* portrait;
    double x;
};

constexpr CandidateLook CANDIDATES[] = {
    {Gender::Man, "man", "icon/banshenxiang/man_bg.png", "icon/banshenxiang/banshen_4.png", 166},
    {Gender::Woman, "woman", "icon/banshenxiang/woman_bg.png", "icon/banshenxiang/banshen_3.png", 474},
};

/// An ASCII character counts 1, any other 2.
int lengthOf(std::string_view name) {
    // "Zoé" gives 1 + 1 + 2 = 4, since its last character takes more than one byte.
    int length = 0;
    for (const auto& character : characters(name)) length += character.bytes.size() > 1 ? 2 : 1;
    return length;
}

}  // namespace

void CreatePlayerModule::registerAll() {
    // The reply takes the place of whatever name stands at that moment, a typed one included.
    addEvent<RandomNameRsp>([this](const RandomNameRsp& reply) { setRoleName(fitRoleName(reply.name).text); });
    addEvent<NamingRsp>([this] { close(); });
}

void CreatePlayerModule::doLoad(const LoadData&) {
    // The widgets are built once. Loading the same object again keeps them and the selected
    // gender, and only asks for another name. They must exist before a reply comes in, because
    // setRoleName() writes to the label.
    if (!_inputBox) initUI();
    the<GuideManager>().reqRandomName(_selected);
}

void CreatePlayerModule::initUI() {
    const auto [cx, cy] = display::centre();
    put<Shield>(_root, {.dim = OPAQUE});
    const auto background = put<Picture>(_root, {.file = "image/guide/new_player_bg.jpg", .x = cx, .y = cy});
    // Only a background lower than the screen is scaled, up to the full height. A taller one keeps
    // its size and runs over the top and bottom edges equally.
    if (background->height() < display::height()) scaleToHeight(background, display::height());
    put<Picture>(_root, {.file = "image/guide/new_title.png", .x = cx, .y = cy + TITLE_Y});
    putCandidates();
    putNameBox();
    put<Label>(
        _root,
        {.text = getLang("guide_7"), .colour = COLOR_MILK_WHITE, .outline = Outline{}, .x = cx, .y = cy + HINT_Y});
    put<UIPushButton>(
        _root, {.name = "create", .skin = "image/guide/btn_create.png", .x = cx, .y = cy + CREATE_Y, .click = [this] {
                    create();
                }});
    putHand(_root, {cx, cy + CREATE_Y});
}

void CreatePlayerModule::putCandidates() {
    const double y = display::cy() + PORTRAIT_Y;
    for (const CandidateLook& look : CANDIDATES) {
        const Candidate candidate{look.gender, put<Picture>(_root, {.file = look.backdrop, .x = look.x, .y = y}),
                                  put<Picture>(_root, {.file = look.portrait, .x = look.x, .y = y})};
        candidate.portrait->setName(look.name);
        // Only the portrait takes the tap, not its backdrop. The gender is captured by value, so
        // the handler does not depend on the loop variable.
        onTap(candidate.portrait, [this, gender = look.gender] { choose(gender); });
        _candidates.push_back(candidate);
    }
    // Must follow the loop, since it goes through _candidates; without it both portraits would
    // stand undimmed until the first change.
    showChoice();
}

void CreatePlayerModule::putNameBox() {
    const double y = display::cy() + NAME_Y;
    _inputBox = put<TextEntry>(_root, {.name = "roleName",
                                       .background = "image/guide/name_input.png",
                                       .x = display::cx(),
                                       .y = y,
                                       .width = NAME_BOX.width,
                                       .height = NAME_BOX.height});
    // The box holds the name only while it is edited; the label over it has the looks.
    _inputBox->onEdit([this](EditEvent event) {
        if (event == EditEvent::Began) _inputBox->setText(_name);
        // Events between the beginning and the end of an edit change nothing, so _name holds the
        // old name until typing is finished. Whether the new one is acceptable is tested in
        // create().
        if (event != EditEvent::Ended) return;
        setRoleName(typedRoleName(_inputBox->getText()));
        _inputBox->setText("");
    });
    // The label is a child of the box, so its place is counted within it: half of 340 by 60 is
    // (170, 30).
    _inputNameText =
        put<Label>(_inputBox, {.size = 26, .colour = LABEL_COLOR_1, .x = NAME_BOX.width / 2, .y = NAME_BOX.height / 2});
    put<UIPushButton>(_root, {.name = "dice",
                              .skin = "image/guide/btn_dice.png",
                              .x = display::cx() + NAME_BOX.width / 2 + 48,
                              .y = y,
                              .click = [this] {
                                  // Not within the tap, which a request would spend: names are rolled quickly.
                                  nextFrame("roll", [this] { the<GuideManager>().reqRandomName(_selected); });
                              }});
}

void CreatePlayerModule::choose(Gender gender) {
    // The new gender is stored and the old one compared in one step. A tap on the portrait already
    // chosen ends here, and so does not cost the player a typed name.
    if (std::exchange(_selected, gender) == gender) return;
    the<GuideManager>().reqRandomName(gender);
    showChoice();
}

void CreatePlayerModule::showChoice() {
    for (const auto& [gender, backdrop, portrait] : _candidates) {
        const bool chosen = gender == _selected;
        // The chosen pair gets 3 and 4, the other 1 and 2. Where they overlap, the whole chosen
        // pair lies in front, and each portrait stays above its own backdrop.
        backdrop->setZ(chosen ? 3 : 1);
        portrait->setZ(chosen ? 4 : 2);
        for (const auto& picture : {backdrop, portrait}) setTint(picture, chosen ? 1 : DIMMED);
    }
}

void CreatePlayerModule::setRoleName(const String& name) {
    // _name is what create() sends and the label is what the player sees; to keep them equal,
    // change the name only through here.
    _name = name;
    _inputNameText->setText(_name);
}

/// Whom the server grants no name goes on without: a new player can choose one later.
void CreatePlayerModule::create() {
    // The empty name comes first because it would also fail the test of length, and it has a
    // message of its own. A name that fails one of these three tests does not count as an attempt.
    if (_name.empty()) return showKey("guide_10");
    if (lengthOf(_name) < SHORTEST_NAME) return showKey("guide_8");
    if (!Lexicon::isLegal(_name)) return showKey("guide_9");
    // The count goes up before the comparison: presses 1 to 8 send a request, and the ninth makes
    // 9 > 8 and closes the screen without sending.
    if (++_attempts > MOST_ATTEMPTS) return close();
    the<GuideManager>().reqChangeName(_name, _selected);
}

SCREEN(CreatePlayerModule)

}  // namespace ovri
