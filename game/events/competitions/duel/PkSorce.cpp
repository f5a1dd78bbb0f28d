/*
 * Shows how a duel stands: faces, names, glove counts and two halves whose lengths follow the
 * counts. Init begins with the scores last seen, SetProgress moves on to the present ones and
 * records them, and gloves that fly in count up one by one in between. During a search a reel of
 * faces stands in for the rival; EachFrame turns it from the start animation until the closing
 * one. Names, story and reel are optional, so the same code serves bars without them.
 */
#include "game/events/competitions/duel/PkSorce.h"

#include "engine/core/Clock.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/competitions/duel/PkGameModel.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/level/modes/LevelDuel.h"
#include "game/rewards/FlyReceivers.h"
#include "game/ui/HeadPortraitLoader.h"

#include <algorithm>

COMPONENT(PkSorce)

ANSWER(LevelDuel::ShowOldScores, [](SceneObject& bar) { bar.Get<PkSorce>()->Init(false); })
// The player's own gloves are still to fly in.
ANSWER(LevelDuel::ShowNewScores, [](SceneObject& bar) { bar.Get<PkSorce>()->SetProgress(true, false); })

namespace {

constexpr float Settling = 0.8f; // seconds in which the halves find their new lengths

PkGameModel& Duel()
{
    return PkGameModel::Instance();
}

} // namespace

void PkSorce::Init(bool isAutoProgressAnim, bool isSetTargetName)
{
    const PkGameModelData& duel = Duel().Data;
    receiver = FlyReceivers::RegisterItemFlyReceiver(*this);
    // The player's count as shown at the moment, which may lag behind the model while gloves are
    // in the air.
    recordSelfSorce = duel.SelfOldSorce;
    HeadPortraitLoader::LoadToImage(*SelfHead_Image, GameManager::PlayerData().HeadPortrait());
    if (SelfName_Text)
        SelfName_Text->SetText(GameManager::PlayerData().PlayerName());
    ShowTarget(isSetTargetName);
    SetSorceText(duel.SelfOldSorce, duel.TargetOldSorce, 0);
    if (isAutoProgressAnim)
        SetProgress();
}

void PkSorce::ShowTarget(bool isSetTargetName)
{
    const PkGamePlayerData& target = Duel().Data.TargetPlayerPkData;
    TargetHead_Image->SetActive(true);
    HeadPortraitLoader::LoadToImage(*TargetHead_Image, target.PlayerHeadPortrait);
    if (!isSetTargetName)
        return;
    if (TargetName_Text)
        TargetName_Text->SetText(target.PlayerName);
    constexpr int Nobody = -1;
    if (Story)
        Story->Show(Duel().HasNoRival() ? Nobody : target.PlayerHeadPortrait);
}

void PkSorce::SetProgress(bool isForceAnim, bool isRecordSelfData)
{
    const PkGameModelData& duel = Duel().Data;
    const int self = duel.SelfPlayerPkData.ItemNum, target = duel.TargetPlayerPkData.ItemNum;
    // With nothing new there is neither movement nor recording, unless the caller insists.
    if (!isForceAnim && self == duel.SelfOldSorce && target == duel.TargetOldSorce)
        return;
    recordSelfSorce = self;
    SetSorceText(self, target, Settling);
    Duel().RecordOldSorce(isRecordSelfData);
}

void PkSorce::SetSorceText(int self, int target, float seconds)
{
    constexpr float Least = 250, Shared = 160;
    SelfSorce_Text->SetNumber(self);
    TargetSorce_Text->SetNumber(target);
    // Without any gloves both halves are equal, which also avoids a division by zero. At 3 to 1
    // the share is 0.75, so the lengths are 250 + 120 = 370 and 250 + 40 = 290. Together they make
    // 660 at any score.
    const float share = self + target == 0 ? 0.5f : static_cast<float>(self) / static_cast<float>(self + target);
    const auto show = [seconds](const OptionalRef<Image>& half, float part) {
        if (half)
            half->SizeTo({Least + Shared * part, half->Size().y}, seconds);
    };
    show(SelfSorcePro_Image, share);
    show(TargetSorcePro_Image, 1 - share);
}

// --- Gloves fly in

Vec3 PkSorce::GetItemTargetPos(const TotalItemData& type) const
{
    return type == TotalItemData::Pk && ReceiverObj ? ReceiverObj->WorldPosition() : Vec3(0, -2, 0);
}

void PkSorce::OnFlyHit(const TotalItemData& type)
{
    if (type != TotalItemData::Pk || !ReceiverObj)
        return;
    SoundExtension::PlayAudio("SFX_League_List_Insert");
    ReceiverObj->Pop();
    // Each hit counts for one, but never beyond the real number: at 4 of 5 the next hit shows 5,
    // and so does the one after it.
    recordSelfSorce = std::min(recordSelfSorce + 1, Duel().Data.SelfPlayerPkData.ItemNum);
    SetSorceText(recordSelfSorce, Duel().Data.TargetPlayerPkData.ItemNum, 0.2f);
    if (ParticleSystem) {
        ParticleSystem->SetActive(true);
        ParticleSystem->Play();
    }
}

void PkSorce::OnFlyEnd(const TotalItemData& type)
{
    // Brings the count to its real value even if fewer pieces flew than gloves were won.
    if (type == TotalItemData::Pk && ReceiverObj)
        SetProgress(true);
}

// --- The search: faces run by, faster and faster, until one stays

void PkSorce::ShowMatchTargetPlayerStartAnim()
{
    if (!AnimRoot)
        return;
    curSpeed = 0;
    isStartAnim = true;
    AnimRoot->SetActive(true);
    AnimRoot->SetLocalPosition({});
    TargetHead_Image->SetActive(false);
    if (Story)
        Story->SetActive(false);
    if (TargetName_Text)
        TargetName_Text->SetText("");
}

void PkSorce::EachFrame()
{
    constexpr float Gain = 800, Fastest = 1000;
    if (!isStartAnim)
        return;
    const float seconds = Clock::Get().Delta();
    // Frame time keeps the pace the same at any frame rate. From rest the full speed is reached
    // after 1000 / 800 = 1.25 seconds.
    curSpeed = std::min(curSpeed + Gain * seconds, Fastest);
    TurnReel(curSpeed * seconds);
}

void PkSorce::TurnReel(float way)
{
    constexpr float Below = -170, Round = 1700;
    for (SceneObject* face : HeadItems->Children()) {
        Vec2 place = face->Position() - Vec2{0, way};
        if (place.y <= Below) {
            // Added rather than set to a fixed height: a face at -180 goes to 1520 and keeps the
            // 10 it went too far, so the gaps between the faces stay even.
            place.y += Round;
            SoundExtension::PlayAudio("FPX_Champion_Stage_1");
        }
        face->SetPosition(place);
    }
}

Routine PkSorce::ShowMatchTargetPlayerOverAnim()
{
    constexpr float Longer = 3;
    if (!AnimRoot)
        co_return;
    // The reel runs on for three seconds after the answer, so it is seen even when a rival was
    // found at once.
    co_await Seconds(Longer);
    isStartAnim = false;
    AnimRoot->SetActive(false);
    // Brings back the face, name and story that the start animation took away.
    ShowTarget(true);
    TargetHead_Image->Pop(1.2f);
}

void PkSorce::WhenDisabled()
{
    receiver = {};
    // Otherwise a search broken off here would leave the reel turning when the bar is enabled
    // again.
    isStartAnim = false;
}
