#pragma once

#include "engine/core/Json.h"
#include "game/framework/saves/TriRef.h"

// The one road to what is kept between runs. Writes are there at once for whoever reads next; they reach the disk
// together, when the queue of named tasks comes to "SaveAll", or on pause and quit.
class PlayerPrefsPro {
public:
    static int GetInt(const std::string& key, int fallback = 0);
    static void SetInt(const std::string& key, int value);
    static std::string GetString(const std::string& key, const std::string& fallback = "");
    static std::optional<std::string> FindString(const std::string& key);
    static void SetString(const std::string& key, const std::string& value);
    static float GetFloat(const std::string& key, float fallback = 0);
    static void SetFloat(const std::string& key, float value);
    static bool HasKey(const std::string& key);
    static void DeleteKey(const std::string& key);
    static void DeleteAll();    // also drops what waits to be written
    static void EraseForGood(); // and writes nothing more in this game

    static void Save();
    static bool SaveImmediate(); // false: the disk refused, and it will be tried again
    static void KeepCopy();      // which serves when the saves are damaged

    static TriRef& Tri(const std::string& key, std::function<bool()> fallback = nullptr, Action onChanged = nullptr);
    static void Reload(const std::string& key);
    static void ClearAllCaches();

    // A record of a feature. One that cannot be read is kept beside it for rescue, and the feature starts anew.
    template <class T> static T GetModel(const std::string& key)
    {
        T model;
        ReadModel(key, FieldValue(model), [&] { model = T(); });
        return model;
    }
    template <class T> static void SetModel(const std::string& key, const T& model) { WriteModel(key, ToJson(model)); }

private:
    static bool Flush();
    static void ReadModel(const std::string& key, const FieldValue& model, const Action& startAnew);
    static void WriteModel(const std::string& key, const std::string& json);
};
