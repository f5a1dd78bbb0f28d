#pragma once

#include "engine/motion/Particles.h"
#include "engine/motion/Puppet.h"
#include "engine/text/Text.h"
#include "game/framework/motion/SimpleSlider.h"
#include "game/meta/map/CoinBarManager.h"
#include "game/meta/shop/PaidLaterEventArgs.h"
#include "game/progression/pass/DTTilePassData.h"
#include "game/rewards/IItemFlyReceiver.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/ItemPromptBox.h"
#include "game/ui/widgets/ScrollArea.h"
#include "game/ui/widgets/TextPromptBox.h"

class TilePassColumn;

// The season pass: a long way with two prizes at each stop. What was won since the player last looked fills the bar,
// and then the traveller drives on from stop to stop.
class TilePassMainMenu : public CenterForm, public IItemFlyReceiver {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override { ShowNews(); }
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnPause() override { AllowPlaying(false); }
    void OnResume() override { AllowPlaying(true); }
    void OnClose() override; // not before the player has seen what has just been collected
    void OnRelease() override;

    // --- For its stops
    int LastRecordIndex() const { return lastRecordIndex; } // the last one where the player has seen the traveller
    void Explain(Placed& prize, int row, const std::string& term);
    void Explain(Placed& prize, int row, const std::vector<ItemData>& content);
    void OfferTickets();
    void Give(const std::vector<ItemData>& rewards, Vec3 place); // shows there what it was
    void RefreshRewards();

    // --- For those who sell tickets
    void RefreshVIPState();
    void ShowCoinBar(bool isShown);
    void PutCoinBarAway(const Action& next = nullptr); // once its sum has been read
    SceneObject& TicketPlace() const { return *VIP->FindBelow("Ticket"); }
    void OpenVIPTrack(); // the ticket has arrived there

    SceneObject* GetReceiverGameObject() const override { return &ThisObject(); }
    Vec3 GetItemTargetPos(const TotalItemData& type) const override;
    void OnFlyHit(const TotalItemData& type) override;
    void OnFlyEnd(const TotalItemData& type) override;

private:
    void OnPaidLater(const PaidLaterEventArgs& e);
    void AllowPlaying(bool isAllowed);
    void KeepOrder();
    template <class Do> void ForEachRow(Do what) const;
    void Open(PromptBox& box, PromptBox& other, Placed& prize, int row);
    void HideBoxes();
    void ClaimAll();

    void ShowNews();
    Routine TellNews();
    Routine FillBar(int row, float seconds);
    void ShowBar(int row, int fuel);
    Routine DriveTo(int row);
    void Stand(int row);
    void Guide();

    Ref<DelayButton> tipButton;
    Ref<DelayButton> closeButton;
    Ref<DelayButton> activateButton;
    Ref<DelayButton> upgradeButton;
    Ref<SceneObject> VIP;
    Ref<SceneObject> superVIP;
    Ref<SceneObject> sliderTarget; // the fuel at the end of the bar
    Ref<Particles> sliderEffect;
    Ref<DelayButton> sliderButton;
    Ref<SimpleSlider> slider;
    Ref<Text> sliderIndex;
    Ref<SceneObject> sliderStage;
    Ref<Puppet> sliderEffect1;
    Ref<Puppet> sliderEffect2;
    Ref<ScrollArea> scrollArea;
    Ref<TextPromptBox> textPromptBox;
    Ref<ItemPromptBox> itemPromptBox;
    Ref<SceneObject> currentLines; // the mark under the last stop
    Ref<SceneObject> currentLineLeft;
    Ref<SceneObject> currentLineRight;
    Ref<SceneObject> airplane; // the traveller, by road as well
    Ref<Puppet> Token;
    Ref<DelayButton> claimAllButton;
    Ref<Particles> claimEffect;
    Ref<SceneObject> Ribbon;
    Ref<CoinBarManager> coinBar;

    int lastRecordIndex = 0;
    Ref<SceneObject> clickObj; // what the open box explains
    RunningRoutine news;
    Registration receiver;

    FIELDS(TilePassMainMenu, CenterForm, tipButton, closeButton, activateButton, upgradeButton, VIP, superVIP,
           sliderTarget, sliderEffect, sliderButton, slider, sliderIndex, sliderStage, sliderEffect1, sliderEffect2,
           scrollArea, textPromptBox, itemPromptBox, currentLines, currentLineLeft, currentLineRight, airplane, Token,
           claimAllButton, claimEffect, Ribbon, coinBar)
};
