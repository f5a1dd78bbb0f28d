/*
 * Offers a rating popup as a step on arrival and handles the answer. IsDue is asked twice: whether
 * the step is wanted, and again in Ask just before the popup opens. A tap on a star goes through
 * Choose, which keeps the number and redraws the menu from it. The rate button closes the menu
 * whatever the number, and five stars go on to the store.
 */
#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/cloud/GoogleViewMananger.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/language/LocalizedText.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/PopupMenuForm.h"

#include <array>
#include <vector>

// Asks for one to five stars. Five lead to the store, and end the asking until the next version.
class EvaluationMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override;

private:
    void Choose(int stars);
    void OnRateButtonClick();
    static void AskStore();

    int starNum = 0;
    Ref<DelayButton> Rate_Btn;
    Ref<DelayButton> GrayRate_Btn;
    std::vector<Ref<DelayButton>> Star_Btns;
    std::vector<Ref<Image>> Stars;
    Ref<SceneObject> Hander_Obj;
    Ref<LocalizedText> Star_Text;

    FIELDS(EvaluationMenu, PopupMenuForm, Rate_Btn, GrayRate_Btn, Star_Btns, Stars, Hander_Obj, Star_Text)
};
FORM(EvaluationMenu)

namespace {

bool IsDue(bool usesUpReason)
{
    PlayerDataComponent& player = GameManager::PlayerData();
    // The first reason that holds ends the search, so the later ones aren't asked.
    return player.IsShowRateByLevel(player.NowLevel(), usesUpReason) || player.IsShowRateByWinCount(usesUpReason) ||
           player.IsShowRateByUnlockBG(usesUpReason);
}

void Ask()
{
    // The reasons are asked again, this time with true. If none holds any more, the step ends here
    // without a popup.
    if (IsDue(true))
        GameManager::Process().ShowUIForm(ProcessType::ShowRate, "EvaluationMenu");
    else
        GameManager::Process().EndProcess(ProcessType::ShowRate);
}

} // namespace

ARRIVAL_STEP(
    ShowRate, .play = Ask, .isDue = [](ProcedureSkipType) { return IsDue(false); }, .rank = 15, .group = "Rate",
    .turn = 98)

void EvaluationMenu::OnInit(const Value&)
{
    Analytics::Record("Rate_Menu_Show");
    for (size_t i = 0; i < Star_Btns.size(); ++i)
        Star_Btns[i]->OnInit([this, stars = static_cast<int>(i) + 1] { Choose(stars); });
    GrayRate_Btn->SetInteractable(false);
    Rate_Btn->OnInit([this] { OnRateButtonClick(); });
    // Starts with no star: the hand and the grey button are shown until one is tapped.
    Choose(0);
}

void EvaluationMenu::Choose(int stars)
{
    constexpr std::array Comments{"Rate.THE BEST WE CAN GET", "Settings.I hate it",  "Settings.I don t like it",
                                  "Settings.It's ok",         "Settings.I like it!", "Settings.I love it!"};
    constexpr Color Good{13 / 255.f, 129 / 255.f, 27 / 255.f}, Bad{1, 0, 0};
    starNum = stars;
    for (size_t i = 0; i < Stars.size(); ++i)
        Stars[i]->SetActive(static_cast<int>(i) < stars);
    Hander_Obj->SetActive(stars == 0);
    GrayRate_Btn->SetActive(stars == 0);
    Rate_Btn->SetActive(stars > 0);
    // The comments are indexed by the number of stars, with 0 for none yet; at() throws above 5,
    // so there can be no sixth star button.
    Star_Text->SetTerm(Comments.at(stars));
    Star_Text->Target()->SetColor(stars == 1 || stars == 2 ? Bad : Good);
}

void EvaluationMenu::OnClose()
{
    Analytics::Record("Rate_Menu_Close");
    PopupMenuForm::OnClose();
}

void EvaluationMenu::OnRateButtonClick()
{
    Analytics::Record("Rate_Stars", {{"Star", starNum}});
    GameManager::UI().HideUIForm(this);
    if (starNum < 5)
        return;
    Analytics::Record("Rate_FiveStar");
    GameManager::PlayerData().RecordEffectiveRate();
    AskStore();
}

// The store shows its own sheet once; after that its page serves.
void EvaluationMenu::AskStore()
{
    constexpr const char* HasAsked = "PlayerData.ClickedRateButton";
    if (PlayerPrefsPro::GetInt(HasAsked) != 0)
        return GoogleViewMananger::OpenStorePage();
    // Written before the request, so even if that fails, the next five stars open the page.
    PlayerPrefsPro::SetInt(HasAsked, 1);
    // Neither callback holds on to the menu, which has already been told to hide.
    GoogleViewMananger::Mananger().RequestReview([](bool) {
        GoogleViewMananger& store = GoogleViewMananger::Mananger();
        // The bool of the request is ignored; what counts is whether the sheet can be launched
        // now.
        if (!store.IsCanLaunch())
            return GoogleViewMananger::OpenStorePage();
        store.LaunchReview([](bool isWell) {
            if (!isWell)
                GoogleViewMananger::OpenStorePage();
        });
    });
}
