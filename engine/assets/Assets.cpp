/*
 * Finds content by kind and key in the mounted bundles, and keeps what was read for as long as
 * somebody uses it. Mounting and unmounting mark the index as outdated or add to it, and Index
 * rebuilds it when it is next needed. A sprite is a rectangle on a page: LoadSprite reads a
 * missing page on the spot, while Prepare has it decoded beside the game, and Update then uploads
 * it in parts and runs the callbacks. Sprites and data are remembered weakly, pages strongly until
 * UnloadUnused. The mutex covers paths and data; sprites, pages and the waiting list belong to the
 * game's thread.
 */
#include "engine/assets/Assets.h"

#include "engine/assets/BundleFiles.h"
#include "engine/assets/PageLoader.h"
#include "engine/bundles/SpriteTable.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/core/SideWork.h"
#include "engine/scene/Layout.h"

#include <algorithm>
#include <fstream>
#include <map>
#include <mutex>
#include <set>
#include <sstream>

namespace {

std::string Describe(AssetKind kind, std::string_view key)
{
    return ToText(kind) + " " + std::string(key);
}

// The baker leaves a white corner on pages of several sprites, but not on pictures that fill one by themselves.
std::optional<Vec2> WhiteSpot(const Picture& picture, bool isHalved)
{
    // The corner is 4 by 4 pixels, or 2 by 2 on a page read at half size.
    const int side = isHalved ? 2 : 4;
    if (picture.width < side || picture.height < side || picture.pixels.empty())
        return std::nullopt;
    for (int y = 0; y < side; ++y) {
        auto row = picture.pixels.begin() + static_cast<ptrdiff_t>(y) * picture.width * 4;
        // All four parts of a pixel must be 255, so a corner that is white but transparent does
        // not count.
        if (std::any_of(row, row + side * 4, [](uint8_t part) { return part != 255; }))
            return std::nullopt;
    }
    // The point where the middle pixels of the corner meet, so that sampling between neighbours
    // still finds white. At full size on a page 1024 wide that is 2 / 1024.
    const auto middle = static_cast<float>(side / 2);
    return Vec2{middle / static_cast<float>(picture.width), middle / static_cast<float>(picture.height)};
}

} // namespace

// What the bundles hold, and what of it is in memory.
struct Assets::Loaded {
    struct HeldPage {
        std::shared_ptr<Texture> texture;
        // The texture has half the width and height of the page that the sprite table describes.
        // LoadSprite makes up for it.
        bool isHalved = false;
    };
    struct Waiting {
        // Empty if there is nothing to wait for; the callback then runs in the next Update.
        std::string page;
        Action done;
    };
    // The texture has its room but not yet all its rows, so the picture is kept until the last of
    // them is added.
    struct Arrival {
        PageLoader::Page page;
        std::shared_ptr<Texture> texture;
    };

    bool isOutdated = false;
    // Shared with the loader and with the source of each texture, which may read from it later.
    const std::shared_ptr<BundleFiles> files = std::make_shared<BundleFiles>();
    PageLoader loader{files};
    std::mutex mutex; // of paths and data, which any thread may look up
    std::map<AssetName, std::string> paths;
    std::map<std::string, SpriteRow, std::less<>> rows;
    std::map<std::string, std::weak_ptr<const SpriteData>, std::less<>> sprites;
    std::map<std::string, HeldPage, std::less<>> pages;
    std::map<std::string, std::weak_ptr<const std::string>> data; // by path: twins share theirs
    std::set<std::string> asked;                                  // pages on their way
    std::optional<Arrival> arrival;                               // the one that is decoded
    std::set<std::string> fresh; // pages asked for since some were unloaded: who wants them may not have used them
    std::vector<Waiting> waiting;
    SideWork sideWork; // the last, so that it ends before what it reads

    // Returns a copy, because the entry may be gone as soon as the lock is released.
    std::optional<std::string> PathOf(AssetKind kind, std::string_view key)
    {
        std::lock_guard lock(mutex);
        const auto found = paths.find({kind, std::string(key)});
        return found == paths.end() ? std::nullopt : std::optional(found->second);
    }

    // The lock is held for the lookup and not for the read, so a slow file does not stop other
    // threads.
    std::optional<std::string> ReadFile(AssetKind kind, std::string_view key)
    {
        const std::optional<std::string> path = PathOf(kind, key);
        return path ? files->Read(*path) : std::nullopt;
    }

