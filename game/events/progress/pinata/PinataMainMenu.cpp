/*
 * Runs the main screen of the party. Refresh redraws the current pinata, its goal, the row of all
 * pinatas and the button, and is also meant to be called after a smash. Everything is read afresh
 * from PinataModel, so the form keeps no progress of its own.
 */
#include "game/events/progress/pinata/PinataMainMenu.h"

#include "game/data/PlayerDataComponent.h"
#include "game/events/progress/pinata/PinataModel.h"
#include "game/events/progress/pinata/PinataStagePart.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/FillList.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/ItemSlot.h"

#include <algorithm>

FORM(PinataMainMenu)

void PinataMainMenu::OnInit(const Value& userData)
{
    titleText->SetTerm("Pinata.Title");
    // The button is redone as well, since the end of time can turn "beat levels" into the closing
    // text.
    clockBar->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) {
        titleText->SetTerm("Pinata.End");
        ShowWhatToDo();
    }));
    clockBar->StartCountdown(PinataModel::Now().Data.endTime);
    greenButton->OnInit([this] { Act(); });
    Refresh();
}

void PinataMainMenu::Refresh()
{
    const PinataModel& party = PinataModel::Now();
    // After the last smash currentIndex is one past the end: with 6 pinatas it is 7, and number 6
    // is shown.
    const int shown = std::min(party.Data.currentIndex, party.Pinatas().Count()); // the last one stays
    pinata->SetRig("Pinata" + std::to_string(party.PinataType(shown)));
    pinata->PlayThenLoop("in", "idle");
    ShowGoal();
    ShowAll();
    ShowWhatToDo();
}

void PinataMainMenu::ShowWhatToDo()
{
    const PinataModel& party = PinataModel::Now();
    // Ready pinatas come before the end, so they can still be smashed after time is up. Act tests
    // in the same order; change both together, or the button will not do what it says.
    buttonText->SetTerm(party.CountReady() > 0 ? "Pinata.Smash"
                        : party.IsOver()       ? "Pinata.Awesome"
                                               : "Pinata.BeatLevels");
}

void PinataMainMenu::ShowGoal()
{
    const PinataModel& party = PinataModel::Now();
    const Ladder pinatas = party.Pinatas();
    // Null once all pinatas are smashed, and then the goal is hidden.
    const RewardTask* next = pinatas.Stage(party.Data.currentIndex);
    Goal->SetActive(next);
    if (!next)
        return;
    // Sticks beyond the goal stay in the total, so the count may pass the target, as in 14 of 10.
    slider->SetAllowExceedTotalNum(true);
    slider->Show(pinatas.CountIn(party.Data.currentIndex, party.Data.totalCollectNum), next->TargetNum);
    FillList(*Inside, next->Reward, [](ItemSlot& slot, const ItemData& item) { slot.OnInit(item.type, item.num); });
}

void PinataMainMenu::ShowAll()
{
    const PinataModel& party = PinataModel::Now();
    const Ladder pinatas = party.Pinatas();
    std::vector<int> indices;
    for (int index = 1; index <= pinatas.Count(); ++index)
        indices.push_back(index);
    FillList(*scrollView, indices, [](PinataStagePart& part, int index) { part.Show(index); });
    // Stages count from 1 and children from 0, so pinata 3 is child 2.
    if (pinatas.Stage(party.Data.currentIndex))
        scrollView->ShowChild(scrollView->GetContent().Child(party.Data.currentIndex - 1));
}

void PinataMainMenu::Act()
{
    const PinataModel& party = PinataModel::Now();
    if (party.CountReady() > 0)
        return GameManager::UI().ShowUIForm("PinataSmashPanel");
    if (party.IsOver())
        return OnClose();
    ProcedureUtil::LeaveForLevel(*this);
}

void PinataMainMenu::OnShow()
{
    SoundExtension::PlayMusic("SFX_Pinata_Bgm");
}

void PinataMainMenu::OnHide()
{
    // OnShow replaced the music, so the player's own track is put back here.
    SoundExtension::PlayMusic(GameManager::PlayerData().BGMusicName());
}

void PinataMainMenu::OnClose()
{
    // Every close of a finished party goes through the end panel, where the remaining rewards are
    // settled.
    if (PinataModel::Now().IsOver())
        GoOnTo("PinataEndPanel");
    else
        PopupMenuForm::OnClose();
}
