#pragma once

#include "engine/loop.h"
#include "engine/node.h"

namespace ovri {

/// When a row of a list builds its content.
struct RowCreation {
    int index = 1;             // the row's place, from 1
    bool delayCreate = false;  // else at once
    int delayFrame = 2;        // frames after the row before it
};

/// The base of heavy rows, which build their content a few frames apart so that a long list does not stall one frame.
/// Data that comes earlier is shown as soon as the content is there.
template <class Data>
class ListCell : public Node {
public:
    void updateData(Data data) {
        _data = std::move(data);
        if (_isCreated) toUpdate(*_data);
    }

protected:
    /// The last line of the row's constructor.
    void create(const RowCreation& when) {
        if (!when.delayCreate || when.index <= 1) return createComplete();
        setCascade(true);
        run(sequence(
            {wait((when.index - 1) * when.delayFrame * GAME_RENDER_INTERVAL), call([this] { createComplete(); })}));
    }

    virtual void initUI() = 0;
    virtual void toUpdate(const Data& data) = 0;

private:
    void createComplete() {
        initUI();
        _isCreated = true;
        if (_data) toUpdate(*_data);
    }

    std::optional<Data> _data;
    bool _isCreated = false;
};

}  // namespace ovri
