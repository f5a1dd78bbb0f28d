/*
 * Shows a rank result that is kept in static data, so SetData must come before the show that reads
 * it. OnInit fills in the badge, rank and chest and makes all parts transparent; OnShow then fades
 * them in. With a chest, the routine itself waits for the claim button before the prizes come, and
 * no second tap is needed. Without one, the prizes come straight away into another area and the
 * same button takes them.
 */
#include "game/rewards/panels/PersonRankRewardPanel.h"

#include "engine/assets/Assets.h"
#include "engine/text/Text.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/widgets/DelayButton.h"

COMPONENT(PersonRankRewardPanel)

void PersonRankRewardPanel::SetData(int iconIndex, int chestIndex, int rank)
{
    result = Result{iconIndex, chestIndex, rank};
}

RewardArea* PersonRankRewardPanel::CustomRewardArea() const
{
    return HasChest() ? chestRewardArea.Get() : defaultRewardArea.Get();
}

Button& PersonRankRewardPanel::ClickButton() const
{
    return *ClaimBtn;
}

const char* PersonRankRewardPanel::GetChestSkinName(int chestIndex)
{
    constexpr const char* Skins[] = {"Box_wood", "Box_Red", "Box_Purple", "Box_Green", "Box_blue"};
    // Index 4 gives the last skin; 0, negatives and anything from 5 up fall back to the first, so
    // the array is never overrun.
    return Skins[chestIndex >= 1 && chestIndex < static_cast<int>(std::size(Skins)) ? chestIndex : 0];
}

void PersonRankRewardPanel::OnInit()
{
    ShowIcon();
    ShowChest();
    for (const Ref<Group>& part : _allGraphics) {
        // A delayed fade left from an earlier show could otherwise raise the part again after it
        // was cleared.
        part->KillTweens();
        part->SetAlpha(0);
    }
    // Begin has just hidden the title; here it must be active, as it is not brought in by Pop.
    titleText->SetActive(true);
    ClaimBtn->SetActive(true);
}

void PersonRankRewardPanel::ShowIcon()
{
    const std::string index = std::to_string(result->iconIndex);
    const std::string icon = "PersonRankIcon_" + index;
    // An unknown icon leaves the picture as it was.
    if (Assets::Get().Has(AssetKind::Sprite, icon))
        IconImage->SetSprite(icon);
    effectObjParent->SetActive(true);
    effectObjParent->GetBelow<Particles>(true)->SetEffect("tlie_effect_ui_ badge_particle_" + index);
    rankText->SetNumber(result->rank);
}

void PersonRankRewardPanel::ShowChest()
{
    chest->KillTweens();
    chest->SetActive(HasChest());
    chest->SetAlpha(1);
    chest->SetSkins({GetChestSkinName(result->chestIndex)});
    // Holds the start of the clip that OpenChest plays after the tap.
    chest->ShowFrame("OpenBox", 0);
    chestOpenEffect->SetActive(false);
}

Routine PersonRankRewardPanel::OnShow()
{
    constexpr float PrizesCome = 0.6f;
    SoundExtension::PlayAudio(HasChest() ? "SFX_Box_Reward" : "SFX_shopBuySuccess");
    OpenBackground();
    OpenAnim();
    co_await Seconds(PrizesCome);
    if (HasChest())
        co_await OpenChest();
    else
        co_await Area().OnShow();
}

void PersonRankRewardPanel::OpenAnim()
{
    struct Entrance {
        float delay, seconds;
    };
    // Matched to the parts by position: the fourth starts at 0.6 seconds, just when OnShow goes
    // on, and the fifth is done at 1.4. Parts beyond the fifth stay transparent.
    constexpr Entrance Entrances[] = {{0, 0.2f}, {0.2f, 0.4f}, {0.5f, 0.2f}, {0.6f, 0.2f}, {1.2f, 0.2f}};
    for (size_t i = 0; i < _allGraphics.size() && i < std::size(Entrances); ++i)
        _allGraphics[i]->FadeTo(1, Entrances[i].seconds).Delay(Entrances[i].delay);
}

// All but the chest goes, and it opens.
Routine PersonRankRewardPanel::OpenChest()
{
    // Counts from zero, so the fourth part keeps its alpha; reordering the list in the layout
    // would keep the wrong one.
    constexpr size_t Prizes = 3;
    co_await TapOn(*ClaimBtn);
    ClaimBtn->SetActive(false);
    effectObjParent->SetActive(false);
    for (size_t i = 0; i < _allGraphics.size(); ++i)
        if (i != Prizes)
            _allGraphics[i]->FadeTo(0, 0.26f);
    chest->SetClip("OpenBox");
    co_await Seconds(0.8f);
    OpenWithBurst();
    Cheer(0.5f);
    co_await Area().OnShow();
}

Routine PersonRankRewardPanel::OnHide()
{
    effectObjParent->SetActive(false);
    for (const Ref<Group>& part : _allGraphics)
        part->FadeTo(0, 0.26f);
    co_await ChestRewardPanel::OnHide();
}
