/*
 * Answers a request for a review with PlayStoreNotFound, by way of Replies; LaunchFlow does the
 * same.
 */
#include "services/review/StoreReview.h"

#include "services/Replies.h"

void StoreReview::RequestFlow(Done done)
{
    Replies::Get().Give("review", [done = std::move(done)](bool) { done(ReviewErrorCode::PlayStoreNotFound); });
}

void StoreReview::LaunchFlow(Done done)
{
    RequestFlow(std::move(done));
}
