/*
 * Draws one stage of the party from its index: the look, the piñata's sprite, the string to the
 * next one and the rewards.
 */
#include "game/events/progress/pinata/PinataStagePart.h"

#include "engine/scene/LayoutLook.h"
#include "game/events/progress/pinata/PinataModel.h"
#include "game/ui/FillList.h"
#include "game/ui/widgets/ItemSlot.h"

COMPONENT(PinataStagePart)

namespace {

const char* LookOf(int index, const PinataModel& party)
{
    const int current = party.Data.currentIndex;
    // With currentIndex 3 and two ready, stage 2 is "done", 3 "ready", 4 "reached" and 5 "later".
    const bool isReady = index < current + party.CountReady();
    if (index == current)
        return isReady ? "ready" : "now";
    return index < current ? "done" : isReady ? "reached" : "later";
}

} // namespace

void PinataStagePart::Show(int index)
{
    const PinataModel& party = PinataModel::Now();
    const Ladder pinatas = party.Pinatas();
    ApplyLook(*this, LookOf(index, party));
    pinata->SetSprite("Pinata[" + std::to_string(party.PinataType(index)) + "]");
    // Stages count from 1, so the last one equals Count() and has no string.
    slider->SetActive(index < pinatas.Count());
    slider->SetValue(index < party.Data.currentIndex ? 1 : 0);
    FillList(*Inside, pinatas.Stage(index)->Reward,
             [](ItemSlot& slot, const ItemData& item) { slot.OnInit(item.type, item.num); });
}
