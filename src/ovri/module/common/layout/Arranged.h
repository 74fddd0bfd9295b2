#pragma once

#include "engine/node.h"

namespace ovri {

/// The base of Column and ButtonRow: a node that places its children, when one is added and whenever one changes its
/// size, hides or goes. Children with a z other than 0 keep their own places.
class Arranged : public Node {
public:
    /// Does it now, for who needs the new size before the next frame.
    void arrange();

protected:
    /// A child with the room that it takes.
    struct Member {
        Node* node;
        Rect box;

        void moveTo(Point corner) const;
    };

    Arranged();
    virtual void place(const std::vector<Member>& members) = 0;

private:
    void onChildAdded() override { arrange(); }
    void onEnter() override;
};

}  // namespace ovri
