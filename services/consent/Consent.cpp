/*
 * Keeps the player's answer in the Preferences and shows the consent sheet when one is due. A
 * successful RequestInfoUpdate sets `isRequired`, from which Status reports Required until an
 * answer is kept; LoadAndShowFormIfRequired then shows the sheet and stores the answer.
 */
#include "services/consent/Consent.h"

#include "engine/device/Preferences.h"
#include "services/Replies.h"
#include "services/ads/AdServer.h"
#include "services/consent/ConsentSheet.h"

ConsentStatus Consent::Status() const
{
    // A refusal is stored too, so it also counts as Obtained.
    if (Preferences::Get().Has(PurposesKey))
        return ConsentStatus::Obtained;
    return isRequired ? ConsentStatus::Required : ConsentStatus::Unknown;
}

void Consent::RequestInfoUpdate(Done updated)
{
    Replies::Get().Give("consent", [this, updated = std::move(updated)](bool isWell) {
        const bool isReady = isWell && !AdServer::Get().Draws(AdFault::NotReady);
        // A later failure does not take back what an earlier success has set.
        isRequired |= isReady;
        updated(isReady ? "" : "The consent service cannot be reached");
    });
}

void Consent::LoadAndShowFormIfRequired(Done dismissed)
{
    constexpr const char* Yes = "1111111111";
    constexpr const char* No = "0000000000";
    Replies::Get().Give("consent", [this, dismissed = std::move(dismissed)](bool isWell) {
        const bool isDue = std::exchange(isAskedAnew, false) || Status() == ConsentStatus::Required;
        if (!isWell || !isDue)
            return dismissed(isWell ? "" : "The consent service cannot be reached");
        ConsentSheet::Show([dismissed](bool agrees) {
            // Stored before `dismissed` is called, so that the caller already finds Obtained.
            Preferences::Get().Set(PurposesKey, agrees ? Yes : No);
            dismissed("");
        });
    });
}
