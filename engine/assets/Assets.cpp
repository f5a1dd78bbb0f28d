#include "engine/assets/Assets.h"

#include "engine/bundles/SpriteTable.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/scene/Layout.h"

#include <SDL_image.h>
#include <condition_variable>
#include <deque>
#include <filesystem>
#include <fstream>
#include <mutex>
#include <physfs.h>
#include <sstream>
#include <thread>

namespace {

constexpr std::pair<const char*, AssetKind> Folders[] = {{"layouts", AssetKind::Layout}, {"text", AssetKind::Text},
                                                         {"data", AssetKind::Data},      {"sounds", AssetKind::Sound},
                                                         {"fonts", AssetKind::Font},     {"clips", AssetKind::Clip},
                                                         {"effects", AssetKind::Effect}, {"levels", AssetKind::Level}};

std::string Problem()
{
    return PHYSFS_getErrorByCode(PHYSFS_getLastErrorCode());
}

// Safe on any thread.
std::optional<std::string> ReadFile(const std::string& path)
{
    PHYSFS_File* file = PHYSFS_openRead(path.c_str());
    if (!file)
        return std::nullopt;
    std::string bytes(static_cast<size_t>(std::max<PHYSFS_sint64>(0, PHYSFS_fileLength(file))), '\0');
    PHYSFS_sint64 read = PHYSFS_readBytes(file, bytes.data(), bytes.size());
    PHYSFS_close(file);
    return read == static_cast<PHYSFS_sint64>(bytes.size()) ? std::optional(std::move(bytes)) : std::nullopt;
}

Picture Decode(const std::string& bytes)
{
    std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> loaded(
        IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), 1), SDL_FreeSurface);
    std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> surface(
        loaded ? SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr, SDL_FreeSurface);
    if (!surface)
        return {};
    Picture picture{surface->w, surface->h, 4, {}};
    size_t row = static_cast<size_t>(surface->w) * 4;
    picture.pixels.resize(row * static_cast<size_t>(surface->h));
    for (int y = 0; y < surface->h; ++y)
        std::copy_n(static_cast<const uint8_t*>(surface->pixels) + static_cast<ptrdiff_t>(y) * surface->pitch, row,
                    picture.pixels.begin() + static_cast<ptrdiff_t>(row) * y);
    return picture; // pages hold premultiplied colours already
}

Picture LoadPage(const std::string& page)
{
    std::optional<std::string> bytes = ReadFile("/pages/" + page + ".png");
    return bytes ? Decode(*bytes) : Picture();
}

} // namespace

struct Assets::Files {
    struct Known {
        AssetKind kind;
        std::string path;
    };
    struct Decoded {
        std::string page;
        Picture picture;
    };
    struct Waiting {
        std::string page;
        Action done;
    };

    std::map<std::string, Known, std::less<>> known; // "kind/key"
    std::map<std::string, SpriteRow, std::less<>> sprites;
    std::map<std::string, std::weak_ptr<const SpriteData>, std::less<>> loadedSprites;
    std::map<std::string, std::shared_ptr<Texture>, std::less<>> pages;
    std::map<std::string, std::weak_ptr<const std::string>, std::less<>> loadedData;
    std::vector<Waiting> waiting;

    // One worker decodes pages. It is started when the first is asked for.
    std::mutex mutex;
    std::condition_variable wakes;
    std::deque<std::string> toDecode;
    std::vector<Decoded> decoded;
    bool isEnding = false;
    std::thread worker;

    ~Files()
    {
        {
            std::lock_guard lock(mutex);
            isEnding = true;
        }
        wakes.notify_all();
        if (worker.joinable())
            worker.join();
    }

    void Work()
    {
        std::unique_lock lock(mutex);
        while (true) {
            wakes.wait(lock, [this] { return isEnding || !toDecode.empty(); });
            if (isEnding)
                return;
            std::string page = toDecode.front();
            toDecode.pop_front();
            lock.unlock();
            Picture picture = LoadPage(page);
            lock.lock();
            decoded.push_back({std::move(page), std::move(picture)});
        }
    }

    void Index()
    {
        known.clear();
        for (const auto& [folder, kind] : Folders)
            IndexFolder(folder, folder, kind);
    }

