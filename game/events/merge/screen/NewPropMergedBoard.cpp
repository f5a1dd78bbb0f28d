#include "game/events/merge/screen/NewPropMergedBoard.h"

#include "game/framework/pools/Effects.h"
#include "game/framework/sound/SoundExtension.h"

COMPONENT(NewPropMergedBoard)

void NewPropMergedBoard::Show(const std::string& picture)
{
    constexpr float UntilTap = 0.6f;
    m_PropImage->SetSprite(picture);
    SetActive(true);
    m_BgButton->OnInit([this] { Hide(); });
    m_BgButton->SetInteractable(false);
    float delay = 0;
    for (SceneObject* part : {m_Prop.Get(), m_Title.Get(), m_Tip.Get()}) {
        part->KillTweens();
        part->SetScale(0);
        part->ScaleTo(1, 0.35f).Ease(Ease::OutBack).Delay(delay += 0.1f);
    }
    After(UntilTap, [this] { m_BgButton->SetInteractable(true); });
    SoundExtension::PlayAudio(SoundType::SFX_Merge_Unlock_New_Item);
}

void NewPropMergedBoard::Hide()
{
    SetActive(false);
    m_HideAction();
}
