/*
 * Plays a story as a list of lines, chosen by area and build schedule. OnInit loads the lines and
 * sets the first words waiting, OnShow brings the groups in, and Next walks storyIndex through the
 * list until Leave plays the way out and hides the form. Three tweens carry the state: sequence
 * moves the groups, beginning delays the first words, typing writes the current line. Next asks
 * the latter two what a tap means. Events tell the home when to scale up and down.
 */
#include "engine/render/Group.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/DTHelp.h"
#include "game/framework/Log.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/language/LocalizationComponent.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/language/TypeOut.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/meta/decoration/restore/StoryOpening.h"
#include "game/ui/BackKeyHandler.h"
#include "game/ui/CenterForm.h"
#include "game/ui/GameUIComponent.h"

#include <cmath>
#include <vector>

// Somebody of the valley tells what has happened since a part of the home was restored, line by line, while the home
// comes nearer behind it. Opened with a StoryOpening.
class StoryPanel : public CenterForm, public ICustomOnEscapeBtnClicked {
public:
    void OnInit(const Value& userData) override;
    void OnShowInit() override;
    void OnShow() override;
    void OnRelease() override;
    void OnEscapeBtnClicked() override;
    void PlayFinishAnim(Action finishAction);

private:
    const HelpData& Line() const { return lines.at(storyIndex); }
    void Next();
    void Leave();
    void SetText();
    void SetAvatorImage();
    void TakeLanguage();
    void MoveGroups(float y); // the upper edge and the sheet: so far apart

    Ref<DelayButton> Skip_Btn;
    Ref<DelayButton> Next_Btn;
    Ref<LocalizedText> Name_Text;
    Ref<LocalizedText> Content_Text;
    Ref<Image> Avator_Image;
    Ref<SceneObject> triangleMarkOnNextBtn;
    // Indexed by Part, so the order in the layout must match that enum.
    std::vector<Ref<::Group>> Anim_CanvasGroups; // the upper edge, the sheet, the words, who speaks, the name

    std::vector<HelpData> lines;
    size_t storyIndex = 0;
    std::string avatar; // whose picture is shown
    Tween sequence;
    Tween typing;
    Tween beginning;

    FIELDS(StoryPanel, CenterForm, Skip_Btn, Next_Btn, Name_Text, Content_Text, Avator_Image, triangleMarkOnNextBtn,
           Anim_CanvasGroups)
};
FORM(StoryPanel)

namespace {

enum Part { Top, Sheet, Words, Speaker, Plate };

constexpr float BeyondEdge = 600;
constexpr Vec2 SpeakerPlace{-328, 624}, SpeakerAway{-788, 624}, SpeakerGone{-828, 624};

void TellHome(CommonEventType zoom)
{
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(zoom));
}

} // namespace

void StoryPanel::OnInit(const Value& userData)
{
    constexpr float UntilFirstWords = 0.7f, UntilSeen = 0.9f; // seconds
    // Without a StoryOpening the story is that of area 1 at schedule 0.
    const auto story = userData.Or(StoryOpening{.chapterID = 1});
    lines = DTHelp::Get().GetDictByBuildSchedule(story.chapterID, story.buildSchedule);
    // Recorded on opening, so a story that is skipped counts as shown, too.
    GameManager::PlayerData().RecordShowStoryData(story.chapterID, story.buildSchedule);
    storyIndex = 0;
    // The rest relies on at least one line: Line() reads at storyIndex, which starts at 0.
    if (lines.empty())
        throw std::runtime_error("there is no story of area " + std::to_string(story.chapterID));
    Skip_Btn->OnInit([this] { Leave(); });
    Skip_Btn->WaitUntilSeen(UntilSeen); // it comes down over the way out of the home
    Next_Btn->OnInit([this] { Next(); });
    Name_Text->Parent()->SetActive(false);
    Content_Text->SetActive(false);
    // The words wait, while the picture is requested at once and can load during the entrance.
    beginning = After(UntilFirstWords, [this] { SetText(); });
    SetAvatorImage();
    TakeLanguage();
}

// Arabic is read the other way, and so the arrow points the other way, too.
void StoryPanel::TakeLanguage()
{
    const bool isMirrored = GameManager::Localization().Language() == Language::Arabic;
    const Vec2 place = triangleMarkOnNextBtn->Position();
    // Built from the absolute value, so that repeated openings do not flip it back: 40 and -40
    // both become -40 for Arabic and 40 otherwise.
    triangleMarkOnNextBtn->SetPosition({isMirrored ? -std::abs(place.x) : std::abs(place.x), place.y});
    triangleMarkOnNextBtn->Child(0).SetScale({isMirrored ? -1.0f : 1.0f, 1, 1});
}

// --- Coming and going

void StoryPanel::MoveGroups(float y)
{
    // Opposite signs: 600 puts the upper edge at 600 and the sheet at -600, and 0 brings both to
    // their places.
    Anim_CanvasGroups[Top]->SetPosition({0, y});
    Anim_CanvasGroups[Sheet]->SetPosition({0, -y});
}

void StoryPanel::OnShowInit()
{
    MoveGroups(BeyondEdge);
    Anim_CanvasGroups[Words]->SetAlpha(0);
    Anim_CanvasGroups[Speaker]->SetPosition(SpeakerAway);
    Anim_CanvasGroups[Plate]->SetScale(0);
    Anim_CanvasGroups[Plate]->SetAlpha(0);
}

