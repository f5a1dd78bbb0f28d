/*
 * Does the first work of a start and then waits for the resources. Entering checks the cache and
 * sets up the device, which needs no loaded resources. Each update then asks whether the resources
 * are ready, and the first one that finds them so stores the language, applies the sound settings
 * and goes on to ProcedureMenu.
 */
#include "engine/device/Device.h"
#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcedureMenu.h"
#include "game/framework/PlayerSettings.h"
#include "game/framework/ProcedureBase.h"
#include "game/framework/ProcedureComponent.h"
#include "game/framework/device/AnviloVersionAbCacheGuard.h"
#include "game/framework/device/SystemInfoManager.h"
#include "game/framework/language/LocalizationComponent.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/sound/SoundExtension.h"

// The first stage: sets up the device, and the language and the sound as the player wants them.
class ProcedureLaunch : public ProcedureBase {
public:
    std::string_view ProcedureName() const override { return "ProcedureLaunch"; }
    void OnEnter(ProcedureFsm& fsm) override;
    void OnUpdate(ProcedureFsm& fsm, float elapseSeconds, float realElapseSeconds) override;

private:
    static void SetUpDevice();
    static void KeepLanguage();
    static void SetUpSound();
};

REGISTER_CLASS(ProcedureComponent::Procedures, 10, ProcedureLaunch)

void ProcedureLaunch::OnEnter(ProcedureFsm& fsm)
{
    ProcedureBase::OnEnter(fsm);
    AnviloVersionAbCacheGuard::CheckAndClearAbCacheIfAnviloVersionChanged();
    SetUpDevice();
}

void ProcedureLaunch::OnUpdate(ProcedureFsm& fsm, float, float)
{
    // There is no time limit here: until the resources report success, the game stays in this
    // stage.
    if (!GameManager::Resource().IsInitSuccess())
        return;
    KeepLanguage();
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

// It was chosen when the game was made; from now on it is the player's.
void ProcedureLaunch::KeepLanguage()
{
    // Written only when it differs from the stored one, so a start with an unchanged language
    // saves nothing.
    const std::string& language = ToText(GameManager::Localization().Language());
    if (language != PlayerSettings::Language())
        GameManager::PlayerData().SetLanguage(language);
}

void ProcedureLaunch::SetUpSound()
{
    // Both settings come from the player's data and are applied before the menu is entered, so
    // that it begins with the right sound.
    SoundExtension::MuteMusic(GameManager::PlayerData().MusicMuted());
    SoundExtension::MuteAudio(GameManager::PlayerData().AudioMuted());
}
