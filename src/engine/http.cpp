#include <curl/curl.h>

#include <cstdlib>
#include <cstring>

#include "engine/files.h"
#include "engine/log.h"
#include "engine/loop.h"
#include "engine/net.h"
#include "engine/sidefile.h"
#include "engine/socket.h"

namespace ovri {

namespace {

constexpr long MAX_REDIRECTS = 5;
constexpr long BUFFER_SIZE = 256 * 1024;
/// Of an answer that is kept in memory.
constexpr std::size_t BODY_LIMIT = 64 * 1024 * 1024;
/// A server that floods us cannot hold up a frame for longer.
constexpr int MAX_ROUNDS_A_FRAME = 32;
constexpr const char* CANNOT_SAVE = "Cannot save the download";

/// Queries carry tokens, and an address may begin with a password.
String loggableUrl(std::string_view url) {
    url = url.substr(0, url.find_first_of("?#"));
    if (const auto at = url.rfind('@'); at != url.npos) url.remove_prefix(at + 1);
    return String(url);
}

/// This machine, and whatever the user has excepted.
String hostsWithoutProxy() {
    const char* setting = std::getenv("no_proxy");
    if (!setting) setting = std::getenv("NO_PROXY");
    const String chosen = setting ? setting : "";
    return chosen == "*" ? chosen : "localhost,127.0.0.0/8,::1," + chosen;
}

/// One request. curl runs on the loop's thread, a little in each frame, and never blocks.
class Transfer : public Task {
public:
    Transfer(const HttpRequest& request, JobProgress progress, std::function<void(const HttpResult&)> done)
        : Task(std::move(progress)), _request(request), _done(std::move(done)), _lastHeard(loop().elapsed()) {
        if (!request.saveAs.empty()) {
            const auto path = files().fullWritablePath(request.saveAs);
            if (!path) {
                conclude(CANNOT_SAVE);
                return;
            }
            _download.emplace(*path);
        }
        describeRequest();
        hookIn();
        curl_multi_add_handle(_multi.get(), _easy.get());
        pump();  // or the request would leave a frame late
    }

    ~Transfer() override { curl_multi_remove_handle(_multi.get(), _easy.get()); }

    void poll() override {
        if (_saved.valid()) return pollSaving();
        pump();
        if (!_concluded && loop().elapsed() - _lastHeard + TIME_TOLERANCE >= _request.timeout) conclude("Timed out");
        reportProgress(_received, std::max<Int64>(info<curl_off_t>(CURLINFO_CONTENT_LENGTH_DOWNLOAD_T), 0));
        if (!_concluded || isOver()) return;
        if (_download && _result.error.empty()) {
            // Waiting for the disk could take many frames.
            _saved = std::async(std::launch::async, [this] { return _download->commit(); });
        } else {
            report();
        }
    }

    bool underWay() override {
        if (_saved.valid()) return !isReady(_saved);
        pump();
        // A server of this process moves only when the frame runs: there is nothing to wait for.
        return !_concluded && !_shortcut && _patience.lasts();
    }

    bool hasSettled() override { return !_saved.valid() || isReady(_saved); }

private:
    template <class Value>
    void set(CURLoption option, Value value) {
        curl_easy_setopt(_easy.get(), option, value);
    }

    template <class Value>
    Value info(CURLINFO what) const {
        Value value{};
        curl_easy_getinfo(_easy.get(), what, &value);
        return value;
    }

    void describeRequest() {
        set(CURLOPT_URL, _request.url.c_str());
        set(CURLOPT_PROTOCOLS_STR, "http,https");
        set(CURLOPT_REDIR_PROTOCOLS_STR, _request.url.starts_with("https:") ? "https" : "http,https");
        set(CURLOPT_FOLLOWLOCATION, 1L);
        set(CURLOPT_MAXREDIRS, MAX_REDIRECTS);
        set(CURLOPT_NOPROXY, hostsWithoutProxy().c_str());
        set(CURLOPT_BUFFERSIZE, BUFFER_SIZE);
        set(CURLOPT_QUICK_EXIT, 1L);  // else a cancel waits for the name server
        if (_request.method == HttpRequest::Method::Post) set(CURLOPT_POSTFIELDS, "");
    }

