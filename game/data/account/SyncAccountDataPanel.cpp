/*
 * Shows this device's progress beside the cloud's and carries out the player's choice. OnInit
 * unpacks an Opening with both summaries and the two use functions; a tap on a row hides the panel
 * and then calls the matching one. Choosing the cloud goes through UseServiceData, which refreshes
 * the game and uploads only if the data was taken over. Until isSeen is set, shortly after OnShow,
 * taps do nothing.
 */
#include "game/data/account/SyncAccountDataPanel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/account/CloudChoice.h"
#include "game/data/account/ConnectAccountPanel.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/data/settings/MapSettingMenuPanel.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/DataNodeComponent.h"
#include "game/framework/events/EventComponent.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/progression/objectives/ObjectiveNews.h"
#include "game/resources/DownloadComponent.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIExtension.h"
#include "game/ui/widgets/UICommonController.h"

FORM(SyncAccountDataPanel)

void SyncAccountDataPanel::OnInit(const Value& userData)
{
    const auto opening = userData.As<Opening>();
    SetUICommonController(0, opening.localData, [use = opening.useLocalData] {
        use(nullptr);
        MapEntrance::BringAll(); // what was bought on the other phone counts here as well
    });
    SetUICommonController(1, opening.serviceData, [use = opening.useServiceData] { UseServiceData(use); });
    // Leaving is no choice: neither use function is called, and the player is signed out instead.
    Quit_Btn->OnInit([this] {
        if (!isSeen)
            return;
        GameManager::Firebase().SignOut();
        GameManager::UI().HideUIForm(this);
        GameManager::UI().HideUIForm<ConnectAccountPanel>(); // "Save now" has led here
    });
}

void SyncAccountDataPanel::OnShow()
{
    constexpr float UntilSeen = 0.8f; // seconds
    // Reset at each showing, so a tap meant for what lay here before is ignored for the first 0.8
    // seconds.
    isSeen = false;
    After(UntilSeen, [this] { isSeen = true; });
}

void SyncAccountDataPanel::SetUICommonController(int index, const FirebaseServiceUtil::Summary& data,
                                                 Action clickAction)
{
    UICommonController& row = *UICommonControllers.at(index);
    AnviloUtility::SetBtnEvent(*row.Btns.front(), [this, clickAction = std::move(clickAction)] {
        if (!isSeen)
            return;
        // The panel goes first, and its hide action may run before the choice is carried out; that
        // is why GoOn in CloudChoice puts off what follows with a delayed task.
        GameManager::UI().HideUIForm(this);
        clickAction();
    });
    // The row's texts must lie in this order, at least four of them, or at() throws.
    const std::string* texts[] = {&data.Level, &data.Coin, &data.Star, &data.LastUploadTime};
    for (size_t i = 0; i < std::size(texts); ++i)
        row.Texts.at(i)->SetText(*texts[i]);
}

void SyncAccountDataPanel::UseServiceData(const FirebaseServiceUtil::Choice& use)
{
    use([](bool isWell) {
        if (!isWell)
            return UIExtension::ShowWeakHint("Settings.Save Failed", Vec3());
        ShowNewProgress();
        CloudChoice::UploadWithHint();
    });
}

void SyncAccountDataPanel::ShowNewProgress()
{
    GameManager::UI().HideUIForm<MapSettingMenuPanel>();
    ObjectiveNews::Get().Drop(); // they were reached in the garden before
    // Set before the refresh and the event, so what they redraw can already read the new level.
    GameManager::DataNode().SetData("NowLevel", GameManager::PlayerData().NowLevel());
    GameManager::UI().RefreshUIByFirebaseLogin();
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::RefreshUIBySyncData));
    GameManager::Download().EnqueueMapBackgroundDownloads(); // a new phone lacks the pictures of its place
}
