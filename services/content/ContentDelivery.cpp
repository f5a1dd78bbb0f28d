/*
 * Fetches bundles on worker threads, checks them against the catalog and mounts them on the thread
 * that calls Update. Download picks what is not here yet and starts a worker; Fetch brings each
 * bundle into a .part file, which gets its final name only when size and hash fit. The worker then
 * sets hasEnded, and a later Update has Finish mount the bundles and set isDone. Workers do not
 * touch mounted, running or isDiskFull, so these need no lock as long as the public methods are
 * called from one thread.
 */
#include "services/content/ContentDelivery.h"

#include "engine/assets/Assets.h"
#include "engine/core/Files.h"
#include "services/network/Network.h"
#include "services/network/Request.h"

#include <algorithm>
#include <fcntl.h>
#include <fstream>
#include <stdexcept>
#include <unistd.h>

namespace fs = std::filesystem;

namespace {

class Failure : public std::runtime_error {
public:
    // The base is initialised first and copies the message before the member takes the problem
    // over.
    Failure(DownloadProblem problem) : std::runtime_error(problem.message), problem(std::move(problem)) {}
    DownloadProblem problem;
};

Failure DiskFull(std::string message)
{
    return {{.message = std::move(message), .isDiskFull = true}};
}

// An empty battery must not leave a bundle with holes: what gets its final name is on the disk.
void Settle(const fs::path& file)
{
    // fsync concerns the file, not the handle, so one opened for reading settles what the stream
    // in FetchRest wrote.
    const int handle = open(file.c_str(), O_RDONLY);
    const bool isSafe = handle >= 0 && fsync(handle) == 0;
    close(handle);
    if (!isSafe)
        throw DiskFull("the disk took no more");
}

// Saves need room too, and are worth more than any download.
void CheckRoom(const fs::path& folder, int64_t missing)
{
    // 64 MiB: a rest of 10 MiB needs 74 MiB available. A disk that cannot be asked does not stop
    // the download.
    constexpr int64_t LeftFree = 64 << 20;
    std::error_code error;
    const fs::space_info disk = fs::space(folder, error);
    if (!error && static_cast<int64_t>(disk.available) < missing + LeftFree)
        throw DiskFull("there is no room on the disk");
}

} // namespace

ContentDownload::~ContentDownload()
{
    End();
}

void ContentDownload::End()
{
    // A std::thread destroyed while still joinable ends the program, so the destructor comes
    // through here too. A second call finds nothing left to join.
    Cancel();
    if (worker.joinable())
        worker.join();
}

ContentDelivery::ContentDelivery(const std::string& server, std::string cacheFolder)
    : cacheFolder(std::move(cacheFolder))
{
    SetServer(server);
    RemoveOutdated();
    std::error_code unreadable;
    // A cached file that cannot be mounted is removed, so that the next Download fetches it again.
    for (const BundleInfo& bundle : Assets::Get().Catalog().bundles)
        if (!bundle.inBuild && fs::exists(CachedFile(bundle), unreadable) && !Mount(bundle))
            Remove(bundle);
}

ContentDelivery::~ContentDelivery()
{
    for (const std::shared_ptr<ContentDownload>& download : running)
        download->Cancel(); // all of them, before the first is waited for
    for (const std::shared_ptr<ContentDownload>& download : running)
        download->End(); // whoever else still holds it
}

void ContentDelivery::SetServer(const std::string& newServer)
{
    server = newServer;
    if (Network::Exists())
        Network::Get().UseServer(server);
}

// The hash is part of the name: what an older catalog brought is never taken for what this one means.
std::string ContentDelivery::CachedFile(const BundleInfo& bundle) const
{
    return cacheFolder + "/" + bundle.name + "-" + bundle.sha256.substr(0, 16) + ".zip";
}

// No catalog will ever ask for the bundles of older releases again.
void ContentDelivery::RemoveOutdated() const
{
    const std::vector<BundleInfo>& bundles = Assets::Get().Catalog().bundles;
    std::vector<fs::path> outdated;
    std::error_code error; // a folder that cannot be read holds nothing of use
    for (fs::directory_iterator file(cacheFolder, error), end; !error && file != end; file.increment(error))
        if (std::none_of(bundles.begin(), bundles.end(), [&](const BundleInfo& bundle) {
                return file->path().string().starts_with(CachedFile(bundle)); // or is what came of it so far
            }))
            outdated.push_back(file->path());
    // Removed only after the walk, so that the folder does not change under the iterator.
    for (const fs::path& file : outdated)
        fs::remove_all(file, error);
}

