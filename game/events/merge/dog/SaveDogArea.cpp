/*
 * Shows the dog as he is at his current stage, and plays what each new find does for him. Care
 * starts a routine that applies the stage's remedy, raises curDogStage when that is done, and ends
 * with his joy or, at the last stage, with the move into his home. ShowStage can redraw the
 * settled picture from curDogStage, which is how a care that was cut short is cleaned up before
 * the next one.
 */
#include "game/events/merge/dog/SaveDogArea.h"

#include "engine/core/Random.h"
#include "engine/ui/Pointer.h"
#include "game/events/merge/data/PeriodValue.h"
#include "game/framework/pools/Effects.h"
#include "game/framework/sound/SoundExtension.h"

#include <array>

COMPONENT(SaveDogArea)

namespace {

constexpr PeriodNumber DogIsAwake{"DogIsAwake"};
constexpr int BeeDies = 5;

std::string ClipOf(const char* kind, int stage)
{
    // Stages count from 0 and clips from 1: "active" at stage 3 gives "active4".
    return kind + std::to_string(stage + 1);
}

} // namespace

// What a find does, and when after it has come: seconds.
struct SaveDogArea::Remedy {
    // Its time counts from the start of the care. A slot without an effect is unused, and Sparkle
    // skips it.
    struct Spark {
        const char* effect = nullptr;
        float time = 0;
        bool isOnHim = false; // else over the whole picture
        bool isHeard = true;
    };

    SoundType sound = SoundType::None;
    const char* clip = nullptr;                   // of what helps
    Ref<Particles> SaveDogArea::*cloud = nullptr; // around it
    float cloudTime = 0;
    float cloudLength = 2;
    float untilHelped = 0; // where there is no clip
    std::array<Spark, 2> sparks = {};

    static const Remedy& Of(int stage)
    {
        constexpr const char *Small = "3058DogDecoratedDoneSmallParticle", *Big = "3058DogDecoratedDoneBigParticle",
                             *Love = "3058LoveParticle";
        // The order is that of the stages, beginning with stage 1, so moving an entry gives its
        // remedy to another stage. The insecticide stands fifth to agree with BeeDies. The table
        // is static because the routine and the delayed sparks keep references into it.
        static const std::array<Remedy, MaxDogStage> all{{
            {.sparks = {{{Small, 0.5f, true}}}},
            {.sparks = {{{Small, 0.5f, true}}}},
            {.sound = SoundType::SFX_Rescue_Dog_Eye_Drops, .clip = "active_eyedrop"},
            {.clip = "active_ointment", .sparks = {{{Small, 2.3f, true}}}},
            {.sound = SoundType::SFX_Rescue_Dog_Spray,
             .clip = "active_Insecticide",
             .cloud = &SaveDogArea::m_InsecticideEffect,
             .cloudTime = 0.5f,
             .sparks = {{{"3058SparklingParticle", 4.2f}}}},
            {.untilHelped = 0.3f, .sparks = {{{Small, 0.2f, true}, {.effect = Love, .time = 0.3f, .isHeard = false}}}},
            {.sound = SoundType::SFX_Rescue_Dog_Brush,
             .clip = "active_brush",
             .cloud = &SaveDogArea::m_HairEffect,
             .cloudTime = 0.6f,
             .sparks = {{{Big, 2.5f}}}},
            {.sound = SoundType::SFX_Rescue_Dog_Food,
             .sparks = {{{Big, 3.8f}, {.effect = Love, .time = 3.8f, .isHeard = false}}}},
            {.sound = SoundType::SFX_Rescue_Dog_Smoke,
             .untilHelped = 1,
             .sparks = {{{.effect = "3058WashParticle", .isHeard = false}, {Big, 1}}}},
            {.cloud = &SaveDogArea::m_StarEffect, .cloudLength = 2.5f, .sparks = {{{"5007RoleParticle", 0}}}},
        }};
        // The stage must lie between 1 and MaxDogStage; 0 would wrap round to a huge index.
        return all[static_cast<size_t>(stage - 1)];
    }
};

// --- Its life

void SaveDogArea::Initialize(int stage)
{
    m_DogButton->OnInit([this] { OnDogButtonClick(); });
    m_DogDialogBubble->HidePromptBox();
    curDogStage = stage;
    ShowStage();
}

void SaveDogArea::Release()
{
    care.Stop();
    m_DogDialogBubble->HidePromptBox();
}

void SaveDogArea::EachFrame()
{
    // A press anywhere hides his words, not just one on him.
    if (Pointer::Get().WentDown())
        m_DogDialogBubble->HidePromptBox();
}

void SaveDogArea::ShowStage()
{
    // Stage 0 covers both asleep and awake, so there the saved mark decides: "idle0" without it,
    // "idle1" with it. From stage 1 on he counts as awake without the mark.
    const bool isHome = curDogStage >= MaxDogStage, isAwake = curDogStage > 0 || DogIsAwake.Get();
    m_OldBg->SetActive(!isHome);
    m_OldDog->SetActive(!isHome);
    m_NewBg->SetActive(isHome);
    m_NewDog->SetActive(isHome);
    // MoveIn may have been stopped in the middle of its fade, which would leave the new background
    // half transparent.
    m_NewBg->SetAlpha(1);
    if (isHome)
        m_NewDog->SetClip("idle", true);
    else
        m_OldDog->SetClip(isAwake ? ClipOf("idle", curDogStage) : "idle0", true);
    m_Prop->SetActive(false);
    for (const Ref<Particles>& cloud : {m_InsecticideEffect, m_HairEffect, m_StarEffect})
        cloud->SetActive(false);
    m_Bee->SetActive(curDogStage < BeeDies);
    HoverBee();
}

