/*
 * Brings the game up on a running engine and takes it down again. The constructor makes the root
 * object, chooses the language and hooks up the back key; after that Start sets the procedures
 * going, or Show opens a single layout. The destructor goes the other way while the services,
 * being members, still exist.
 */
#include "game/Game.h"

#include "engine/assets/PageLoader.h"
#include "engine/device/Device.h"
#include "engine/render/ScreenCanvas.h"
#include "engine/scene/Layout.h"
#include "engine/scene/Scene.h"
#include "game/data/models/BGModel.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/PerGame.h"
#include "game/framework/PlayerSettings.h"
#include "game/framework/ProcedureComponent.h"
#include "game/framework/device/SystemInfoManager.h"
#include "game/framework/language/LocalizationComponent.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/saves/ClockKeeper.h"
#include "game/framework/saves/UserGroup.h"
#include "game/guides/GuideMenu.h"
#include "game/resources/DownloadUrlManager.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/BackKeyHandler.h"
#include "game/ui/GameUIComponent.h"

namespace {

void BeginLanguage()
{
    LocalizationComponent& localization = GameManager::Localization();
    const std::string saved = PlayerSettings::Language();
    // What gets set is the answer of ChooseLanguage, which need not be the saved text. It is set
    // before Init runs.
    localization.SetLanguage(localization.ChooseLanguage(saved));
    localization.Init();
}

} // namespace

Game::Game()
    : services(Device::Get().dataFolder),
      content(DownloadUrlManager::DownloadUrl(), Device::Get().cacheFolder + "/bundles")
{
    GameLife::End(); // of what was used without a game
    BGModel::RecordFreshInstall();
    UserGroup::EnsureInitialized();
    ClockKeeper::Look();
    root = Instantiate("Game");
    PageLoader::IsHalving = SystemInfoManager::IsUseLowAsset();
    BeginLanguage();
    // The device outlives the game, so the destructor must remove this same handler.
    Device::Get().BackPressed.Add(BackKeyHandler::Press);
    GameManager::Resource().Init(nullptr);
}

Game::~Game()
{
    Device::Get().BackPressed.Remove(BackKeyHandler::Press);
    GameManager::Process().SetPause(true); // forms that go would let the next step begin
    Scene::Get().Clear();
    if (root)
        root->Destroy();
    Scene::Get().EndFrame();
    // Services and content are destroyed only after this body, so they still exist while the
    // game's life ends here.
    GameLife::End();
    Log::SetLogHelper(nullptr);
}

void Game::Start()
{
    GameManager::Procedure().Begin();
}

// A trial copy shows by its components what the layout is. If it is neither a form nor a reward
// panel, the copy itself stays on the screen; otherwise it goes, and the game's own managers open
// the real one. A reward panel whose layout name is no RewardPanelType shows nothing.
void Game::Show(const std::string& layout)
{
    SceneObject& screen = Scene::Get().Root().AddChild("Screen");
    screen.Add<ScreenCanvas>();
    const SceneObject& made = Instantiate(layout, &screen);
    const bool isForm = made.Get<UIForm>(), isStage = made.Get<RewardPanel>();
    if (!isForm && !isStage)
        return;
    screen.Destroy();
    if (isForm)
        GameManager::UI().ShowUIForm(layout, [](UIForm& form) {
            if (auto* guide = form.Get<GuideMenu>()) // else it would go at once
                guide->SetText("Story.ThePoorGirlNeedsHelp");
        });
    else if (const auto stage = FromText<RewardPanelType>(layout))
        RewardManager::Instance().ShowNeedGetRewards(
            *stage, {{TotalItemData::Coin, 100}, {TotalItemData::Prop_Back, 2}, {TotalItemData::Prop_Absorb, 1}});
}
