/*
 * Draws the running match as a bar and lets gains travel to it. The model already holds the true
 * scores; self.score and target.score are what is shown, and trail behind until a ball lands.
 * FollowMatch compares the two and starts the flights, Fly ends in Land, and Land moves the lead,
 * the share and the glow. Init must come first, with a match running, because it sets the matchId
 * that EachFrame needs to follow the match.
 */
#include "game/events/competitions/cup/WorldCupGameTopSlider.h"

#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"
#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/events/competitions/cup/WorldCupScoringConfig.h"
#include "game/framework/pools/Effects.h"
#include "game/level/tiles/GoodJobFlyEffect.h"

#include <cmath>

COMPONENT(WorldCupGameTopSlider)

namespace {

constexpr float SlideDuration = 0.45f, AboveScreen = 400;

// Run by the bubble when a tap closes it after it could be read; a bubble hidden in another way
// leaves the flag unset, so the guide can come again.
Action Remember(bool WorldCupModelData::*guide)
{
    return [guide] {
        WorldCupModel& cup = WorldCupModel::Now();
        cup.Set(cup.Data.*guide, true);
    };
}

// More points are written larger.
float GetSelfFlyTextScale(int points)
{
    // Only these exact counts grow: 50 is drawn at 1.3, but 60 at 1.
    switch (points) {
    case 20:
        return 1.1f;
    case 30:
        return 1.2f;
    case 40:
        return 1.25f;
    case 50:
        return 1.3f;
    case 100:
        return 1.5f;
    default:
        return 1;
    }
}

} // namespace

void WorldCupGameTopSlider::WhenCreated()
{
    self = {.fill = SelfSlider, .ball = SelfBall, .words = "WorldCupIconText"};
    target = {.fill = TargetSlider, .ball = TargetBall, .words = "WorldCupIconText_Target"};
    // One material for each side, so the glow of one does not light up the other.
    for (const Side* side : {&self, &target})
        side->fill->SetMaterial(Material::Create("Bar"));
    DetailBtn->OnInit([this] { bubble.Show(*DetailPanel); });
    LockLeftBtn->OnInit([this] { bubble.Show(*LockLeftPanel); });
    LockRightBtn->OnInit([this] { bubble.Show(*LockRightPanel); });
}

void WorldCupGameTopSlider::Init()
{
    const WorldCupModel& cup = WorldCupModel::Now();
    const WorldCupMatchRecord& match = *cup.GetCurrentMatch();
    const WorldCupContestant player = cup.GetContestant(match.ContestantAId), opponent = cup.GetCurrentOpponent();
    matchId = match.MatchId;
    waiting.clear();
    bubble.Hide();
    SelfPlayer->Init(player);
    TargetPlayer->Init(opponent);
    DetailPanel->Init(player, opponent);
    TittleText->SetTerm(GetRoundTitleTerm(match.Round()));
    SelfLockText->SetParameterValue("0", WorldCupScoringConfig::Icon);
    TargetLockText->SetParameterValue("0", WorldCupScoringConfig::Icon, false);
    TargetLockText->SetParameterValue("1", opponent.Name);
    ClockBar->timer->SetHideZeroHour(true);
    ClockBar->StartCountdown(cup.MatchEnd());

    // Starts from the true scores, so points made before now do not fly.
    self.score = match.TimelineA.GetFinalScore();
    target.score = match.TimelineB.GetFinalScore();
    DetailPanel->ShowScores(self.score, target.score);
    // Old tweens would go on writing their numbers over those set below.
    counting.Kill();
    rolling.Kill();
    ShowLead(static_cast<float>(self.score - target.score));
    ShowShare(ShareNow());
    FollowMatch();
}

// The last points of a lost match are still seen: they decided it.
void WorldCupGameTopSlider::EachFrame()
{
    bubble.Follow();
    if (const WorldCupMatchRecord* match = WorldCupModel::Now().GetCurrentMatch(); match && match->MatchId == matchId)
        FollowMatch();
}

