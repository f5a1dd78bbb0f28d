/*
 * Requests the store's review flow once, remembers the answer and launches the sheet only when
 * that answer was NoError. RequestReview has to come first: until a request has succeeded,
 * LaunchReview returns without calling its action. Callers that ask while the request is under way
 * wait in one list and are answered together.
 */
#include "game/data/cloud/GoogleViewMananger.h"

#include "engine/device/Device.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/Log.h"
#include "game/framework/PerGame.h"

namespace {

PerGame<GoogleViewMananger> manager;

} // namespace

GoogleViewMananger& GoogleViewMananger::Mananger()
{
    return *manager;
}

void GoogleViewMananger::RequestReview(Done action)
{
    if (requested) {
        AnviloUtility::InvokeSafely(action, IsCanLaunch());
        return;
    }
    waiting.push_back(std::move(action));
    // The flag is not reset: it holds back a second flow until the answer comes, and from then on
    // requested answers at the top.
    if (std::exchange(isRequesting, true))
        return;
    StoreReview::Get().RequestFlow([this](ReviewErrorCode error) {
        requested = error;
        if (IsCanLaunch())
            Log::Info("RequestFlowOperation Successful");
        else
            Log::Warning("RequestFlowOperation Fail.Reason:{0}", ToText(error));
        // The list is emptied before the callbacks run, and requested is already set, so one that
        // asks again is answered at once and leaves this loop alone.
        for (const Done& done : std::exchange(waiting, {}))
            AnviloUtility::InvokeSafely(done, IsCanLaunch());
    });
}

void GoogleViewMananger::LaunchReview(Done action)
{
    if (!IsCanLaunch())
        return;
    StoreReview::Get().LaunchFlow([action = std::move(action)](ReviewErrorCode error) {
        AnviloUtility::InvokeSafely(action, error == ReviewErrorCode::NoError);
        if (error == ReviewErrorCode::NoError)
            Log::Info("launchFlowOperation Successful");
        else
            Log::Info("launchFlowOperation Fail.Reason:{0}", ToText(error));
    });
}

void GoogleViewMananger::OpenStorePage()
{
    Device::Get().OpenUrl("market://details?id=" + Device::Get().facts.packageId);
}
