#pragma once

#include "engine/render/Image.h"
#include "game/flow/ProcessType.h"
#include "game/framework/language/LocalizedText.h"
#include "game/level/screen/LevelPart.h"
#include "game/ui/CenterForm.h"

#include <functional>
#include <memory>
#include <stdexcept>
#include <typeinfo>
#include <vector>

class Group;

// The screen of a level, from the dealt board to the hand-over to the win or to the offer to go on. It owns the run and
// what stands in the layout; what happens there is the business of its parts.
class PlinketPanel : public CenterForm {
public:
    static inline Registry<MakeLevelPart> Parts;
    static PlinketPanel* Current(); // the level being played, null on the map

    // --- The run
    PlinketPanelData& Data() const { return *panelData; }
    LevelRun& Run() const { return *panelData->Run; }
    template <class Part> Part& GetPart() const;
    void Begin();                                             // the board lies there: taps count
    void Tap(TileItem& tile);                                 // what comes too early is played when the level begins
    void Do(TotalItemData source, const LevelEvents& events); // shows what a command did; an empty list shows nothing
    template <class Hook, class... Arguments> void Tell(Hook hook, Arguments&&... arguments)
    {
        for (const std::unique_ptr<LevelPart>& part : parts)
            Guarded("PlinketPanel", [&] { ((*part).*hook)(arguments...); });
    }

    // A step of the level. It is told how to end, and does so when the player is done with it. When its owner has gone
    // before its turn, it is over.
    using ShowStep = std::function<void(Action end)>;
    static void RegisterShowThenEndProcess(const Object* owner, ProcessType type, int priority, ShowStep show);

    // While a booster acts, taps on tiles and boosters do nothing.
    void LockInput() { ++skillInteractionLockDepth; }
    void UnlockInput() { skillInteractionLockDepth -= skillInteractionLockDepth > 0; }
    bool IsInputLocked() const { return skillInteractionLockDepth > 0; }

    bool IsPlaying() const { return isStarted && !isWin; }
    bool isWin = false;                      // accepted
    bool isOver = false;                     // the last three celebrate: the rack rests
    int openShopBuyItemPanelCount = 0;       // how often the offer to go on was made
    bool suppressQuitOnCheatRelease = false; // a developer has gone to another level

    // --- Forms
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnRelease() override;
    bool UseEntryAnim() const override { return false; }
    void OnClose() override {} // a level is left by its settings

    // --- What stands in the layout
    Ref<::Group> CanvasGroup; // takes touches once the level has started
    Ref<SceneObject> ParentRoot;
    Ref<SceneObject> CenterRectTrans;
    Ref<SceneObject> PlinketParent; // the board's tiles
    Ref<SceneObject> Top;
    Ref<SceneObject> Bottom;
    Ref<SceneObject> TopRoot;
    Ref<SceneObject> SkillRoot;
    Ref<SceneObject> SkillItemParent;
    Ref<SceneObject> NoWorldCupRoot;
    Ref<Image> Air;
    Ref<Image> SettingImage;
    Ref<Image> PlaqueImage;
    Ref<LocalizedText> Level_Text;
    Ref<LocalizedText> Date_Text;
    Ref<SceneObject> Hard_Tag;
    Ref<LocalizedText> Hard_Text;
    Ref<SceneObject> Bar_BG;
    Ref<Image> LevelBar_Image;
    Ref<SceneObject> LevelBarOverPos_Trans; // where a star of a win begins
    Ref<SceneObject> TopChooseImageRoot;    // the rack
    Ref<SceneObject> ChooseImagesTransform;
    Ref<SceneObject> PlinketPositions; // its slots
    Ref<SceneObject> TopChooseRoot;    // its tiles
    Ref<Image> BlackBottomBG;
    Ref<Image> RedBottomBG;
    Ref<DelayButton> AddOneTile_Btn;
    Ref<DelayButton> Setting_Btn;
    Ref<SceneObject> activityParent;
    Ref<SceneObject> gameVacuumCleaner; // its place, beneath the board
    Ref<SceneObject> Prop_Parent;
    Ref<SceneObject> IncentiveRoot;
    Ref<SceneObject> CoinPatternTopPrefabRoot;
    Ref<SceneObject> TopAdsParent;
    Ref<SceneObject> WorldCupEffectRoot;
    Ref<SceneObject> PkShowRoot;

private:
    void PlayEagerTaps();

    std::unique_ptr<PlinketPanelData> panelData;
    std::vector<std::unique_ptr<LevelPart>> parts;
    std::vector<TileItem*> eagerTaps;
    int skillInteractionLockDepth = 0;
    bool isStarted = false;

    FIELDS(PlinketPanel, CenterForm, CanvasGroup, ParentRoot, CenterRectTrans, PlinketParent, Top, Bottom, TopRoot,
           SkillRoot, SkillItemParent, NoWorldCupRoot, Air, SettingImage, PlaqueImage, Level_Text, Date_Text, Hard_Tag,
           Hard_Text, Bar_BG, LevelBar_Image, LevelBarOverPos_Trans, TopChooseImageRoot, ChooseImagesTransform,
           PlinketPositions, TopChooseRoot, BlackBottomBG, RedBottomBG, AddOneTile_Btn, Setting_Btn, activityParent,
           gameVacuumCleaner, Prop_Parent, IncentiveRoot, CoinPatternTopPrefabRoot, TopAdsParent, WorldCupEffectRoot,
           PkShowRoot)
};

template <class Part> Part& PlinketPanel::GetPart() const
{
    for (const std::unique_ptr<LevelPart>& part : parts)
        if (auto* found = dynamic_cast<Part*>(part.get()))
            return *found;
    throw std::logic_error("No such part of the level's screen: " + std::string(typeid(Part).name()));
}

template <class Part> Part& LevelPart::Get() const
{
    return panel.GetPart<Part>();
}
