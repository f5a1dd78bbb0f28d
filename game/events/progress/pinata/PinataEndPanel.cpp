/*
 * Closes the party and shows what the remaining pinatas held. Settle supplies the rewards from the
 * model, and OnInit lays out the base panel's Prizes, or shows a text if there are none.
 */
#include "engine/scene/LayoutLook.h"
#include "game/events/common/EventEndPanel.h"
#include "game/events/progress/pinata/PinataModel.h"
#include "game/ui/FillList.h"
#include "game/ui/widgets/ItemSlot.h"

// The party is over. Whatever piñatas were left are opened now.
class PinataEndPanel : public EventEndPanel {
public:
    void OnInit(const Value& userData) override;

private:
    std::vector<ItemData> Settle() override;

    Ref<SceneObject> textArea; // nothing was left
    Ref<SceneObject> rewardArea;
    Ref<SceneObject> slotRoot;

    FIELDS(PinataEndPanel, EventEndPanel, textArea, rewardArea, slotRoot)
};
FORM(PinataEndPanel)

void PinataEndPanel::OnInit(const Value& userData)
{
    constexpr size_t InRow = 4;
    EventEndPanel::OnInit(userData);
    // Four prizes fit in one row and five take the look for two. With none the look is also "two",
    // but the reward area is hidden.
    const bool isOneRow = !Prizes().empty() && Prizes().size() <= InRow;
    ApplyLook(*this, isOneRow ? "one" : "two");
    textArea->SetActive(Prizes().empty());
    rewardArea->SetActive(!Prizes().empty());
    FillList(*slotRoot, Prizes(), [](ItemSlot& slot, const ItemData& item) { slot.OnInit(item.type, item.num); });
}

std::vector<ItemData> PinataEndPanel::Settle()
{
    return PinataModel::Now().Settle();
}
