#pragma once

#include "ovri/manager/CommanderListManager.h"
#include "ovri/module/commanderListModule/GeneralData.h"
#include "ovri/module/common/layout/kit.h"

namespace ovri {

class GeneralPortrait;

/// One general in the list, with what the player can do with him, or must still do to get him.
class CommanderListCell : public Node {
public:
    CommanderListCell();

    void show(const GeneralRow& general, const CommanderListData& purpose);
    UIPushButton& getFightBtn() const { return _keys->button("pick"); }

private:
    void offerKey(std::string_view name);
    void openGeneral() const;
    void pick() const;
    void dismiss();

    Int64 _id = 0;
    CommanderListData _purpose;
    Ref<GeneralPortrait> _portrait;
    Ref<Text> _kind, _status, _away;
    std::array<Ref<Text>, 3> _conditions;
    Ref<Text> _motto;
    Ref<ButtonRow> _keys;
};

}  // namespace ovri
