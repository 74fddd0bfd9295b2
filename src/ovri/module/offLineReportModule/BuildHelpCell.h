#pragma once

#include "engine/node.h"

namespace ovri {

class Text;

/// A line of the table in a building's information: up to four texts, spread over its width.
class BuildHelpCell : public Node {
public:
    static constexpr Size SIZE{590, 50};

    struct Line {
        std::vector<String> texts;
        bool isPresentLevel = false;
    };

    BuildHelpCell();
    void show(const Line& line);

    /// The middle of a column, counted from 0.
    static double columnX(std::size_t column, std::size_t columns);

private:
    Ref<Node> _highlight;
    std::vector<Ref<Text>> _texts;
};

}  // namespace ovri
