#pragma once

#include "ovri/module/teamModule/InfoCenterCell.h"

namespace ovri {

/// One of the legion's three logs at a time, under the heads of its two columns.
class InformationCenter : public Node {
public:
    enum Log { INTELLIGENCE = 1, CIVIL, HONOUR };

    struct Options {
        PLACE
    };

    explicit InformationCenter(const Options& options);

    /// Asks for the first page of each log. What is held is old by now, also a page that came after the last closing.
    void fetch() const;
    void onSelectedMenu(Log log);
    /// After a page has come.
    void updateInfo() { refresh(Keep::Place); }

private:
    void refresh(Keep keep);

    Log _log = INTELLIGENCE;
    Ref<ListOf<InfoCenterCell, NewsLine>> _list;
};

}  // namespace ovri
