#pragma once

#include "widgets/UIPushButton.h"

namespace ovri {

class ModelView;

/// A row of the window that offers what may be built on an empty lot. Its anchor is the centre.
class BuildInfoCell : public Picture {
public:
    struct Options {
        PLACE
    };

    explicit BuildInfoCell(const Options& options);

    void updateData(Int16 buildType, UInt16 lot);
    UIPushButton& getBuildBtn() const { return *_buildButton; }

private:
    void onBuildClick() const;
    void onInfoClick() const;

    Int16 _buildType = 0;
    UInt16 _lot = 0;
    Ref<ModelView> _model;
    Ref<Label> _nameLabel, _timeLabel;
    Ref<UIPushButton> _buildButton;
};

}  // namespace ovri
