#pragma once

#include "ovri/module/common/BaseWindow.h"
#include "ovri/module/signInActivityModule/SignInRewardsCell.h"
#include "ovri/net/Proto/Activity.h"
#include "widgets/ListOf.h"

namespace ovri {

/// The thirty days of the sign-in, each with its rewards and a button that claims them.
class SignInActivityModule : public BaseWindow {
public:
    SignInActivityModule();

private:
    void registerAll() override;
    void initUI() override;
    void doLoad(const LoadData& data) override;
    void updatePanel();
    void scrollToFun();

    Ref<ListOf<SignInRewardsCell, ActDetail>> _list;
};

}  // namespace ovri
