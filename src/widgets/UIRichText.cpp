/*
 * Turns text with colour marks, or a table of elements, into rows of child nodes under one content
 * node. colourRuns() cuts a string at its "#" marks and readElements() reads a written table; both
 * end in setTable(), which empties the content and hands each element to its place() together with
 * the closing sign of the next one. The place methods fill the last entry of `_rows` and open a
 * new one when it is full. arrange() comes last, because a piece can only be positioned once the
 * width and height of its row are known. Options are read during that build, so they must be set
 * before the content.
 */
#include "widgets/UIRichText.h"

#include <algorithm>
#include <charconv>

#include "engine/picture.h"
#include "engine/serialize.h"

namespace ovri {
namespace {

// For runs that bring no size, as from setText(). Strings of colour runs take STRING_SIZE instead;
// a size in the options replaces both.
constexpr double DEFAULT_SIZE = 20;
constexpr double STRING_SIZE = 22;
constexpr Colour LEADING_COLOUR = rgb(0xfffbe5);  // of the text before the first "#"
constexpr std::size_t MARK_LENGTH = 7;            // "#rrggbb"
// Counted with the "#". Anything shorter between two marks is dropped.
constexpr std::size_t SHORTEST_RUN = 3;
constexpr std::string_view GROUND_MARK = "#------";
constexpr std::u32string_view OPENERS = U"（【《“";
constexpr std::string_view QUOTED_HASH = "﹟";  // looks like one, too, where it gets into a plain label

// The search goes on behind what was put in, so `to` may contain `from`. `from` must not be empty.
String exchanged(std::string_view text, std::string_view from, std::string_view to) {
    String result(text);
    for (auto at = result.find(from); at != String::npos; at = result.find(from, at + to.size())) {
        result.replace(at, from.size(), to);
    }
    return result;
}

/// The comma or bracket with which an element begins, if it does: it must stay on the row of what stands before it.
std::string_view closerOf(const RichElement& element) {
    const auto* run = std::get_if<RichTextRun>(&element);
    if (!run || run->text.empty()) return {};
    // Four bytes are enough, as no UTF-8 character is longer. The returned view points into the
    // element's own text, so it lives no longer than the element.
    const Character first = characters(std::string_view(run->text).substr(0, 4)).front();
    return ideographic(first.code) && closesPhrase(first.code) ? first.bytes : std::string_view();
}

// Each digit shifts the value by four bits: "ff0000" gives 0xff0000. A sign that is no hex digit
// leaves `value` at 0xf, so "ff00zz" gives 0xff00ff.
Colour colourOf(std::span<const Character> digits) {
    UInt32 hex = 0;
    for (const Character& digit : digits) {
        UInt32 value = 0xf;  // for what is no hex digit
        std::from_chars(digit.bytes.begin(), digit.bytes.end(), value, 16);
        hex = hex << 4 | value;
    }
    return rgb(hex);
}

// Reaches from the first letter's start to the last one's end without copying, so the letters must
// be neighbours in one buffer that outlives the result.
std::string_view textOf(std::span<const Character> letters) {
    if (letters.empty()) return {};
    return {letters.front().bytes.begin(), letters.back().bytes.end()};
}

/// The part of a run that lies on one row. Scripts read the widget's text as a whole, not piece by piece.
class Piece : public Label {
public:
    Piece(const RichTextRun& run, std::string_view text, double size)
        : Label(
              {.text = String(text), .size = size, .colour = run.colour, .outline = run.outline, .shadow = run.shadow}),
          _lineWidth(run.underlined ? run.lineWidth : 0),
          _lineColour(run.lineColour) {}

