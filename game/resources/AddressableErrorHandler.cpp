/*
 * Sorts download outcomes by cause and reports them to the log and the statistics. A success is
 * reported directly; a problem goes through ParseDownloadError, and HandleAddressableFail then
 * reports it unless its type is None. LogError and HandleDownloadFailure take a DownloadError that
 * is already parsed and write to the log alone. The methods are static and keep nothing between
 * calls, so their order does not matter.
 */
#include "game/resources/AddressableErrorHandler.h"

#include "engine/core/LowerCase.h"
#include "game/framework/Analytics.h"
#include "game/framework/Log.h"
#include "game/resources/NetworkUtil.h"

#include <regex>

void AddressableErrorHandler::HandleAddressableSuccess(const std::string& assetKey)
{
    Log::Info("AddressableErrorHandler:" + assetKey + ":Success");
    Analytics::Record("CDN_Dowload", {{"asset", assetKey}, {"result", "Success"}});
}

void AddressableErrorHandler::HandleAddressableException(const std::string& assetKey, const DownloadProblem& problem)
{
    DownloadError error = ParseDownloadError(problem);
    if (error.Type != DownloadErrorType::None)
        HandleAddressableFail(assetKey, error.Type, error.StatusCode, error.ShortMessage, problem.message, 60);
}

void AddressableErrorHandler::HandleAddressableFail(const std::string& assetKey, DownloadErrorType errorType,
                                                    std::optional<int> code, const std::string& errorShortMessage,
                                                    const std::string& errorMessage, int timeOut)
{
    Log::Info("AddressableErrorHandler:" + assetKey + ":Fail:" + ToText(errorType) + "：" + errorShortMessage + ":" +
              errorMessage);
    // A timeout is counted with the limit the caller passed, another failure with its status, or
    // "unknown" when there is none.
    std::string cause = errorType == DownloadErrorType::TimeOut
                            ? Format("{0}_{1}", ToText(errorType), timeOut)
                            : Format(" {0}_{1}", ToText(errorType), code ? std::to_string(*code) : "unknown");
    Analytics::Record("CDN_Dowload", {{"asset", assetKey}, {"result", "Fail"}, {"errorMsg", cause}});
}

AddressableErrorHandler::DownloadError AddressableErrorHandler::ParseDownloadError(const DownloadProblem& problem)
{
    DownloadError error;
    if (!NetworkUtil::IsNetwork() || problem.message.empty())
        return error;
    // NoAccess with the raw message is the default that the branches refine. A problem from the
    // server never becomes TimeOut, whatever its text says, because that branch is tested first.
    error.Type = DownloadErrorType::NoAccess;
    error.ShortMessage = problem.message;
    if (problem.isFromServer) {
        error.Url = problem.url;
        // Status 0 counts as not reported, and the number is then sought in the message. If that
        // fails too, the status stays empty and the general network text is used.
        error.StatusCode = problem.status ? std::optional(problem.status) : ExtractHttpStatus(problem.message);
        int status = error.StatusCode.value_or(0);
        error.ShortMessage = !error.StatusCode                ? "网络错误"
                             : status == 404                  ? "资源不存在"
                             : status >= 500 && status <= 599 ? "服务器错误"
                                                              : "无法访问";
    } else if (IsTimeout(problem.message)) {
        error.Type = DownloadErrorType::TimeOut;
        error.ShortMessage = "下载超时";
    }
    return error;
}

std::optional<int> AddressableErrorHandler::ExtractHttpStatus(const std::string& message)
{
    // Finds 404 in "HTTP/1.1 404" or 503 in "ResponseCode : 503", trying the HTTP form first.
    // Three digits cannot overflow stoi.
    static const std::regex patterns[] = {std::regex(R"(HTTP/\S+\s(\d{3}))"),
                                          std::regex(R"(ResponseCode\s?:\s?(\d{3}))")};
    std::smatch match;
    for (const std::regex& pattern : patterns)
        if (std::regex_search(message, match, pattern))
            return std::stoi(match[1]);
    return std::nullopt;
}

bool AddressableErrorHandler::IsTimeout(const std::string& message)
{
    const std::string lower = LowerCase(message);
    return lower.find("timeout") != lower.npos || lower.find("timed out") != lower.npos;
}

void AddressableErrorHandler::LogError(const DownloadError& error)
{
    std::string message = "资源错误: " + error.ShortMessage;
    if (!error.Url.empty())
        message += "\nURL: " + GetShortUrl(error.Url);
    if (error.StatusCode)
        message += Format("\n状态码: {0}", *error.StatusCode);
    Log::Error(message);
}

std::string AddressableErrorHandler::GetShortUrl(const std::string& fullUrl)
{
    // Keeps host and path and drops scheme, user part, port, query and fragment. Other text stays
    // whole up to 50 characters; longer text becomes its first 47 and three dots.
    static const std::regex absolute(R"(^[A-Za-z][A-Za-z0-9+.-]*://(?:[^/@]*@)?([^/:?#]*)(?::\d+)?([^?#]*).*$)");
    std::smatch match;
    if (std::regex_match(fullUrl, match, absolute))
        return match[1].str() + match[2].str();
    return fullUrl.size() < 51 ? fullUrl : fullUrl.substr(0, 47) + "...";
}

// Writes one warning chosen by type, and nothing for None; it starts no new download itself.
void AddressableErrorHandler::HandleDownloadFailure(const DownloadError& error)
{
    if (error.Type == DownloadErrorType::TimeOut)
        Log::Warning("DownLoad:" + error.ShortMessage + ":网络超时，将重试下载");
    else if (error.Type == DownloadErrorType::NoAccess)
        Log::Warning("DownLoad:" + error.ShortMessage + ":无法访问资源，尝试备用方案");
}
