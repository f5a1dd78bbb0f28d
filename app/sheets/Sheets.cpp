/*
 * Plays each state once for every screen size and language, and turns the pictures into one sheet
 * per state. Draw queues the jobs on the crew; DrawPicture runs in a process of its own and can
 * hand back results only as files, pixels and a JSON of findings. TakePicture reads the findings
 * in the first process, and once a state's last picture is in, it prints the faults and queues
 * Join. Members such as seenForms and isComplete are changed in the first process only.
 */
#include "app/sheets/Sheets.h"

#include "app/Session.h"
#include "app/sheets/FormCensus.h"
#include "engine/core/Files.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/platform/Script.h"
#include "engine/render/PictureSheet.h"
#include "game/framework/GameManager.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIForm.h"

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <stdexcept>

namespace {

constexpr const char* States = "tests/sheets";
constexpr const char* Unfolding = "wait 1.5"; // until a form has come in

std::string PlaceOf(CommandLine::ScreenSize size, const std::string& language)
{
    return Format("{0}x{1} {2}", size.width, size.height, language);
}

// The same fault of the same object has the same end, whatever the words in it.
std::string ObjectOf(const std::string& fault)
{
    // With "Title: too long: Label" the key is "Label", so other words before the same end still
    // meet the same entry; a fault with no ": " is its own key.
    const size_t colon = fault.rfind(": ");
    return colon == fault.npos ? fault : fault.substr(colon + 2);
}

// Whatever lies over the form in the layers where something may come unasked. One of another layer is seen there anyway.
std::string FormOver(const std::string& wanted)
{
    constexpr UIFormType Layers[]{UIFormType::GuideUI, UIFormType::PopupUI, UIFormType::CenterUI};
    if (std::ranges::find(Layers, GameManager::UI().GetUIForm(wanted)->GetUIType()) == std::end(Layers))
        return "";
    // The first active form met in this order decides: when it is the wanted one, nothing is
    // reported, even if other forms are active after it.
    for (const UIFormType layer : Layers)
        for (const UIForm* form : GameManager::UI().GetUIGroup(layer)->GetAllUIForms())
            if (form->IsActiveInTree())
                return form->UIFormName() == wanted ? "" : form->UIFormName();
    return "";
}

void CheckThatShown(const std::string& form)
{
    if (form.empty())
        return;
    if (!GameManager::UI().IsShown(form))
        throw std::runtime_error(form + " is not shown at the end");
    if (const std::string other = FormOver(form); !other.empty())
        throw std::runtime_error(other + " lies over " + form + " at the end");
}

CommandLine ForSheets(CommandLine line)
{
    line.isFresh = true;
    line.engine.window.isOffscreen = true;
    line.engine.isByHand = true;
    line.screenshot = "-"; // nobody plays here
    return line;
}

} // namespace

// The number of sheets before the push names the picture folder, so states get 0, 1, 2 and so on.
// Later the vector must not grow: the jobs hold references to its elements.
Sheets::Sheets(const CommandLine& line) : line(ForSheets(line))
{
    for (SheetState& state : SheetState::ReadAll(States, line.only))
        sheets.push_back({std::move(state), Format("{0}/{1}", pictures.path, sheets.size())});
}

bool Sheets::Draw()
{
    for (Sheet& sheet : sheets) {
        std::filesystem::create_directories(sheet.folder);
        std::filesystem::create_directories(std::filesystem::path(FileOf(sheet.state)).parent_path());
        // Counted before a job can end: 2 sizes and 3 languages give 6, and TakePicture joins when
        // it comes down to 0.
        sheet.picturesLeft = line.sizes.size() * line.languages.size();
        for (const CommandLine::ScreenSize size : line.sizes)
            for (const std::string& language : line.languages)
                crew.Add([&, size] { DrawPicture(sheet, size, language); },
                         [&, size](bool isWell) { TakePicture(sheet, PlaceOf(size, language), isWell); });
    }
    // Returns only after the joins too, which TakePicture adds while it runs; seenForms is
    // complete from here on.
    crew.Finish();
    // With only some states drawn, forms that the others show would be called missing.
    if (line.only.empty())
        TellMissingForms();
    return isComplete;
}

// --- In processes of their own

