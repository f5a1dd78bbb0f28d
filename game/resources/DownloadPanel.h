#pragma once

#include "engine/text/Text.h"
#include "game/framework/events/DownloadEventArgs.h"
#include "game/resources/ABCacheManager.h"
#include "game/resources/DownloadAsset.h"
#include "game/ui/SimpleForm.h"
#include "game/ui/widgets/DelayButton.h"
#include "game/ui/widgets/UICommonController.h"

#include <map>

// For developers: every package of content, what became of it, and a tap to download it.
class DownloadPanel : public SimpleForm {
public:
    void OnInit(const Value& userData) override;
    void OnShowInit() override { RefreshDownloadStatusAndShow(); }
    void OnHide() override { ++refreshToken; }
    void OnRelease() override;
    void DownloadAll();

private:
    void ReadCatalog();
    void RefreshDownloadStatusAndShow();
    bool PrepareLayout();
    void BuildSections();
    void BuildSection(const std::string& title, const std::vector<const ABMeta*>& items);
    void DestroySections();
    void ShowRow(UICommonController& row, const ABMeta& meta);
    void CheckNeedDownloadAsset(const std::string& key, bool isSuccess);
    void OnDownloadSuccess(const DownloadSuccessEventArgs& e);
    void OnDownloadFailure(const DownloadFailureEventArgs& e);
    void OnDownloadUpdate(const DownloadUpdateEventArgs& e);

    Ref<DelayButton> DownloadAll_Btn;
    Ref<SceneObject> DownloadParent; // its first child is the row that all others are copies of
    Ref<Text> DownloadingText;
    Ref<SceneObject> itemTemplate;
    std::vector<ABMeta> recordDict;
    std::map<std::string, Ref<UICommonController>> dictionary; // rows by package
    std::vector<Ref<SceneObject>> sectionRoots;
    int refreshToken = 0; // of the latest refresh; an older one that comes late is dropped

    FIELDS(DownloadPanel, SimpleForm, DownloadAll_Btn, DownloadParent, DownloadingText)
};
