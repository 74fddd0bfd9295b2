#pragma once

#include <variant>

#include "engine/text.h"

namespace ovri {

struct RichTextRun {
    String text;
    std::optional<double> size;  // the widget's unless given
    Colour colour;
    std::optional<Outline> outline;
    std::optional<Shadow> shadow;
    bool underlined = false;
    std::optional<Colour> lineColour;  // the run's unless given
    double lineWidth = 1;
    bool touchable = false;  // only if the widget's touch is on when the content is set
    String name;
};

struct RichImage {
    String file;
    double scale = 1;
    bool touchable = false;
    String name;
};

/// Makes any node to stand in the text, or none.
using RichHandler = std::function<Ref<Node>()>;

// With optimisation, GCC 12 takes the alternatives that a moved variant does not hold for uninitialised.
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wmaybe-uninitialized"
struct RichElement : std::variant<RichTextRun, RichImage, RichHandler> {
    using variant::variant;
};
#pragma GCC diagnostic pop

/// The runs of a string such as "需要#ff0000300#fffbe5金币", in which "#" and six hex digits begin each colour.
/// `ground` is the colour of what has none.
std::vector<RichElement> colourRuns(std::string_view text, double size, std::optional<Colour> ground = {});

/// For names and texts from players that go into a string of colour runs: they show as they are, and colour nothing.
///
///     showKey("arena_beaten", verbatim(enemy.name));
String verbatim(std::string_view text);
/// The same in a colour of its own. What follows it has the ground colour again.
String coloured(std::string_view text, Colour colour);

/// Texts of several colours, pictures and other nodes, on one line or wrapped into rows. Each setter of the content
/// builds all anew with the options of that moment. Its anchor is the lower left corner.
///
///     put<UIRichText>(root, {.text = getLang("team_1018"), .size = 18, .space = 5, .x = 20, .y = 90, .width = 400});
class UIRichText : public Node {
public:
    /// Hears the end of a touch that began on a touchable run, with the run's name.
    using RunTouched = std::function<void(const String& name, Point at)>;

    struct Options {
        String text;                 // as for setString()
        std::optional<double> size;  // as for setString()
        Align align = Align::Left;
        VerticalAlign layout = VerticalAlign::Bottom;
        double space = 0;
        PLACE                // a width makes it wrap
        RunTouched touched;  // switches touch on, without swallowing
    };

    explicit UIRichText(const Options& options);

    /// True: one line as wide as its content. False: rows as wide as the widget.
    UIRichText& ignoreContentAdaptWidth(bool ignore);
    /// The gap between rows. It also stands above the first, so that the block hangs that much below the box.
    UIRichText& setVirticalSpace(double space);
    /// Of the rows, when they wrap.
    UIRichText& setAlignment(Align alignment);
    /// Of the pieces within their row.
    UIRichText& setLayout(VerticalAlign layout);
    UIRichText& setFontSize(double size);
    UIRichText& onTouchEvent(RunTouched touched);

    /// Shows a string of colour runs. A size also becomes the widget's and holds for later strings; the first is 22.
    UIRichText& setString(std::string_view text, std::optional<double> size = {});
    void setTable(const std::vector<RichElement>& elements);
    /// Shows elements written as {{type = "Text", text = "..."}}; any other text as it stands.
    void setText(std::string_view text);

    /// The number of rows.
    int getLine() const { return static_cast<int>(_rows.size()); }
    /// The width that the last row uses.
    double getRealWidth() const { return _rows.empty() ? 0 : _rows.back().width; }

    String shownText() const override { return _shownText; }

private:
    struct Row {
        std::vector<Node*> pieces;
        double width = 0;
        double height = 0;
    };

    void place(const RichTextRun& run, std::string_view closer);
    void place(const RichImage& image, std::string_view);
    void place(const RichHandler& handler, std::string_view);
    void placeWrapped(const RichTextRun& run, std::string_view closer);
    void placeWhole(Ref<Node> node);
    void addPiece(const RichTextRun& run, std::string_view text);
    void addToRow(Ref<Node> piece);
    void reportTouches(Node& piece, const String& name);
    void arrange();
    void arrangeRow(const Row& row, Point start) const;
    double widthLeft() const { return width() - _rows.back().width; }

    Ref<Node> _content;
    std::vector<Row> _rows;
    String _shownText;
    bool _oneLine;
    double _space;
    Align _alignment;
    VerticalAlign _layout;
    double _fontSize;
    double _stringSize;
    RunTouched _touched;
};

}  // namespace ovri
