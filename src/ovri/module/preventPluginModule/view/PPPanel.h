#pragma once

#include <array>

#include "widgets/UIPushButton.h"

namespace ovri {

/// One answer of the quiz. A tap tells by PP_CHECK_IS_TRUE whether it is the right one.
class PPCell : public UIPushButton {
public:
    explicit PPCell(const Options& options);

    /// Places count from 1, which is "A".
    void setData(int place, int value, bool isRight);

private:
    bool _isRight = false;
};

/// The four answers to a sum, in two columns.
class PPPanel : public Node {
public:
    struct Options {
        PLACE
    };

    explicit PPPanel(const Options& options);

    void updataData(int a, int b);

private:
    std::array<Ref<PPCell>, 4> _cells;
};

}  // namespace ovri
