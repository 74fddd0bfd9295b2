#pragma once

#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// What a legion fights together: its copies on one tab, its wars on the other. Whoever opens it asks for the copies.
class JTChapterModule : public TabWindow {
private:
    void initUI() override;
};

}  // namespace ovri
