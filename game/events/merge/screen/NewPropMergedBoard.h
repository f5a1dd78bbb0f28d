#pragma once

#include "engine/motion/Puppet.h"
#include "engine/render/Image.h"
#include "game/ui/OnceAction.h"
#include "game/ui/widgets/DelayButton.h"

// Presents something that was made for the first time. A tap goes on. Who merges fast sees one after the other.
class NewPropMergedBoard : public Component {
public:
    void ShowInTurn(const std::string& picture, Action then, int newStage = 0); // of the main line
    virtual void Hide();
    OnceAction hideAction; // what follows

protected:
    void Show(const std::string& picture);

    Ref<DelayButton> m_BgButton;
    Ref<Image> m_PropImage;
    Ref<SceneObject> m_Prop;
    Ref<SceneObject> m_Title;
    Ref<SceneObject> m_Tip;
    int stage = 0;

private:
    void ShowEffect();

    OptionalRef<Puppet> Burst;

    FIELDS(NewPropMergedBoard, Component, m_BgButton, m_PropImage, m_Prop, m_Title, m_Tip, Burst)
};
