#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// What a legion fights together: its copies on one tab, its wars on the other.
class JTChapterModule : public TabWindow {
private:
    void initUI() override;
    void doLoad(const LoadData& data) override;
};

}  // namespace ovri