void WorldCupGameTopSlider::FollowMatch()
{
    constexpr float SelfHold = 0.15f, TargetHold = 0.4f;
    const WorldCupMatchRecord& match = *WorldCupModel::Instance().GetCurrentMatch();
    const bool isSelfLocked = match.TimelineA.Last().IsLocked, isTargetLocked = match.TimelineB.Last().IsLocked;
    SelfPlayer->ShowLock(isSelfLocked);
    TargetPlayer->ShowLock(isTargetLocked);
    LockLeftBtn->SetActive(isSelfLocked);
    LockRightBtn->SetActive(isTargetLocked);

    // One ball carries all the opponent has gained since the last landing: at 300 with 240 shown
    // it flies with 60. What comes in meanwhile waits for the next ball.
    if (const int more = match.TimelineB.GetFinalScore() - target.score; more > 0 && !target.isFlying)
        Start(Fly(target, {TargetIconRoot->WorldPosition(), more}, TargetHold));
    if (self.isFlying)
        return;
    if (!waiting.empty()) {
        const Points next = waiting.front();
        waiting.pop_front();
        Start(Fly(self, next, SelfHold));
    } else if (self.score < match.TimelineA.GetFinalScore()) { // made before there was a bar to fly to
        // Reached only with an empty queue and no ball of the player's in the air. Points must
        // therefore be queued before the next frame after the model gets them, or they land here
        // and are added again by their flight.
        Land(self, match.TimelineA.GetFinalScore());
    }
}

// --- Points

void WorldCupGameTopSlider::PlaySelfScoreFly(Vec3 from, int points)
{
    waiting.push_back({from, points});
}

Routine WorldCupGameTopSlider::Fly(Side& side, Points points, float hold)
{
    constexpr float WordsStay = 1.2f, Way = 0.4f, SizeAtGoal = 0.38f;
    const bool isOwn = &side == &self;
    // Keeps FollowMatch from sending a second ball for this side, which would use the same object.
    side.isFlying = true;
    Effects::Show(side.words, WordsStay, points.from, this, [points, isOwn](SceneObject& words) {
        words.SetScale(isOwn ? GetSelfFlyTextScale(points.count) : 1);
        words.Get<GoodJobFlyEffect>()->OnShow(points.from, nullptr, points.count);
    });
    side.ball->SetActive(true);
    side.ball->SetWorldPosition(points.from);
    side.ball->SetScale(1);
    if (!isOwn)
        side.ball->Pop();
    co_await Seconds(hold);
    side.ball->ScaleTo(SizeAtGoal, Way).Ease(Ease::InQuad);
    co_await side.ball->WorldMoveTo(*IconImageTransform, Way).Ease(Ease::InQuad);
    side.ball->SetActive(false);
    side.isFlying = false;
    Land(side, side.score + points.count);
}

void WorldCupGameTopSlider::Land(Side& side, int score)
{
    constexpr float RollDuration = 0.45f;
    // Stored first, because the detail, the lead and ShareNow below read it.
    side.score = score;
    DetailPanel->ShowScores(self.score, target.score);
    CountLead(static_cast<float>(self.score - target.score));
    rolling.Kill();
    // Rolls from the share on view, so a landing during a roll does not make the bar jump.
    rolling = TweenNumber(share, ShareNow(), RollDuration, [this](float value) { ShowShare(value); });

    EffectParticle->Play();
    CupIcon->KillTweens(true);
    CupIcon->PunchScale({-0.1f, -0.1f, 0}, 0.1f, 1);
    Shine(side);
}

// Stars and a streak of light run through the points of that side.
void WorldCupGameTopSlider::Shine(Side& side)
{
    constexpr float FlashUp = 0.2f, FlashDown = 2, StreakDuration = 0.7f;
    const std::shared_ptr<Material>& glow = side.fill->GetMaterial();
    side.shining.Kill();
    glow->Set("_StarAmount", 1);
    glow->Set("_GlowBarAmount", 0);
    // The flash rises for 0.2 seconds and fades with the stars over the next 2; the streak starts
    // at 0 beside them and is through at 0.7.
    side.shining = Sequence()
                       .Append(glow->FloatTo("_ImageFlash", 0.3f, FlashUp, this))
                       .Append(glow->FloatTo("_ImageFlash", 0, FlashDown, this))
                       .Join(glow->FloatTo("_StarAmount", 0, FlashDown, this))
                       .Insert(0, glow->FloatTo("_GlowBarAmount", 1, StreakDuration, this))
                       .LinkTo(this);
}

