/*
 * Holds hidden forms in a queue, the oldest in front, and hands them to the owner to be destroyed.
 * Update has to run each frame: it ages the entries, purges those that no longer belong here,
 * warns of the stuck ones and releases one when the interval is over. ReleaseAll empties the queue
 * in one go, except for the forms to keep.
 */
#include "game/ui/RecycledForms.h"

#include "game/framework/Log.h"
#include "game/ui/UIForm.h"
#include "game/ui/UIManager.h"

#include <algorithm>

namespace {

void Warn(const std::string& message)
{
    Log::Warning("[UIRecycle] " + message);
}

} // namespace

bool RecycledForms::Has(const UIForm& form) const
{
    return std::ranges::any_of(waiting, [&form](const Entry& entry) { return entry.form == &form; });
}

void RecycledForms::Add(UIForm& form)
{
    waiting.push_back({form});
}

bool RecycledForms::Take(const UIForm& form)
{
    // Erases each entry of the form, so one that was added twice is gone after a single call.
    return std::erase_if(waiting, [&form](const Entry& entry) { return entry.form == &form; }) > 0;
}

void RecycledForms::Update(float realElapseSeconds)
{
    if (waiting.empty()) {
        sinceLast = 0;
        return;
    }
    for (Entry& entry : waiting)
        entry.waited += realElapseSeconds;
    // Must come before WarnOfStuck and ReleaseOldest, which use the forms without asking whether
    // they still exist.
    PurgeInvalid();
    WarnOfStuck();
    // The time is added after the test: with an interval of 2 and frames of 0.5 seconds, four
    // calls fill it and the fifth releases.
    if (sinceLast < interval) {
        sinceLast += realElapseSeconds;
        return;
    }
    sinceLast = 0;
    if (!waiting.empty())
        ReleaseOldest("AutoReleaseTimer");
}

void RecycledForms::PurgeInvalid()
{
    // The iterator moves on before its entry may be erased; in a list the others stay valid.
    for (auto next = waiting.begin(); next != waiting.end();) {
        const auto entry = next++;
        const Ref<UIForm> form = entry->form;
        if (!form) {
            Drop(entry, "PurgeDead");
        } else if (!form->IsAutoRelease()) {
            Drop(entry, "PurgeNoAutoRelease");
        } else if (!owner.IsRegistered(*form)) { // another of its name has taken its place
            // Out of the queue before Destroy, so that nothing which Destroy sets off finds it
            // here.
            waiting.erase(entry);
            Warn(Format("PurgeOrphanRecycle form={0}(s{1}) → ReleaseUIForm", form->UIFormName(), form->SerialId()));
            owner.Destroy(*form);
        }
    }
}

void RecycledForms::WarnOfStuck() const
{
    for (const auto& [form, waited] : waiting)
        if (waited >= StuckWarnSeconds)
            Warn(Format("StuckInRecycle name={0} serial={1} wait={2:F1}s autoRelease={3} active={4}",
                        form->UIFormName(), form->SerialId(), waited, form->IsAutoRelease(), form->IsActive()));
}

void RecycledForms::ReleaseOldest(const char* reason)
{
    // A copy, because pop_front destroys the entry. The front form must exist; both callers see to
    // that.
    const auto [form, waited] = waiting.front();
    waiting.pop_front();
    const std::string name = form->UIFormName();
    if (!name.empty())
        owner.Forget(name);
    UIManager::LogUIRecycleStatic(Format("Release reason={0} name={1} serial={2} wait={3:F1}s remainQueue={4}", reason,
                                         name, form->SerialId(), waited, Count()));
    owner.Destroy(*form);
}

// Each branch takes the front entry away, so the loop ends. With A, B, C waiting and B to be kept,
// A and C are released, and B returns with its waiting time, since splice moves the node itself.
void RecycledForms::ReleaseAll(const std::vector<UIForm*>& keep)
{
    Entries kept;
    while (!waiting.empty()) {
        const auto oldest = waiting.begin();
        if (!oldest->form)
            Drop(oldest, "ReleaseAllDead");
        else if (std::ranges::find(keep, oldest->form.Get()) != keep.end())
            kept.splice(kept.end(), waiting, oldest);
        else
            ReleaseOldest("ReleaseAllUIForm");
    }
    waiting = std::move(kept);
}

// Takes the form out of the queue without destroying it.
void RecycledForms::Drop(Entries::iterator entry, const char* reason)
{
    const Ref<UIForm> form = std::move(entry->form);
    waiting.erase(entry);
    const std::string who = form ? Format("{0}(s{1})", form->UIFormName(), form->SerialId()) : "null/destroyed";
    Warn(Format("DropRecycleNode reason={0} form={1} remainQueue={2}", reason, who, Count()));
}