    void IndexFolder(const std::string& top, const std::string& path, AssetKind kind)
    {
        char** entries = PHYSFS_enumerateFiles(path.c_str());
        for (char** entry = entries; *entry; ++entry) {
            std::string inner = path + "/" + *entry;
            PHYSFS_Stat stat{};
            if (!PHYSFS_stat(inner.c_str(), &stat))
                continue;
            if (stat.filetype == PHYSFS_FILETYPE_DIRECTORY) {
                IndexFolder(top, inner, kind);
                continue;
            }
            std::string name = std::filesystem::path(inner).stem().string();
            if (kind == AssetKind::Text || kind == AssetKind::Level) // the same names stand in several folders
                name = (std::filesystem::path(inner.substr(top.size() + 1)).parent_path() / name).string();
            known[ToText(kind) + "/" + name] = {kind, inner};
        }
        PHYSFS_freeList(entries);
    }

    std::shared_ptr<Texture> TextureOf(const std::string& pageName)
    {
        if (!pages[pageName])
            TakePicture(pageName, LoadPage(pageName));
        return pages[pageName];
    }

    void TakePicture(const std::string& pageName, const Picture& picture)
    {
        std::shared_ptr<Texture>& page = pages[pageName];
        if (page)
            return;
        if (picture.pixels.empty())
            LogError("The picture " + pageName + " is missing or damaged.");
        page = std::make_shared<Texture>(picture.pixels.empty() ? Picture{1, 1, 4, {0, 0, 0, 0}} : picture);
        page->source = [pageName] { return LoadPage(pageName); };
        if (picture.width > 4) // the baker leaves a white corner
            page->whiteSpot = Vec2{1.5f / static_cast<float>(picture.width), 1.5f / static_cast<float>(picture.height)};
    }
};

Assets::Assets() : files(std::make_unique<Files>())
{
    if (!PHYSFS_isInit())
        PHYSFS_init(nullptr);
    SetLayoutSource([this](std::string_view name) -> std::optional<std::string> {
        auto found = files->known.find("Layout/" + std::string(name));
        return found == files->known.end() ? std::nullopt : ReadFile(found->second.path);
    });
}

Assets::~Assets()
{
    SetLayoutSource(nullptr);
    files.reset();
    PHYSFS_deinit();
}

void Assets::Open(const std::string& newFolder)
{
    folder = newFolder;
    std::ifstream stream(folder + "/catalog.json");
    std::stringstream text;
    text << stream.rdbuf();
    std::string error;
    if (!stream || !FromJson(catalog, text.str(), &error))
        throw std::runtime_error("There is no content in " + folder +
                                 " (catalog.json: " + (error.empty() ? "not found" : error) + ")");
    for (const BundleInfo& bundle : catalog.bundles)
        if (bundle.inBuild)
            MountBundle(folder + "/" + bundle.file);
}

bool Assets::MountBundle(const std::string& file)
{
    if (!PHYSFS_mount(file.c_str(), "/", 1)) {
        LogError("The bundle " + file + " cannot be read: " + Problem());
        return false;
    }
    if (std::optional<std::string> table = ReadFile("/sprites/" + std::filesystem::path(file).stem().string() + ".tsv"))
        for (SpriteRow& row : ReadSpriteTable(*table))
            files->sprites.insert_or_assign(row.key, std::move(row));
    files->Index();
    return true;
}

void Assets::UnmountBundle(const std::string& file)
{
    if (PHYSFS_unmount(file.c_str()))
        files->Index();
}

void Assets::MountInFront(const std::string& loose)
{
    if (!PHYSFS_mount(loose.c_str(), "/", 0))
        LogError("The folder " + loose + " cannot be read: " + Problem());
    files->Index();
    ForgetLayouts();
}

bool Assets::Has(std::string_view key) const
{
    return KindOf(key).has_value();
}

bool Assets::Has(AssetKind kind, std::string_view key) const
{
    return kind == AssetKind::Sprite ? files->sprites.find(key) != files->sprites.end()
                                     : files->known.contains(ToText(kind) + "/" + std::string(key));
}

std::optional<AssetKind> Assets::KindOf(std::string_view key) const
{
    for (AssetKind kind : AllOf<AssetKind>())
        if (Has(kind, key))
            return kind;
    return std::nullopt;
}

std::vector<std::string> Assets::Keys(AssetKind kind) const
{
    std::vector<std::string> keys;
    if (kind == AssetKind::Sprite)
        for (const auto& [key, row] : files->sprites)
            keys.push_back(key);
    for (const auto& [key, file] : files->known)
        if (file.kind == kind)
            keys.push_back(key.substr(key.find('/') + 1));
    return keys;
}

