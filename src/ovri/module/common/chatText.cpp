/*
 * Turns chat records and marked-up text into elements for a rich text. MarkupReader splits a text
 * into pieces, decodes a piece with a known tag by its kind and appends the result to one list; a
 * notice is read recursively into the same list. The decoders return nothing for fields that do
 * not fit, and the reader then shows the raw piece. generateContent() cuts the finished list with
 * asParagraph(), while generateWordMsgToTable() returns it uncut. The limits at the top bound what
 * one text can load, nest or fill.
 */
#include "ovri/module/common/chatText.h"

#include "engine/files.h"
#include "engine/format.h"
#include "engine/picture.h"
#include "ovri/data/ChatTables.h"
#include "ovri/data/ItemTables.h"
#include "ovri/data/UnitTables.h"
#include "ovri/manager/ChatRecord.h"
#include "ovri/manager/RoleManager.h"
#include "ovri/module/common/DigitRow.h"
#include "ovri/module/common/VoiceItem.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/util/ChatTag.h"
#include "ovri/util/Colours.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/util/TextUtil.h"
#include "ovri/util/WorldUtil.h"
#include "widgets/display.h"

namespace ovri {
namespace {

using Run = std::optional<RichTextRun>;
using Fields = std::vector<String>;

constexpr Colour LINK_GREEN = rgb(0x3aff3f), CREAM = rgb(0xfff7dd), TOP_GOLD = rgb(0xffd736);
// A letter not listed here is no tag: its piece keeps the colour of plain text. A listed one that
// cannot be decoded shows as written too, but in white.
constexpr std::string_view KINDS = "pisnlgejtzfxhw";
constexpr std::size_t OPENING = 3;  // the length of "<p>"
constexpr const char* SYSTEM = "系统";

// What a stranger's text may cost
constexpr int DEEPEST_NOTICE = 2;  // the fields of a notice may open another
constexpr int MOST_PICTURES = 2;
constexpr Size LARGEST_PICTURE{120, 30};
constexpr int LONGEST_PARAGRAPH = 160;  // characters
constexpr double HEAVIEST_NAME = 24;    // as cutName() weighs

Run link(String text, Colour colour = LINK_GREEN) {
    return RichTextRun{.text = std::move(text), .colour = colour, .underlined = true, .touchable = true};
}

Run words(String text, Colour colour) {
    return RichTextRun{.text = std::move(text), .colour = colour};
}

std::optional<Colour> colourAt(const Fields& fields, std::size_t index) {
    return index < fields.size() ? parseColor3b(fields[index]) : std::nullopt;
}

template <class Table>
const Table* rowOf(const ChatTag& tag) {
    const auto id = tag.number(0, 1, INT32_MAX);
    return id ? row<Table>(*id) : nullptr;
}

Run player(const Fields& fields) {
    if (fields.size() < 2) return {};
    // Without a readable colour in the third field the name is plain white text that cannot be
    // touched.
    const auto colour = colourAt(fields, 2);
    return colour ? link(fields[1], *colour) : words(fields[1], WHITE);
}

Run item(const ChatTag& tag) {
    auto* cfg = rowOf<DaoJbiaoCfg>(tag);
    if (!cfg || tag.fields.size() < 2) return {};
    // For optional fields: one that is missing or no number from 0 to 65535 counts as 0, and the
    // bound keeps the cast to int exact.
    const auto levelAt = [&](std::size_t field) {
        return static_cast<int>(tag.number(field, 0, UINT16_MAX).value_or(0));
    };
    const bool isEquipment = cfg->bag_type == DaoJbiaoCfg::Bag::Equipment;
    const String name = isEquipment ? itemTitle(cfg->id, levelAt(2), levelAt(3)) : cfg->name;
    return link(join(name, "x", tag.fields[1]), qualityColour(cfg->color));
}

Run unit(const ChatTag& tag) {
    auto* cfg = rowOf<WuQiCfg>(tag);
    return cfg && tag.fields.size() >= 3 ? link(tag.fields[2], qualityColour(cfg->pinzhi)) : Run();
}

/// "<n>#ff0000text", or without a colour.
Run colouredWords(std::string_view piece) {
    constexpr std::size_t COLOUR = 7;
    const std::string_view body = piece.substr(OPENING);
    // "<n>#ff0000text" gives the body "#ff0000text" and start 7, hence "text" in red. Without a
    // "#" start is 0 and the whole body is cream. If nothing follows the colour, the piece itself
    // is shown.
    const std::size_t start = body.find('#') == body.npos ? 0 : std::min(COLOUR, body.size());
    return words(String(start < body.size() ? body.substr(start) : piece),
                 parseColor3b(body.substr(0, start)).value_or(CREAM));
}

Run place(const ChatTag& tag) {
    const Fields& fields = tag.fields;
    const auto position = tag.number(0, 0, INT32_MAX);
    // Four fields carry a finished text and its colour. Three carry position, name and level, and
    // the tile is worked out from the position, which must then be a number.
    if (fields.size() == 4) return link(fields[1], colourAt(fields, 2).value_or(WHITE));
    if (fields.size() != 3 || !position) return {};
    const Tile tile = WorldUtil::numToTile(static_cast<int>(*position));
    return link(join(fields[1], " Lv.", fields[2], "(", tile.x, ",", tile.y, ")"));
}

Run battle(const Fields& fields) {
    if (fields.size() != 5) return {};
    const auto number = parseInteger(fields[4]);
    const String losses = join("(战损", number ? shortNumber(*number) : fields[4], ")");
    if (fields[0] == "1") return link(join("攻击", fields[3], losses));
    if (fields[0] == "2") return link(join("遭到", fields[3], "攻击", losses));
    return fields[0] == "3" ? link(fields[3]) : Run();
}

Run warReport(const Fields& fields) {
    Run run = fields.size() == 2 ? link(fields[1]) : Run();
    // Set before add(), which gives 22 to runs without a size.
    if (run) run->size = 24;
    return run;
}

Run decodeWords(const ChatTag& tag, std::string_view piece) {
    const Fields& fields = tag.fields;
    if (fields.empty()) return {};
    switch (tag.kind) {
        case 'p': return player(fields);
        case 'i': return item(tag);
        case 's': return words(fields[0].empty() ? String(piece) : fields[0], colourAt(fields, 1).value_or(WHITE));
        case 'n': return colouredWords(piece);
        case 'l': return fields.size() >= 2 ? link(fields[0]) : Run();
        case 't': return place(tag);
        case 'z': return battle(fields);
        case 'f': return warReport(fields);
        case 'x':
            return fields.size() == 5 ? link(join("侦查", fields[2], " Lv.", fields[3], "(", fields[4], "资源)"))
                                      : Run();
        case 'h': return fields.size() >= 3 ? link(fields[2]) : Run();
        case ChatTag::WEAPON: return unit(tag);
        default: return {};
    }
}

/// Each picture of the content has one such name, so that no sender can have it loaded over and over.
bool isPlainPictureName(std::string_view name) {
    // Turns away "a//b.png", "./a.png" and "../a.png", which could be further spellings of one
    // file.
    const auto isOdd = [](const String& step) { return step.empty() || step.starts_with('.'); };
    return safeName(name) && (name.ends_with(".png") || name.ends_with(".jpg")) &&
           std::ranges::none_of(split(name, "/"), isOdd);
}

std::optional<RichImage> contentPicture(std::string_view name) {
    // A leading "#" is left out of the name check but kept for the lookup and the file.
    if (!isPlainPictureName(name.substr(name.starts_with('#'))) || !hasPicture(name)) return {};
    const Size size = placed<Picture>({.file = String(name)})->size();
    // An empty size would make the scale below divide by zero.
    if (size.empty()) return {};
    // Shrinks to fit 120 by 30 and never enlarges: 240 by 40 has the factors 0.5 and 0.75, so it
    // is shown at 120 by 20.
    return RichImage{
        .file = String(name),
        .scale = std::min({1.0, LARGEST_PICTURE.width / size.width, LARGEST_PICTURE.height / size.height})};
}

/// Nothing when the fields are too few, or a "%d" gets no number.
std::optional<String> filled(std::string_view pattern, std::span<const String> fields) {
    // Walks the signs of the pattern in step with the fields. "%%" uses up no field, surplus
    // fields are let through, and a "%d" that meets "abc" gives nothing, so format() is not
    // reached.
    std::size_t next = 0;
    for (auto at = pattern.find('%'); at != pattern.npos; at = pattern.find('%', at + 2)) {
        const std::string_view sign = pattern.substr(at, 2);
        if (sign == "%%") continue;
        if (next == fields.size() || (sign == "%d" && !parseInteger(fields[next]))) return {};
        ++next;
    }
    return format(pattern, std::vector<FormatArgument>(fields.begin(), fields.end()));
}

/// The markup that a notice stands for.
std::optional<String> noticeText(const ChatTag& tag) {
    const Fields& fields = tag.fields;
    if (tag.number(0, 1, INT32_MAX) == GongGaoCfg::FREE_TEXT) return fields.size() >= 3 ? fields[2] : "";
    auto* notice = rowOf<GongGaoCfg>(tag);
    if (!notice) return {};
    // With the number alone the content is not formatted, so its percent signs stay as they are.
    return fields.size() == 1 ? notice->content : filled(notice->content, std::span(fields).subspan(1));
}

/// Turns one text into elements.
class MarkupReader {
public:
    RichElements elements;

