#pragma once

#include "engine/core/Enums.h"
#include "services/content/ContentDelivery.h"

#include <optional>
#include <string>

// Turns the outcome of each download into one line of the log and one event of the statistics, so that failures of the
// content servers can be counted by cause.
class AddressableErrorHandler {
public:
    INNER_ENUM(DownloadErrorType, None = 0, NoAccess, TimeOut)

    struct DownloadError {
        DownloadErrorType Type = DownloadErrorType::None; // None: not worth telling, such as being offline
        std::string ShortMessage;
        std::string Url;
        std::optional<int> StatusCode;
    };

    static void HandleAddressableSuccess(const std::string& assetKey);
    static void HandleAddressableException(const std::string& assetKey, const DownloadProblem& problem);
    static void HandleAddressableFail(const std::string& assetKey, DownloadErrorType errorType, std::optional<int> code,
                                      const std::string& errorShortMessage, const std::string& errorMessage,
                                      int timeOut);
    static DownloadError ParseDownloadError(const DownloadProblem& problem);
    static std::optional<int> ExtractHttpStatus(const std::string& message);
    static bool IsTimeout(const std::string& message);
    static void LogError(const DownloadError& error);
    static std::string GetShortUrl(const std::string& fullUrl);
    static void HandleDownloadFailure(const DownloadError& error);
};