std::vector<std::string> Assets::AllKeys() const
{
    std::vector<std::string> all;
    for (AssetKind kind : AllOf<AssetKind>())
        for (std::string& key : Keys(kind))
            all.push_back(std::move(key));
    return all;
}

Sprite Assets::LoadSprite(std::string_view key)
{
    auto loaded = files->loadedSprites.find(key);
    if (loaded != files->loadedSprites.end())
        if (std::shared_ptr<const SpriteData> data = loaded->second.lock())
            return Sprite(data);
    auto found = files->sprites.find(key);
    if (found == files->sprites.end()) {
        LogOnce(LogLevel::Error, "There is no sprite " + std::string(key) + ".");
        return {};
    }
    const SpriteRow& row = found->second;
    auto data = std::make_shared<SpriteData>();
    data->key = row.key;
    data->texture = files->TextureOf(row.page);
    auto width = static_cast<float>(data->texture->Width());
    auto height = static_cast<float>(data->texture->Height());
    data->uv = {static_cast<float>(row.x) / width, static_cast<float>(row.y) / height,
                static_cast<float>(row.width) / width, static_cast<float>(row.height) / height};
    data->size = row.size;
    data->trimmed = {row.trimmed.x, row.trimmed.y, static_cast<float>(row.width) / row.scale,
                     static_cast<float>(row.height) / row.scale};
    data->margins = row.margins;
    files->loadedSprites[row.key] = data;
    return Sprite(std::move(data));
}

std::string Assets::LoadText(AssetKind kind, std::string_view key)
{
    auto found = files->known.find(ToText(kind) + "/" + std::string(key));
    std::optional<std::string> text = found == files->known.end() ? std::nullopt : ReadFile(found->second.path);
    if (!text)
        LogOnce(LogLevel::Error, "There is no " + ToText(kind) + " " + std::string(key) + ".");
    return text.value_or("");
}

std::shared_ptr<const std::string> Assets::LoadData(AssetKind kind, std::string_view key)
{
    std::weak_ptr<const std::string>& kept = files->loadedData[ToText(kind) + "/" + std::string(key)];
    std::shared_ptr<const std::string> data = kept.lock();
    if (!data && Has(kind, key)) {
        data = std::make_shared<const std::string>(LoadText(kind, key));
        kept = data;
    } else if (!data) {
        LogOnce(LogLevel::Error, "There is no " + ToText(kind) + " " + std::string(key) + ".");
    }
    return data;
}

void Assets::Prepare(std::string_view spriteKey, Action done)
{
    auto found = files->sprites.find(spriteKey);
    std::string page = found == files->sprites.end() ? "" : found->second.page;
    if (!page.empty() && !files->pages[page]) {
        std::lock_guard lock(files->mutex);
        files->toDecode.push_back(page);
        if (!files->worker.joinable())
            files->worker = std::thread([this] { files->Work(); });
        files->wakes.notify_one();
    } else {
        page.clear(); // nothing to wait for
    }
    files->waiting.push_back({std::move(page), std::move(done)});
}

void Assets::Update()
{
    if (files->waiting.empty())
        return;
    std::vector<Files::Decoded> decoded;
    {
        std::lock_guard lock(files->mutex);
        decoded.swap(files->decoded);
    }
    for (const Files::Decoded& page : decoded)
        files->TakePicture(page.page, page.picture);
    for (Files::Waiting& waiting : std::exchange(files->waiting, {}))
        if (waiting.page.empty() || files->pages[waiting.page])
            Guarded("asset callback", waiting.done);
        else
            files->waiting.push_back(std::move(waiting));
}

void Assets::UnloadUnused()
{
    std::erase_if(files->loadedSprites, [](const auto& entry) { return entry.second.expired(); });
    std::erase_if(files->pages, [](const auto& entry) { return entry.second.use_count() <= 1; });
}

int Assets::LoadedPages() const
{
    return static_cast<int>(files->pages.size());
}

std::string Sprite::ToText() const
{
    return data ? data->key : "";
}

bool Sprite::SetText(std::string_view key)
{
    *this = key.empty() || !Assets::Exists() ? Sprite() : Assets::Get().LoadSprite(key);
    return data || key.empty() || !Assets::Exists();
}
