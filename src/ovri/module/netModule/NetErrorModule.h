#pragma once

#include "ovri/module/UIModule.h"

namespace ovri {

struct KickOutNotify;
struct NetErrorReport;

/// Owns the life of the game connection, from the login button until the return to the login screen. It shows nothing
/// of its own, but turns every kind of loss into one alert that either connects again or leaves the game.
class NetErrorModule : public UIModule {
public:
    NetErrorModule();

private:
    void registerAll() override;
    void doLoad(const LoadData&) override { initNet(); }
    void doUnLoad(const LoadData&, Unload) override;

    void initNet();
    void onConnReady();
    void onConnError();
    void onConnClosed();
    void onNetCallback();
    void onKickOut(const KickOutNotify& kick);
    void onAppEnterBackground();
    void onAppEnterForeground();

    void onNetErrorReport(const NetErrorReport& report);
    void reLoginInScene(bool confirmed);
};

}  // namespace ovri
