/*
 * Holds three sets of text values and answers Find from the first that has the key.
 * FetchAndActivate gets a new set from a server or from the player's own file; Activate puts it in
 * force and writes it down, and the constructor reads it back at the next start. The download runs
 * in a thread of its own, which leaves the sets alone and hands its text to Replies.
 */
#include "services/config/RemoteValues.h"

#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "services/Replies.h"
#include "services/network/Request.h"

#include <boost/json.hpp>

namespace json = boost::json;

RemoteValues::RemoteValues(const std::string& dataFolder)
    : ownFile(dataFolder + "/RemoteConfig.json"), activatedFile(dataFolder + "/RemoteConfig.activated.json")
{
    const std::string kept = ReadIfThere(activatedFile);
    if (const std::string problem = kept.empty() ? "" : Read(kept, activated); !problem.empty())
        LogWarning("The values fetched last cannot be read: " + problem);
}

RemoteValues::~RemoteValues()
{
    isEnding = true;
    // The thread uses members of this object, so it has to end before they go.
    if (fetching.joinable())
        fetching.join();
}

void RemoteValues::SetChoices(const std::string& json)
{
    if (const std::string problem = json.empty() ? "" : Read(json, choices); !problem.empty())
        LogError("Our own choices cannot be read: " + problem);
}

std::string RemoteValues::Read(const std::string& text, Values& values)
{
    boost::system::error_code error;
    const json::value document = json::parse(text, error);
    if (error)
        return error.message();
    if (!document.is_object())
        return "it is no object";
    Values read;
    // Strings lose their quotes and the rest stays JSON text: {"a": "x", "b": 5} gives x and 5.
    for (const auto& [key, value] : document.get_object())
        read[key] = value.is_string() ? std::string(value.get_string()) : json::serialize(value);
    // Replaces the whole set, and only once all of the text has been read: bad text leaves the old
    // values as they were.
    values = std::move(read);
    return "";
}

void RemoteValues::Activate(const std::string& text, const std::function<void(const std::string&)>& done)
{
    const std::string problem = Read(text, activated);
    if (problem.empty())
        Guarded("keeping remote values", [&] { WriteWhole(activatedFile, text); });
    done(problem);
}

void RemoteValues::FetchAndActivate(const std::string& server, std::function<void(const std::string&)> done)
{
    if (server.empty()) {
        Replies::Get().Give("config", [this, done = std::move(done)](bool isWell) {
            const std::string own = ReadIfThere(ownFile);
            // A missing or empty file counts as an object without values, so Find falls back to
            // the choices and defaults.
            isWell ? Activate(own.empty() ? "{}" : own, done) : done("nobody answers");
        });
        return;
    }
    // Assigning to a std::thread that is still joinable ends the program, so an earlier fetch is
    // waited for.
    if (fetching.joinable())
        fetching.join();
    fetching = std::thread([this, server, done = std::move(done)] {
        std::string text;
        const Request::Outcome outcome =
            Request(server + "/RemoteConfig.json", isEnding).Get(0, [&](std::string_view bytes) {
                text += bytes;
                return text.size() < (1 << 20);
            });
        Replies::Get().Give("config", [this, outcome, text, done](bool isWell) {
            if (!isWell || !outcome.problem.empty())
                done(outcome.problem.empty() ? "nobody answers" : outcome.problem);
            else
                Activate(text, done);
        });
    });
}

RemoteValue RemoteValues::Find(const std::string& key) const
{
    if (auto found = activated.find(key); found != activated.end())
        return {found->second, ValueSource::Server};
    // Choices win over defaults, though both are reported as Default. A key found nowhere gives
    // empty text and None.
    for (const Values* ours : {&choices, &defaults})
        if (auto found = ours->find(key); found != ours->end())
            return {found->second, ValueSource::Default};
    return {};
}
