#include "game/events/merge/board/PropWorth.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/halloween/Costumes.h"
#include "game/events/merge/pass/MergePass.h"
#include "game/events/merge/scrolling/MergeActivity_Scroll.h"

// The event of the three guests: it is over as soon as all of them are dressed, boxes left or not.
class MergeActivity_Halloween : public MergeActivity_Scroll {
public:
    bool CheckActivityIsComplete() const override;
    MergeEndForms EndForms() const override;
    std::vector<ItemData> LeftBehind() const override;

private:
    bool IsAnythingLeft() const; // to be given when it is over
};
MERGE_ACTIVITY(MergeActivity_Halloween)

bool MergeActivity_Halloween::CheckActivityIsComplete() const
{
    return Costumes(Tables()).AreAllDressed();
}

MergeEndForms MergeActivity_Halloween::EndForms() const
{
    MergeEndForms forms = MergeActivity_Scroll::EndForms();
    if (!CheckActivityIsComplete())
        return forms;
    forms.LastLook = "MergeMainMenu"; // where their story ends
    forms.NoneLeft = "MergeFinishMenu";
    if (!IsAnythingLeft()) { // that one was the farewell
        forms.Settled.clear();
        forms.NothingWon.clear();
    }
    return forms;
}

bool MergeActivity_Halloween::IsAnythingLeft() const
{
    const MergeModel& model = MergeModel::Instance();
    return !LeftBehind().empty() ||
           !PropWorth::OfBoard(*this, model.Data.savedPropDistributedMap, model.StoredProps()).empty();
}

std::vector<ItemData> MergeActivity_Halloween::LeftBehind() const
{
    std::vector<ItemData> prizes = MergePass(Tables()).LeftBehind();
    for (const ItemData& prize : Costumes(Tables()).ChestsLeft())
        AddTo(prizes, prize);
    return prizes;
}
