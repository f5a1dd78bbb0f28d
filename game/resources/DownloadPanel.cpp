#include "game/resources/DownloadPanel.h"

#include "engine/assets/Assets.h"
#include "engine/core/Json.h"
#include "engine/scene/Layout.h"
#include "game/framework/Log.h"
#include "game/framework/events/DownloadEventArgs.h"
#include "game/resources/DownloadComponent.h"
#include "game/ui/FillList.h"

#include <algorithm>

FORM(DownloadPanel)

namespace {

struct Section {
    DownloadAssetCategory category;
    const char* title;
};

constexpr Section SectionOrder[] = {
    {DownloadAssetCategory::Chapter, "Chapter"},       {DownloadAssetCategory::ChapterLow, "Chapter Low"},
    {DownloadAssetCategory::Background, "Background"}, {DownloadAssetCategory::Merge, "Merge"},
    {DownloadAssetCategory::Activity, "Activity"},     {DownloadAssetCategory::Other, "Other"}};

struct RowLook {
    const char* state;
    Color background;
    Color text{0, 0, 0, 1};
    bool canDownload = false;
};

const RowLook NotAvailable{"N/A", {0.5f, 0.5f, 0.5f, 1}};
const RowLook Here{"OK", {0, 1, 0, 1}};
const RowLook Downloading{"DL..", {1, 0.85f, 0.2f, 1}};
const RowLook Needed{.state = "Need", .background = {1, 1, 1, 1}, .canDownload = true};
const RowLook Failed{"Fail", {1, 0, 0, 1}, {1, 1, 1, 1}, true};

const RowLook& LookOf(const ABMeta& meta)
{
    if (!meta.isIncludeInBuild)
        return NotAvailable;
    if (GameManager::Resource().IsHaveAsset(meta.abName))
        return Here;
    return GameManager::Download().IsDownloading(meta.abName) ? Downloading : Needed;
}

void Apply(const RowLook& look, UICommonController& row)
{
    row.Images.front()->SetColor(look.background);
    row.Texts.front()->SetText(look.state);
    row.Texts.front()->SetColor(look.text);
    row.GlyphicZorvs.front()->SetColor(look.text);
    row.Btns.front()->SetInteractable(look.canDownload);
}

} // namespace

void DownloadPanel::OnInit(const Value& userData)
{
    SubscribeEvent(&DownloadPanel::OnDownloadSuccess);
    SubscribeEvent(&DownloadPanel::OnDownloadFailure);
    SubscribeEvent(&DownloadPanel::OnDownloadUpdate);
    ReadCatalog();
    DownloadAll_Btn->OnInit([this] { DownloadAll(); });
}

void DownloadPanel::ReadCatalog()
{
    ABMetaList catalog;
    std::string error;
    if (Assets::Get().Has(AssetKind::Data, "catalog") &&
        !FromJson(catalog, Assets::Get().LoadText(AssetKind::Data, "catalog"), &error))
        Log::Error("catalog: " + error);
    recordDict = std::move(catalog.items);
}

void DownloadPanel::RefreshDownloadStatusAndShow()
{
    const int token = ++refreshToken;
    DestroySections();
    DownloadingText->SetText("Refreshing...");
    GameManager::Resource().RefreshDownloadCache(WhileAlive(this, [=, this] {
        if (token != refreshToken)
            return;
        BuildSections();
        DownloadingText->SetText("");
    }));
}

bool DownloadPanel::PrepareLayout()
{
    if (itemTemplate)
        return true;
    if (DownloadParent->Children().empty()) {
        Log::Error("[DownloadPanel] DownloadParent 没有模板子节点");
        return false;
    }
    SceneObject& first = DownloadParent->Child(0);
    if (!first.Get<UICommonController>()) {
        Log::Error("[DownloadPanel] 模板缺少 UICommonController");
        return false;
    }
    first.SetActive(false);
    itemTemplate = first;
    return true;
}

void DownloadPanel::BuildSections()
{
    DestroySections();
    if (!PrepareLayout())
        return;
    for (const auto& [category, title] : SectionOrder) {
        std::vector<const ABMeta*> items;
        for (const ABMeta& meta : recordDict)
            if (DownloadAsset::GetCategory(meta.abName) == category)
                items.push_back(&meta);
        std::sort(items.begin(), items.end(), [category = category](const ABMeta* left, const ABMeta* right) {
            return DownloadAsset::CompareAssetNames(left->abName, right->abName, category);
        });
        if (!items.empty())
            BuildSection(title, items);
    }
}

void DownloadPanel::BuildSection(const std::string& title, const std::vector<const ABMeta*>& items)
{
    SceneObject& section = Instantiate("DownloadSection", DownloadParent.Get());
    section.SetName("Section_" + title);
    sectionRoots.push_back(section);
    SceneObject& header = *section.Find("Header");
    header.SetName("Header_" + title);
    header.Get<Text>()->SetText(title);

    SceneObject& grid = *section.Find("Grid");
    itemTemplate->Clone(&grid).SetName("ItemTemplate");
    FillList(grid, items, [this](UICommonController& row, const ABMeta* meta) {
        dictionary[meta->abName] = row;
        ShowRow(row, *meta);
    });
}

void DownloadPanel::DestroySections()
{
    for (const Ref<SceneObject>& section : sectionRoots)
        if (section)
            section->Destroy();
    sectionRoots.clear();
    dictionary.clear();
}

void DownloadPanel::ShowRow(UICommonController& row, const ABMeta& meta)
{
    row.GlyphicZorvs.front()->SetText(DownloadAsset::GetShortLabel(meta.abName));
    row.Btns.front()->OnClick([this, key = meta.abName] {
        GameManager::Download().AddDownload(key);
        CheckNeedDownloadAsset(key, true);
    });
    Apply(LookOf(meta), row);
}

void DownloadPanel::CheckNeedDownloadAsset(const std::string& key, bool isSuccess)
{
    auto row = dictionary.find(key);
    auto meta = std::find_if(recordDict.begin(), recordDict.end(), [&](const ABMeta& m) { return m.abName == key; });
    if (row == dictionary.end() || meta == recordDict.end())
        return;
    ShowRow(*row->second, *meta);
    if (!isSuccess)
        Apply(Failed, *row->second);
}

void DownloadPanel::OnDownloadSuccess(const DownloadSuccessEventArgs& e)
{
    CheckNeedDownloadAsset(e.DownloadKey, true);
}

void DownloadPanel::OnDownloadFailure(const DownloadFailureEventArgs& e)
{
    CheckNeedDownloadAsset(e.DownloadKey, false);
}

void DownloadPanel::OnDownloadUpdate(const DownloadUpdateEventArgs& update)
{
    if (!dictionary.contains(update.DownloadKey))
        return;
    DownloadingText->SetFormat("DL {0} {1:P0}", DownloadAsset::GetShortLabel(update.DownloadKey), update.Percent);
    Log::Info("Downloading...{0}...{1}", update.DownloadKey, update.Percent);
}

void DownloadPanel::DownloadAll()
{
    for (const ABMeta& meta : recordDict)
        if (meta.isIncludeInBuild && !GameManager::Resource().IsHaveAsset(meta.abName)) {
            GameManager::Download().AddDownload(meta.abName);
            CheckNeedDownloadAsset(meta.abName, true);
        }
}

void DownloadPanel::OnRelease()
{
    DestroySections();
    recordDict.clear();
}