    // Hands out the page, and if need be reads, decodes and uploads it whole before returning. The
    // reference lasts while the page stays in the map; adding other pages does not move it.
    const HeldPage& Page(const std::string& name)
    {
        if (auto found = pages.find(name); found != pages.end())
            return found->second;
        LogDebug("The page " + name + " holds up a frame. Prepare would have made it ready beside the game.");
        Arrival arrival = Begin(PageLoader::Load(*files, name));
        arrival.texture->AddRows(arrival.page.picture, arrival.page.picture.height);
        return pages[name] = {arrival.texture, arrival.page.isHalved};
    }

    Arrival Begin(PageLoader::Page page) const
    {
        if (page.picture.width == 0) {
            LogError("The page " + page.name + " is missing or damaged.");
            // One transparent pixel takes the place of the picture. Callers get a texture in any
            // case, and as the page is then held like others, the error is not repeated for each
            // of its sprites.
            page.picture = {1, 1, 4, {0, 0, 0, 0}};
        }
        auto texture = std::make_shared<Texture>(page.picture, Texture::Gradually());
        // Reads the same page again at the same size when the texture asks for its picture. It
        // knows the texture weakly: a strong pointer would be a circle that keeps the texture
        // alive and its use count too high for UnloadUnused ever to drop the page.
        texture->source = [name = page.name, isHalved = page.isHalved, files = files, known = std::weak_ptr(texture)] {
            Picture picture = PageLoader::Load(*files, name, isHalved, false);
            if (const std::shared_ptr<Texture> page = known.lock())
                page->whiteSpot = WhiteSpot(picture, isHalved);
            return picture;
        };
        texture->whiteSpot = WhiteSpot(page.picture, page.isHalved);
        return {std::move(page), std::move(texture)};
    }

    // A large page all at once would be felt, so each frame takes a part: first its room, then its rows.
    void TakeArrivals()
    {
        constexpr int PixelsAFrame = 1 << 21;
        for (int left = PixelsAFrame; left > 0;) {
            if (!arrival) {
                std::optional<PageLoader::Page> page = loader.TakeLoaded();
                if (!page)
                    return;
                arrival = Begin(std::move(*page));
                // The room costs as much as its pixels. A page of 2048 by 2048 takes 4,194,304 of
                // the 2,097,152, so the frame ends here and the rows start with the next one.
                left -= arrival->texture->Width() * arrival->texture->Height();
                continue;
            }
            const int width = arrival->texture->Width();
            // One row more than fits, so there is progress even if less than a row is left. It
            // also brings the rest below zero, so a frame adds rows once. The page of 2048 by 2048
            // gets 2,097,152 / 2048 + 1 = 1025 rows in its second frame and the other 1023 in its
            // third.
            const int rows = left / width + 1;
            left -= rows * width;
            if (arrival->texture->AddRows(arrival->page.picture, rows))
                continue;
            // If Page has read the same page meanwhile, emplace keeps that one, whose texture may
            // already be in use.
            pages.emplace(arrival->page.name, HeldPage{arrival->texture, arrival->page.isHalved});
            // From here on Update no longer holds back those who wait for this page.
            asked.erase(arrival->page.name);
            fresh.insert(arrival->page.name);
            // Comes after the lines that read the name, since the page is moved away.
            loader.Discard(std::move(arrival->page));
            arrival.reset();
        }
    }

    // The caller holds the mutex, as paths are written here. Nothing is replaced: the first file
    // to bring a name keeps it, also against files mounted later.
    void AddToIndex(const std::vector<std::string>& files)
    {
        // Put aside until all files of this batch have their names, or a twin could take a name
        // that has a file of its own.
        std::vector<std::string> twins;
        for (const std::string& path : files) {
            if (std::optional<AssetName> name = AssetName::OfFile(path))
                paths.emplace(std::move(*name), path);
            else if (path.starts_with("twins/"))
                twins.push_back(path);
            else if (path.starts_with("pages/") && path.ends_with(".tsv"))
                Guarded(path, [&] {
                    for (SpriteRow& row : ReadSpriteTable(this->files->Read(path).value_or("")))
                        rows.emplace(row.key, row);
                });
        }
        for (const std::string& table : twins)
            ReadTwins(table);
    }