    void read(std::string_view text, Colour plain, int depth = 0) {
        for (const ChatPiece& piece : chatPieces(text)) {
            const auto tag = ChatTag::parse(piece.text);
            if (!tag || KINDS.find(tag->kind) == KINDS.npos) {
                add(*words(String(piece.text), plain), piece.text);
            } else if (!decode(*tag, piece.text, depth)) {
                add(*words(String(piece.text), WHITE), piece.text);
            }
        }
    }

private:
    // True means the piece is dealt with. On false nothing has been added, and read() adds the raw
    // piece instead.
    bool decode(const ChatTag& tag, std::string_view piece, int depth) {
        if (tag.kind == 'g') {
            // The text itself is depth 0, its notices are read at 1 and those inside them at 2,
            // where a further notice gets no text and shows as written.
            const auto text = depth < DEEPEST_NOTICE ? noticeText(tag) : std::nullopt;
            if (text) read(*text, WHITE, depth + 1);
            return text.has_value();
        }
        if (tag.kind == 'e' || tag.kind == 'j') {
            auto image = imageOf(tag, piece);
            if (image) elements.emplace_back(std::move(*image));
            return image.has_value();
        }
        Run run = decodeWords(tag, piece);
        if (run) add(std::move(*run), piece);
        return run.has_value();
    }

