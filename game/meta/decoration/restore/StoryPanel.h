#pragma once

#include "engine/render/Group.h"
#include "engine/render/Image.h"
#include "game/data/tables/DTHelp.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/BackKeyHandler.h"
#include "game/ui/CenterForm.h"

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