void StoryPanel::OnShow()
{
    constexpr float SpeakerComes = 0.7f;
    Skip_Btn->SetInteractable(true); // it may have been covered while it left
    Next_Btn->SetActive(true);
    TellHome(CommonEventType::DecorationScaleUp);
    sequence.Kill();
    // The edge and the sheet arrive by 0.5 seconds and the words are visible by 0.7. Then the
    // speaker comes in until 1.1, with the plate growing from 0.8 to 1.4.
    sequence = Sequence()
                   .Append(Anim_CanvasGroups[Top]->MoveTo({}, 0.5f).Ease(Ease::InOutSine))
                   .Join(Anim_CanvasGroups[Sheet]->MoveTo({}, 0.5f).Ease(Ease::InOutSine))
                   .Append(Anim_CanvasGroups[Words]->FadeTo(1, 0.2f).Ease(Ease::InOutSine))
                   .Insert(SpeakerComes, Anim_CanvasGroups[Speaker]->MoveTo(SpeakerPlace, 0.4f).Ease(Ease::InOutSine))
                   .Insert(SpeakerComes + 0.1f, Anim_CanvasGroups[Plate]->ScaleTo(1, 0.6f).Ease(Ease::OutSine))
                   .Insert(SpeakerComes, Anim_CanvasGroups[Plate]->FadeTo(1, 0.2f).Ease(Ease::OutSine))
                   .LinkTo(this);
}

void StoryPanel::Leave()
{
    PlayFinishAnim([this] { GameManager::UI().HideUIForm(this); });
}

void StoryPanel::PlayFinishAnim(Action finishAction)
{
    // This also shuts out the escape key, which checks the same button. With Next_Btn hidden as
    // well, the way out is not started twice by the player.
    Skip_Btn->SetInteractable(false);
    Next_Btn->SetActive(false);
    TellHome(CommonEventType::DecorationScaleDown);
    // An entrance still running is brought to its end first, so that the two sequences do not pull
    // at the same groups.
    sequence.Complete();
    sequence = Sequence()
                   .Append(Anim_CanvasGroups[Plate]->FadeTo(0, 0.2f))
                   .Join(Anim_CanvasGroups[Plate]->ScaleTo(0, 0.2f))
                   .Insert(0.1f, Anim_CanvasGroups[Speaker]->MoveTo(SpeakerGone, 0.3f))
                   .Append(Anim_CanvasGroups[Words]->FadeTo(0, 0.15f))
                   .Append(Anim_CanvasGroups[Sheet]->MoveTo({0, -BeyondEdge}, 0.4f))
                   .Join(Anim_CanvasGroups[Top]->MoveTo({0, BeyondEdge}, 0.4f))
                   .LinkTo(this)
                   .OnComplete(std::move(finishAction));
}

void StoryPanel::OnEscapeBtnClicked()
{
    if (Skip_Btn->IsActiveInTree() && Skip_Btn->IsInteractable())
        Skip_Btn->Click();
}

void StoryPanel::OnRelease()
{
    // A tween left alive would go on working on a released panel, and beginning would ask for a
    // line from the emptied list.
    for (Tween* each : {&sequence, &typing, &beginning})
        each->Kill();
    lines.clear();
    // An empty name makes pictures that arrive late fail the comparison in SetAvatorImage, and
    // makes the next opening load its picture anew, as the sprite is removed here.
    avatar.clear();
    Avator_Image->SetSprite(Sprite());
}

// --- The lines

void StoryPanel::Next()
{
    // The first tap on a line completes its typing and the next one moves on. On the last line
    // that means leaving.
    if (typing.IsAlive()) // the impatient read faster
        return typing.Complete();
    // Before the first words appear a tap does nothing; otherwise it would skip a line that nobody
    // has seen.
    if (beginning.IsAlive())
        return;
    if (storyIndex + 1 == lines.size())
        return Leave();
    ++storyIndex;
    SetText();
    SetAvatorImage();
}

void StoryPanel::SetText()
{
    Name_Text->Parent()->SetActive(!Line().Name.empty()); // the plate, with the name
    if (!Line().Name.empty())
        Name_Text->SetTerm("Story." + Line().Name);
    Content_Text->SetActive(true);
    Content_Text->SetTerm("Story." + Line().Dialogue);
    if (!Line().SoundEffect.empty())
        SoundExtension::PlayAudio(Line().SoundEffect);
    // The former line's typing ends before the new one takes over the variable that Next watches.
    typing.Kill();
    typing = TypeOut(*Content_Text->Target());
}

// Who goes on speaking stays; a new speaker steps out of the shadow.
void StoryPanel::SetAvatorImage()
{
    constexpr Color Shadow{0, 0, 0, 1};
    const std::string& wanted = Line().Avatar;
    // The same speaker needs no new picture, so the colour is set at once, without a fade.
    if (!wanted.empty() && wanted == avatar)
        return Avator_Image->SetColor({});
    avatar = wanted;
    if (storyIndex == 0)
        Avator_Image->SetColor(Shadow);
    if (wanted.empty())
        return Avator_Image->SetAlpha(0);
    const auto show = [this, wanted](Sprite picture) {
        if (wanted != avatar)
            return;
        if (!picture)
            return Avator_Image->SetAlpha(0);
        Avator_Image->SetSprite(std::move(picture));
        Avator_Image->ColorTo({}, 0.4f);
    };
    // A failed load goes through show as well, with an empty sprite: the picture is hidden, unless
    // another speaker is wanted by then.
    TrackLoadedAssetHandle(GameManager::Resource().LoadAssetAsync<Sprite>(
        wanted, WhileAlive(this, show),
        WhileAlive(this, [show](LoadResourceStatus, const std::string&) { show(Sprite()); })));
}
