#include "game/events/competitions/cup/WorldCupMatchingPanel.h"

#include "engine/scene/SceneObject.h"
#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/framework/Dice.h"
#include "game/framework/sound/SoundExtension.h"

FORM(WorldCupMatchingPanel)

void WorldCupMatchingPanel::OnInit(const Value&)
{
    constexpr float Rise = 40, Half = 1.2f;
    SearchText->SetTerm("Pk.Searching");
    AnimTran->KillTweens();
    AnimTran->SetPosition({});
    AnimTran->MoveYTo(Rise, Half).Ease(Ease::InOutSine).Loops(-1, LoopKind::Yoyo);
}

// Anew after another popup has covered it.
void WorldCupMatchingPanel::OnShow()
{
    OnReset();
    gathering = Start(Gather());
}

Routine WorldCupMatchingPanel::Gather()
{
    constexpr float BotMatchInterval = 0.35f, FinishDelay = 0.5f;
    WorldCupBracket drawn = WorldCupBracket::Draw(Dice());
    SoundExtension::PlayAudio("Champion_Cup_Search_Com");
    for (const WorldCupContestant& contestant : drawn.Roster) {
        if (!contestant.IsSelf())
            co_await Seconds(BotMatchInterval);
        SpawnPlayer(contestant);
    }
    SearchText->SetTerm("WorldCup.Starting now!");
    co_await Seconds(FinishDelay);
    WorldCupModel::Now().StartNewTournament(std::move(drawn));
    co_await Seconds(FinishDelay);
    if (WorldCupModel::Now().HasJoinedTournament())
        GoOnTo("WorldCupMainPanel");
    else
        OnClose(); // the event ended meanwhile
}

void WorldCupMatchingPanel::SpawnPlayer(const WorldCupContestant& contestant)
{
    const WorldCupPlayerFace& face = contestant.IsSelf() ? *SelfPlayer : *OtherPlayer;
    SceneObject& copy = face.Clone(PosTrans.at(static_cast<size_t>(contestant.SlotId)).Get());
    copy.Get<WorldCupPlayerFace>()->Init(contestant);
    copy.SetPosition({});
    copy.SetScale(0);
    copy.SetActive(true);
    copy.ScaleTo(1, 0.4f).Ease(Ease::OutBack);
    here.emplace_back(&copy);
}

void WorldCupMatchingPanel::OnReset()
{
    gathering.Stop();
    for (const Ref<SceneObject>& face : std::exchange(here, {}))
        face->Destroy();
}
