#include "start/UpdateManager.h"

#include <filesystem>

#include "engine/files.h"
#include "engine/format.h"
#include "engine/storage.h"
#include "ovri/core/LoaderManager.h"
#include "ovri/event/EventName.h"
#include "ovri/module/common/manager/AlertManager.h"
#include "ovri/module/loginModule/LoadingProgress.h"
#include "ovri/platform/SDKManager.h"
#include "ovri/util/NumberFormat.h"
#include "ovri/util/SysUtils.h"
#include "start/Client.h"
#include "start/ContentDownloader.h"

namespace ovri {
namespace {

constexpr double UNASKED_ON_MOBILE = 3 * MEGABYTE;
constexpr double LEAST_PERCENT = 10;
constexpr Int64 CHANNELS_OF_A_PLATFORM = 10000;

constexpr const char* UPDATING = "更新版本";
constexpr const char* CHECK_FAILED = "初始化失败，请稍候重试!!";
constexpr const char* UPDATE_FAILED = "更新失败，请检测网络设置并重启游戏";
constexpr const char* UNPACKING_FAILED = "解压失败,请重启游戏再试";
constexpr const char* NO_ROOM = "存储空间不足，请清理后重启游戏";

struct ReinstallAnswer {
    RawJson reinstall;  // nothing but true locks the player out
    String downloadUrl;
    FIELDS(reinstall, downloadUrl)
};

struct ExternalStorage {
    String sdcard;
    bool hasInstallApkFunc = false;
    FIELDS(sdcard, hasInstallApkFunc)
};

void showProgress(LoadingProgress progress) {
    dispatchEvent(EventName::LOGIN_UPDATE_PERCENT, std::move(progress));
}

void restartGame() {
    storage().flush();
    SysUtils::isOnPlatform(Platform::Android) ? SysUtils::restartGame() : engine().quit();
}

void showRestartAlert(const char* type, const char* text) {
    fatalAlert({.type = type, .text = text, .mode = AlertMode::OK}, restartGame);
}

void progressHandler(const UpdateEvent& event) {
    if (event.code == UpdateEvent::DECOMPRESS_PROGRESS) return showProgress({event.percent, "解压"});
    showProgress({std::max(event.percent, LEAST_PERCENT), UPDATING});
}

void onUpdateError(UpdateEvent::Code code) {
    showRestartAlert("UpdateManager:onUpdateError",
                     code == UpdateEvent::ERROR_DECOMPRESS ? UNPACKING_FAILED : UPDATE_FAILED);
}

void showDownloadFailure() {
    the<AlertManager>().showLeaveTips("UpdateManager:downloadPkg", "下载新版本失败，请稍候重试！");
}

String sizeText(Int64 bytes) {
    return fixed(bytes / MEGABYTE, 2) + "MB";
}

String packageName(std::string_view channelId) {
    const Int64 channel = parseInteger(channelId).value_or(1);
    if (channel <= 1) return "xarq_1_1.apk";
    return join("xarq_", channel / CHANNELS_OF_A_PLATFORM - 1, "_", channel % CHANNELS_OF_A_PLATFORM, ".apk");
}

/// Empty when this build has no update server.
String updateServerUrl() {
    if (!SysUtils::isOnPlatform(Platform::Desktop)) return the<SDKManager>().getClientUpdateUrl();
    return config().DEV_UPDATE_URL.empty() ? "" : config().DEV_UPDATE_URL + "/package/xarqa";
}

void store(const ContentVersion& version) {
    storage().setInteger(CONTENT_VERSION_KEY, version.id);
    storage().setText(CONTENT_MD5_KEY, version.md5);
    storage().flush();
}

}  // namespace

void UpdateManager::start(Callback ready) {
    _state = {.ready = std::move(ready)};
    loadIsForceInstall();
}

void UpdateManager::tearDown() {
    if (_state.downloader) _state.downloader->dispose();
    if (!_state.request.empty()) the<LoaderManager>().clear(_state.request);
}

// A new application package

void UpdateManager::loadIsForceInstall() {
    const SDKManager& sdk = the<SDKManager>();
    _state.request = join(sdk.getLoginServiceUrl(), "/reinstall/reinstall?p=", percentEncode(sdk.getChannelId()),
                          "&v=", percentEncode(storedContentVersion()));
    askWebService(_state.request, bind([this](const WebReply& reply) { onReinstallReply(reply); }));
}

void UpdateManager::onReinstallReply(const WebReply& reply) {
    if (!reply.ok()) {
        const bool reached = reply.outcome != WebReply::Outcome::Unreachable;
        return the<AlertManager>().showLeaveTips(
            reached ? "SDKManager.loadIsForceInstall" : "UpdateManager:loadIsForceInstall", CHECK_FAILED);
    }
    const auto answer = readLoosely<ReinstallAnswer>(reply.msg);
    answer && answer->reinstall.text == "true" ? offerReinstall(answer->downloadUrl) : checkUpdate();
}

void UpdateManager::offerReinstall(const String& downloadUrl) {
    const String name = packageName(the<SDKManager>().getChannelId());
    const String url = join(downloadUrl, "/", name);
    const auto external = readLoosely<ExternalStorage>(SysUtils::getSDCardPath()).value_or(ExternalStorage{});
    const bool canInstall = external.hasInstallApkFunc;
    const String folder = join(external.sdcard, "/xarq/new_version_", client().installVersion());

    // The player may back out of the system's installer, and would find a bar that stands for ever.
    const Callback offerAgain = bind([=, this] { offerReinstall(downloadUrl); });
    const auto onAnswer = [=](AlertAnswer answer) {
        if (canInstall && answer.yes()) {
            SysUtils::createDirectory(folder);
            the<UpdateManager>().downloadPkg(url, join(folder, "/", name), offerAgain);
            return AfterAnswer::Close;
        }
        canInstall || answer.yes() ? SysUtils::openUrl(url) : SysUtils::exitGame();
        return AfterAnswer::StayOpen;  // the old client goes no further
    };
    showAlert({.type = "UpdateManager:forceInstall",
               .text = "发现最新版本，立刻下载！",
               .yesLabel = canInstall ? "本地下载" : "前往下载",
               .noLabel = canInstall ? "浏览器下载" : "退出"},
              onAnswer);
}

void UpdateManager::downloadPkg(const String& url, const String& saveUrl, const Callback& handedOver) {
    // Downloads end below the writable path, where the system's installer may not look.
    const String download = files().writablePath() + "reinstall.apk";
    const auto progress = [](std::string_view, const LoaderData& data) {
        const String tips = join("新版本", sizeText(data.currSize), "/", sizeText(data.totalSize));
        showProgress({.percent = data.percent * 100, .tips = tips, .showPercent = false});
    };
    _state.request = url;
    the<LoaderManager>().load(url, download,
                              {.progress = progress,
                               .complete = bind([=, this](auto&&...) { installPkg(download, saveUrl, handedOver); }),
                               .error = [](auto&&...) { showDownloadFailure(); }});
}

void UpdateManager::installPkg(const String& download, const String& saveUrl, const Callback& handedOver) {
    const auto error = std::make_shared<std::error_code>();
    const auto copy = [=] {
        std::filesystem::copy_file(download, saveUrl, std::filesystem::copy_options::overwrite_existing, *error);
        std::error_code nothingLeft;
        if (*error) std::filesystem::remove(saveUrl, nothingLeft);
    };
    const auto install = [=] {
        files().deleteFile(download);
        if (*error) return showDownloadFailure();
        SysUtils::installApk(saveUrl);
        handedOver();
    };
    loop().inBackground(copy, bind(install));
}

// The content

void UpdateManager::checkUpdate() {
    const String server = updateServerUrl();
    if (server.empty()) return callbackReady();
    _state.current = {parseInteger(storedContentVersion()).value_or(FIRST_CONTENT_VERSION),
                      storage().getText(CONTENT_MD5_KEY)};
    _state.downloader = make<ContentDownloader>(server, client().updateFolder(),
                                                bind([this](const UpdateEvent& event) { onUpdateEvent(event); }));
    _state.downloader->update();
}

void UpdateManager::onUpdateEvent(const UpdateEvent& event) {
    switch (event.code) {
        case UpdateEvent::LOADED_MANIFEST: return evaluateSize();
        case UpdateEvent::ALREADY_UP_TO_DATE: showProgress({.tips = "更新完毕"}); return callbackReady();
        case UpdateEvent::UPDATE_PROGRESSION:
        case UpdateEvent::DECOMPRESS_PROGRESS: return progressHandler(event);
        case UpdateEvent::UPDATE_FINISHED: return nextVersionStep();
        case UpdateEvent::UPDATE_FAILED: return showRestartAlert("LoginModule.onConnClosed", UPDATE_FAILED);
        case UpdateEvent::NO_ROOM: return showRestartAlert("UpdateManager:onUpdateError", NO_ROOM);
        case UpdateEvent::ERROR_DECOMPRESS:
        case UpdateEvent::ERROR_DOWNLOAD_MANIFEST:
        case UpdateEvent::ERROR_PARSE_MANIFEST: return onUpdateError(event.code);
    }
}

void UpdateManager::evaluateSize() {
    const ContentManifest& manifest = _state.downloader->manifest();
    const Int64 total = manifest.getTotalUpdatePkgSize(_state.current);
    if (total == 0) return callbackReady();

    const ContentManifest::Package first = *manifest.firstMissing(_state.current);
    if (total <= UNASKED_ON_MOBILE || SysUtils::getNetState() == "wifi") return startUpdate(first);
    showProgress({0, UPDATING});
    auto goOn = _state.downloader->bind([this, first] { startUpdate(first); });
    fatalAlert({.type = "LoginManager:showReLoginTips",
                .text = join("有新的更新包,大小", sizeText(total), ",立刻下载?"),
                .yesLabel = "确定",
                .noLabel = "离开"},
               [goOn](AlertAnswer answer) mutable { answer.yes() ? goOn() : SysUtils::exitGame(); });
}

void UpdateManager::startUpdate(const ContentManifest::Package& package) {
    _updateFound = true;
    showProgress({0, UPDATING});
    _state.downloader->startUpdate(package);
}

void UpdateManager::nextVersionStep() {
    const ContentManifest::Package& applied = _state.downloader->package();
    const ContentManifest& manifest = _state.downloader->manifest();
    const ContentManifest::Package* next = manifest.getNextVersion(applied.id);
    store(next ? ContentVersion{next->id} : ContentVersion{applied.id, applied.md5});
    if (manifest.getIsRestart(applied.id))
        return showRestartAlert("UpdateManager.UpdateLibrary", "更新完毕,即将重启游戏");
    next ? startUpdate(*next) : callbackReady();
}

void UpdateManager::callbackReady() {
    const UpdateState done = std::exchange(_state, {});  // the reload sets this service up anew, too
    if (std::exchange(_updateFound, false)) registry().reloadClass();
    if (done.ready) done.ready();
}

MANAGER(UpdateManager)

}  // namespace ovri
