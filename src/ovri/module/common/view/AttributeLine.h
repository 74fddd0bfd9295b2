#pragma once

#include "engine/picture.h"
#include "engine/text.h"
#include "widgets/Handler.h"

namespace ovri {

class UIRichText;

/// One attribute of a unit, a general or a weapon part: its icon, its name, its value and what the next step would
/// add. Its position is the lower left corner of the icon.
///
///     put<AttributeLine>(card, {.iconSize = 45, .x = 32, .fromTop = 266, .width = 200})->updateData("hp", "240");
class AttributeLine : public Node {
public:
    enum class Value { UnderName, AfterName };

    struct Options {
        double iconSize = 40;
        Value value = Value::UnderName;
        PLACE                         // a longer value is made smaller to fit a given width
        Handler<const String&> open;  // a tap on the line tells it the key; a button shows it
    };

    explicit AttributeLine(const Options& options);

    /// The value is rich text. Without a gain there is no arrow either.
    void updateData(const String& key, const String& value, const String& gain = {});

private:
    String _key;
    double _iconSize;
    double _room;
    Value _where;
    Ref<Picture> _icon;
    Ref<Label> _name;
    Ref<UIRichText> _value;
    Ref<Node> _openButton;
};

}  // namespace ovri