void Sheets::DrawPicture(const Sheet& sheet, CommandLine::ScreenSize size, const std::string& language) const
{
    Findings findings;
    // Set before the session starts, so that errors while starting count as faults too. Messages
    // of the proofreading count at any level.
    SetLogSink([&](LogLevel level, std::string_view message) {
        if (level >= LogLevel::Error || message.starts_with("[Proofreading]"))
            findings.faults.emplace_back(message);
    });
    const std::string file = sheet.folder + "/" + PlaceOf(size, language);
    {
        Session session(line, size, language);
        session.Start();
        try {
            Script(sheet.state.way + sheet.state.steps).Play(session.engine);
            if (!sheet.state.EndsWithWait())
                Script(Unfolding).Play(session.engine);
            CheckThatShown(sheet.state.OpenedAtEnd());
        } catch (const std::exception& error) { // the picture shows where it got stuck
            // Logging sends the error through the sink into the faults; what follows still runs,
            // so a state that is not reached has a picture and findings as well.
            LogError(error.what());
            findings.isReached = false;
        }
        Script("proofread").Play(session.engine);
        for (const SceneObject* top : {&session.engine.scene.Root(), &session.engine.scene.Lasting()})
            for (const UIForm* form : top->GetAllBelow<UIForm>())
                findings.forms.insert(form->Name());
        const Picture picture = session.engine.Screenshot();
        WriteWhole(file, {reinterpret_cast<const char*>(picture.pixels.data()), picture.pixels.size()});
        WriteWhole(file + ".json", ToJson(findings));
    }
}

void Sheets::Join(const Sheet& sheet) const
{
    PictureSheet joined;
    for (const CommandLine::ScreenSize size : line.sizes) {
        joined.BeginRow();
        for (const std::string& language : line.languages) {
            Picture picture{.width = size.width, .height = size.height};
            const std::string file = sheet.folder + "/" + PlaceOf(size, language);
            const std::string pixels = std::filesystem::exists(file) ? ReadWhole(file) : ""; // a crash leaves none
            // The resize fills up with zeros what is missing: a 100 by 50 picture needs 20000
            // bytes, and without a file all are 0, an empty cell that keeps the columns in line.
            picture.pixels.assign(pixels.begin(), pixels.end());
            picture.pixels.resize(static_cast<size_t>(size.width) * static_cast<size_t>(size.height) * 4);
            joined.Add(std::move(picture));
        }
    }
    joined.Save(FileOf(sheet.state));
}

// --- In the first process

void Sheets::TakePicture(Sheet& sheet, const std::string& place, bool isWell)
{
    Findings findings;
    if (isWell)
        FromJson(findings, ReadWhole(sheet.folder + "/" + place + ".json"));
    else
        findings.faults.emplace_back("The game crashed");
    isComplete &= isWell && findings.isReached;
    seenForms.merge(findings.forms);
    for (const std::string& fault : findings.faults) {
        Fault& known = sheet.faults[ObjectOf(fault)];
        known.words = fault;
        known.places.insert(place);
    }
    if (--sheet.picturesLeft > 0)
        return;
    Tell(sheet);
    // The folder goes only after the join has ended, as Join reads it in another process.
    crew.AddNext([this, &sheet] { Join(sheet); }, [&sheet](bool) { std::filesystem::remove_all(sheet.folder); });
}

void Sheets::Tell(const Sheet& sheet) const
{
    std::printf("%s\n", FileOf(sheet.state).c_str());
    for (const auto& [object, fault] : sheet.faults) {
        std::string places;
        for (const std::string& place : fault.places)
            places += ", " + place;
        const bool isEverywhere = fault.places.size() == line.sizes.size() * line.languages.size();
        std::printf("    %s (%s)\n", fault.words.c_str(), isEverywhere ? "everywhere" : places.c_str() + 2);
    }
    std::fflush(stdout);
}

void Sheets::TellMissingForms() const
{
    const PassingFolder saves;
    // This engine is made only to read the assets, and gets a data folder of its own.
    EngineOptions options = line.engine;
    options.dataFolder = saves.path;
    const Engine engine(options);
    std::string missing;
    for (const std::string& form : AllForms(engine.assets))
        if (!seenForms.contains(form))
            missing += " " + form;
    if (!missing.empty())
        std::printf("No state shows%s\n", missing.c_str());
}

std::string Sheets::FileOf(const SheetState& state) const
{
    std::string name = state.FullName();
    std::ranges::replace(name, ' ', '-');
    return line.sheets + "/" + name + ".png";
}
