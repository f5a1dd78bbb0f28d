/*
 * Turns the content folders into zip bundles with a catalog beside them. Bake stops at once when
 * the fingerprint of its input equals the stamp of the last bake. Otherwise the Add steps gather
 * files in memory, in bundles that the rules choose by path, while slow work on sprites and sounds
 * runs in parallel and goes through the cache. The download list is made once the other steps have
 * filled the bundles, since it reads their keys, and WriteBundles comes after it. The stamp is
 * written after the bundles, so a bake that broke off is done again.
 */
#include "bake/Baker.h"

#include "bake/Command.h"
#include "bake/ContentCheck.h"
#include "bake/DownloadList.h"
#include "bake/PageFile.h"
#include "bake/Table.h"
#include "bake/ZipWriter.h"
#include "engine/bundles/SpriteTable.h"
#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/core/Parallel.h"

#include <set>
#include <stdexcept>

namespace fs = std::filesystem;

namespace {

const std::string PageVersion = "2 "; // raise it when the same lists and pictures give other pages

// 2 shifted by 30 is 2147483648 bytes, or 2 GiB; uintmax_t keeps the shift from overflowing an
// int.
constexpr uintmax_t CacheLimit = uintmax_t{2} << 30;

// Sprites, art, sounds, fonts and licences are missing here because they have steps of their own.
constexpr const char* CopiedFolders[] = {"layouts", "terms", "text", "data", "clips", "effects", "levels"};

std::string ChangedWhen(const fs::path& file)
{
    return file.string() + " " + std::to_string(fs::file_size(file)) + " " +
           std::to_string(fs::last_write_time(file).time_since_epoch().count()) + "\n";
}

} // namespace

Baker::Baker(BakeFolders newFolders)
    : folders(std::move(newFolders)), cache(folders.cache), rules(folders.content / "bundles.tsv")
{
}

std::vector<fs::path> Baker::ContentFolders() const
{
    std::vector<fs::path> all{folders.content};
    all.insert(all.end(), folders.made.begin(), folders.made.end());
    return all;
}

// Dates and sizes are enough to see a change; reading everything would take longer than many a bake. This program is
// part of it: what it makes changes with it.
std::string Baker::Fingerprint() const
{
    // The link leads to the program that runs, so a rebuilt one changes the fingerprint even when
    // no content did.
    std::string facts = ChangedWhen(fs::read_symlink("/proc/self/exe"));
    for (const fs::path& content : ContentFolders())
        for (const fs::path& file : FilesBelow(content))
            facts += ChangedWhen(file);
    // npm lists what it installed in this file, so reading it stands in for walking through all
    // the packages.
    const fs::path installed = folders.packages / ".package-lock.json";
    if (!fs::exists(installed))
        throw std::runtime_error("The pictures and fonts are not installed: run \"npm ci\" in " +
                                 fs::absolute(folders.packages).parent_path().string());
    return Sha256(facts + ReadWhole(installed));
}

void Baker::Bake()
{
    const std::string fingerprint = Fingerprint();
    const fs::path stamp = folders.output / "baked-from";
    // Only the stamp is compared, not the bundles themselves; deleting it forces a full pass.
    if (fs::exists(stamp) && ReadWhole(stamp) == fingerprint)
        return;
    AddSprites();
    AddSounds();
    AddFonts();
    AddFiles();
    AddLicences();
    AddDownloadList();
    WriteBundles();
    WriteWhole(stamp, fingerprint);
    // Comes after the steps that read cached folders, as it may delete some of them.
    cache.Tidy(CacheLimit);
}

void Baker::Add(const std::string& path, std::string bytes)
{
    if (std::optional<AssetName> name = AssetName::OfFile(path)) {
        // The name is claimed across all bundles, so two files clash even when they go to
        // different ones. Paths that give no name are not compared.
        auto [known, isNew] = origins.emplace(*name, path);
        if (!isNew)
            throw std::runtime_error(known->second + " and " + path + " would have the same name in the game");
    }
    Open(rules.For(path)).files[path] = std::move(bytes);
}

Baker::Bundle& Baker::Open(const BundleRules::Choice& choice)
{
    // The first path to reach a bundle settles whether it is downloaded; a later one that
    // disagrees ends the bake.
    auto [found, isNew] = bundles.try_emplace(choice.bundle);
    if (isNew)
        found->second.isDownloaded = choice.isDownloaded;
    else if (found->second.isDownloaded != choice.isDownloaded)
        throw std::runtime_error("bundles.tsv: " + choice.bundle + " is in the build in one line and not in another");
    return found->second;
}

