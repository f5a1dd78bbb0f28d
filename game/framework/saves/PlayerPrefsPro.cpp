/*
 * Reads and writes values by key in Preferences, and works without a store by answering with
 * fallbacks. Setters put the value there through Write and then call Save, which queues a Flush,
 * or flushes at once if there is no task component. Flags live in a cache of their own, which must
 * be reloaded when their keys change by another road than the TriRef.
 */
#include "game/framework/saves/PlayerPrefsPro.h"

#include "engine/core/JsonOfNewerVersion.h"
#include "engine/device/Preferences.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/PerGame.h"
#include "game/framework/tasks/TaskComponent.h"

#include <map>
#include <memory>

namespace {

PerGame<std::map<std::string, std::unique_ptr<TriRef>>> flags;

PerGame<bool> isErased;
PerGame<bool> triesAgain; // the disk was full

// Rules run without a store as well: then everything is as for a new player, and nothing is kept.
void Write(const std::string& key, const auto& value)
{
    if (Preferences::Exists() && !isErased)
        Preferences::Get().Set(key, value);
}

void ReloadFlag(const std::string& key)
{
    if (auto flag = flags->find(key); flag != flags->end())
        flag->second->Reload();
}

} // namespace

int PlayerPrefsPro::GetInt(const std::string& key, int fallback)
{
    return Preferences::Exists() ? static_cast<int>(Preferences::Get().GetInt(key).value_or(fallback)) : fallback;
}

void PlayerPrefsPro::SetInt(const std::string& key, int value)
{
    Write(key, value);
    Save();
}

std::string PlayerPrefsPro::GetString(const std::string& key, const std::string& fallback)
{
    // An empty string that was stored counts as a value; the fallback is for a missing key.
    return FindString(key).value_or(fallback);
}

std::optional<std::string> PlayerPrefsPro::FindString(const std::string& key)
{
    return Preferences::Exists() ? Preferences::Get().GetText(key) : std::nullopt;
}

void PlayerPrefsPro::SetString(const std::string& key, const std::string& value)
{
    Write(key, value);
    Save();
}

float PlayerPrefsPro::GetFloat(const std::string& key, float fallback)
{
    return Preferences::Exists() ? static_cast<float>(Preferences::Get().GetReal(key).value_or(fallback)) : fallback;
}

void PlayerPrefsPro::SetFloat(const std::string& key, float value)
{
    Write(key, static_cast<double>(value));
    Save();
}

bool PlayerPrefsPro::HasKey(const std::string& key)
{
    return Preferences::Exists() && Preferences::Get().Has(key);
}

void PlayerPrefsPro::DeleteKey(const std::string& key)
{
    if (Preferences::Exists())
        Preferences::Get().Delete(key);
    ReloadFlag(key);
    Save();
}

void PlayerPrefsPro::DeleteAll()
{
    // First of all, since SaveImmediate below finishes the queue, and waiting records would be
    // written into the emptied store.
    if (GameManager::HasTask())
        GameManager::Task().ClearExecutionByFrameQueue();
    ClearAllCaches();
    if (Preferences::Exists())
        Preferences::Get().DeleteAll();
    SaveImmediate();
}

void PlayerPrefsPro::EraseForGood()
{
    DeleteAll();
    // From here on Write drops what the setters and models give it.
    isErased = true;
}

void PlayerPrefsPro::Save()
{
    if (GameManager::HasTask())
        GameManager::Task().AddExecutionByFrame(SerializeTaskQueue::SaveAllTaskName, [] { Flush(); });
    else
        Flush();
}

// With the records that wait to be written: what changed together must not be parted by a kill.
bool PlayerPrefsPro::SaveImmediate()
{
    if (GameManager::HasTask())
        GameManager::Task().FinishExecutionByFrame();
    // Needed even after the queue was finished: it may have been empty, and the caller wants the
    // result.
    return Flush();
}

void PlayerPrefsPro::KeepCopy()
{
    if (Preferences::Exists())
        Preferences::Get().KeepCopy();
}

bool PlayerPrefsPro::Flush()
{
    constexpr float UntilThereMayBeRoom = 2;
    const bool isSaved = !Preferences::Exists() || Preferences::Get().Flush();
    // The exchange stands last, so that the mark is set only when a retry is really planned. While
    // it is set, further refusals plan no second one.
    if (!isSaved && GameManager::HasTask() && !std::exchange(*triesAgain, true)) {
        const Action tryAgain = [] {
            // Cleared before saving, so that another refusal can plan the next try.
            triesAgain = false;
            Save();
        };
        GameManager::Task().AddDelayTriggerTask(UntilThereMayBeRoom, tryAgain, true);
    }
    return isSaved;
}

TriRef& PlayerPrefsPro::Tri(const std::string& key, std::function<bool()> fallback, Action onChanged)
{
    // The first call for a key creates the flag; the fallback and onChanged of later calls are
    // ignored. The map holds pointers, so references handed out stay valid as it grows.
    std::unique_ptr<TriRef>& flag = (*flags)[key];
    if (!flag)
        flag = std::make_unique<TriRef>(key, std::move(fallback), std::move(onChanged));
    return *flag;
}

void PlayerPrefsPro::Reload(const std::string& key)
{
    // For a key written by SetInt, which leaves the cached flag as it was.
    ReloadFlag(key);
}

void PlayerPrefsPro::ClearAllCaches()
{
    for (const auto& [key, flag] : *flags)
        flag->Reload();
}

void PlayerPrefsPro::ReadModel(const std::string& key, const FieldValue& model, const Action& startAnew)
{
    std::optional<std::string> json = FindString(key);
    std::string error;
    // A missing or empty record is no error: the model keeps its defaults.
    if (!json || json->empty() || ReadJson(model, *json, &error))
        return;
    Log::Error("The record {0} cannot be read ({1}). It is kept as {0}.Damaged.", key, error);
    Write(key + ".Damaged", *json);
    // The failed reading may have filled some fields, so the model is reset before the second,
    // more lenient attempt, and again if that fails too.
    startAnew();
    if (!ReadKnownNames(model, *json))
        startAnew();
}

void PlayerPrefsPro::WriteModel(const std::string& key, const std::string& json)
{
    // Queues no Flush, unlike the setters.
    Write(key, json);
}
