/*
 * Shows the contestants of a freshly drawn cup arriving one by one, then starts that cup and moves
 * on to its main screen. The draw lives inside the Gather routine until the end, so stopping the
 * routine drops it and the model never hears of it. OnShow always clears the faces and begins with
 * a new draw.
 */
#include "engine/scene/SceneObject.h"
#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/events/competitions/cup/WorldCupPlayerFace.h"
#include "game/framework/Dice.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/PopupMenuForm.h"

#include <vector>

// Eight come together round the ball, one after the other. With the last of them the cup begins; whoever closes the
// screen before takes no part.
class WorldCupMatchingPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnReset() override;

private:
    Routine Gather();
    void SpawnPlayer(const WorldCupContestant& contestant);

    std::vector<Ref<SceneObject>> PosTrans;
    Ref<WorldCupPlayerFace> SelfPlayer;
    Ref<WorldCupPlayerFace> OtherPlayer;
    Ref<SceneObject> AnimTran;
    Ref<LocalizedText> SearchText;
    std::vector<Ref<SceneObject>> here;
    RunningRoutine gathering;

    FIELDS(WorldCupMatchingPanel, PopupMenuForm, PosTrans, SelfPlayer, OtherPlayer, AnimTran, SearchText)
};
FORM(WorldCupMatchingPanel)

void WorldCupMatchingPanel::OnInit(const Value&)
{
    constexpr float Rise = 40, Half = 1.2f;
    SearchText->SetTerm("Pk.Searching");
    AnimTran->KillTweens();
    // The endless swing goes up from where it starts, so the old one is ended and the place set
    // back first; otherwise the ball would creep higher with each opening.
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
        // The player's own face comes without a wait.
        if (!contestant.IsSelf())
            co_await Seconds(BotMatchInterval);
        SpawnPlayer(contestant);
    }
    SearchText->SetTerm("WorldCup.Starting now!");
    co_await Seconds(FinishDelay);
    // The model may refuse, as when the event has closed during the search. It reports nothing
    // back, hence the question further down whether the cup was joined.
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
    // PosTrans needs an entry for each slot number in the roster; at() throws on one beyond its
    // end.
    SceneObject& copy = face.Clone(PosTrans.at(static_cast<size_t>(contestant.SlotId)).Get());
    copy.Get<WorldCupPlayerFace>()->Init(contestant);
    copy.SetPosition({});
    copy.SetScale(0);
    copy.SetActive(true);
    copy.ScaleTo(1, 0.4f).Ease(Ease::OutBack);
    // Remembered so that OnReset can destroy it.
    here.emplace_back(&copy);
}

void WorldCupMatchingPanel::OnReset()
{
    gathering.Stop();
    // The list is emptied before the faces go, so a second reset finds nothing left to destroy.
    for (const Ref<SceneObject>& face : std::exchange(here, {}))
        face->Destroy();
}