std::vector<std::string> Baker::Bundle::Keys() const
{
    // Sprites have no file of their own, so their keys are kept apart. The set removes duplicates
    // and sorts, which keeps the order of the list independent of the order of reading.
    std::set<std::string> keys(spriteKeys.begin(), spriteKeys.end());
    for (const auto& [path, bytes] : files)
        if (std::optional<AssetName> name = AssetName::OfFile(path))
            keys.insert(name->key);
    return {keys.begin(), keys.end()};
}

Baker::SpritePages Baker::ReadSpriteLists()
{
    SpritePages pages;
    std::map<std::string, std::string> places;
    for (const fs::path& content : ContentFolders())
        for (const fs::path& file : FilesBelow(content / "sprites"))
            for (SpriteSource& source : SpriteList::Read(file).sprites) {
                // Keys must be unique over all lists and folders, and the first place is kept for
                // the message.
                const auto& [known, isNew] = places.emplace(source.key, source.place);
                if (!isNew)
                    throw std::runtime_error(source.place + " is there already: " + known->second);
                // The path is put together only so that sprites are sorted into bundles by the
                // same rules as files. Open also enters the bundle, which AddPages later finds by
                // name.
                const BundleRules::Choice choice = rules.For("sprites/" + file.stem().string() + "/" + source.key);
                Open(choice).spriteKeys.push_back(source.key);
                pages[{choice.bundle, source.page}].push_back(std::move(source));
            }
    return pages;
}

// Sprites are painted page by page, and only where a list or a picture changed: all of them at once would neither fit
// into memory nor be done in a moment.
void Baker::AddSprites()
{
    struct Job {
        std::string bundle, name, recipe;
        // Refers into pages, which therefore has to outlive the jobs and stay unchanged.
        const std::vector<SpriteSource>& sprites;
        fs::path finished;
    };
    std::vector<fs::path> art;
    for (const fs::path& content : ContentFolders())
        art.push_back(content / "art");
    const SpritePainter painter(std::move(art), folders.packages, cache);
    const SpritePages pages = ReadSpriteLists();
    std::vector<Job> jobs;
    std::map<std::string, std::string> hashes;
    for (const auto& [place, sprites] : pages) {
        const std::string name = place.first + "/" + place.second;
        // The name is part of the recipe because it ends up in the page files and the table; two
        // pages with equal sprites must not share an entry.
        std::string recipe = PageVersion + name;
        for (const SpriteSource& sprite : sprites)
            recipe += "\n" + painter.Recipe(sprite, hashes);
        jobs.push_back({place.first, name, std::move(recipe), sprites, {}});
    }
    // Each turn writes only to its own job, and the bundles are filled afterwards by one thread,
    // because they have no lock.
    InParallel(jobs.size(), [&](size_t i) {
        Job& job = jobs[i];
        job.finished = cache.Get("sprites-" + Sha256(job.recipe),
                                 [&](const fs::path& folder) { PaintPage(painter, job.name, job.sprites, folder); });
    });
    for (const Job& job : jobs)
        AddPages(job.bundle, job.finished);
}

void Baker::AddPages(const std::string& bundle, const fs::path& finished)
{
    std::map<std::string, std::string>& files = bundles[bundle].files;
    // The path in the bundle begins at finished: page "ui" of bundle "town" lands at
    // pages/town/ui.webp, and one that overflows also gives ui-2.webp.
    for (const fs::path& file : FilesBelow(finished / "pages"))
        files[fs::relative(file, finished).generic_string()] = ReadWhole(file);
    // Appends, as a bundle has one table for all its pages.
    files["pages/" + bundle + "/sprites.tsv"] += ReadWhole(finished / "sprites.tsv");
}

// What does not fit onto one page gets more of them.
void Baker::PaintPage(const SpritePainter& painter, const std::string& name, const std::vector<SpriteSource>& sprites,
                      const fs::path& folder)
{
    std::vector<PaintedSprite> painted;
    for (const SpriteSource& sprite : sprites)
        painted.push_back(painter.Paint(sprite));
    AtlasPacker packer;
    packer.Pack(name, std::move(painted));
    for (const AtlasPage& page : packer.Pages())
        WriteWhole(folder / "pages" / (page.name + ".webp"), EncodePage(page.picture));
    WriteWhole(folder / "sprites.tsv", WriteSpriteTable(packer.Rows()));
}

