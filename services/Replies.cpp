/*
 * Queues answers under a lock and hands them out in Update, where the mood of the service and the
 * state of the network decide between true and false.
 */
#include "services/Replies.h"

#include "engine/core/Log.h"
#include "services/network/Network.h"

void Replies::Give(const std::string& service, Reply reply)
{
    std::lock_guard lock(mutex);
    waiting.push_back({service, std::move(reply)});
}

void Replies::Call(std::function<void()> action)
{
    Give("", [action = std::move(action)](bool) { action(); });
}

void Replies::Update()
{
    std::vector<Waiting> ready;
    {
        std::lock_guard lock(mutex);
        // Taken out under the lock and called without it, so an answer may itself call Give; what
        // it adds waits for the next Update.
        ready.swap(waiting);
    }
    for (const Waiting& answer : ready) {
        const auto mood = moods.find(answer.service);
        const bool isSilent = mood != moods.end() && mood->second == Mood::Silent;
        const bool fails = (mood != moods.end() && mood->second == Mood::Fails) || !Network::IsOnline();
        if (!isSilent && answer.reply)
            Guarded("answer of " + answer.service, [&] { answer.reply(!fails); });
    }
}
