#pragma once

#include "engine/load.h"
#include "ovri/module/UIModule.h"

namespace ovri {

class Bar;
struct LoadingProgress;

/// Does all that must happen between a made connection and the login, with a bar over the login screen. At a reconnect
/// from inside the game it has no bar and loads nothing, but clears away all screens and all that the managers know.
/// Opened with `false` it shows the content update's progress and waits for LOGIN_BEGIN_LOAD_RES.
class LoginLoadingModule : public UIModule {
private:
    enum class Stage { Waiting, Loading, LoggingIn, LoggedIn, Outdated };

    void registerAll() override;
    void doLoad(const LoadData& data) override;

    void initUI();
    void updateLoadingPercent(const LoadingProgress& progress);

    void onNewConnection();
    void beginLoad();
    void loadServices();
    void loadPictures();
    void loadArmaturesAndSounds();
    void logIn();
    void onLoggedIn();
    /// Moves the bar from `from` to `to` percent, then goes on with `next`.
    LoadQueue::Progress progress(double from, double to, void (LoginLoadingModule::*next)());

    Ref<Bar> _progressBar;
    String _accountName;
    Stage _stage = Stage::Waiting;
    int _connection = 0;  // counts them: what was begun for an earlier one must lead nowhere
};

}  // namespace ovri
