/*
 * Draws the league's button on the map and plays what a won level brings to it. Refresh takes
 * everything from PersonRankModel and runs again when the model reports a change, while OnUpdate
 * looks after the connection. ScoreInGame holds the medals that have not flown in yet: until
 * FlyReward's flight has landed and cleared it, the place from before is shown. After that the
 * bonus tag slides out, and its routine is kept so that a Refresh does not cut it short.
 */
#include "engine/render/Image.h"
#include "engine/scene/LayoutLook.h"
#include "engine/text/Text.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/events/competitions/league/MedalBonus.h"
#include "game/events/competitions/league/PersonRankLook.h"
#include "game/events/competitions/league/PersonRankModel.h"
#include "game/events/competitions/league/PersonRankSync.h"
#include "game/framework/Analytics.h"
#include "game/framework/Constant.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/meta/map/entrances/EventEntrance.h"
#include "game/resources/NetworkUtil.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIExtension.h"

// The way to the league: its cup, the player's place, and the time that is left. The medals of a won level fly in, and
// the bonus slides out behind it for a moment.
class PersonRankEntrance : public EventEntrance {
public:
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void Refresh() override;
    void OnButtonClick() override;
    void FlyReward() override;
    void SnapAfterInterrupt() override;

private:
    void OnEvent(const CommonEventArgs& e);
    void ShowRank();
    Routine ShowBonus(int before, int after);
    void HideBonus();

    // Rests at x 0 and slides out to 129.
    Ref<SceneObject> tagTransform;
    Ref<Text> tagText;
    Ref<SceneObject> BgImages;
    Ref<Image> cupImage;
    Ref<Text> rankText;
    Ref<LocalizedText> UnlockText;
    // The connection that the place was last drawn for.
    bool wasOnline = true;
    // Tells Refresh whether the tag is still on its way.
    RunningRoutine bonus;

    FIELDS(PersonRankEntrance, EventEntrance, tagTransform, tagText, BgImages, cupImage, rankText, UnlockText)
};
FORM(PersonRankEntrance)
MAP_ENTRANCE(
    PersonRankEntrance, 20, .side = MapEntrance::Left, .isOpen = [] { return PersonRankModel::IsInSight(); })

void PersonRankEntrance::OnInit(const Value& userData)
{
    SubscribeEvent(&PersonRankEntrance::OnEvent);
    HideBonus();
    EventEntrance::OnInit(userData);
    PlayerBehaviorModel& seen = PlayerBehaviorModel::Instance();
    // The preview is reported only while the league is locked, and the flag keeps later openings
    // from reporting it again.
    if (PersonRankModel::IsUnlocked() || seen.HasShownPersonRankEntranceBtn())
        return;
    seen.RecordHasShownPersonRankEntranceBtn(true);
    Analytics::Record("PersonRank_IconPreview");
}

void PersonRankEntrance::OnEvent(const CommonEventArgs& e)
{
    if (e.Type == CommonEventType::PersonRankChanged)
        Refresh();
}

void PersonRankEntrance::OnUpdate(float, float)
{
    PersonRankSync::RefreshWhenOld();
    // The place is hidden without a connection, so it is redrawn when that changes, not every
    // frame.
    if (const bool isOnline = NetworkUtil::IsNetwork(); isOnline != wasOnline) {
        wasOnline = isOnline;
        ShowRank();
    }
}

void PersonRankEntrance::Refresh()
{
    const PersonRankModel& league = PersonRankModel::Now();
    const PersonRankLevel level = league.Data.RankLevel;
    const bool isOver = league.TaskState() == PersonRankState::Finished;
    // Locked goes before over, so a locked league never looks finished.
    ApplyLook(*this, !PersonRankModel::IsUnlocked() ? "locked" : isOver ? "over" : "open");
    for (int i = 0; SceneObject * petals : BgImages->Children())
        petals->SetActive((i++ > 0) == (level == PersonRankLevel::Supreme));
    cupImage->SetSprite(PersonRankLook::Picture("Map[Cup{0}]", level));
    rankText->SetPreset(ToText(PersonRankLook::Metal(level)));
    UnlockText->SetParameterValue("0", std::to_string(Constant::GameConfig::UnlockPersonRankGameLevel));
    ShowRank();
    if (!bonus.IsRunning()) // a screen that has covered the map has ended it
        HideBonus();
    if (!isOver)
        CountDownTo(league.EndTime());
}