bool ContentDelivery::Mount(const BundleInfo& bundle)
{
    if (!Assets::Get().MountBundle(CachedFile(bundle)))
        return false;
    mounted.push_back(bundle.name);
    return true;
}

void ContentDelivery::Remove(const BundleInfo& bundle)
{
    // Also called for bundles that were never mounted; then there is nothing to erase here.
    std::erase(mounted, bundle.name);
    Assets::Get().UnmountBundle(CachedFile(bundle));
    std::error_code ignored;
    fs::remove(CachedFile(bundle), ignored);
}

bool ContentDelivery::IsHere(const BundleInfo& bundle) const
{
    return bundle.inBuild || std::find(mounted.begin(), mounted.end(), bundle.name) != mounted.end();
}

std::vector<const BundleInfo*> ContentDelivery::BundlesFor(std::string_view key) const
{
    const BundleCatalog& catalog = Assets::Get().Catalog();
    // A bundle's name goes before a key of the same text; among bundles with that key, the first
    // in the catalog is taken.
    const BundleInfo* wanted = catalog.Find(key);
    for (const BundleInfo& bundle : catalog.bundles)
        if (!wanted && std::find(bundle.keys.begin(), bundle.keys.end(), key) != bundle.keys.end())
            wanted = &bundle;
    std::vector<const BundleInfo*> bundles;
    // Dependencies go in before the bundle itself, and each bundle once: if A needs B and C, and B
    // needs C, the list is C, B, A. The lambda gets itself as a parameter because it cannot name
    // itself in its own initialiser.
    auto add = [&](auto& self, const BundleInfo* bundle) -> void {
        if (!bundle || std::find(bundles.begin(), bundles.end(), bundle) != bundles.end())
            return;
        for (const std::string& dependency : bundle->dependencies)
            self(self, catalog.Find(dependency));
        bundles.push_back(bundle);
    };
    add(add, wanted);
    return bundles;
}

bool ContentDelivery::Knows(std::string_view key) const
{
    return !BundlesFor(key).empty();
}

int64_t ContentDelivery::DownloadSize(std::string_view key) const
{
    int64_t size = 0;
    // Dependencies count too, but an unfinished part is not deducted: of a bundle of 1000 bytes
    // with 400 there, all 1000 count.
    for (const BundleInfo* bundle : BundlesFor(key))
        if (!IsHere(*bundle))
            size += bundle->size;
    return size;
}

std::vector<std::string> ContentDelivery::KeysOf(std::string_view bundle) const
{
    const BundleInfo* found = Assets::Get().Catalog().Find(bundle);
    return found ? found->keys : std::vector<std::string>();
}

std::shared_ptr<ContentDownload> ContentDelivery::Download(std::string_view key)
{
    auto download = std::make_shared<ContentDownload>();
    for (const BundleInfo* bundle : BundlesFor(key))
        if (!IsHere(*bundle)) {
            download->bundles.push_back(*bundle);
            download->total += bundle->size;
        }
    // Even one that fails at once or has nothing to fetch goes in here, for only Update brings it
    // to Finish, which sets isDone.
    running.push_back(download);
    if (!Knows(key))
        download->problem.message = "there is no content " + std::string(key);
    else if (!download->bundles.empty() && Network::IsInFlightMode())
        download->problem.message = "the device is offline";
    if (download->bundles.empty() || !download->problem.message.empty()) {
        download->hasEnded = true;
        return download;
    }
    // A copy, so that SetServer can change the address while the worker runs.
    const std::string from = server.empty() ? Request::UrlOf(Assets::Get().Folder()) : server;
    // The plain reference holds because running keeps the download, and its destructor joins the
    // worker.
    download->worker = std::thread([this, from, &download = *download] {
        try {
            Fetch(download, from);
        } catch (const Failure& failure) {
            download.problem = failure.problem;
        } catch (const std::exception& error) {
            download.problem = {error.what(), from};
        }
        // Set last: Update reads the problem as soon as it sees this.
        download.hasEnded = true;
    });
    return download;
}

void ContentDelivery::Fetch(ContentDownload& download, const std::string& from)
{
    std::lock_guard lock(fetching); // one that was given up may still be at the same file
    if (download.isCancelled)
        throw std::runtime_error("it was given up");
    fs::create_directories(cacheFolder);
    for (const BundleInfo& bundle : download.bundles) {
        const fs::path finished = CachedFile(bundle);
        const fs::path unfinished = finished.string() + ".part";
        const std::string url = from + "/" + bundle.file;
        // A part that cannot be continued is thrown away and its bytes are taken off again.
        // Otherwise 400 old bytes and 1000 new ones would make 1400 of 1000.
        if (!FetchRest(download, bundle, url, unfinished)) {
            download.downloaded -= static_cast<int64_t>(fs::file_size(unfinished));
            fs::remove(unfinished);
            FetchRest(download, bundle, url, unfinished);
        }
        // The size is compared first, which spares hashing a file that cannot be right.
        if (static_cast<int64_t>(fs::file_size(unfinished)) != bundle.size ||
            Sha256(ReadWhole(unfinished)) != bundle.sha256) {
            fs::remove(unfinished); // going on with it would never come right
            throw Failure({"what the server sent is not the bundle " + bundle.name, url, 0, true});
        }
        // The order matters: the constructor mounts whatever bears the final name without hashing
        // it again.
        Settle(unfinished);
        fs::rename(unfinished, finished);
    }
}

