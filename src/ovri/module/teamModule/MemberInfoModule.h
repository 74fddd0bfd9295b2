#pragma once

#include "ovri/module/common/Popup.h"
#include "ovri/module/common/layout/kit.h"
#include "ovri/net/Proto/SocialRecords.h"

namespace ovri {

/// A member of the player's legion, and what the player may do with him. Its load data is a CorpsMember.
class MemberInfoModule : public PopupModule {
private:
    void registerAll() override;
    void doLoad(const LoadData& data) override;

    void putContact(Column& column);
    void putManagement(Column& column);
    void showFriendship();
    void showRights();

    void writeMail();
    void talk();
    void onClickBtnAddFriends() const;
    void appoint();
    void handOver() const;
    void expel() const;

    CorpsMember _member;
    Ref<ButtonRow> _contact, _powers;
    Ref<Section> _management;
};

}  // namespace ovri
