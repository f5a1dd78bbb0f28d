#pragma once

#include "engine/motion/Puppet.h"
#include "game/ui/UIForm.h"

// The first evening of a new player, told in four steps between the first three levels: a toe that looks out of a boot,
// a plaster, a fire, and the morning on the map. The level that the player has reached says where it goes on.
class BlurBgPanel : public UIForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;

    void ShowAnim(int level);
    static void GoOnWith(const std::string& part, const Value& userData = {}); // a form; without it the morning comes
    static void SetBlur(bool isBlurred);                                       // while a board lies before it

private:
    Routine ShowAnim1();
    Routine ShowAnim2();
    Routine ShowAnim3();
    Routine ShowAnim4();
    static void ShowWhatWasWon();

    Ref<SceneObject> root; // whoever comes nearer comes nearer to the toe, which is its middle
    Ref<SceneObject> Words;
    Ref<Puppet> character;
    Ref<Puppet> fire;
    Ref<Puppet> bandage;
    RunningRoutine step;

    FIELDS(BlurBgPanel, UIForm, root, Words, character, fire, bandage)
};