    // Several names for one file. A name that has a file of its own keeps that.
    void ReadTwins(const std::string& table)
    {
        std::istringstream lines(files->Read(table).value_or(""));
        // A line is a name, a tab and the path of the file that it shares.
        for (std::string twin, path; std::getline(lines, twin, '\t') && std::getline(lines, path);)
            if (std::optional<AssetName> name = AssetName::OfFile(twin))
                paths.emplace(std::move(*name), path);
    }

    // Should the bundle come again, its pictures are read anew: it may have gone because they were damaged.
    void ForgetPages(const std::vector<std::string>& files)
    {
        // Sprites in use keep their old texture through their own pointer; the next LoadSprite is
        // what reads the page again.
        std::erase_if(pages, [&](const auto& page) {
            return std::find(files.begin(), files.end(), "pages/" + page.first + ".webp") != files.end();
        });
        // Needs the pages to be gone already. Without it LoadSprite would find a living sprite by
        // its key and return the old picture.
        std::erase_if(sprites, [&](const auto& sprite) {
            const auto row = rows.find(sprite.first);
            return row == rows.end() || !pages.contains(row->second.page);
        });
    }
};

Assets::Assets() : loaded(std::make_unique<Loaded>())
{
    // Layouts are read through this object from now on, so the destructor has to take the
    // functions back.
    SetLayoutSource([this](std::string_view name) { return Index().ReadFile(AssetKind::Layout, name); },
                    [this] { return Keys(AssetKind::Layout); });
}

Assets::~Assets()
{
    SetLayoutSource(nullptr);
}

void Assets::Open(const std::string& newFolder)
{
    folder = newFolder;
    std::ifstream stream(folder + "/catalog.json");
    std::stringstream text;
    text << stream.rdbuf();
    // Stays if the file cannot be opened, because parsing is then skipped. Otherwise the parser
    // may put its own message here.
    std::string error = "not found";
    if (!stream || !FromJson(catalog, text.str(), &error))
        throw std::runtime_error("There is no content in " + folder + " (catalog.json: " + error + ")");
    // Bundles that do not ship with the build are left out here and come through MountBundle.
    for (const BundleInfo& bundle : catalog.bundles)
        if (bundle.inBuild)
            loaded->files->Mount(folder + "/" + bundle.file, BundleFiles::Place::Behind);
    loaded->isOutdated = true;
}

bool Assets::MountBundle(const std::string& file)
{
    if (!loaded->files->Mount(file, BundleFiles::Place::Behind))
        return false;
    // The lock lasts for the whole statement, as AddToIndex needs it. An outdated index is left
    // alone, since Index will read all files anyway, this bundle's among them.
    if (std::lock_guard lock(loaded->mutex); !loaded->isOutdated)
        loaded->AddToIndex(loaded->files->In(file)); // no more than that: somebody may be playing
    return true;
}

void Assets::UnmountBundle(const std::string& file)
{
    // Before unmounting, while the bundle can still be asked for its files.
    loaded->ForgetPages(loaded->files->In(file));
    if (loaded->files->Unmount(file))
        loaded->isOutdated = true;
}

std::vector<std::string> Assets::TakeDamaged()
{
    return loaded->files->TakeDamaged();
}

void Assets::MountInFront(const std::string& loose)
{
    // Adding to the index would not do here: names that are known keep their path, so files meant
    // to go before others need a rebuild.
    if (loaded->files->Mount(loose, BundleFiles::Place::InFront))
        loaded->isOutdated = true;
    ForgetLayouts();
}

// Read when somebody next asks: at the start and after an update, many bundles come or go at once.
Assets::Loaded& Assets::Index() const
{
    // Work beside the game neither rebuilds the index nor clears the flag, since rows and the flag
    // have no lock. The rebuild invalidates references to rows, but leaves loaded pages and
    // sprites as they are.
    if (!SideWork::IsHere() && std::exchange(loaded->isOutdated, false)) {
        std::lock_guard lock(loaded->mutex);
        loaded->paths.clear();
        loaded->rows.clear();
        loaded->AddToIndex(loaded->files->All());
    }
    return *loaded;
}

bool Assets::Has(std::string_view key) const
{
    return KindOf(key).has_value();
}