// Where the lead changes hands, one side first counts down to nothing.
void WorldCupGameTopSlider::CountLead(float newLead)
{
    constexpr float Duration = 1;
    const auto count = [this](float from, float to) {
        return TweenNumber(from, to, Duration, [this](float value) { ShowLead(value); });
    };
    counting.Kill();
    // From 30 to -20 the product is negative, so it counts 30 to 0 in one second and 0 to -20 in
    // another. From 0 the product is 0 and one count is enough.
    if (lead * newLead < 0)
        counting = Sequence().Append(count(lead, 0)).Append(count(0, newLead));
    else
        counting = count(lead, newLead);
}

// The player's lead stands on the left, the opponent's on the right.
void WorldCupGameTopSlider::ShowLead(float newLead)
{
    lead = newLead;
    const int points = static_cast<int>(std::round(lead));
    LeftText->SetActive(points > 0);
    RightText->SetActive(points < 0);
    LeftText->SetText("+" + std::to_string(points));
    // The minus comes from the number itself, so -50 needs no sign added.
    RightText->SetText(std::to_string(points));
}

float WorldCupGameTopSlider::ShareNow() const
{
    constexpr float Bias = 100, Least = 0.2f, Most = 0.8f; // a first set does not decide it
    // At 20 to 0 the share is 120 of 220, about 0.55; at 600 to 0 it would be 700 of 800 and is
    // held at 0.8.
    const auto own = static_cast<float>(self.score) + Bias, other = static_cast<float>(target.score) + Bias;
    return std::clamp(own / (own + other), Least, Most);
}

void WorldCupGameTopSlider::ShowShare(float newShare)
{
    share = newShare;
    SelfSlider->SetFill(share);
    TargetSlider->SetFill(1 - share);
    // Stands on the seam of the two fills: with a width of 500 and a share of 0.6 it is 300 from
    // the slider's x.
    CupIcon->SetPosition({SelfSlider->Position().x + SelfSlider->Size().x * share, CupIcon->Position().y});
}

// --- What explains it

void WorldCupGameTopSlider::TryShowProgressGuide(Action done)
{
    if (WorldCupModel::Now().Data.HasShownProgressBarGuide)
        return done();
    // done runs when the bubble goes, so the caller waits until then; a guide already seen calls
    // it at once.
    bubble.Show(*Guide1Root, std::move(done), Remember(&WorldCupModelData::HasShownProgressBarGuide));
}

void WorldCupGameTopSlider::TryShowLockGuide()
{
    const WorldCupModel& cup = WorldCupModel::Now();
    const bool isDue = cup.IsSelfScoreLocked() && cup.Data.HasShownProgressBarGuide; // one thing at a time
    if (isDue && !cup.Data.HasShownLockGuide)
        bubble.Show(*Guide2Root, nullptr, Remember(&WorldCupModelData::HasShownLockGuide));
}

// --- It comes and goes

Tween WorldCupGameTopSlider::PlayExitSlideUp(float hold)
{
    bubble.Hide();
    sliding.Kill();
    sliding = Root->MoveYTo(AboveScreen, SlideDuration).Ease(Ease::InCubic).Delay(hold).Unscaled();
    return sliding;
}

Tween WorldCupGameTopSlider::PlayEnterSlideDown()
{
    constexpr float UntilSeen = 0.4f;
    sliding.Kill();
    Root->SetPosition({0, AboveScreen});
    // After 0.4 seconds of waiting and 0.45 of sliding it is down, 0.85 in all.
    sliding = Root->MoveYTo(0, SlideDuration).Ease(Ease::InOutCubic).Delay(UntilSeen).Unscaled();
    return sliding;
}
