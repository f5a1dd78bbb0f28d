#include "services/content/ContentDelivery.h"

#include "engine/assets/Assets.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"

#include <algorithm>
#include <curl/curl.h>
#include <fcntl.h>
#include <filesystem>
#include <fstream>
#include <openssl/evp.h>
#include <stdexcept>
#include <unistd.h>

namespace fs = std::filesystem;

namespace {

class Failure : public std::runtime_error {
public:
    Failure(DownloadProblem problem) : std::runtime_error(problem.message), problem(std::move(problem)) {}
    DownloadProblem problem;
};

std::string FileHash(const fs::path& file)
{
    std::ifstream stream(file, std::ios::binary);
    std::unique_ptr<EVP_MD_CTX, void (*)(EVP_MD_CTX*)> context(EVP_MD_CTX_new(), EVP_MD_CTX_free);
    EVP_DigestInit_ex(context.get(), EVP_sha256(), nullptr);
    std::vector<char> part(1 << 16);
    while (stream.read(part.data(), static_cast<std::streamsize>(part.size())) || stream.gcount())
        EVP_DigestUpdate(context.get(), part.data(), static_cast<size_t>(stream.gcount()));
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned length = 0;
    EVP_DigestFinal_ex(context.get(), digest, &length);
    std::string text;
    for (unsigned i = 0; i < length; ++i) {
        text += "0123456789abcdef"[digest[i] >> 4];
        text += "0123456789abcdef"[digest[i] & 15];
    }
    return text;
}

// An empty battery must not leave a bundle with holes: what gets its final name is on the disk.
void Settle(const fs::path& file)
{
    const int handle = open(file.c_str(), O_RDONLY);
    const bool isSafe = handle >= 0 && fsync(handle) == 0;
    close(handle);
    if (!isSafe)
        throw std::runtime_error("the disk took no more");
}

std::string UrlOf(const fs::path& folder)
{
    std::string url = "file://";
    for (const fs::path& name : fs::absolute(folder).relative_path()) {
        std::unique_ptr<char, void (*)(void*)> escaped(curl_easy_escape(nullptr, name.c_str(), 0), curl_free);
        url += "/" + std::string(escaped.get());
    }
    return url;
}

// A request that writes into a stream, goes on after `from` bytes, and may be cancelled.
struct Request {
    std::ostream& to;
    const std::atomic<bool>& isCancelled;
    std::atomic<int64_t>* received = nullptr;
    int64_t limit = 0; // more than this is no bundle of ours

    static size_t Write(char* bytes, size_t size, size_t count, void* target)
    {
        auto& request = *static_cast<Request*>(target);
        request.limit -= static_cast<int64_t>(size * count);
        if (request.isCancelled || request.limit < 0 ||
            !request.to.write(bytes, static_cast<std::streamsize>(size * count)))
            return 0;
        if (request.received)
            *request.received += static_cast<int64_t>(size * count);
        return size * count;
    }

    static int Watch(void* target, curl_off_t, curl_off_t, curl_off_t, curl_off_t)
    {
        return static_cast<Request*>(target)->isCancelled; // also while nothing arrives
    }

    // False: the server only gives the whole, from its beginning.
    bool Get(const std::string& url, int64_t from)
    {
        std::unique_ptr<CURL, void (*)(CURL*)> handle(curl_easy_init(), curl_easy_cleanup);
        CURL* curl = handle.get();
        curl_easy_setopt(curl, CURLOPT_URL, url.c_str());
        curl_easy_setopt(curl, CURLOPT_FAILONERROR, 1L);
        curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(curl, CURLOPT_QUICK_EXIT, 1L);
        curl_easy_setopt(curl, CURLOPT_CONNECTTIMEOUT, 10L);
        curl_easy_setopt(curl, CURLOPT_LOW_SPEED_LIMIT, 1L); // nothing at all for so many seconds is a broken line
        curl_easy_setopt(curl, CURLOPT_LOW_SPEED_TIME, 20L);
        curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https,file");
        curl_easy_setopt(curl, CURLOPT_RESUME_FROM_LARGE, static_cast<curl_off_t>(from));
        curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, &Request::Write);
        curl_easy_setopt(curl, CURLOPT_WRITEDATA, this);
        curl_easy_setopt(curl, CURLOPT_NOPROGRESS, 0L);
        curl_easy_setopt(curl, CURLOPT_XFERINFOFUNCTION, &Request::Watch);
        curl_easy_setopt(curl, CURLOPT_XFERINFODATA, this);
        CURLcode code = curl_easy_perform(curl);
        if (code == CURLE_OK)
            return true;
        if (code == CURLE_RANGE_ERROR)
            return false;
        long status = 0;
        curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
        std::string message = curl_easy_strerror(code);
        if (!to)
            message = "the disk took no more";
        else if (status >= 400)
            message = "HTTP/1.1 " + std::to_string(status) + " " + message;
        throw Failure({message, url, static_cast<int>(status), static_cast<bool>(to)});
    }
};

