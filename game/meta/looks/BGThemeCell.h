#pragma once

#include "engine/render/Image.h"
#include "game/framework/language/LocalizedText.h"

// A page of the album: one place at its five hours. Who owns all of them has its medal.
class BGThemeCell : public Component {
public:
    void Init(int bgThemeID);

private:
    void RefreshEvent(); // one was bought
    void ShowHeading(const std::string& themeName);

    Ref<LocalizedText> ThemeName_Text;
    Ref<LocalizedText> LevelNum_Text;
    Ref<SceneObject> BGParent;
    Ref<Image> BG_Image;
    Ref<SceneObject> Medal_Obj;
    int themeID = 0;

    FIELDS(BGThemeCell, Component, ThemeName_Text, LevelNum_Text, BGParent, BG_Image, Medal_Obj)
};