bool Assets::Has(AssetKind kind, std::string_view key) const
{
    // Sprites have no file of their own; they are known from the tables of the pages.
    return kind == AssetKind::Sprite ? Index().rows.contains(key) : Index().PathOf(kind, key).has_value();
}

std::optional<AssetKind> Assets::KindOf(std::string_view key) const
{
    // If several kinds share a key, the first in the order of the enum is the answer.
    for (AssetKind kind : AllOf<AssetKind>())
        if (Has(kind, key))
            return kind;
    return std::nullopt;
}

std::vector<std::string> Assets::Keys(AssetKind kind) const
{
    std::vector<std::string> keys;
    if (kind == AssetKind::Sprite)
        for (const auto& [key, row] : Index().rows)
            keys.push_back(key);
    // Must come before the lock: Index may take the same mutex, which a thread cannot lock twice.
    Index();
    std::lock_guard lock(loaded->mutex);
    for (const auto& [name, path] : loaded->paths)
        if (name.kind == kind)
            keys.push_back(name.key);
    return keys;
}

Sprite Assets::LoadSprite(std::string_view key)
{
    // All users of a key share one SpriteData while any of them lives. An entry that has expired
    // falls through and is replaced below.
    if (auto known = loaded->sprites.find(key); known != loaded->sprites.end())
        if (std::shared_ptr<const SpriteData> data = known->second.lock())
            return Sprite(data);
    auto found = Index().rows.find(key);
    if (found == Index().rows.end()) {
        LogOnce(LogLevel::Error, "There is no " + Describe(AssetKind::Sprite, key) + ".");
        return {};
    }
    const SpriteRow& row = found->second;
    auto data = std::make_shared<SpriteData>();
    data->key = row.key;
    const Loaded::HeldPage& page = loaded->Page(row.page);
    data->texture = page.texture;
    // The size of the page as the table knows it. A halved texture 512 wide counts as 1024, so a
    // sprite at x = 256 starts at 0.25.
    const auto width = static_cast<float>(page.texture->Width() * (page.isHalved ? 2 : 1));
    const auto height = static_cast<float>(page.texture->Height() * (page.isHalved ? 2 : 1));
    data->uv = {static_cast<float>(row.x) / width, static_cast<float>(row.y) / height,
                static_cast<float>(row.width) / width, static_cast<float>(row.height) / height};
    data->size = row.size;
    // Pixels on the page divided by the scale they were baked with: 200 pixels at scale 2 are 100
    // units.
    data->trimmed = {row.trimmed.x, row.trimmed.y, static_cast<float>(row.width) / row.scale,
                     static_cast<float>(row.height) / row.scale};
    data->margins = row.margins;
    loaded->sprites[row.key] = data;
    return Sprite(std::move(data));
}

std::string Assets::LoadText(AssetKind kind, std::string_view key)
{
    std::optional<std::string> text = Index().ReadFile(kind, key);
    // A missing text is logged once and comes back empty, so the caller cannot tell it from an
    // empty file.
    if (!text)
        LogOnce(LogLevel::Error, "There is no " + Describe(kind, key) + ".");
    return std::move(text).value_or("");
}

std::shared_ptr<const std::string> Assets::LoadData(AssetKind kind, std::string_view key)
{
    const std::optional<std::string> path = Index().PathOf(kind, key);
    if (!path) {
        LogOnce(LogLevel::Error, "There is no " + Describe(kind, key) + ".");
        return nullptr;
    }
    // Looks the entry up anew each time, and only under the lock: while the file is read without
    // it, UnloadUnused on another thread may erase the entry.
    const auto known = [&]() -> std::weak_ptr<const std::string>& { return loaded->data[*path]; };
    {
        std::lock_guard lock(loaded->mutex);
        if (std::shared_ptr<const std::string> data = known().lock())
            return data;
    }
    // Read without the lock. Two threads that ask at once may both read the file; each gets good
    // bytes, and the later copy is the one remembered.
    std::optional<std::string> bytes = loaded->files->Read(*path);
    if (!bytes)
        return nullptr;
    auto data = std::make_shared<const std::string>(std::move(*bytes));
    std::lock_guard lock(loaded->mutex);
    known() = data;
    return data;
}

