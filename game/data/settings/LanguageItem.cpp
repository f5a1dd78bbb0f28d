/*
 * One row of the language list, which takes its language from its object's name. A tap stores that
 * name for the player and then switches the game's texts.
 */
#include "game/data/settings/LanguageItem.h"

#include "game/data/PlayerDataComponent.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/framework/language/LocalizationComponent.h"
#include "game/framework/sound/SoundExtension.h"

COMPONENT(LanguageItem)

void LanguageItem::OnInit()
{
    // Both texts use the font of the row's own language, not of the current one.
    for (const Ref<Text>& own : {Letter, Label})
        own->SetFont(PackageOf(Language()).font);
    Toggle->SetOn(Language() == GameManager::Localization().Language(), false);
    AnviloUtility::SetBtnEvent(*Toggle, [this](bool isOn) {
        if (isOn)
            OnButtonClick();
    });
}

void LanguageItem::OnButtonClick() const
{
    // Choosing the current language again does nothing, not even a click sound.
    if (Language() == GameManager::Localization().Language())
        return;
    SoundExtension::PlayAudio(SoundType::SFX_Click);
    GameManager::PlayerData().SetLanguage(Name());
    GameManager::Localization().SetLanguage(Language());
}
