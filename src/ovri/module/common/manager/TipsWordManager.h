#pragma once

#include "engine/format.h"
#include "engine/node.h"
#include "ovri/manager/BaseManager.h"

namespace ovri {

/// Shows the floating notices. Most code reaches it through showKey() and showWord() of language.h.
class TipsWordManager : public BaseManager {
public:
    /// The one tip line: it takes the place of the one on the screen. An empty text does nothing.
    void showWord(std::string_view text, std::string_view band = {});
    void showWordFormat(std::string_view pattern, std::initializer_list<FormatArgument> arguments);
    /// A notice below the middle of the screen; several may be there at once.
    void showBottomWord(const String& text);
    void showMiddleTips(const Ref<Node>& node);

private:
    Weak<Node> _tipsNode;  // a line that is on its way at a relogin is still the one to replace
};

}  // namespace ovri