// The place before the medals that are still to fly in.
void PersonRankEntrance::ShowRank()
{
    const PersonRankModel& league = PersonRankModel::Now();
    const int rank = league.Data.ScoreInGame > 0 ? league.Data.LastRank : league.Rank();
    // Rank 0 means there is no place to show; without a connection the text is left empty as well.
    rankText->SetText(rank > 0 && NetworkUtil::IsNetwork() ? std::to_string(rank) : "");
}

void PersonRankEntrance::OnButtonClick()
{
    // The connection is asked first, so neither screen opens without it. The welcome is only for a
    // player whose state is None; a finished term still leads to the menu.
    if (!NetworkUtil::IsNetwork())
        return UIExtension::ShowWeakHint("PersonRank.Please check your internet connection");
    if (PersonRankModel::Now().TaskState() != PersonRankState::None)
        return GameManager::UI().ShowUIForm("PersonRankMenu");
    Analytics::Record("PersonRank_IconClick");
    GameManager::UI().ShowUIForm("PersonRankWelcomeMenu");
}

// --- The medals of a won level

void PersonRankEntrance::FlyReward()
{
    const PersonRankRecordedData& data = PersonRankModel::Now().Data;
    // ScoreInGame stays as it is, so the medals can still fly in at a later call.
    if (!NetworkUtil::IsNetwork())
        return;
    // Steps 1 and 2 give 2 and 4 medals, so the tag goes from x2 to x4. From step 4 on both are 10
    // and the tag keeps its number.
    const int before = MedalBonus::Of(data.LastContinuousWinTime), after = MedalBonus::Of(data.ContinuousWinTime);
    // The medals land later, when the entrance may be gone; then the tag is left out.
    const Action showBonus = WhileAlive(this, [this, before, after] {
        if (IsActiveInTree()) // not while a screen lies over the map
            bonus = Start(ShowBonus(before, after));
    });
    FlyIn({.picture = PersonRankLook::Picture("LeaderboardIcon{0}", data.RankLevel),
           .count = data.ScoreInGame,
           .taken = [showBonus] {
               PersonRankModel& league = PersonRankModel::Now();
               league.Set(league.Data.ScoreInGame, 0);
               showBonus();
           }});
}

Routine PersonRankEntrance::ShowBonus(int before, int after)
{
    constexpr float Aside = 129, Slide = 0.3f, UntilArrived = 0.8f, UntilSeen = 0.8f;
    constexpr Color Usual{30 / 255.f, 60 / 255.f, 195 / 255.f}, Grown{16 / 255.f, 96 / 255.f, 12 / 255.f};
    // The old number slides out and stands for 0.8 seconds, by which time the medals should have
    // been noticed; a higher one then replaces it in another colour. With both slides the whole
    // takes about 2.2 seconds.
    tagTransform->SetActive(true);
    tagText->SetText("x" + std::to_string(before));
    tagText->SetColor(Usual);
    co_await tagTransform->MoveXTo(Aside, Slide).Ease(Ease::OutBack);
    co_await Seconds(UntilArrived);
    if (after > before) {
        tagText->SetText("x" + std::to_string(after));
        tagText->SetColor(Grown);
        tagText->Pop();
    }
    co_await Seconds(UntilSeen);
    co_await tagTransform->MoveXTo(0, Slide).Ease(Ease::InCubic);
    HideBonus();
}

void PersonRankEntrance::HideBonus()
{
    // A slide still running would pull the tag away from the place set next.
    tagTransform->KillTweens();
    tagTransform->SetPosition({0, tagTransform->Position().y});
    tagTransform->SetActive(false);
}

void PersonRankEntrance::SnapAfterInterrupt()
{
    // The routines go first, or ShowBonus could go on with the tag after it was hidden. Refresh
    // then draws the state as it is, without motion.
    StopRoutines();
    HideBonus();
    Refresh();
}
