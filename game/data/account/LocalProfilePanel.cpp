/*
 * Lists the known profiles with their progress and lets the player pick one or write a new name.
 * The outcome goes to LocalAccounts through Known(): Choose or Create before the form closes,
 * Cancel when it hides. The rows appear with their names at once; level and picture follow when
 * the profile's document has been fetched.
 */
#include "game/data/account/LocalProfilePanel.h"

#include "game/data/cloud/FirebaseServiceUtil.h"
#include "game/framework/language/LocalizationComponent.h"
#include "game/ui/FillList.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/screens/LoadingMenu.h"
#include "game/ui/widgets/UICommonController.h"
#include "services/accounts/LocalAccounts.h"
#include "services/documents/DocumentStore.h"

#include <algorithm>

FORM(LocalProfilePanel)

namespace {

LocalAccounts& Known()
{
    // The cast is unchecked, so this form may be opened only while the built-in accounts are the
    // ones in use.
    return static_cast<LocalAccounts&>(Accounts::Get());
}

} // namespace

void LocalProfilePanel::Open()
{
    GameManager::UI().HideUIForm<LoadingMenu>(); // there is nothing to wait for: the player chooses
    GameManager::UI().ShowUIForm<LocalProfilePanel>(nullptr, [] { Known().Cancel(); });
}

void LocalProfilePanel::OnInit(const Value& userData)
{
    ShowProfiles();
    Name_Input->SetText("", false);
    Create_Btn->OnInit([this] { Create(); });
}

void LocalProfilePanel::ShowProfiles()
{
    constexpr float RowHeight = 190, MostRows = 3; // more of them scroll
    const std::vector<Account>& profiles = Known().Profiles();
    Profiles->SetActive(!profiles.empty());
    // Two profiles give a height of 380; five stop at 3 * 190 = 570.
    Profiles->SetSize({Profiles->Size().x, std::min(static_cast<float>(profiles.size()), MostRows) * RowHeight});
    FillList(*Profiles, profiles,
             [this](UICommonController& row, const Account& profile) { ShowProfile(row, profile); });
}

void LocalProfilePanel::ShowProfile(UICommonController& row, const Account& profile)
{
    row.Texts.at(0)->SetText(profile.displayName);
    row.Texts.at(1)->SetText("");
    row.Btns.front()->OnClick([this, profile] { Choose(profile); });
    DocumentStore::Get().Fetch(
        FirebaseServiceUtil::AllModelDocumentPath(profile.id),
        [form = Ref<LocalProfilePanel>(this), row = Ref<UICommonController>(&row)](bool, const auto& found) {
            // The answer may come after the form or the row has gone.
            if (!form || !row)
                return;
            // A profile without a document gets an empty map, so its row is still filled in.
            const CloudMap progress = found ? *found : CloudMap();
            auto number = [&](const char* key) { return FirebaseServiceUtil::GetDataByDictinary(progress, key, "1"); };
            row->Texts.at(1)->SetText(GameManager::Localization().GetString("Map.Level", {number("LevelModel.Level")}));
            form->LoadHeadPortraitAsync(std::stoi(number("CommonModel.HeadPortrait")),
                                        [row](Sprite picture) { row->Images.front()->SetSprite(std::move(picture)); });
        });
}

void LocalProfilePanel::Choose(const Account& profile)
{
    // The choice must be made before closing, since OnHide cancels.
    Known().Choose(profile);
    OnClose();
}

// A name that is known already means its owner.
void LocalProfilePanel::Create()
{
    const std::string& name = Name_Input->GetText();
    // Only an empty or blank name is turned back. The name isn't trimmed, so " Ann" and "Ann" are
    // two profiles.
    if (name.find_first_not_of(' ') == std::string::npos)
        return Name_Input->Focus();
    const std::vector<Account>& profiles = Known().Profiles();
    const auto known = std::ranges::find(profiles, name, &Account::displayName);
    // A copy, so that the account passed on does not depend on the list it was found in.
    if (known != profiles.end())
        return Choose(Account(*known));
    Known().Create(name);
    OnClose();
}

void LocalProfilePanel::OnHide()
{
    Known().Cancel(); // unless somebody was chosen
}
