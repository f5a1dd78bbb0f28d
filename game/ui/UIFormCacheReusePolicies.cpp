#include "game/ui/UIFormCacheReusePolicies.h"

#include <stdexcept>
#include <vector>

namespace {

// Made on first use: features register before main starts.
std::vector<UIFormCacheReusePolicies::Registration>& Registrations()
{
    static std::vector<UIFormCacheReusePolicies::Registration> registrations;
    return registrations;
}

template <class Member> void Notify(Member member, const std::string& name)
{
    if (name.empty())
        return;
    for (const auto& registration : Registrations())
        if (registration.*member)
            (registration.*member)(name);
}

} // namespace

void UIFormCacheReusePolicies::Register(Registration registration)
{
    if (!registration.ShouldDiscardCachedFormBeforeReuse)
        throw std::invalid_argument("ShouldDiscardCachedFormBeforeReuse");
    Registrations().push_back(std::move(registration));
}

void UIFormCacheReusePolicies::ClearForDomainReload()
{
    Registrations().clear();
}

bool UIFormCacheReusePolicies::ShouldDiscardCachedForm(const std::string& name, const UIForm* form)
{
    if (!form || name.empty())
        return false;
    for (const Registration& registration : Registrations())
        if (registration.ShouldDiscardCachedFormBeforeReuse(name, *form))
            return true;
    return false;
}

void UIFormCacheReusePolicies::NotifyFormCreated(const std::string& name)
{
    Notify(&Registration::OnFormCreated, name);
}

void UIFormCacheReusePolicies::NotifyFormRemovedFromManager(const std::string& name)
{
    Notify(&Registration::OnFormRemovedFromManager, name);
}

void UIFormCacheReusePolicies::NotifyUIManagerShutdown()
{
    for (const Registration& registration : Registrations())
        if (registration.OnUIManagerShutdown)
            registration.OnUIManagerShutdown();
}
