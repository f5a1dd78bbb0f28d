/*
 * Keeps requests in the order they came and ends the first one whose tag matches; an outcome for a
 * tag that nobody waits for is ignored.
 */
#include "game/ads/RewardedAdDesk.h"

void RewardedAdDesk::Expect(const std::string& tag, RewardedAd::Answer earned, RewardedAd::Answer notShown)
{
    requests.push_back({tag, std::move(earned), std::move(notShown)});
}

void RewardedAdDesk::Earned(const std::string& tag)
{
    End(tag, &Request::earned);
}

void RewardedAdDesk::NotShown(const std::string& tag)
{
    End(tag, &Request::notShown);
}

// The member pointer picks the answer to call; the other goes uncalled with the request.
void RewardedAdDesk::End(const std::string& tag, RewardedAd::Answer Request::*answer)
{
    auto found = std::find_if(requests.begin(), requests.end(), [&](const Request& each) { return each.tag == tag; });
    if (found == requests.end())
        return;
    const Request request = std::move(*found);
    requests.erase(found); // first: the answer may ask again
    Guarded("RewardedAd:" + tag, [&] { (request.*answer)(); });
}

void RewardedAdDesk::SetReady(bool isReady)
{
    // The new state is stored before the event goes out, and a repeated state raises none.
    if (std::exchange(wasReady, isReady) != isReady)
        ReadyChanged(isReady);
}
