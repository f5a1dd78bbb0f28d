#pragma once

#include "game/ui/PopupMenuForm.h"

class UICommonController;

// The songs that may play on the map. A tap plays one at once.
class ChangeMusicPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override { ShowMusic(); }

private:
    void ShowMusic();
    static void ShowSong(int number, UICommonController& row);
    static void Choose(int number);
    static const char* GetBGMusicName(int number);

    Ref<SceneObject> Music_Parent;

    FIELDS(ChangeMusicPanel, PopupMenuForm, Music_Parent)
};