// Goes on where the last try was cut off. False: the server cannot.
bool FetchRest(std::atomic<int64_t>& downloaded, const std::atomic<bool>& isCancelled, const BundleInfo& bundle,
               const std::string& url, const fs::path& unfinished)
{
    const auto there = static_cast<int64_t>(fs::exists(unfinished) ? fs::file_size(unfinished) : 0);
    downloaded += there;
    if (there >= bundle.size)
        return true; // as much as there is to get; what it is worth shows next
    std::ofstream file(unfinished, std::ios::binary | std::ios::app);
    if (!Request{file, isCancelled, &downloaded, bundle.size - there}.Get(url, there))
        return false;
    if (!file.flush())
        throw std::runtime_error("the disk took no more");
    return true;
}

} // namespace

ContentDownload::~ContentDownload()
{
    Cancel();
    if (worker.joinable())
        worker.join();
}

ContentDelivery::ContentDelivery(std::string server, std::string cacheFolder)
    : server(std::move(server)), cacheFolder(std::move(cacheFolder))
{
    curl_global_init(CURL_GLOBAL_DEFAULT);
    RemoveOutdated();
    for (const BundleInfo& bundle : Assets::Get().Catalog().bundles)
        if (!bundle.inBuild && FileHash(CachedFile(bundle)) == bundle.sha256 && Assets::Get().MountBundle(CachedFile(bundle)))
            mounted.push_back(bundle.name);
}

ContentDelivery::~ContentDelivery() = default;

// The hash is part of the name: what an older catalog brought is never taken for what this one means.
std::string ContentDelivery::CachedFile(const BundleInfo& bundle) const
{
    return cacheFolder + "/" + bundle.name + "-" + bundle.sha256.substr(0, 16) + ".zip";
}

// No catalog will ever ask for the bundles of older releases again.
void ContentDelivery::RemoveOutdated() const
{
    const std::vector<BundleInfo>& bundles = Assets::Get().Catalog().bundles;
    std::error_code ignored;
    for (const fs::directory_entry& file : fs::directory_iterator(cacheFolder, ignored))
        if (std::none_of(bundles.begin(), bundles.end(), [&](const BundleInfo& bundle) {
                return file.path().string().starts_with(CachedFile(bundle)); // or is what came of it so far
            }))
            fs::remove_all(file.path(), ignored);
}

bool ContentDelivery::IsHere(const BundleInfo& bundle) const
{
    return bundle.inBuild || std::find(mounted.begin(), mounted.end(), bundle.name) != mounted.end();
}

std::vector<const BundleInfo*> ContentDelivery::BundlesFor(std::string_view key) const
{
    const BundleCatalog& catalog = Assets::Get().Catalog();
    const BundleInfo* wanted = catalog.Find(key);
    for (const BundleInfo& bundle : catalog.bundles)
        if (!wanted && std::find(bundle.keys.begin(), bundle.keys.end(), key) != bundle.keys.end())
            wanted = &bundle;
    std::vector<const BundleInfo*> bundles;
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

int64_t ContentDelivery::DownloadSize(std::string_view key) const
{
    int64_t size = 0;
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
    running.push_back(download);
    const std::string from = server.empty() ? UrlOf(Assets::Get().Folder()) : server;
    download->worker = std::thread([this, from, &download = *download] {
        try {
            Fetch(download, from);
        } catch (const Failure& failure) {
            download.problem = failure.problem;
        } catch (const std::exception& error) {
            download.problem = {error.what(), from, 0, false};
        }
        download.hasEnded = true;
    });
    return download;
}

void ContentDelivery::Fetch(ContentDownload& download, const std::string& from)
{
    std::lock_guard lock(fetching); // one that was given up may still be at the same file
    fs::create_directories(cacheFolder);
    for (const BundleInfo& bundle : download.bundles) {
        const fs::path finished = CachedFile(bundle);
        const fs::path unfinished = finished.string() + ".part";
        const std::string url = from + "/" + bundle.file;
        if (!FetchRest(download.downloaded, download.isCancelled, bundle, url, unfinished)) {
            download.downloaded -= static_cast<int64_t>(fs::file_size(unfinished));
            fs::remove(unfinished);
            FetchRest(download.downloaded, download.isCancelled, bundle, url, unfinished);
        }
        if (static_cast<int64_t>(fs::file_size(unfinished)) != bundle.size || FileHash(unfinished) != bundle.sha256) {
            fs::remove(unfinished); // going on with it would never come right
            throw Failure({"what the server sent is not the bundle " + bundle.name, url, 0, true});
        }
        Settle(unfinished);
        fs::rename(unfinished, finished);
    }
}

void ContentDelivery::Update()
{
    for (const std::shared_ptr<ContentDownload>& download : std::vector(running)) {
        if (!download->hasEnded)
            continue;
        if (download->problem.message.empty())
            for (const BundleInfo& bundle : download->bundles)
                if (!IsHere(bundle) && Assets::Get().MountBundle(CachedFile(bundle)))
                    mounted.push_back(bundle.name);
        download->isDone = true;
        std::erase(running, download);
    }
}

void ContentDelivery::ClearCache(std::string_view key)
{
    for (const BundleInfo* bundle : BundlesFor(key))
        if (!bundle->inBuild && std::erase(mounted, bundle->name)) {
            Assets::Get().UnmountBundle(CachedFile(*bundle));
            std::error_code ignored;
            fs::remove(CachedFile(*bundle), ignored);
        }
}
