#pragma once

#include "ovri/core/Service.h"
#include "start/ContentManifest.h"

namespace ovri {

class ContentDownloader;
struct UpdateEvent;
struct WebReply;

struct UpdateState {
    Callback ready;
    Ref<ContentDownloader> downloader;
    ContentVersion current;  // at the start of the check
    String request;          // the address that the loader was given last
};

/// Brings the client up to date before it connects: it offers a new application package where the login service
/// demands one, and else applies the missing content packages in their order. The loading bar shows its progress.
class UpdateManager : public WithState<UpdateState> {
public:
    /// `ready` is called at most once, when the client may connect; after an update, that is after the reload of all
    /// services, which ends every timer and every screen but the login and the loading screen.
    void start(Callback ready);

    /// A return to the login screen abandons the update; the next press of the button goes on with it.
    bool followsLogin() const override { return true; }

private:
    void tearDown() override;

    void loadIsForceInstall();
    void onReinstallReply(const WebReply& reply);
    void offerReinstall(const String& downloadUrl);
    void downloadPkg(const String& url, const String& saveUrl, const Callback& handedOver);
    void installPkg(const String& download, const String& saveUrl, const Callback& handedOver);

    void checkUpdate();
    void onUpdateEvent(const UpdateEvent& event);
    void evaluateSize();
    void startUpdate(const ContentManifest::Package& package);
    void nextVersionStep();
    void callbackReady();

    bool _updateFound = false;  // until the reload, also through an abandoned update: packages may have been applied
};

}  // namespace ovri
