#include "bake/Baker.h"

#include "bake/AtlasPacker.h"
#include "bake/Command.h"
#include "bake/Files.h"
#include "bake/Parallel.h"
#include "bake/ZipWriter.h"
#include "engine/bundles/SpriteTable.h"
#include "engine/core/Json.h"

#include <SDL_image.h>
#include <cstdio>
#include <memory>
#include <sstream>
#include <stdexcept>

namespace fs = std::filesystem;

namespace {

constexpr const char* Version = "3"; // of what this program makes; a new one bakes everything anew
constexpr const char* CopiedFolders[] = {"layouts", "text", "data", "clips", "effects", "levels"};

std::string EncodePng(const Picture& picture)
{
    std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> surface(
        SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(picture.pixels.data()), picture.width, picture.height,
                                           32, picture.width * 4, SDL_PIXELFORMAT_RGBA32),
        SDL_FreeSurface);
    std::string bytes(picture.pixels.size() + 65536, '\0');
    SDL_RWops* memory = SDL_RWFromMem(bytes.data(), static_cast<int>(bytes.size()));
    if (IMG_SavePNG_RW(surface.get(), memory, 0) != 0)
        throw std::runtime_error(std::string("A page could not be saved: ") + IMG_GetError());
    bytes.resize(static_cast<size_t>(SDL_RWtell(memory)));
    SDL_RWclose(memory);
    return bytes;
}

std::vector<std::vector<std::string>> ReadTable(const fs::path& file)
{
    std::vector<std::vector<std::string>> rows;
    std::istringstream lines(ReadWhole(file));
    for (std::string line; std::getline(lines, line);) {
        if (line.empty() || line[0] == '#')
            continue;
        std::istringstream fields(line);
        for (rows.emplace_back(); std::getline(fields, line, '\t');)
            rows.back().push_back(line);
    }
    return rows;
}

} // namespace

Baker::Baker(BakeFolders folders) : folders(std::move(folders)) {}

// Dates and sizes are enough to see a change; reading everything would take longer than many a bake.
std::string Baker::Fingerprint() const
{
    std::string facts = Version;
    for (const fs::path& file : FilesBelow(folders.content))
        facts += file.string() + " " + std::to_string(fs::file_size(file)) + " " +
                 std::to_string(fs::last_write_time(file).time_since_epoch().count()) + "\n";
    facts += ReadWhole(folders.packages / ".package-lock.json");
    return Sha256(facts);
}

void Baker::ReadRules()
{
    for (const std::vector<std::string>& row : ReadTable(folders.content / "bundles.tsv"))
        rules.push_back({row.at(0), row.at(1), row.size() < 3 || row[2] != "download"});
}

Baker::Draft& Baker::DraftFor(const std::string& path)
{
    for (const Rule& rule : rules)
        if (path.starts_with(rule.pattern)) {
            Draft& draft = drafts[rule.bundle];
            draft.inBuild = rule.inBuild;
            return draft;
        }
    return drafts["base"];
}

void Baker::Bake()
{
    const std::string fingerprint = Fingerprint();
    const fs::path stamp = folders.output / "baked-from";
    if (fs::exists(stamp) && ReadWhole(stamp) == fingerprint)
        return;
    fs::create_directories(folders.cache);
    ReadRules();
    AddSprites();
    AddSounds();
    AddFonts();
    AddFiles();
    AddLicences();
    WriteBundles();
    WriteWhole(stamp, fingerprint);
}

