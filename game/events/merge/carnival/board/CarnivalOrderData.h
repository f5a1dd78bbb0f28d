#pragma once

#include <string>
#include <string_view>
#include <vector>

// What a guest of the fair would like: one thing or two of different lines, and the points that it brings.
struct CarnivalOrderData {
    std::vector<int> RequiredPropIds;
    std::vector<bool> Fulfilled; // which of them there are
    int PointReward = 0;

    static CarnivalOrderData For(std::vector<int> propIds);
    bool Wants(int propId) const;
    bool IsComplete() const;

    std::string ToText() const;          // "30103_10102|True_False|90"
    bool SetText(std::string_view text); // false: it is damaged

    static std::vector<CarnivalOrderData> Saved(); // of the guests who stand there
    static void Save(const std::vector<CarnivalOrderData>& orders);
};