    String shownText() const override { return {}; }

protected:
    void paint(Painter& painter, const Paint& how) override {
        Label::paint(painter, how);
        // Centred on the lower edge of the piece. Without an underline its height is 0, so nothing
        // is drawn.
        const Rect line{0, -_lineWidth / 2, width(), _lineWidth};
        if (!line.empty()) painter.fill(line, how.toWorld, {_lineColour.value_or(how.colour), how.opacity});
    }

private:
    double _lineWidth;
    std::optional<Colour> _lineColour;
};

/// How many of `letters` stay on a row that has `room` left: up to a line break, or as many as fit.
std::size_t fitting(std::span<const Character> letters, double size, double room) {
    // With letters 20 wide and a room of 50, what is left goes 30, 10, -10, so two letters fit.
    for (std::size_t count = 0; count < letters.size(); ++count) {
        const char32_t code = letters[count].code;
        if (code == '\n') return count;
        room -= characterWidth(code, size);
        if (room >= -WIDTH_TOLERANCE) continue;
        // A closing digit or full stop is not left alone on its row.
        const bool lonely = count > 0 && count + 1 == letters.size() && letters[count].bytes.size() == 1;
        // One letter more goes down with it: if only the "5" of "12345" is too much, the result is
        // 3 and "45" starts the next row. This can give 0.
        return lonely ? count - 1 : count;
    }
    return letters.size();
}

/// Moves a cut back out of a number or a Latin word, and out from between a phrase and its Chinese commas and brackets.
std::size_t readableCut(std::span<const Character> letters, std::size_t cut) {
    // At either end there is nothing to split, and letters[cut] would lie outside at the far one.
    if (cut == 0 || cut == letters.size()) return cut;
    // Every visible ASCII sign counts, full stops too, so a cut inside "Lv.30" moves in front of
    // the "L".
    const auto isInWord = [&](std::size_t at) { return letters[at].code > ' ' && letters[at].code < 0x7f; };
    while (cut > 0 && ideographic(letters[cut].code) && closesPhrase(letters[cut].code)) --cut;
    while (cut > 0 && isInWord(cut - 1) && isInWord(cut)) --cut;
    while (cut > 0 && OPENERS.find(letters[cut - 1].code) != OPENERS.npos) --cut;
    // 0 means that there is no good place to cut; placeWrapped() decides what happens then.
    return cut;
}

// Rows are measured by what is seen, while width() and height() leave the node's own scale out.
Size scaledSize(const Node& node) {
    return {node.width() * node.scaleX(), node.height() * node.scaleY()};
}

struct WrittenColour {
    UInt8 r = 255, g = 255, b = 255;
    Colour colour() const { return {r, g, b}; }
    FIELDS(r, g, b)
};

struct WrittenEffect {
    WrittenColour color{0, 0, 0};
    double size = 1;
    FIELDS(color, size)
};

/// An element as setText() reads it.
struct WrittenElement {
    String type, text, name, file;
    std::optional<double> size;
    WrittenColour color;
    std::optional<WrittenColour> linecolor;
    std::optional<WrittenEffect> outline, shadow;
    bool line = false, touchable = false;
    double linewidth = 1, scale = 1;
    FIELDS(type, text, name, file, size, color, linecolor, outline, shadow, line, touchable, linewidth, scale)
};

// Without a line colour `lineColour` stays empty, and the underline takes the colour of the text.
RichTextRun runOf(const WrittenElement& written) {
    RichTextRun run{.text = written.text,
                    .size = written.size,
                    .colour = written.color.colour(),
                    .underlined = written.line,
                    .lineWidth = written.linewidth,
                    .touchable = written.touchable,
                    .name = written.name};
    if (written.linecolor) run.lineColour = written.linecolor->colour();
    if (const auto& outline = written.outline) run.outline = {outline->color.colour(), outline->size};
    // One size serves both axes. As y grows upwards, 2 becomes (2, -2), which is right and down.
    if (const auto& shadow = written.shadow) run.shadow = {shadow->color.colour(), {shadow->size, -shadow->size}};
    return run;
}

// Gives nothing if the text cannot be read as a table or if one entry is not a table under a
// number; setText() then shows the text itself. Entries of another type than "Text" and "Image"
// are skipped, so the list can also be empty.
std::optional<std::vector<RichElement>> readElements(std::string_view text) {
    const auto tree = unsz_S2T(text, TreeSyntax::HandWritten);
    if (!tree) return std::nullopt;
    std::vector<RichElement> elements;
    for (const auto& [key, value] : *tree) {
        const auto* fields = std::get_if<ValueTree>(&value);
        if (!fields || !std::holds_alternative<double>(key)) return std::nullopt;
        WrittenElement each;
        fillFrom(*fields, FieldRef(each));
        if (each.type == "Text") elements.emplace_back(runOf(each));
        if (each.type == "Image") elements.emplace_back(RichImage{each.file, each.scale, each.touchable, each.name});
    }
    return elements;
}

}  // namespace

std::vector<RichElement> colourRuns(std::string_view text, double size, std::optional<Colour> ground) {
    std::vector<RichElement> runs;
    // The look-alike of "#" is changed back only here, after the cutting, so it can never begin a
    // colour.
    const auto add = [&](std::string_view part, Colour colour) {
        runs.emplace_back(RichTextRun{.text = exchanged(part, QUOTED_HASH, "#"), .size = size, .colour = colour});
    };
    std::size_t mark = text.find('#');
    // Text with no mark at all is white. An empty string gives one empty run.
    if (mark != 0) add(text.substr(0, mark), ground.value_or(mark == text.npos ? WHITE : LEADING_COLOUR));
    while (mark != text.npos) {
        const std::size_t next = text.find('#', mark + 1);
        // Counted in characters, not bytes, so that Chinese text behind a short mark is not cut in
        // the middle of a sign.
        const auto all = characters(text.substr(mark, next - mark));
        const std::span letters(all);
        if (textOf(letters).starts_with(GROUND_MARK)) {
            const auto rest = textOf(letters.subspan(MARK_LENGTH));
            // A string that ends with the ground mark, as coloured() makes it, adds no empty run.
            if (!rest.empty()) add(rest, ground.value_or(LEADING_COLOUR));
        } else if (letters.size() > MARK_LENGTH) {
            // "#ff0000300" gives "300" in red: six digits make the colour and the rest is the
            // text.
            add(textOf(letters.subspan(MARK_LENGTH)), colourOf(letters.first(MARK_LENGTH).subspan(1)));
        } else if (letters.size() >= SHORTEST_RUN || next == text.npos) {
            // Too short for a mark with text behind it, so it shows as written, "#" included. In
            // "a#b#c" the "#b" is dropped, but "#c" stays because it is the last.
            add(textOf(letters), ground.value_or(WHITE));
        }
        mark = next;
    }
    return runs;
}

// colourRuns() makes each look-alike a "#" again when it adds the run, including one that stood in
// the text before.
String verbatim(std::string_view text) {
    return exchanged(text, "#", QUOTED_HASH);
}

// An empty text must give no mark: colourRuns() would show the seven characters of a bare mark as
// text. Red with "x" gives "#ff0000x#------".
String coloured(std::string_view text, Colour colour) {
    if (text.empty()) return {};
    String mark = "#";
    for (const int part : {colour.r, colour.g, colour.b}) {
        // High digit first: 200 is 12 and 8, so "c8".
        for (const int digit : {part / 16, part % 16}) mark += "0123456789abcdef"[digit];
    }
    return join(mark, verbatim(text), GROUND_MARK);
}

UIRichText::UIRichText(const Options& options)
    : _content(put<Node>(*this)),
      _oneLine(options.width <= 0),
      _space(options.space),
      _alignment(options.align),
      _layout(options.layout),
      _fontSize(options.size.value_or(DEFAULT_SIZE)),
      _stringSize(options.size.value_or(STRING_SIZE)),
      _touched(options.touched) {
    setCascade(true);
    _content->setCascade(true);
    setSize({options.width, options.height});
    // Before the text is set, as addPiece() hangs listeners on touchable runs only while the
    // widget's touch is on.
    if (_touched) {
        setTouchEnabled(true);
        setSwallow(false);
    }
    if (!options.text.empty()) setString(options.text, options.size);
}

UIRichText& UIRichText::ignoreContentAdaptWidth(bool ignore) {
    _oneLine = ignore;
    return *this;
}

UIRichText& UIRichText::setVirticalSpace(double space) {
    _space = space;
    return *this;
}

UIRichText& UIRichText::setAlignment(Align alignment) {
    _alignment = alignment;
    return *this;
}

UIRichText& UIRichText::setLayout(VerticalAlign layout) {
    _layout = layout;
    return *this;
}

// Has no effect on setString(), whose runs carry `_stringSize`.
UIRichText& UIRichText::setFontSize(double size) {
    _fontSize = size;
    return *this;
}

// Does not switch touch on. Pieces already built with a listener report to the new one, as they
// look up `_touched` at each tap.
UIRichText& UIRichText::onTouchEvent(RunTouched touched) {
    _touched = std::move(touched);
    return *this;
}

UIRichText& UIRichText::setString(std::string_view text, std::optional<double> size) {
    _fontSize = size.value_or(_fontSize);
    _stringSize = size.value_or(_stringSize);
    setTable(colourRuns(text, _stringSize));
    return *this;
}

void UIRichText::setText(std::string_view text) {
    // The fallback is a single run, in which a "#" is an ordinary sign.
    setTable(readElements(text).value_or(std::vector<RichElement>{RichTextRun{.text = String(text)}}));
}

void UIRichText::setTable(const std::vector<RichElement>& elements) {
    _content->removeChildren();
    // There is always a last row to write to. The old rows hold bare pointers to the children just
    // removed, so they must go as well.
    _rows.assign(1, {});
    _shownText.clear();
    for (std::size_t i = 0; i < elements.size(); ++i) {
        // Looks one element ahead, so that a comma in another colour does not begin a row.
        const auto closer = i + 1 < elements.size() ? closerOf(elements[i + 1]) : std::string_view();
        std::visit([&](const auto& each) { place(each, closer); }, elements[i]);
    }
    arrange();
}

void UIRichText::place(const RichTextRun& run, std::string_view closer) {
    _shownText += run.text;
    if (_oneLine) {
        addPiece(run, run.text);
    } else if (run.text.size() == 1) {
        // A single byte cannot be split: it moves down whole if it does not fit together with the
        // closer.
        const bool lineBreak = run.text == "\n";
        if (lineBreak || textWidth(join(run.text, closer), run.size.value_or(_fontSize)) > widthLeft())
            _rows.emplace_back();
        // A line break leaves an empty piece, which gives its row a height.
        addPiece(run, lineBreak ? "" : run.text);
    } else {
        placeWrapped(run, closer);
    }
}

void UIRichText::place(const RichImage& image, std::string_view) {
    auto picture = placed<Picture>({.file = image.file, .scale = image.scale});
    // Unlike a run, an image gets its listener even while the widget's touch is off.
    if (image.touchable) reportTouches(*picture, image.name);
    placeWhole(std::move(picture));
}

void UIRichText::place(const RichHandler& handler, std::string_view) {
    auto node = handler ? handler() : nullptr;
    // A handler that is empty or makes no node takes no room and opens no row.
    if (!node) return;
    node->setCascade(true);
    placeWhole(std::move(node));
}

void UIRichText::placeWrapped(const RichTextRun& run, std::string_view closer) {
    // The closer is measured with this run, and placed with its own.
    auto all = characters(run.text);
    // The number of letters at the end that belong to the next element. The loop stops when only
    // these are left.
    const std::size_t foreign = closer.empty() ? 0 : 1;
    if (foreign) all.push_back(characters(closer).front());
    for (std::span rest(all); rest.size() > foreign;) {
        std::size_t count = fitting(rest, run.size.value_or(_fontSize), widthLeft());
        // On an empty row a cut of 0 is not taken: a word longer than the whole row is broken
        // where the room ends.
        if (const auto cut = readableCut(rest, count); cut > 0 || !_rows.back().pieces.empty()) count = cut;
        if (count == 0 && rest.front().code != '\n') {
            // Nothing fits behind what stands here, so the same letters are tried again on a fresh
            // row. On a row that is already empty one letter is placed, however wide, or the loop
            // would not end.
            if (!_rows.back().pieces.empty()) {
                _rows.emplace_back();
                continue;
            }
            count = 1;
        }
        // Ten letters 20 wide and a closer, in rows of 100, go 5, 4 and 1: the closer does not fit
        // on the second row, so the last letter goes down to stand before it.
        count = std::min(count, rest.size() - foreign);
        addPiece(run, textOf(rest.first(count)));
        rest = rest.subspan(count);
        if (rest.size() == foreign) return;
        // A break right behind a full row is used up here, so it makes one new row and not two.
        if (rest.front().code == '\n') rest = rest.subspan(1);
        _rows.emplace_back();
    }
}

void UIRichText::placeWhole(Ref<Node> node) {
    if (!_oneLine && widthLeft() < scaledSize(*node).width) _rows.emplace_back();
    addToRow(std::move(node));
}

void UIRichText::addPiece(const RichTextRun& run, std::string_view text) {
    const double size = run.size.value_or(_fontSize);
    auto piece = make<Piece>(run, text, size);
    if (text.empty() && !_oneLine) piece->setSize({0, lineHeight(size)});  // a blank row keeps its height
    // Checked now and not at the touch: switching touch on later does not reach pieces already
    // built.
    if (run.touchable && touchEnabled()) reportTouches(*piece, run.name);
    addToRow(std::move(piece));
}

void UIRichText::addToRow(Ref<Node> piece) {
    const Size size = scaledSize(*piece);
    Row& row = _rows.back();
    // The row only points to the piece; `_content` owns it from the end of this method.
    row.pieces.push_back(piece.get());
    row.width += size.width;
    row.height = std::max(row.height, size.height);
    // arrangeRow() sets lower left corners.
    piece->setAnchor(BOTTOM_LEFT);
    _content->add(std::move(piece));
}

void UIRichText::reportTouches(Node& piece, const String& name) {
    piece.setName(name);
    piece.onTouch([report = bind([this, name](Point at) {
                       // A copy is called, so the listener may replace `_touched` while it runs.
                       if (const auto touched = _touched) touched(name, at);
                   })](const Touch& touch) mutable {
        // takeTap() comes last, so a touch that has scrolled does not claim the tap.
        if (touch.phase == Phase::Ended && !touch.scrolled() && touch.takeTap()) report(touch.at);
        return true;
    });
}

void UIRichText::arrange() {
    if (_oneLine) {
        arrangeRow(_rows.front(), {});
        setSize({_rows.front().width, _rows.front().height});
        _content->setPosition({});
        return;
    }
    // Counted down from the top of the content. Two rows of 20 with a space of 5 have their
    // bottoms at -25 and -50. The widget becomes 45 high and the content starts there, so the rows
    // stand at 20 and -5.
    double bottom = 0;
    for (const Row& row : _rows) {
        bottom -= _space + row.height;
        arrangeRow(row, {(width() - row.width) * shareBefore(_alignment), bottom});
    }
    setSize({width(), -bottom - _space});
    _content->setPosition({0, height()});
}

void UIRichText::arrangeRow(const Row& row, Point start) const {
    for (Node* piece : row.pieces) {
        const Size size = scaledSize(*piece);
        // The share counts from the top, hence the reversal: a piece of 20 in a row of 30 is
        // lifted by 10 for a share of 0 and by nothing for 1.
        piece->setPosition({start.x, start.y + (row.height - size.height) * (1 - shareBefore(_layout))});
        start.x += size.width;
    }
}

}  // namespace ovri
