#include "game/flow/ProcedureLaunch.h"

#include "engine/device/Device.h"
#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcedureMenu.h"
#include "game/framework/PlayerSettings.h"
#include "game/framework/ProcedureComponent.h"
#include "game/framework/device/AnviloVersionAbCacheGuard.h"
#include "game/framework/device/SystemInfoManager.h"
#include "game/framework/language/LocalizationComponent.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/sound/SoundExtension.h"

REGISTER_CLASS(ProcedureComponent::Procedures, 10, ProcedureLaunch)

void ProcedureLaunch::OnEnter(ProcedureFsm& fsm)
{
    ProcedureBase::OnEnter(fsm);
    AnviloVersionAbCacheGuard::CheckAndClearAbCacheIfAnviloVersionChanged();
    SetUpDevice();
}

void ProcedureLaunch::OnUpdate(ProcedureFsm& fsm, float, float)
{
    if (!GameManager::Resource().IsInitSuccess())
        return;
    SetUpLanguage();
    SetUpSound();
    ChangeState<ProcedureMenu>(fsm);
}

void ProcedureLaunch::SetUpDevice()
{
    Device& device = Device::Get();
    device.SetNeverSleeps(true);
    device.SetTargetFrameRate(SystemInfoManager::GetTargetFrameRate());
    device.SetMultiTouch(false);
}

void ProcedureLaunch::SetUpLanguage()
{
    LocalizationComponent& localization = GameManager::Localization();
    const std::string saved = PlayerSettings::Language();
    const Language language = localization.ChooseLanguage(saved);
    if (language != localization.Language())
        localization.SetLanguage(language);
    if (ToText(language) != saved)
        GameManager::PlayerData().SetLanguage(ToText(language));
}

void ProcedureLaunch::SetUpSound()
{
    SoundExtension::MuteMusic(GameManager::PlayerData().MusicMuted());
    SoundExtension::MuteAudio(GameManager::PlayerData().AudioMuted());
}