void SaveDogArea::WakeUp()
{
    // He wakes once in an event. The mark is kept with the event's record, so he is still awake
    // when the screen is opened again.
    if (curDogStage > 0 || DogIsAwake.Get())
        return;
    DogIsAwake.Set(1);
    m_OldDog->PlayThenLoop("active1", "idle1");
}

void SaveDogArea::OnDogButtonClick()
{
    WakeUp();
    const int words = curDogStage >= MaxDogStage ? 3 : Random::FromEntropy().Range(1, 3);
    m_DogDialogBubble->SetText("SaveDog.Dialog" + std::to_string(words));
    const auto side = Text::IsReadFromRight() ? PromptBoxShowDirection::Left : PromptBoxShowDirection::Right;
    m_DogDialogBubble->ShowPromptBox(side, m_DogDialogBubble->WorldPosition());
}

// --- What does him good

// Whoever is quick may have the next thing for him while he is still busy with the last one.
void SaveDogArea::Care(int stage)
{
    // The picture is first brought to the stage just before the new one. If find 5 arrives while 4
    // is being applied, curDogStage may still be 3; it is set to 4 and drawn, and then the care
    // for 5 begins. The same happens when stages were skipped.
    if (IsCaredFor() || curDogStage != stage - 1) {
        care.Stop();
        curDogStage = stage - 1;
        ShowStage();
    }
    care = Start(Apply(Remedy::Of(stage), stage));
}

Routine SaveDogArea::Apply(const Remedy& remedy, int stage)
{
    if (remedy.sound != SoundType::None)
        SoundExtension::PlayAudio(remedy.sound);
    // This merely sets timers and returns, so clouds and sparks run beside the steps below.
    Sparkle(remedy, stage);
    if (remedy.clip) {
        m_Prop->SetActive(true);
        m_Prop->SetClip(remedy.clip);
    }
    // Without a clip the wait is untilHelped, which is 0 for stages 1, 2, 8 and 10: he reacts
    // without a pause, and their sparks follow in their own time.
    co_await Seconds(remedy.clip ? m_Prop->ClipLength(remedy.clip) : remedy.untilHelped);
    m_Prop->SetActive(false);
    if (stage == BeeDies)
        co_await KillBee();
    // Raised before Rejoice, which picks its clips by this number. A care stopped earlier leaves
    // the old stage standing.
    curDogStage = stage;
    co_await (stage < MaxDogStage ? Rejoice() : MoveIn());
}

void SaveDogArea::Sparkle(const Remedy& remedy, int stage)
{
    constexpr float Time = 2;
    if (remedy.cloud)
        After(remedy.cloudTime, [this, cloud = remedy.cloud, length = remedy.cloudLength] {
            (this->*cloud)->SetActive(true);
            // Counted from the cloud's appearance: the insecticide's shows at 0.5 seconds and goes
            // at 2.5.
            After(length, [this, cloud] { (this->*cloud)->SetActive(false); });
        });
    for (const Remedy::Spark& spark : remedy.sparks)
        if (spark.effect)
            After(spark.time, [this, &spark, stage] {
                // His position is read when the spark goes off, not when the care began.
                Effects::Show(spark.effect, Time, spark.isOnHim ? TargetOf(stage).WorldPosition() : WorldPosition(),
                              this);
                if (spark.isHeard)
                    SoundExtension::PlayAudio(SoundType::SFX_Rescue_Dog_Normal);
            });
}

// Longer than the board needs to wait.
Routine SaveDogArea::Rejoice()
{
    constexpr float Enough = 1.2f;
    m_OldDog->PlayThenLoop(ClipOf("active", curDogStage), ClipOf("idle", curDogStage));
    co_await Seconds(Enough);
}

// He gets his home, and the sun comes out.
Routine SaveDogArea::MoveIn()
{
    constexpr float FadeTime = 0.6f;
    m_OldDog->SetActive(false);
    m_NewDog->SetActive(true);
    m_NewDog->PlayThenLoop("active", "idle");
    co_await Seconds(m_NewDog->ClipLength("active"));
    // The old background stays until the new one is fully opaque, so that no gap shows during the
    // fade.
    m_NewBg->SetActive(true);
    m_NewBg->SetAlpha(0);
    co_await m_NewBg->FadeTo(1, FadeTime);
    m_OldBg->SetActive(false);
}

// --- The bee

void SaveDogArea::HoverBee()
{
    constexpr float High = 120, Low = 80, Time = 0.5f;
    // Each ShowStage comes through here, and the hovering never ends by itself, so the earlier
    // loop has to go before a new one starts.
    m_Bee->KillTweens();
    m_Bee->SetAlpha(1);
    m_Bee->SetClip("idle6", true);
    m_Bee->SetPosition({m_Bee->Position().x, High});
    m_Bee->MoveYTo(Low, Time).Loops(-1, LoopKind::Yoyo);
}

Routine SaveDogArea::KillBee()
{
    constexpr float Ground = -168, FallTime = 0.7f, FadeTime = 0.2f;
    // The endless hovering moves the same coordinate and would work against the fall.
    m_Bee->KillTweens();
    co_await m_Bee->MoveYTo(Ground, FallTime).Ease(Ease::InSine);
    m_Bee->SetClip("active6");
    // The fade waits for the clip to end, but the routine does not wait for the fade: it goes on
    // after another 0.7 seconds. HoverBee makes the bee opaque again.
    m_Bee->FadeTo(0, FadeTime).Delay(m_Bee->ClipLength("active6"));
    co_await Seconds(FallTime);
}