void Baker::AddSounds()
{
    std::vector<fs::path> scores = FilesBelow(folders.content / "sounds");
    std::erase_if(scores, [](const fs::path& score) { return score.extension() != ".abc"; });
    if (scores.empty())
        return;
    const fs::path script = folders.content.parent_path() / "bake/render-sound.sh";
    // The script's text goes into each hash, so changing it renders all sounds anew.
    const std::string recipe = ReadWhole(script);
    std::vector<fs::path> rendered(scores.size());
    InParallel(scores.size(), [&](size_t i) {
        const std::string hash = Sha256(recipe + ReadWhole(scores[i])).substr(0, 16);
        rendered[i] = cache.Get("sound-" + scores[i].stem().string() + "-" + hash, [&](const fs::path& folder) {
            fs::create_directories(folder);
            RunCommand({"bash", script.string(), folder.string(), scores[i].string()});
        });
    });
    // Add changes shared maps, so it waits until the parallel part is over.
    for (const fs::path& folder : rendered)
        for (const fs::path& sound : FilesBelow(folder))
            Add("sounds/" + sound.filename().string(), ReadWhole(sound));
}

void Baker::AddFonts()
{
    for (const TableRow& row : ReadTable(folders.content / "fonts/fonts.tsv", 2)) {
        const fs::path file = folders.packages / row.fields[1];
        if (!fs::exists(file))
            throw std::runtime_error(row.place + ", " + row.fields[0] + ": there is no font " + row.fields[1]);
        Add("fonts/" + row.fields[0] + ".ttf", ReadWhole(file));
    }
}

void Baker::AddFiles()
{
    for (const fs::path& content : ContentFolders())
        for (const char* folder : CopiedFolders)
            for (const fs::path& file : FilesBelow(content / folder)) {
                const std::string path = fs::relative(file, content).generic_string();
                std::string text = ReadWhole(file);
                CheckContent(path, text);
                Add(path, std::move(text));
            }
}

// Art, fonts and instruments are other people's work, and their terms go wherever it goes.
void Baker::AddLicences()
{
    std::string all;
    for (const TableRow& row : ReadTable(folders.content / "licences/licences.tsv", 2)) {
        const fs::path ours = folders.content / "licences" / row.fields[1];
        // A copy in the content folder wins over the one in the packages.
        const fs::path file = fs::exists(ours) ? ours : folders.packages / row.fields[1];
        if (!fs::exists(file))
            throw std::runtime_error(row.place + ", " + row.fields[0] + ": there is no file " + row.fields[1]);
        all += row.fields[0] + "\n\n" + ReadWhole(file) + "\n\n";
    }
    Add("text/Licences.txt", std::move(all));
}

void Baker::AddDownloadList()
{
    DownloadList list;
    for (const auto& [name, bundle] : bundles)
        if (bundle.isDownloaded)
            list.Add(name, bundle.Keys());
    Add("data/catalog.json", ToJson(list, true));
}

// Many sounds are one recording under several names: it is kept once, and a table says which names share it.
std::string Baker::Archive(const std::string& name, const Bundle& bundle)
{
    ZipWriter zip;
    // The keys only view the bytes in bundle.files, which stay in place until the archive is
    // finished.
    std::map<std::string_view, std::string> sounds;
    std::string twins;
    for (const auto& [path, bytes] : bundle.files) {
        if (path.starts_with("sounds/"))
            if (auto [first, isNew] = sounds.emplace(bytes, path); !isNew) {
                // If sounds/click.ogg comes first and sounds/tap.ogg has the same bytes, the table
                // gets tap, a tab and click, and the zip holds click alone.
                twins += path + "\t" + first->second + "\n";
                continue;
            }
        zip.Add(path, bytes);
    }
    if (!twins.empty())
        zip.Add("twins/" + name + ".tsv", twins);
    return zip.Finish();
}

void Baker::WriteBundles()
{
    BundleCatalog catalog;
    std::set<fs::path> written;
    for (const auto& [name, bundle] : bundles) {
        const std::string archive = Archive(name, bundle);
        BundleInfo info;
        info.name = name;
        info.file = name + ".zip";
        info.size = static_cast<int64_t>(archive.size());
        info.sha256 = Sha256(archive);
        info.inBuild = !bundle.isDownloaded;
        if (name != BundleRules::Base)
            info.dependencies = {BundleRules::Base};
        // Sounds left out as twins are still listed, because Keys goes through all files of the
        // bundle.
        info.keys = bundle.Keys();
        written.insert(folders.output / info.file);
        WriteWhole(folders.output / info.file, archive);
        catalog.bundles.push_back(std::move(info));
    }
    WriteWhole(folders.output / "catalog.json", ToJson(catalog, true));
    for (const fs::path& file : FilesBelow(folders.output))
        if (file.extension() == ".zip" && !written.contains(file))
            fs::remove(file); // of a bundle that is no more
}
