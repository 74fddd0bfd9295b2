#pragma once

#include <deque>

#include "ovri/manager/ChatRecord.h"
#include "ovri/module/UIModule.h"

namespace ovri {

class Picture;

/// The strip on which notices run across the main screen, one after another. It is always open, and hidden while
/// nothing runs.
class ChatNoticeModule : public UIModule {
public:
    ChatNoticeModule();

private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;
    void add(const NoticePost& notice);
    void showFirst();
    void onEntered();
    void onLeft(Node& text);

    std::deque<NoticePost> _queue;  // the first is entering the strip
    Ref<Node> _strip, _window;
    Ref<Picture> _background;
};

}  // namespace ovri
