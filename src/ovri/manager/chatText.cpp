/*
 * Cuts a chat text into pieces and turns each piece into one rich text run.
 * generateWordMsgToTable() finds the marks, runOf() parses a piece as a tag, and decode() chooses
 * a builder by the tag's kind. A builder whose fields do not fit answers with an empty Run, and
 * runOf() then shows the piece as written.
 */
#include "ovri/manager/chatText.h"

#include "engine/format.h"
#include "ovri/data/ItemTables.h"
#include "ovri/data/UnitTables.h"
#include "ovri/module/common/itemTitle.h"
#include "ovri/util/ChatTag.h"
#include "ovri/util/Colours.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/util/WorldUtil.h"

namespace ovri {
namespace {

using Run = std::optional<RichTextRun>;
using Fields = std::vector<String>;

constexpr Colour LINK_GREEN = rgb(0x3aff3f), CREAM = rgb(0xfff7dd);
constexpr std::size_t OPENING = 3, CLOSING = 4;  // the lengths of "<p>" and "</p>"

Run link(String text, Colour colour = LINK_GREEN) {
    return RichTextRun{.text = std::move(text), .colour = colour, .underlined = true, .touchable = true};
}

// Empty text gives no run, so that runOf() shows the raw piece instead of a run with nothing to
// see.
Run words(String text, Colour colour) {
    return text.empty() ? Run() : RichTextRun{.text = std::move(text), .colour = colour};
}

// A missing field and an unreadable colour both come out empty; the caller picks the fallback.
std::optional<Colour> colourAt(const Fields& fields, std::size_t index) {
    return index < fields.size() ? parseColor3b(fields[index]) : std::nullopt;
}

template <class Table>
const Table* rowOf(const ChatTag& tag) {
    // Field 0 holds the row's id, which must be at least 1. A bad id and an id without a row both
    // give null.
    const auto id = tag.number(0, 1, INT32_MAX);
    return id ? row<Table>(*id) : nullptr;
}

// Field 1 is the name. Only with a readable colour in field 2 does it become a link; otherwise it
// is plain white and cannot be touched.
Run player(const Fields& fields) {
    if (fields.size() < 2) return {};
    const auto colour = colourAt(fields, 2);
    return colour ? link(fields[1], *colour) : words(fields[1], WHITE);
}

Run item(const ChatTag& tag) {
    auto* cfg = rowOf<DaoJbiaoCfg>(tag);
    if (!cfg || tag.fields.size() < 2) return {};
    // A level that is absent or out of range counts as 0, so a short tag still gets a title.
    const auto levelAt = [&](std::size_t field) {
        return static_cast<int>(tag.number(field, 0, UINT16_MAX).value_or(0));
    };
    const bool isEquipment = cfg->bag_type == DaoJbiaoCfg::Bag::Equipment;
    const String name = isEquipment ? itemTitle(cfg->id, levelAt(2), levelAt(3)) : cfg->name;
    return link(join(name, "x", tag.fields[1]), qualityColour(cfg->color));
}

// The table gives only the colour; the name shown is field 2 of the tag.
Run unit(const ChatTag& tag) {
    auto* cfg = rowOf<WuQiCfg>(tag);
    return cfg && tag.fields.size() >= 3 ? link(tag.fields[2], qualityColour(cfg->pinzhi)) : Run();
}

/// "#ff0000text", or only the text.
Run colouredWords(const Fields& fields) {
    // "ff0000text" splits after six characters into the colour "#ff0000" and "text". With nothing
    // after the digits, words() gives an empty Run.
    constexpr std::size_t DIGITS = 6;
    if (fields.size() == 1) return words(fields[0], CREAM);
    if (fields[1].size() < DIGITS) return {};
    const auto colour = parseColor3b("#" + fields[1].substr(0, DIGITS));
    return colour ? words(fields[1].substr(DIGITS), *colour) : Run();
}

Run place(const ChatTag& tag) {
    const Fields& fields = tag.fields;
    const auto position = tag.number(0, 0, INT32_MAX);
    // Four fields carry a text and its colour, and need no valid position. Three carry name, level
    // and position, from which the tile is worked out.
    if (fields.size() == 4) return link(fields[1], colourAt(fields, 2).value_or(WHITE));
    if (fields.size() != 3 || !position) return {};
    const Tile tile = WorldUtil::numToTile(static_cast<int>(*position));
    return link(join(fields[1], " Lv.", fields[2], "(", tile.x, ",", tile.y, ")"));
}

// Field 0 tells an attack made (1) from one suffered (2); 3 shows field 3 alone, without losses.
// Losses that are not a number are shown as they came.
Run battle(const Fields& fields) {
    if (fields.size() != 5) return {};
    const auto number = parseInteger(fields[4]);
    const String losses = join("(战损", number ? shortNumber(*number) : fields[4], ")");
    if (fields[0] == "1") return link(join("攻击", fields[3], losses));
    if (fields[0] == "2") return link(join("遭到", fields[3], "攻击", losses));
    return fields[0] == "3" ? link(fields[3]) : Run();
}

Run decode(const ChatTag& tag) {
    const Fields& fields = tag.fields;
    // Kinds 's' and 'n' read field 0 without a check of their own, so a tag without fields has to
    // stop here.
    if (fields.empty()) return {};
    switch (tag.kind) {
        case 'p': return player(fields);
        case 'i': return item(tag);
        case 's': return words(fields[0], colourAt(fields, 1).value_or(WHITE));
        case 'n': return colouredWords(fields);
        case 'l': return fields.size() >= 2 ? link(fields[0]) : Run();
        case 't': return place(tag);
        case 'z': return battle(fields);
        case 'f': return fields.size() == 2 ? link(fields[1]) : Run();
        case 'x':
            return fields.size() == 5 ? link(join("侦查", fields[2], " Lv.", fields[3], "(", fields[4], "资源)"))
                                      : Run();
        case 'h': return fields.size() >= 3 ? link(fields[2]) : Run();
        case ChatTag::WEAPON: return unit(tag);
        default: return {};
    }
}

RichTextRun runOf(std::string_view piece) {
    const auto tag = ChatTag::parse(piece);
    RichTextRun run = (tag ? decode(*tag) : Run()).value_or(RichTextRun{.text = String(piece)});
    run.name = piece;
    return run;
}

/// Where the first mark that is `start`, a letter and ">" begins.
std::size_t findMark(std::string_view text, std::string_view start, std::size_t from) {
    // A "<" that starts no mark is skipped as text: in "a<3<p>" the search passes index 1 and
    // returns 3. "</p>" is no opening either, since "/" is not a letter.
    for (std::size_t at = text.find(start, from); at != text.npos; at = text.find(start, at + 1)) {
        const std::string_view rest = text.substr(at + start.size());
        if (rest.size() >= 2 && rest[0] >= 'a' && rest[0] <= 'z' && rest[1] == '>') return at;
    }
    return text.npos;
}

}  // namespace

// For "hi<p>ab</p>!" opening is 2 and closing 7: the runs are "hi" and "<p>ab", 11 characters are
// removed, and "!" becomes the last run.
std::vector<RichTextRun> generateWordMsgToTable(std::string_view text) {
    std::vector<RichTextRun> runs;
    while (!text.empty()) {
        const std::size_t opening = findMark(text, "<", 0);
        // Without an opening no closing is sought, as npos + OPENING would wrap round to 2. The
        // letters of the two marks are not compared.
        const std::size_t closing = opening == text.npos ? opening : findMark(text, "</", opening + OPENING);
        if (closing == text.npos) {
            runs.push_back(runOf(text));
            break;
        }
        if (opening > 0) runs.push_back(runOf(text.substr(0, opening)));
        runs.push_back(runOf(text.substr(opening, closing - opening)));
        text.remove_prefix(closing + CLOSING);
    }
    return runs;
}

}  // namespace ovri
