#pragma once

#include "ovri/module/common/layout/ButtonRow.h"
#include "ovri/module/common/layout/Column.h"
#include "ovri/util/ChatTag.h"

namespace ovri {

enum class ChatChannel : UInt16;

/// The small panel that a report's viewer shows above its buttons. Its first row shares the report in the world's or
/// the legion's chat, and then fires EMAIL_SHARE_SUCCESS. A touch beside it closes it.
class ReportActions : public Node {
public:
    explicit ReportActions(ChatTag link);

protected:
    ButtonRow& addRow(const String& heading, std::vector<UIPushButton::Options> buttons);

private:
    void share(ChatChannel channel) const;

    ChatTag _link;
    Ref<Node> _plate;
    Ref<Column> _rows;
};

}  // namespace ovri
