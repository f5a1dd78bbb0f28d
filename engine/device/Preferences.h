#pragma once

#include "engine/core/Current.h"

#include <chrono>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

// Small values that outlive the app, by key. Writes go to memory; Flush stores them all in one transaction, so that a
// kill at any moment leaves either the old state or the new one. A damaged file is set aside, and the last copy serves,
// a day old at most. One that cannot be opened for another reason, such as another game that runs with it, stays as it
// is.
class Preferences : public Current<Preferences> {
public:
    // ":memory:" for tests. Where another game uses the file, it is given time to end.
    explicit Preferences(const std::string& file, std::chrono::milliseconds patience = std::chrono::seconds(3));
    ~Preferences(); // flushes

    bool AreOutOfReach() const; // there are some, but this run begins without them and saves nothing

    std::optional<std::string> GetText(std::string_view key) const;
    std::optional<int64_t> GetInt(std::string_view key) const;
    std::optional<double> GetReal(std::string_view key) const;
    void Set(std::string_view key, std::string_view value);
    void Set(std::string_view key, const char* value) { Set(key, std::string_view(value)); }
    void Set(std::string_view key, int64_t value);
    void Set(std::string_view key, int value) { Set(key, static_cast<int64_t>(value)); }
    void Set(std::string_view key, double value);
    bool Has(std::string_view key) const;
    void Delete(std::string_view key);
    void DeleteAll(); // also what was kept of damaged files
    bool Flush();     // false, with a message in the log, when the disk refused; the values stay to be tried again

    // For when the file is damaged. Ask for one after what must never be lost. The second makes one only when the last
    // is a day old, as each start does; a game that stays alive asks for it.
    void KeepCopy() const;
    void KeepCopyOfDay() const;

private:
    struct Store;
    std::unique_ptr<Store> store;
};
