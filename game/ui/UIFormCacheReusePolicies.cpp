/*
 * Hands questions and news about kept forms on to the callbacks that features have put into the
 * shared Policies registry. One yes is enough to discard a form, and a callback that was left
 * empty is skipped.
 */
#include "game/ui/UIFormCacheReusePolicies.h"

using Policy = UIFormCacheReusePolicies::Policy;

namespace {

// The member pointer picks the callback, so creation and removal share this loop; an empty name is
// told to nobody.
template <class Member> void Notify(Member member, const std::string& name)
{
    if (name.empty())
        return;
    for (const auto& entry : UIFormCacheReusePolicies::Policies)
        if (entry.what.*member)
            (entry.what.*member)(name);
}

} // namespace

bool UIFormCacheReusePolicies::ShouldDiscardCachedForm(const std::string& name, const UIForm* form)
{
    if (!form || name.empty())
        return false;
    for (const auto& entry : Policies)
        if (entry.what.ShouldDiscardCachedFormBeforeReuse && entry.what.ShouldDiscardCachedFormBeforeReuse(name, *form))
            return true;
    return false;
}

void UIFormCacheReusePolicies::NotifyFormCreated(const std::string& name)
{
    Notify(&Policy::OnFormCreated, name);
}

void UIFormCacheReusePolicies::NotifyFormRemovedFromManager(const std::string& name)
{
    Notify(&Policy::OnFormRemovedFromManager, name);
}

void UIFormCacheReusePolicies::NotifyUIManagerShutdown()
{
    for (const auto& entry : Policies)
        if (entry.what.OnUIManagerShutdown)
            entry.what.OnUIManagerShutdown();
}
