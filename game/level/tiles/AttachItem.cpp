#include "game/level/tiles/AttachItem.h"

#include "engine/motion/Puppet.h"
#include "engine/render/Image.h"
#include "engine/scene/SceneObject.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/pools/ObjectPoolComponent.h"
#include "game/level/model/mystery/MysteryTileDefine.h"

COMPONENT(AttachItem)

namespace {

constexpr const char* PoolName = "AttachmentItemPool";
constexpr const char* Assets[] = {"", "Ice", "Glue", "Gold", "OilDrum", MysteryTileDefine::AttachAssetName};

} // namespace

AttachItem& AttachItem::Spawn(int attachId, const Placed& parent)
{
    AttachItem* item = nullptr;
    GameManager::ObjectPool().SpawnByImmediately<EffectObject>(
        Assets[attachId], PoolName, parent.WorldPosition(), parent.WorldRotation(), &parent,
        [&](EffectObject& made) { item = made.Target()->Get<AttachItem>(); });
    item->attachId = attachId;
    item->isHidden = false;
    item->picture = item->GetBelow<Graphic>(true); // the level may still be asleep, and hooks with it
    item->SetScale(1);
    item->SetLocalPosition({});
    item->picture->SetColor({});
    item->picture->SetActive(true);
    item->SetActive(true);
    auto* puppet = dynamic_cast<Puppet*>(item->picture.Get());
    if (puppet && puppet->HasClip(MysteryTileDefine::IdleRigformAnim)) // else it is new, and begins with it anyway
        puppet->SetClip(MysteryTileDefine::IdleRigformAnim, true);
    return *item;
}

void AttachItem::Release()
{
    KillTweens();
    picture->KillTweens();
    GameManager::ObjectPool().Unspawn(PoolName, *this);
}

void AttachItem::SetColor(Color color, float duration)
{
    picture->KillTweens();
    shade = color;
    if (isHidden)
        color.a = 0;
    if (duration > 0)
        picture->ColorTo(color, duration);
    else
        picture->SetColor(color);
}

void AttachItem::SetSprite(int state)
{
    picture->SetActive(state < Attach::WorthlessGold);
    if (auto* image = dynamic_cast<Image*>(picture.Get()); image && state < Attach::WorthlessGold)
        image->SetSprite(Format("NewGoldAttachment[{0}]", std::max(state, 1)));
}

void AttachItem::Hide()
{
    isHidden = attachId != Attach::Mystery;
    SetColor(shade, 0);
}

void AttachItem::Show()
{
    constexpr float Fade = 0.2f;
    isHidden = false;
    SetColor(shade, Fade);
}

void AttachItem::Shake()
{
    if (auto* puppet = dynamic_cast<Puppet*>(picture.Get()); puppet && attachId == Attach::Glue)
        puppet->PlayThenLoop("shake", MysteryTileDefine::IdleRigformAnim);
}

float AttachItem::Break()
{
    auto* puppet = dynamic_cast<Puppet*>(picture.Get());
    const float length = puppet ? puppet->ClipLength(MysteryTileDefine::RevealRigformAnim) : 0;
    if (length <= 0) {
        Log::Warning("{0}: Rigform anim '{1}' not found", Assets[attachId], MysteryTileDefine::RevealRigformAnim);
        Release();
        return MysteryTileDefine::RevealRigformFadeFallbackSec;
    }
    SetColor({}, 0);
    puppet->SetClip(MysteryTileDefine::RevealRigformAnim);
    DelayedCall(this, length, [this] { Release(); });
    return length;
}