    std::optional<RichImage> imageOf(const ChatTag& tag, std::string_view piece) {
        // Counts refused pictures as well, and across nested notices, since they share this
        // reader. The third is refused before anything is loaded.
        if (tag.kind == 'j') return ++_pictures <= MOST_PICTURES ? contentPicture(piece.substr(OPENING)) : std::nullopt;
        auto* emoji = tag.fields.size() == 1 ? rowOf<EmojiCfg>(tag) : nullptr;
        if (!emoji) return {};
        return RichImage{.file = emoji->frame(), .scale = 0.5};
    }

    void add(RichTextRun run, std::string_view piece) {
        run.size = run.size.value_or(CHAT_TEXT_SIZE);
        if (run.touchable) run.name = piece;
        elements.emplace_back(std::move(run));
    }

    int _pictures = 0;
};

/// The first characters, with blanks for line breaks and other controls.
String printable(std::string_view text, std::size_t most) {
    // Cuts bytes before splitting, so a huge text costs little: with `most` at 160, no more than
    // 640 bytes are looked at. A UTF-8 character has up to 4 bytes, so 640 hold at least 160 whole
    // ones and a character split by the cut is not reached.
    constexpr std::size_t LONGEST_CHARACTER = 4;
    String shown;
    for (const Character& each : characters(text.substr(0, most * LONGEST_CHARACTER))) {
        if (most-- == 0) break;
        shown += each.code < ' ' ? " " : each.bytes;
    }
    return shown;
}

RichTextRun channelLabel(UInt16 channel, LineKind kind) {
    switch (ChatChannel(channel)) {
        case ChatChannel::Private: return {.text = "[私聊] ", .colour = rgb(0xa45bf6)};
        case ChatChannel::World: return {.text = kind == LineKind::Notice ? " " : "[世界] ", .colour = LABEL_COLOR_1};
        case ChatChannel::Legion: return {.text = "[军团] ", .colour = LEGION_CHAT_COLOUR};
    }
    return {.text = join(channel), .colour = rgb(0x30c8d6)};
}

RichTextRun senderLabel(const ChatRecord& record) {
    if (record.isFromSystem()) return {.text = getSenderName(record.contentInfo.msg) + "：", .colour = LABEL_COLOR_1};
    const ChatPlayerInfo& sender = record.senderInfo;
    const String name = shownName(sender.name);
    // Named like a player tag, "<p>id#name", so that a touch on the sender can be handled as one
    // on such a link.
    return {.text = name + "：", .touchable = true, .name = join("<p>", sender.playerId, "#", name)};
}

}  // namespace

RichElements generateWordMsgToTable(std::string_view text, Int64 senderId) {
    MarkupReader reader;
    reader.read(text, getNomalColor(senderId));
    return std::move(reader.elements);
}

Colour getNomalColor(Int64 roleId) {
    // 0 means no sender, so it stays white whatever the ranking holds.
    return roleId != 0 && std::ranges::count(the<RoleManager>().getPowerRank3Arr(), roleId) ? TOP_GOLD : WHITE;
}

RichElements asParagraph(RichElements elements) {
    RichElements kept;
    // Signed, because the last element may overdraw it: a picture costs 2 even when 1 is left. If
    // getStringNum() finds 150 in the first text, 10 remain, a picture leaves 8, and the next text
    // is cut to 8 characters.
    std::ptrdiff_t room = LONGEST_PARAGRAPH;
    for (RichElement& element : elements) {
        if (room <= 0) break;
        if (auto* run = std::get_if<RichTextRun>(&element)) {
            run->text = printable(run->text, room);
            if (run->text.empty()) continue;
            room -= getStringNum(run->text);
        } else {
            room -= 2;
        }
        kept.push_back(std::move(element));
    }
    return kept;
}

String shownName(std::string_view name) {
    // The first cut bounds the work of cutName(), the second limits the weight to 24.
    return cutName(printable(name, LONGEST_PARAGRAPH), HEAVIEST_NAME).text;
}

String getSenderName(std::string_view text) {
    const auto tag = ChatTag::parse(text);
    auto* notice = tag && tag->kind == 'g' ? rowOf<GongGaoCfg>(*tag) : nullptr;
    return notice ? notice->title : SYSTEM;
}

RichElement generateVoiceText(const ChatRecord& record, VoiceForm form) {
    // The handler holds its own copy of the record, so the caller's need not outlive the element.
    return RichHandler([record, form] { return make<VoiceItem>(record, form); });
}

Ref<Node> createVipNode(UInt32 level) {
    constexpr UInt32 HIGHEST = 99;
    if (level == 0) return nullptr;
    // Two digits need the wider mark: 9 gives 55, 10 gives 65. Above 99 the digits stay at 99, so
    // there is no third.
    const bool isWide = level >= 10;
    auto mark = placed<Node>({.width = isWide ? 65.0 : 55.0, .height = 25});
    put<Picture>(mark, {.file = "image/common/cm_but_vip_normal.png", .y = 12.5, .anchor = CENTER_LEFT});
    put<DigitRow>(mark, {.text = join(std::min(level, HIGHEST)),
                         .type = NumType::Chat_vip,
                         .gap = {-3, 0},
                         .x = isWide ? 55.0 : 50.0,
                         .y = 12.5,
                         .height = 17});
    return mark;
}

Ref<Node> createJunXianNode(int level) {
    auto* rank = level == 0 ? nullptr : row<JunXianCfg>(level);
    // Level 0 and a level without a row both give null, which callers must expect.
    if (!rank) return nullptr;
    auto mark = placed<Node>({.width = 36, .height = 25});
    put<Picture>(mark, {.file = "image/common/junXianBg.png", .scale = 0.2, .x = 18, .y = 12.5});
    put<Picture>(mark, {.file = rank->tubiao, .scale = 0.3, .x = 18, .y = 12.5});
    return mark;
}

RichElements generateSimpleTitle(const ChatRecord& record, LineKind kind) {
    RichElements title;
    for (RichTextRun run : {channelLabel(record.channel, kind), senderLabel(record)}) {
        run.size = CHAT_TEXT_SIZE;
        title.emplace_back(std::move(run));
    }
    return title;
}

RichElements generateSimpleChatInfo(const ChatRecord& record, LineKind kind) {
    RichElements line = generateSimpleTitle(record, kind);
    std::ranges::move(generateContent(record, VoiceForm::Compact), std::back_inserter(line));
    return line;
}

RichElements generateContent(const ChatRecord& record, VoiceForm form) {
    if (record.isVoice()) return {generateVoiceText(record, form)};
    // Markup is decoded before the cut, so the limit falls on shown characters and cannot split a
    // tag.
    return asParagraph(generateWordMsgToTable(record.contentInfo.msg, record.senderInfo.playerId));
}

}  // namespace ovri
