/*
 * Adds script steps that bring the home to a wanted state and draw it. Show is the core: it
 * fetches the area if needed, writes the state of its things and the chapter into DecorationModel,
 * and runs frames until the map displays that area. DrawSheets calls it for each chapter and state
 * and gathers the screenshots. The steps change the player's progress in the model and do not put
 * it back.
 */
#include "engine/core/Format.h"
#include "engine/platform/Engine.h"
#include "engine/platform/Script.h"
#include "engine/render/PictureSheet.h"
#include "game/data/tables/DTDecorateArea.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/meta/decoration/area/MapDecorationBGPanel.h"
#include "game/resources/DownloadComponent.h"
#include "game/ui/GameUIComponent.h"

#include <filesystem>

// Steps for scripts that look at the places of the home:
//
//     area 12 3                 shows the map at chapter 12, with its first three things restored
//     restore 4                 its fourth thing becomes new
//     areas FOLDER [FROM TO]    draws chapters on sheets: broken, half restored, and all done
namespace {

using IsRestored = std::function<bool(int position, int count)>;

// Runs the game itself while waiting, since nothing would move on otherwise. The condition is
// tested before each frame, so one that is already true costs none. After 3000 frames, which is 50
// seconds of game time, it throws the complaint.
void WaitUntil(Engine& engine, const std::function<bool()>& isTrue, const std::string& complaint)
{
    constexpr int MostFrames = 3000;
    for (int frame = 0; !isTrue(); ++frame) {
        if (frame == MostFrames)
            throw std::runtime_error(complaint);
        engine.assets.FinishLoading();
        engine.Frame(1 / 60.0f);
        std::this_thread::sleep_for(std::chrono::milliseconds(1)); // others fetch and load beside the game
    }
}

void Fetch(Engine& engine, const std::string& area)
{
    if (GameManager::Resource().IsHaveAsset(area))
        return;
    GameManager::Download().AddDownload(area);
    WaitUntil(
        engine, [&] { return GameManager::Resource().IsHaveAsset(area); }, area + " cannot be fetched");
}

void Show(Engine& engine, int chapter, const IsRestored& isRestored)
{
    DecorationModel& model = DecorationModel::Instance();
    // Things and resource names go by the altered area ID, while the model's progress below is set
    // by chapter.
    const int area = model.GetAlteredDecorationAreaID(chapter);
    const std::string name = DecorationModel::GetAreaNameById(area);
    Fetch(engine, name);
    const int count = model.GetTargetAreaMaxDecorationCount(area);
    for (int i = 0; i < count; ++i)
        model.SetDecorationType(area, i, isRestored(i, count));
    // The newest chapter is only ever raised, so showing chapter 3 with chapter 12 open leaves 12
    // open.
    model.SetDecorationAreaID(std::max(chapter, model.Data.DecorationAreaID));
    model.SetDecorationOperatingAreaID(chapter);
    // DrawSheets shows the same chapter three times in a row, and its name stays the same. Without
    // this frame the wait could end before the map has reacted to the new state.
    engine.Frame(1 / 60.0f); // the map hears of it
    WaitUntil(
        engine,
        [&] {
            auto* map = GameManager::UI().GetUIForm<MapDecorationBGPanel>();
            return map && map->CheckInitComplete() && *MapDecorationBGPanel::DisplayedAreaResourceName == name;
        },
        name + " does not appear");
}

void DrawSheets(Engine& engine, const std::string& words)
{
    constexpr int OnSheet = 8;
    // One row of the sheet for each state. Half restored means every second thing: of five, those
    // at 0, 2 and 4.
    const IsRestored states[] = {[](int, int) { return false; }, [](int i, int) { return i % 2 == 0; },
                                 [](int, int) { return true; }};
    std::istringstream list(words);
    std::string folder;
    int from = 1, to = static_cast<int>(DTDecorateArea::Get().decorateArea.size());
    // FROM and TO may be left out; reading then stops early and the defaults stand, which cover
    // the whole table.
    list >> folder >> from >> to;
    std::filesystem::create_directories(folder);
    // Chapters 1 to 20 give three sheets: 1 to 8, 9 to 16 and 17 to 20.
    for (int first = from; first <= to; first += OnSheet) {
        const int last = std::min(first + OnSheet - 1, to);
        std::vector<Picture> pictures[std::size(states)];
        for (int chapter = first; chapter <= last; ++chapter)
            for (size_t state = 0; state < std::size(states); ++state) {
                Show(engine, chapter, states[state]);
                pictures[state].push_back(engine.Screenshot());
            }
        PictureSheet sheet;
        for (std::vector<Picture>& row : pictures) {
            sheet.BeginRow();
            for (Picture& picture : row)
                sheet.Add(std::move(picture));
        }
        // The window height is part of the name, so runs with different heights can share a
        // folder.
        sheet.Save(Format("{0}/areas_{1}_{2}_{3}.png", folder, first, last, engine.options.window.height));
    }
}

const Registration area = Script::OwnSteps.Add(0, "area", [](Engine& engine, const std::string& words) {
    int chapter = 1, restored = 0;
    std::istringstream(words) >> chapter >> restored;
    // Positions count from 0, so 3 restores those at 0, 1 and 2.
    Show(engine, chapter, [=](int i, int) { return i < restored; });
});
// Takes a position from 1 and needs the map to be open. The model is told first, because areas
// choose their clips by its finished count.
const Registration restore = Script::OwnSteps.Add(0, "restore", [](Engine&, const std::string& position) {
    const int index = std::stoi(position) - 1;
    DecorationModel& model = DecorationModel::Instance();
    model.SetDecorationType(model.GetDecorationOperatingAreaID(), index, 1);
    GameManager::UI().GetUIForm<MapDecorationBGPanel>()->FirstTimeDecorate(index, false, nullptr);
});
const Registration areas = Script::OwnSteps.Add(0, "areas", DrawSheets);

} // namespace
