/*
 * Shows the saved difficulty data of the player and lets a tester change it. A draw reads the
 * score, builds a profile from it and passes both to the parts below; without a profile it shows
 * the bare numbers and stops. The counters come from the level being played, while the score lives
 * in PlayerBehaviorModel. All changes of the score end in SetScore, which keeps the data, the text
 * field and the local save in step. The profile is built before those buttons are drawn, so a new
 * score shows in it at the next draw.
 */
#include "game/tools/debugger/windows/DdaDebuggerWindow.h"

#include "engine/core/Format.h"
#include "engine/core/ToNumber.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/framework/GameManager.h"
#include "game/level/model/difficulty/DdaScoreManager.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/tools/gui/Gui.h"

namespace {

// Indexed by PlayerLevel, which counts from 1; the empty name fills place 0.
constexpr const char* LevelNames[] = {"", "Novice", "Normal", "Expert", "Legend"};
constexpr GuiLook Title{.fontSize = 26, .isBold = true};
constexpr const char* Switch = "Dda_Enabled";

DDATileAssigner::DebugCounters Counters()
{
    // Outside a level there is nothing to read, so freshly made counters are shown instead. The
    // result is a copy, taken anew at each call.
    const PlinketPanel* level = PlinketPanel::Current();
    return level ? level->Run().DdaCounters() : DDATileAssigner::DebugCounters();
}

} // namespace

void DdaDebuggerWindow::OnDrawScrollableWindow()
{
    Gui::Label("DDA — Dynamic Difficulty Adjustment", Title);
    Gui::Space(10);
    Gui::Box(DrawSwitch);
    Gui::Space(10);
    // A reference, not a copy: the buttons further down write through it into the model that
    // SetScore saves.
    DdaModelData& data = PlayerBehaviorModel::Instance().Data.DdaData;
    const std::optional<DdaProfile> profile = DdaProfile::Build(data.Score);
    Gui::Box([&] {
        DrawItem("Score", std::to_string(data.Score));
        if (profile)
            return DrawProfile(*profile, data);
        DrawItem("Win Counter", std::to_string(data.WinCounter));
        DrawItem("DDA Tier", std::to_string(data.DdaTier));
        DrawItem("DDA", "OFF (RemoteConfig Dda_Enabled=false)");
    });
    // The diagnostics and the override are left out too while there is no profile; the switch
    // above stays, so it can be turned on from here.
    if (!profile)
        return;
    Gui::Space(10);
    Gui::Box(DrawDiagnostics);
    Gui::Space(20);
    Gui::Label("Override Score", Title);
    Gui::Box([&] { DrawOverride(data); });
}

void DdaDebuggerWindow::DrawSwitch()
{
    // A missing value reads as off. The button offers the opposite of what is read here, and
    // pressing it sets just that.
    const bool isOn = GameManager::Firebase().GetBool(Switch, false);
    Gui::Label(Format("Dda_Enabled: {0}", isOn ? "true" : "false"), {.width = 260, .height = 50});
    Gui::BesideAtEnd(200);
    if (Gui::Button(isOn ? "关闭 DDA" : "强制开启", {.width = 180, .height = 50}))
        GameManager::Firebase().DebugSetBool(Switch, !isOn);
}

void DdaDebuggerWindow::DrawProfile(const DdaProfile& profile, const DdaModelData& data)
{
    // Level 2 reads "2 — Normal". A number past the names gives "?", and so does a negative one,
    // which becomes a huge index when cast.
    const auto level = static_cast<size_t>(profile.PlayerLevel);
    DrawItem("Level",
             Format("{0} — {1}", profile.PlayerLevel, level < std::size(LevelNames) ? LevelNames[level] : "?"));
    DrawItem("Win Counter", std::to_string(data.WinCounter));
    DrawItem("DDA Tier", std::to_string(data.DdaTier));
    // P0 writes a share as a whole percentage, so 0.25 is shown as 25 percent.
    DrawItem("Harden", profile.HardenEnabled ? Format("ON  (threshold {0:P0})", profile.HardenThreshold) : "OFF");
    DrawItem("Ease", profile.EaseEnabled ? Format("ON  (up to {0:P0})", profile.EaseThreshold) : "OFF");
    DrawItem("Hint (undo)", profile.HintEnabled ? "ON" : "OFF");
    DrawItem("Change Tile", Format("+{0}", Counters().DbgTileChangeCount));
}

void DdaDebuggerWindow::DrawDiagnostics()
{
    // Taken once, so that all the lines below tell of the same moment.
    const DDATileAssigner::DebugCounters counters = Counters();
    Gui::Label("In-Game Diagnostics", Title);
    DrawItem("Assign Attempts", std::to_string(counters.DbgAssignAttempts));
    DrawItem("Skip (same ID)", std::to_string(counters.DbgSkipSameId));
    DrawItem("Skip (no pair)", std::to_string(counters.DbgSkipNoPair));
    DrawItem("Swap Success", std::to_string(counters.DbgSwapCount));
    DrawItem("Swap Fallback", std::to_string(counters.DbgSwapFallbackCount));
    DrawItem("Last Strategy", ToText(counters.DbgLastStrategy));
    DrawItem("Last Progress", Format("{0:P1}", counters.DbgLastProgress));
}

void DdaDebuggerWindow::DrawOverride(DdaModelData& data)
{
    Gui::TextField(overrideScoreText, {.width = 160, .height = 50});
    Gui::Beside();
    // Text that is no number is left standing and changes nothing. No range is checked here:
    // whatever number is read becomes the score.
    if (Gui::Button("Set", {.width = 100, .height = 50}))
        if (const std::optional<int> score = ToNumber<int>(overrideScoreText))
            SetScore(data, *score);
    Gui::Space(10);
    DrawScoreEvents(data);
}

void DdaDebuggerWindow::DrawScoreEvents(DdaModelData& data)
{
    constexpr GuiLook Third{.width = 200, .height = 50};
    // The amounts in the words are mere text; AddScore decides by the event what is added. If its
    // amounts change, the words have to be changed with them.
    const auto button = [&](const char* words, DdaScoreEvent event) {
        if (!Gui::Button(words, Third))
            return;
        DdaScoreManager::AddScore(data, event);
        // Sets the score to what it already is, for the sake of the rest: the text field follows
        // and the data is saved.
        SetScore(data, data.Score);
    };
    button("+10  Win", DdaScoreEvent::Win);
    Gui::Beside();
    button("-20  Fail", DdaScoreEvent::Fail);
    Gui::Beside();
    button("-5  Quit", DdaScoreEvent::Quit);
    Gui::Space(5);
    button("-5  Prop", DdaScoreEvent::UseProp);
    Gui::Beside();
    button("-10  Continue", DdaScoreEvent::UseContinue);
    Gui::Beside();
    if (Gui::Button("Reset 0", Third))
        SetScore(data, 0);
}

void DdaDebuggerWindow::SetScore(DdaModelData& data, int score)
{
    // Replaces the score outright, unlike AddScore, and leaves WinCounter and DdaTier alone.
    data.Score = score;
    overrideScoreText = std::to_string(score);
    PlayerBehaviorModel::Instance().SaveToLocal();
}
