#pragma once

#include "engine/core/Current.h"

#include <atomic>
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <thread>

// Where a value came from.
enum class ValueSource { None, Default, Server };

struct RemoteValue {
    std::string text;
    ValueSource source = ValueSource::None;
};

// Values that the makers change without a new version. They lie in a file "RemoteConfig.json" on the content server, or
// in the player's data folder where there is none; it may be edited while the game runs. What was fetched last stays in
// force, also at the next start. For all that it does not name, the choices that came with the game hold.
class RemoteValues : public Current<RemoteValues> {
public:
    explicit RemoteValues(const std::string& dataFolder);
    ~RemoteValues();

    void SetDefaults(std::map<std::string, std::string> newDefaults) { defaults = std::move(newDefaults); }
    void SetChoices(const std::string& json);
    void FetchAndActivate(const std::string& server, std::function<void(const std::string& problem)> done);
    RemoteValue Find(const std::string& key) const;

private:
    using Values = std::map<std::string, std::string>;
    static std::string Read(const std::string& json, Values& values); // a problem, or nothing
    void Activate(const std::string& json, const std::function<void(const std::string&)>& done);

    std::string ownFile;
    std::string activatedFile;
    Values defaults;
    Values choices;
    Values activated;
    std::atomic<bool> isEnding = false;
    std::thread fetching;
};