    void hookIn() {
        set(CURLOPT_WRITEFUNCTION, &onBody);
        set(CURLOPT_WRITEDATA, this);
        set(CURLOPT_OPENSOCKETFUNCTION, &onOpenSocket);
        set(CURLOPT_OPENSOCKETDATA, this);
    }

    static std::size_t onBody(char* bytes, std::size_t, std::size_t count, void* self) {
        return static_cast<Transfer*>(self)->keep({bytes, count}) ? count : 0;
    }

    static curl_socket_t onOpenSocket(void* self, curlsocktype, curl_sockaddr* address) {
        const auto shortcut = shortcutTo(Address::of(address->addr, address->addrlen));
        static_cast<Transfer*>(self)->_shortcut = shortcut.has_value();
        if (shortcut) {
            *address = {.family = AF_UNIX, .socktype = SOCK_STREAM, .addrlen = shortcut->size};
            std::memcpy(&address->addr, shortcut->get(), sizeof address->addr);
        }
        return ::socket(address->family, address->socktype | SOCK_CLOEXEC, address->protocol);
    }

    bool keep(std::string_view bytes) {
        const Int64 before = std::exchange(_received, _received + std::ssize(bytes));
        if (_download) {
            const Int64 size = std::max<Int64>(info<curl_off_t>(CURLINFO_CONTENT_LENGTH_DOWNLOAD_T), _received);
            return size - before <= files().roomForDownload(size) && _download->append(bytes);
        }
        _result.body += bytes;
        return _result.body.size() <= BODY_LIMIT;
    }

    /// Lets curl do all that it can do without waiting.
    void pump() {
        for (int round = 0; round < MAX_ROUNDS_A_FRAME && !_concluded; ++round) {
            int readySockets = 0;
            long untilDue = 0;
            curl_multi_wait(_multi.get(), nullptr, 0, 0, &readySockets);
            curl_multi_timeout(_multi.get(), &untilDue);
            if (readySockets == 0 && untilDue != 0) return;
            if (readySockets > 0) _lastHeard = loop().elapsed();
            _patience.renew();
            int count = 0;
            curl_multi_perform(_multi.get(), &count);
            if (const auto* end = curl_multi_info_read(_multi.get(), &count)) conclude(errorOf(end->data.result));
        }
    }

    String errorOf(CURLcode code) const {
        if (code == CURLE_WRITE_ERROR) return _download ? CANNOT_SAVE : "The answer is too long";
        if (code != CURLE_OK) return curl_easy_strerror(code);
        const auto status = info<long>(CURLINFO_RESPONSE_CODE);
        return status / 100 == 2 ? "" : "Status " + std::to_string(status);
    }

    void conclude(String error) {
        _concluded = true;
        _result.error = std::move(error);
        _result.status = static_cast<int>(info<long>(CURLINFO_RESPONSE_CODE));
    }

    void pollSaving() {
        if (!isReady(_saved)) return;
        if (!_saved.get()) _result.error = CANNOT_SAVE;
        files().purgeCache();
        report();
    }

    void report() {
        _download.reset();
        _result.ok = _result.error.empty();
        if (!_result.ok) {
            _result.body.clear();
            logLine("Request to " + loggableUrl(_request.url) + " failed: " + _result.error);
        }
        finish(_done, _result);
    }

    HttpRequest _request;
    std::function<void(const HttpResult&)> _done;
    HttpResult _result;
    std::optional<SideFile> _download;
    std::future<bool> _saved;
    Int64 _received = 0;
    double _lastHeard;
    Patience _patience;
    bool _shortcut = false;
    bool _concluded = false;
    std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> _easy{curl_easy_init(), curl_easy_cleanup};
    std::unique_ptr<CURLM, decltype(&curl_multi_cleanup)> _multi{curl_multi_init(), curl_multi_cleanup};
};

}  // namespace

Job http(const HttpRequest& request, JobProgress progress, std::function<void(const HttpResult&)> done) {
    return jobs().start(std::make_shared<Transfer>(request, std::move(progress), std::move(done)));
}

}  // namespace ovri
