#pragma once

#include "ovri/module/common/BaseWindow.h"
#include "ovri/module/mailModule/view/SelectContactsAlert.h"
#include "widgets/TextEntry.h"

namespace ovri {

/// Writes a mail to one or more players, whose names "&" separates. It may be opened with a WriteMailData.
class WriteEMailModule : public BaseWindow {
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void putAddress(Node& strip);
    void putContent();
    void showContent();
    void keepLetter() const;
    void resumeLetter();
    void send() const;

    Ref<TextEntry> _receivers, _subject, _contentBox;
    Ref<Text> _contentView;
    String _content;
    SelectContactsAlert _picker;
};

}  // namespace ovri
