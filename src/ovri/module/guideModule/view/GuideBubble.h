#pragma once  // No screen uses this.

#include "engine/picture.h"

namespace ovri {

class Text;

struct BubbleLine {
    Int64 id = 0;
    Int64 head = 0;
    bool mirrored = false;
    bool named = false;  // the text takes the player's name
    String des;          // or its language key
};

/// Somebody on the map says something, letter by letter. When the text has stood for a while, the bubble leaves its
/// parent, and may be used again.
class GuideBubble : public Node {
public:
    using Line = BubbleLine;

    GuideBubble();

    void setData(const Line& line, double endTime = 0.7, Callback endCallBack = {});
    void removeBubble();

private:
    void bubblePrint(int characters);

    Line _line;
    String _text;
    Callback _endCallBack;
    Ref<Picture> _plate, _head;
    Ref<Text> _label;
};

}  // namespace ovri
