/*
 * Declares the chapter form: OnInit fills the list, wires both buttons and starts loading the
 * background, all through the private methods.
 */
#pragma once

#include "engine/render/Image.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/LoopScrollView.h"

// All chapters below each other with their levels, over the player's own scene.
class MapChapterPanel : public CenterForm {
public:
    void OnInit(const Value& userData) override;

private:
    void ShowChapters();
    // The index counts from 0, and the title shows one more.
    void ShowChapter(int index);
    void ShowScene();
    void GoHome();

    Ref<::LoopScrollView> LoopScrollView;
    Ref<DelayButton> Home_Btn;
    Ref<DelayButton> Shop_Btn;
    Ref<LocalizedText> Chapter_Text;
    Ref<Image> BG_RawImage;

    FIELDS(MapChapterPanel, CenterForm, LoopScrollView, Home_Btn, Shop_Btn, Chapter_Text, BG_RawImage)
};
