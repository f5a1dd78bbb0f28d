#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

// What a prop wants to be saved with the board: a few short texts by name, in their order, written "ID|10102_IsLock|1".
class PropSavedData {
public:
    PropSavedData() = default;
    explicit PropSavedData(std::string_view text);

    void SetData(const std::string& key, const std::string& value); // without the signs | _ # $
    std::string GetData(std::string_view key) const;                // empty: there is none
    std::string Save() const;

private:
    std::vector<std::pair<std::string, std::string>> data;
};
