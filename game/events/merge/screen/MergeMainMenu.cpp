#include "game/events/merge/screen/MergeMainMenu.h"

#include "engine/ui/Pointer.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/framework/Analytics.h"

FORM(MergeMainMenu)

namespace {

void ShowItems(ItemPromptBox& box, PromptBoxShowDirection side, const std::vector<ItemData>& items, Vec3 place)
{
    std::vector<TotalItemData> types;
    std::vector<int> nums;
    for (const ItemData& item : items) {
        types.push_back(item.type);
        nums.push_back(item.num);
    }
    box.Init(types, nums);
    box.ShowPromptBox(side, place);
}

} // namespace

void MergeMainMenu::OnInit(const Value& userData)
{
    MergeMainMenuBase::OnInit(userData);
    m_ProgressBoard->Show(MergeModel::Instance().Data.currentMaxMergeStage);
    m_FinalRewardButton->OnInit([this] { OnFinalRewardButtonClick(); });
    m_NewPropMergedBoard->SetActive(false);
    m_NewPropMergedBoard->m_HideAction = {}; // of a find that was left before a tap
    HideBoxes();
}

// A tap anywhere else closes what was explained.
void MergeMainMenu::OnUpdate(float elapseSeconds, float realElapseSeconds)
{
    MergeMainMenuBase::OnUpdate(elapseSeconds, realElapseSeconds);
    if (Pointer::Get().WentDown()) {
        const SceneObject* under = Pointer::Get().Under(Pointer::Get().Screen());
        if (!under || !under->IsBelow(*m_BubbleOperationBox))
            m_BubbleOperationBox->Hide();
        m_FinalChestPromptBox->HidePromptBox();
        m_ChestPromptBox->HidePromptBox();
    }
}

void MergeMainMenu::HideBoxes()
{
    m_SelectedChestProp = nullptr;
    m_ChestPromptBox->HidePromptBox();
    m_FinalChestPromptBox->HidePromptBox();
    m_BubbleOperationBox->Hide();
}

void MergeMainMenu::OnPropTapped(Prop& prop, bool wasSelected)
{
    const bool wasShown = std::exchange(m_SelectedChestProp, nullptr) == &prop;
    if (prop.IsSilenced() && prop.AttachmentId())
        return m_BubbleOperationBox->Show(*this, prop, Board().WorldPlaceOf(*prop.GetSquare()));
    if (prop.IsChest() && prop.IsAvailable() && !(wasSelected && wasShown))
        return ShowContents(prop);
    MergeMainMenuBase::OnPropTapped(prop, wasSelected);
}

void MergeMainMenu::ShowContents(const Prop& chest)
{
    m_SelectedChestProp = const_cast<Prop*>(&chest);
    ShowItems(*m_ChestPromptBox, PromptBoxShowDirection::Up, chest.Contents(),
              Board().WorldPlaceOf(*chest.GetSquare()));
}

void MergeMainMenu::OnClose()
{
    if (m_NewPropMergedBoard->IsActive())
        return m_NewPropMergedBoard->Hide();
    MergeMainMenuBase::OnClose();
}

void MergeMainMenu::OnFinalRewardButtonClick()
{
    ShowItems(*m_FinalChestPromptBox, PromptBoxShowDirection::Down, Activity().GreatPrize(),
              m_FinalRewardButton->WorldPosition());
}

void MergeMainMenu::OnPropLeaves(Prop& prop, PropExit exit)
{
    if (m_BubbleOperationBox->IsAbout(prop))
        m_BubbleOperationBox->Hide();
}

// It is presented, flies to its place on the shelf, and shines there.
void MergeMainMenu::OnStageUpgrade(Prop& prop)
{
    constexpr float UntilMerged = 0.45f;
    const int stage = prop.Rank() - 1;
    Analytics::Record("Merge_Task_Unlock", {{"stage", stage}});
    const std::string picture = prop.IsGreatPrize() ? Activity().GreatPicture() : Activity().PictureOf(prop.PropId());
    const Vec3 place = Board().WorldPlaceOf(*prop.GetSquare());
    After(UntilMerged, [this, picture, place, stage] {
        m_NewPropMergedBoard->m_HideAction += [this, place, stage] { ShowStage(stage, place); };
        m_NewPropMergedBoard->Show(picture);
    });
}

void MergeMainMenu::ShowStage(int stage, Vec3 from)
{
    ShowShiningFlyEffect(from, m_ProgressBoard->GetStagePos(stage),
                         [this, stage] { m_ProgressBoard->ReachStage(stage); });
}
