#include "services/network/Request.h"

#include <cerrno>
#include <curl/curl.h>
#include <memory>

namespace {

constexpr long LongestConnecting = 8;        // seconds; less than any download is given in all
constexpr long LongestSilence = 20;          // nothing at all for so long is a broken line
constexpr curl_off_t LongEnough = 2'000'000; // microseconds; who was not reached by then is not there

using Handle = std::unique_ptr<CURL, void (*)(CURL*)>;

Handle Open()
{
    static const CURLcode isReady = curl_global_init(CURL_GLOBAL_DEFAULT);
    return {isReady == CURLE_OK ? curl_easy_init() : nullptr, curl_easy_cleanup};
}

// Who refuses is there. A machine without a line finds no name, no way, or waits in vain.
bool IsLineDead(CURLcode code, CURL* curl)
{
    long error = 0;
    curl_easy_getinfo(curl, CURLINFO_OS_ERRNO, &error);
    curl_off_t connected = 0;
    curl_easy_getinfo(curl, CURLINFO_CONNECT_TIME_T, &connected);
    curl_off_t waited = 0;
    curl_easy_getinfo(curl, CURLINFO_TOTAL_TIME_T, &waited);
    const bool wasGivenUp = code == CURLE_ABORTED_BY_CALLBACK && waited > LongEnough;
    return code == CURLE_COULDNT_RESOLVE_HOST || (code == CURLE_COULDNT_CONNECT && error != ECONNREFUSED) ||
           ((code == CURLE_OPERATION_TIMEDOUT || wasGivenUp) && connected == 0);
}

// Looks often whether it is still wanted, so that nobody who closes the game waits for a silent server.
CURLcode RunUntil(const std::atomic<bool>& isCancelled, CURL* curl)
{
    constexpr int Patience = 50; // ms
    const std::unique_ptr<CURLM, CURLMcode (*)(CURLM*)> transfers(curl_multi_init(), curl_multi_cleanup);
    curl_multi_add_handle(transfers.get(), curl);
    int running = 1;
    while (running && !isCancelled) {
        curl_multi_perform(transfers.get(), &running);
        if (running)
            curl_multi_poll(transfers.get(), nullptr, 0, Patience, nullptr);
    }
    int more = 0;
    const CURLMsg* news = curl_multi_info_read(transfers.get(), &more);
    const CURLcode code = news ? news->data.result : CURLE_ABORTED_BY_CALLBACK;
    curl_multi_remove_handle(transfers.get(), curl);
    return code;
}

} // namespace

std::string Request::UrlOf(const std::filesystem::path& folder)
{
    std::string url = "file://";
    for (const std::filesystem::path& name : std::filesystem::absolute(folder).relative_path()) {
        std::unique_ptr<char, void (*)(void*)> escaped(curl_easy_escape(nullptr, name.c_str(), 0), curl_free);
        url += "/" + std::string(escaped.get());
    }
    return url;
}

Request::Outcome Request::Get(int64_t from, std::function<bool(std::string_view)> newTake)
{
    take = std::move(newTake);
    Handle curl = Open();
    curl_easy_setopt(curl.get(), CURLOPT_FAILONERROR, 1L);
    curl_easy_setopt(curl.get(), CURLOPT_LOW_SPEED_LIMIT, 1L);
    curl_easy_setopt(curl.get(), CURLOPT_LOW_SPEED_TIME, LongestSilence);
    curl_easy_setopt(curl.get(), CURLOPT_RESUME_FROM_LARGE, static_cast<curl_off_t>(from));
    curl_easy_setopt(
        curl.get(), CURLOPT_WRITEFUNCTION, +[](char* bytes, size_t size, size_t count, void* target) -> size_t {
            auto& request = *static_cast<Request*>(target);
            return !request.isCancelled && request.take({bytes, size * count}) ? size * count : 0;
        });
    curl_easy_setopt(curl.get(), CURLOPT_WRITEDATA, this);
    return Perform(curl.get());
}

Request::Outcome Request::Knock()
{
    Handle curl = Open();
    curl_easy_setopt(curl.get(), CURLOPT_CONNECT_ONLY, 1L);
    return Perform(curl.get());
}

Request::Outcome Request::Perform(void* curl)
{
    curl_easy_setopt(curl, CURLOPT_URL, url.c_str());
    curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https,file");
    curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 1L); // a network that wants a login first sends everybody there:
    curl_easy_setopt(curl, CURLOPT_MAXREDIRS, 0L);      // what it says is no answer
    curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT, LongestConnecting);
    curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(curl, CURLOPT_QUICK_EXIT, 1L); // without waiting for a name server that keeps silent
    const CURLcode code = RunUntil(isCancelled, curl);
    Outcome outcome;
    if (code == CURLE_OK)
        return outcome;
    long status = 0;
    curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
    outcome.status = static_cast<int>(status);
    outcome.problem = (status >= 400 ? "HTTP/1.1 " + std::to_string(status) + " " : "") + curl_easy_strerror(code);
    outcome.mustStartNew = code == CURLE_RANGE_ERROR;
    const char* type = nullptr;
    curl_easy_getinfo(curl, CURLINFO_CONTENT_TYPE, &type);
    outcome.isPage = type && curl_strnequal(type, "text/html", 9);
    outcome.isLineDead = IsLineDead(code, curl);
    return outcome;
}