bool Assets::IsReady(std::string_view spriteKey) const
{
    auto found = Index().rows.find(spriteKey);
    return found != Index().rows.end() && loaded->pages.contains(found->second.page);
}

void Assets::Prepare(std::string_view spriteKey, Action done)
{
    auto found = Index().rows.find(spriteKey);
    // An unknown sprite has no page and so nothing to wait for. Its callback still runs, and
    // LoadSprite is where the error shows.
    std::string page = found == Index().rows.end() ? "" : found->second.page;
    if (loaded->pages.contains(page)) {
        // Protects the page from the next UnloadUnused, as the caller has no sprite of it yet.
        loaded->fresh.insert(page);
        page.clear(); // nothing to wait for
    }
    // Just the first request for a page reaches the loader. Three sprites of one page mean one
    // load and three who wait.
    if (!page.empty() && loaded->asked.insert(page).second)
        loaded->loader.Ask(page);
    loaded->waiting.push_back({std::move(page), std::move(done)});
}

void Assets::Prepare(const std::vector<std::string>& spriteKeys, Action done)
{
    // One more than there are keys: three keys make four, and the empty request below is the
    // fourth. So done is called once, also for an empty list. The copies of arrive share the
    // number.
    auto missing = std::make_shared<size_t>(spriteKeys.size() + 1);
    auto arrive = [missing, done = std::move(done)] {
        if (--*missing == 0)
            done();
    };
    for (const std::string& key : spriteKeys)
        Prepare(key, arrive);
    Prepare("", arrive); // so that it is never told at once
}

void Assets::DoBeside(Action work, Action done)
{
    Index(); // what is asked for beside the game is looked up in it
    loaded->sideWork.Ask(std::move(work), std::move(done));
}

void Assets::FinishLoading()
{
    // Waits for the work, but leaves the waiting list alone: its callbacks still come from Update.
    loaded->sideWork.WaitUntilIdle();
    loaded->loader.WaitUntilIdle();
}

void Assets::Update()
{
    loaded->sideWork.Update();
    if (loaded->waiting.empty())
        return;
    // Before the callbacks, so that those who wait for a page finished in this frame hear of it in
    // this frame.
    loaded->TakeArrivals();
    // The list is taken out first, because a callback may call Prepare and add to it. What is
    // added then has its turn in the next Update.
    for (Loaded::Waiting& waiting : std::exchange(loaded->waiting, {}))
        if (loaded->asked.contains(waiting.page))
            loaded->waiting.push_back(std::move(waiting));
        else
            Guarded("asset callback", waiting.done);
}

void Assets::UnloadUnused()
{
    {
        std::lock_guard lock(loaded->mutex);
        std::erase_if(loaded->data, [](const auto& entry) { return entry.second.expired(); });
    }
    std::erase_if(loaded->sprites, [](const auto& entry) { return entry.second.expired(); });
    // A use count of one means that the map is the last owner. Taking the fresh set empties it, so
    // a page is spared for one call and goes at the next if it is still unused.
    std::erase_if(loaded->pages, [fresh = std::exchange(loaded->fresh, {})](const auto& page) {
        return page.second.texture.use_count() <= 1 && !fresh.contains(page.first);
    });
}

int Assets::LoadedPages() const
{
    return static_cast<int>(loaded->pages.size());
}

std::string Sprite::ToText() const
{
    return data ? data->key : "";
}

// False means that a key was given and no sprite was found for it. Without Assets the sprite
// becomes empty, and that counts as success.
bool Sprite::SetText(std::string_view key)
{
    *this = key.empty() || !Assets::Exists() ? Sprite() : Assets::Get().LoadSprite(key);
    return data || key.empty() || !Assets::Exists();
}

void Sprite::Fetch(std::string_view key, const std::function<void(Sprite)>& take)
{
    // Takes a copy of the key, as the view may not live until the page has arrived.
    const auto load = [take, name = std::string(key)] {
        Sprite loaded;
        loaded.SetText(name);
        take(std::move(loaded));
    };
    // In these cases take is called before Fetch returns, with an empty sprite if the key is
    // unknown. Otherwise it is called from a later Update, so callers have to be ready for both.
    if (!Assets::Exists() || !Assets::Get().Has(AssetKind::Sprite, key) || Assets::Get().IsReady(key))
        load();
    else
        Assets::Get().Prepare(key, load);
}
