#include "game/events/merge/halloween/MergeActivity_Halloween.h"

#include "game/events/merge/halloween/Costumes.h"
#include "game/events/merge/pass/MergePass.h"

MERGE_ACTIVITY(MergeActivity_Halloween)

bool MergeActivity_Halloween::CheckActivityIsComplete() const
{
    return Costumes(Tables()).AreAllDressed();
}

MergeEndForms MergeActivity_Halloween::EndForms() const
{
    MergeEndForms forms = MergeActivity_Scroll::EndForms();
    if (CheckActivityIsComplete())
        forms.BoxesLeft = forms.NoneLeft = "MergeFinishMenu";
    return forms;
}

std::vector<ItemData> MergeActivity_Halloween::LeftBehind() const
{
    return MergePass(Tables()).LeftBehind();
}
