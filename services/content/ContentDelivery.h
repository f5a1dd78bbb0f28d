#pragma once

#include "engine/bundles/BundleCatalog.h"
#include "engine/core/Current.h"

#include <atomic>
#include <cstdint>
#include <filesystem>
#include <memory>
#include <mutex>
#include <string>
#include <string_view>
#include <thread>
#include <vector>

// Why a download failed, as far as it is known.
struct DownloadProblem {
    std::string message;
    std::string url;
    int status = 0;            // HTTP; 0: none was answered
    bool isFromServer = false; // the request itself failed, not something around it
    bool isLineDead = false;   // nobody has answered
    bool isDiskFull = false;
};

// One bundle on its way to the device, with those it depends on.
class ContentDownload {
public:
    ~ContentDownload();

    bool IsDone() const { return isDone; }
    bool HasSucceeded() const { return isDone && problem.message.empty(); }
    const DownloadProblem& Problem() const { return problem; }
    int64_t DownloadedBytes() const { return downloaded; }
    float Percent() const { return total > 0 ? static_cast<float>(downloaded) / static_cast<float>(total) : 0; }
    void Cancel() { isCancelled = true; } // what came so far stays for the next try

private:
    friend class ContentDelivery;
    void End(); // and waits until nothing is written any more

    std::atomic<int64_t> downloaded = 0;
    std::atomic<int64_t> total = 0;
    std::atomic<bool> isCancelled = false;
    std::atomic<bool> hasEnded = false; // the worker is through; the bundles are not mounted yet
    bool isDone = false;
    DownloadProblem problem;
    std::vector<BundleInfo> bundles;
    std::thread worker;
};

// Brings bundles from a content server: any web server with the baked folder on it, or that folder itself. A bundle is
// used only when it is complete and is the one that the catalog means; a download that was cut off goes on where it
// was. One that is damaged later is thrown away, and can be fetched again.
class ContentDelivery : public Current<ContentDelivery> {
public:
    // The server's address may change between downloads. An empty one is the folder of the build.
    ContentDelivery(const std::string& server, std::string cacheFolder);
    ~ContentDelivery();

    void SetServer(const std::string& newServer);
    const std::string& Server() const { return server; }

    // A key is a bundle's name, or the name of something in it.
    bool Knows(std::string_view key) const;
    int64_t DownloadSize(std::string_view key) const;
    std::shared_ptr<ContentDownload> Download(std::string_view key);
    std::vector<std::string> KeysOf(std::string_view bundle) const;
    void ClearCache(std::string_view key);
    bool IsDiskFull() const { return isDiskFull; } // the last download has failed because of that

    void Update();          // mounts what has arrived
    bool isPatient = false; // it waits for all that is on its way, so that a repeated game does not depend on the disk
    bool RemoveDamaged();   // true: some content is no longer here

private:
    std::vector<const BundleInfo*> BundlesFor(std::string_view key) const; // with dependencies, those first
    std::string CachedFile(const BundleInfo& bundle) const;
    bool IsHere(const BundleInfo& bundle) const;
    bool Mount(const BundleInfo& bundle);
    void Remove(const BundleInfo& bundle);
    void RemoveOutdated() const;
    void Finish(ContentDownload& download);
    void Fetch(ContentDownload& download, const std::string& from);
    static bool FetchRest(ContentDownload& download, const BundleInfo& bundle, const std::string& url,
                          const std::filesystem::path& unfinished);

    std::string server;
    std::string cacheFolder;
    std::vector<std::string> mounted; // names of bundles
    bool isDiskFull = false;
    std::mutex fetching;
    std::vector<std::shared_ptr<ContentDownload>> running; // their threads use the rest
};
