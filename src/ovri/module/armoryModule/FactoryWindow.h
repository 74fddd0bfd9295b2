#pragma once

#include "ovri/module/armoryModule/FactoryData.h"
#include "ovri/module/common/TabWindow.h"

namespace ovri {

/// What the windows of the factories and of the refit share.
class FactoryWindow : public TabWindow {
protected:
    static FactoryData wantedBy(const LoadData& data);

    /// Takes the title, and asks what is activated. The pages of an earlier opening are dropped.
    void serve(const FactoryData& factory, int tab);
    void showTab(int tab);
    /// The factory or its commander may rise while the window is open, and then it can make more.
    void followFactories();
    const FactoryData& factory() const { return _factory; }

private:
    void showTitle();

    FactoryData _factory;
    Int64 _opening = 0;
};

}  // namespace ovri