void Baker::AddSprites()
{
    struct Job {
        std::string page;
        std::string bundlePath;
        SpriteSource source;
    };
    std::vector<Job> jobs;
    for (const fs::path& file : FilesBelow(folders.content / "sprites")) {
        SpriteList list = SpriteList::Read(file);
        for (SpriteSource& source : list.sprites)
            jobs.push_back({list.page, "sprites/" + file.filename().string(), std::move(source)});
    }
    SpritePainter painter(folders.content / "art", folders.packages / "@lobehub/fluent-emoji-3d/assets", folders.cache);
    std::vector<PaintedSprite> painted(jobs.size());
    InParallel(jobs.size(), [&](size_t i) { painted[i] = painter.Paint(jobs[i].source); });

    // A page belongs to one bundle, so lists of different bundles never share one.
    std::map<std::pair<std::string, std::string>, std::vector<PaintedSprite>> pages;
    std::map<std::string, std::string> bundleOf;
    for (size_t i = 0; i < jobs.size(); ++i) {
        std::string bundle = "base";
        for (const Rule& rule : rules)
            if (jobs[i].bundlePath.starts_with(rule.pattern)) {
                bundle = rule.bundle;
                break;
            }
        bundleOf[bundle] = jobs[i].bundlePath;
        pages[{bundle, jobs[i].page}].push_back(std::move(painted[i]));
    }
    std::map<std::string, AtlasPacker> packers;
    for (auto& [key, sprites] : pages)
        packers[key.first].Pack(key.second, std::move(sprites));
    for (auto& [bundle, packer] : packers) {
        Draft& draft = DraftFor(bundleOf[bundle]);
        std::vector<std::string> encoded(packer.Pages().size());
        InParallel(encoded.size(), [&](size_t i) { encoded[i] = EncodePng(packer.Pages()[i].picture); });
        for (size_t i = 0; i < encoded.size(); ++i)
            draft.files["pages/" + packer.Pages()[i].name + ".png"] = std::move(encoded[i]);
        draft.files["sprites/" + bundle + ".tsv"] = WriteSpriteTable(packer.Rows());
    }
}

void Baker::AddSounds()
{
    const fs::path script = folders.content.parent_path() / "bake/render-sound.sh";
    std::vector<fs::path> scores = FilesBelow(folders.content / "sounds");
    std::erase_if(scores, [](const fs::path& score) { return score.extension() != ".abc"; });
    std::vector<fs::path> rendered(scores.size());
    const std::string recipe = ReadWhole(script);
    InParallel(scores.size(), [&](size_t i) {
        rendered[i] = folders.cache / ("sound-" + scores[i].stem().string() + "-" +
                                       Sha256(recipe + ReadWhole(scores[i])).substr(0, 16));
        if (fs::exists(rendered[i]))
            return;
        fs::path unfinished = rendered[i].string() + ".part";
        fs::remove_all(unfinished);
        fs::create_directories(unfinished);
        RunCommand({"bash", script.string(), unfinished.string(), scores[i].string()});
        fs::rename(unfinished, rendered[i]);
    });
    for (size_t i = 0; i < scores.size(); ++i)
        for (const fs::path& sound : FilesBelow(rendered[i]))
            DraftFor("sounds/" + scores[i].filename().string()).files["sounds/" + sound.filename().string()] =
                ReadWhole(sound);
}

void Baker::AddFonts()
{
    for (const std::vector<std::string>& row : ReadTable(folders.content / "fonts/fonts.tsv"))
        DraftFor("fonts/" + row.at(0)).files["fonts/" + row[0] + ".ttf"] = ReadWhole(folders.packages / row.at(1));
}

void Baker::AddFiles()
{
    for (const char* folder : CopiedFolders)
        for (const fs::path& file : FilesBelow(folders.content / folder)) {
            const std::string path = fs::relative(file, folders.content).string();
            DraftFor(path).files[path] = ReadWhole(file);
        }
}

// Art, fonts and instruments are other people's work, and their terms go wherever it goes.
void Baker::AddLicences()
{
    std::string all;
    for (const std::vector<std::string>& row : ReadTable(folders.content / "licences.tsv")) {
        fs::path file = row.at(1).starts_with('/') ? fs::path(row[1]) : folders.packages / row[1];
        all += row[0] + "\n\n" + (fs::exists(file) ? ReadWhole(file) : row.at(2)) + "\n\n";
    }
    drafts["base"].files["text/Licences.txt"] = all;
}

void Baker::WriteBundles()
{
    BundleCatalog catalog;
    for (auto& [name, draft] : drafts) {
        ZipWriter zip;
        BundleInfo bundle;
        for (const auto& [path, bytes] : draft.files) {
            zip.Add(path, bytes);
            if (path.starts_with("sprites/"))
                for (const SpriteRow& row : ReadSpriteTable(bytes))
                    bundle.keys.push_back(row.key);
            else if (!path.starts_with("pages/"))
                bundle.keys.push_back(fs::path(path).stem().string());
        }
        const std::string archive = zip.Finish();
        bundle.name = name;
        bundle.file = name + ".zip";
        bundle.size = static_cast<int64_t>(archive.size());
        bundle.sha256 = Sha256(archive);
        bundle.inBuild = draft.inBuild;
        if (name != "base")
            bundle.dependencies = {"base"};
        WriteWhole(folders.output / bundle.file, archive);
        catalog.bundles.push_back(std::move(bundle));
    }
    WriteWhole(folders.output / "catalog.json", ToJson(catalog, true));
}
