/*
 * Keeps profiles in a JSON file and lets one sign-in at a time wait for the player's choice.
 * SignIn stores the callback and calls ShowChoice; Choose, Create and Cancel then end in Finish,
 * which hands over the outcome. A choice or a sign-out is written to the file at once.
 */
#include "services/accounts/LocalAccounts.h"

#include "engine/core/Fields.h"
#include "engine/core/Files.h"
#include "engine/core/HexDigits.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "services/Replies.h"

#include <filesystem>

namespace {

struct SavedProfile {
    std::string id, name;

    FIELDS(SavedProfile, void, id, name)
};

struct SavedProfiles {
    std::vector<SavedProfile> profiles;
    std::string current;

    FIELDS(SavedProfiles, void, profiles, current)
};

std::string NewId()
{
    Random random = Random::FromEntropy();
    return "local-" + HexDigits(20, random);
}

} // namespace

LocalAccounts::LocalAccounts(std::string newFile) : file(std::move(newFile))
{
    const std::string text = ReadIfThere(file);
    SavedProfiles saved;
    // An empty text is no error and leaves no profiles. A file that cannot be parsed is moved
    // aside before a later Save writes to its name.
    if (std::string error; !text.empty() && !FromJson(saved, text, &error)) {
        LogError("Profiles cannot be read (" + error + "). They are kept as " + file + ".damaged");
        std::error_code ignored;
        std::filesystem::rename(file, file + ".damaged", ignored);
    }
    for (const SavedProfile& profile : saved.profiles) {
        profiles.push_back({profile.id, profile.name});
        if (profile.id == saved.current)
            current = profiles.back();
    }
}

void LocalAccounts::Save() const
{
    SavedProfiles saved;
    for (const Account& profile : profiles)
        saved.profiles.push_back({profile.id, profile.displayName});
    saved.current = current ? current->id : "";
    Guarded("saving profiles", [&] { WriteWhole(file, ToJson(saved, true)); });
}

void LocalAccounts::SignIn(Done done)
{
    Replies::Get().Give("accounts", [this, done = std::move(done)](bool isWell) {
        // While one choice is open, a second sign-in fails and leaves the first callback in place.
        if (!isWell || !ShowChoice || choosing)
            return done(Outcome::Failed, {});
        choosing = done;
        ShowChoice();
    });
}

void LocalAccounts::Finish(Outcome outcome, const Account& account)
{
    if (!choosing)
        return;
    // Emptied before the call, so a Choose or Cancel from within done finds nothing left to
    // finish.
    Done done = std::exchange(choosing, nullptr);
    done(outcome, account);
}

void LocalAccounts::Choose(const Account& profile)
{
    current = profile;
    Save();
    Finish(Outcome::SignedIn, profile);
}

void LocalAccounts::Create(const std::string& name)
{
    profiles.push_back({NewId(), name});
    // Passes a copy: if the callback adds another profile, the vector may move its elements while
    // Choose still refers to this one.
    Choose(Account(profiles.back()));
}

void LocalAccounts::Cancel()
{
    Finish(Outcome::Cancelled, {});
}

void LocalAccounts::SignOut()
{
    current.reset();
    Save();
}
