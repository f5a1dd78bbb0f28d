#pragma once

#include "game/data/items/ItemData.h"
#include "game/framework/Analytics.h"
#include "game/level/won/WinPanelData.h"
#include "game/level/won/WinProgress.h"
#include "game/rewards/IItemFlyReceiver.h"
#include "game/ui/PopupMenuForm.h"

class GameWellDonePanel_RewardsArea;
class Group;
class LocalizedText;
class Puppet;
class Text;
class WellDoneTaskControl;
class WinStars;

// A level is won: the stars fly in, what was won is counted, the next surprise comes nearer, and one tap leads on.
// Everything shown here is the player's already, so that leaving early loses nothing; only what an advertisement adds
// is given here.
class GameWellDonePanel : public PopupMenuForm, public IItemFlyReceiver {
public:
    using Opening = WinPanelData;

    static inline Question<int()> WinStreak{[] { return 0; }}; // of an event that shows it here; 0: none does

    void OnInit(const Value& userData) override;
    void OnRelease() override { receiver = {}; }
    bool UseEntryAnim() const override { return false; }

    void HomeEvent(); // leads on
    bool IsCanBackHome() const;

    // --- For the gift at the end of the bar, whose prizes fly to the way on
    SceneObject* GetReceiverGameObject() const override { return &ThisObject(); }
    Vec3 GetItemTargetPos(const TotalItemData& type) const override { return WayOn().WorldPosition(); }
    void OnFlyEnd(const TotalItemData& type) override { WayOn().PunchScale({-0.1f, -0.1f, 0}, 0.1f, 1, 1); }
    SceneObject* RewardBtnObj() const { return Progress->RewardBtnObj(); }
    void RefreshAdsBtn();

private:
    void ShowDifficulty(int difficulty);
    void Play();
    void ShowEffect();
    void PlayWinStreakAnim();
    void Finish();
    bool HasSeenAd() const;
    static void Leave(bool hasSeenAd);

    // --- The surprise that this win has reached
    void GiveSurprise();
    void GiveScene(const Action& next);
    void GiveBasket(const Action& next);

    // --- More coins for an advertisement
    bool IsAdOffered() const;
    void WatchAd();
    void Multiply();
    Analytics::Parameters AdFacts() const;

    void SetInteractable(bool interactable);
    void MakeWay();
    DelayButton& WayOn() const { return HomeSmall_Btn->IsActive() ? *HomeSmall_Btn : *Home_Btn; }

    Registration receiver;
    Tween celebration;
    WinPanelData record;
    int coins = 0; // as they stand on the card
    bool isHighValueBoosted = false;
    bool isMultiplied = false;
    bool isHaveShowRV = false;
    bool isSurpriseReached = false;

    Ref<SceneObject> Scenes;
    Ref<::Group> Root; // all that stands before the scene
    Ref<::Group> Cheer;
    Ref<::Group> Applause;
    Ref<::Group> Buttons;
    Ref<::Group> CoinBar;
    Ref<WinStars> StarGroups;
    Ref<Puppet> TileWellDone;
    Ref<Puppet> Streak;
    Ref<Text> currentWinStreakText;
    Ref<GameWellDonePanel_RewardsArea> Rewards;
    Ref<WinProgress> Progress;
    Ref<DelayButton> Hurry_Btn; // all over the screen, while there is nothing else to tap
    Ref<DelayButton> Home_Btn;
    Ref<DelayButton> HomeSmall_Btn;
    Ref<DelayButton> AdsFreeCoin_Btn;
    Ref<LocalizedText> AdsCoins_Text;
    Ref<Text> Multiple_Text;
    Ref<::WellDoneTaskControl> WellDoneTaskControl;

    FIELDS(GameWellDonePanel, PopupMenuForm, Scenes, Root, Cheer, Applause, Buttons, CoinBar, StarGroups, TileWellDone,
           Streak, currentWinStreakText, Rewards, Progress, Hurry_Btn, Home_Btn, HomeSmall_Btn, AdsFreeCoin_Btn,
           AdsCoins_Text, Multiple_Text, WellDoneTaskControl)
};