// Goes on where the last try was cut off. False: the server can only begin anew.
bool ContentDelivery::FetchRest(ContentDownload& download, const BundleInfo& bundle, const std::string& url,
                                const fs::path& unfinished)
{
    const auto there = static_cast<int64_t>(fs::exists(unfinished) ? fs::file_size(unfinished) : 0);
    download.downloaded += there;
    if (there >= bundle.size)
        return true; // as much as there is to get; what it is worth shows next
    int64_t missing = bundle.size - there;
    CheckRoom(unfinished.parent_path(), missing);
    std::ofstream file(unfinished, std::ios::binary | std::ios::app);
    // With 400 of 1000 bytes there, 600 are missing and the request begins at 400. A piece of 250
    // leaves 350; one that takes missing below 0 is not written.
    const Request::Outcome outcome = Request(url, download.isCancelled).Get(there, [&](std::string_view bytes) {
        missing -= static_cast<int64_t>(bytes.size());
        download.downloaded += static_cast<int64_t>(bytes.size());
        return missing >= 0 && file.write(bytes.data(), static_cast<std::streamsize>(bytes.size())); // more is not ours
    });
    if (outcome.mustStartNew && !outcome.isPage)
        return false;
    // Asked before the outcome: a stream that failed to write stays failed, so a full disk is not
    // taken for a problem of the server.
    if (!file.flush()) {
        fs::remove(unfinished); // whoever else needs the disk has room again
        throw DiskFull("the disk took no more");
    }
    // Here the part stays on the disk, and the next try continues it.
    if (!outcome.problem.empty())
        throw Failure({outcome.problem, url, outcome.status, true, outcome.isLineDead});
    return true;
}

void ContentDelivery::Update()
{
    // A copy is walked, because finished downloads are erased from running inside the loop.
    for (const std::shared_ptr<ContentDownload>& download : std::vector(running)) {
        // After the join hasEnded is true, so the bundles are mounted in this same call. In flight
        // mode nobody waits; the download is cancelled below.
        if (isPatient && !Network::IsInFlightMode() && download->worker.joinable())
            download->worker.join();
        if (download->hasEnded) {
            Finish(*download);
            std::erase(running, download);
        } else if (Network::IsInFlightMode()) {
            download->Cancel();
        }
    }
}

void ContentDelivery::Finish(ContentDownload& download)
{
    // Settled before mounting: a bundle that came but cannot be read still proves that the server
    // answers.
    const bool hasArrived = download.problem.message.empty();
    if (hasArrived)
        for (const BundleInfo& bundle : download.bundles)
            if (!IsHere(bundle) && !Mount(bundle)) {
                Remove(bundle);
                download.problem.message = "the bundle " + bundle.name + " cannot be read";
            }
    // A dead line or bundles that arrived say something about the server. A full disk, or a
    // download with nothing to fetch, does not.
    const bool tellsOfLine = download.problem.isLineDead || (hasArrived && !download.bundles.empty());
    if (!server.empty() && Network::Exists() && tellsOfLine)
        Network::Get().Report(hasArrived);
    isDiskFull = download.problem.isDiskFull;
    download.isDone = true;
}

bool ContentDelivery::RemoveDamaged()
{
    bool isAnythingGone = false;
    // The damaged come as file paths, so the catalog is searched for the bundle with that cached
    // path. Once removed it no longer counts as here, and Download takes it up again.
    for (const std::string& file : Assets::Get().TakeDamaged())
        for (const BundleInfo& bundle : Assets::Get().Catalog().bundles)
            if (IsHere(bundle) && CachedFile(bundle) == file) {
                Remove(bundle);
                isAnythingGone = true;
            }
    return isAnythingGone;
}

void ContentDelivery::ClearCache(std::string_view key)
{
    // Dependencies go as well, while an unfinished .part file stays, since Remove takes only the
    // finished one.
    for (const BundleInfo* bundle : BundlesFor(key))
        if (!bundle->inBuild)
            Remove(*bundle);
}
