#pragma once

#include <memory>
#include <string>
#include <vector>

// The ids that a unit tries one after the other. Whoever hands out the same list again means the same walk.
using AdsIdList = std::shared_ptr<const std::vector<std::string>>;

// Walks the ids of a unit.
class IAdsIdModel {
public:
    virtual ~IAdsIdModel() = default;
    virtual void LoadFail() = 0;
    virtual void LoadSuccess() = 0;
    virtual std::string GetCurAdsId() const = 0; // empty: there is none
    virtual int GetFailCount() const = 0;        // since the last success
};

// In their order, round and round; a success leads back to the first.
class AdsIdModel_AdsIds : public IAdsIdModel {
public:
    explicit AdsIdModel_AdsIds(const AdsIdList& ids) : list(ids ? *ids : std::vector<std::string>()) {}

    void LoadFail() override { ++curAdsIndex; }
    void LoadSuccess() override { curAdsIndex = 0; }
    std::string GetCurAdsId() const override
    {
        return list.empty() ? "" : list[static_cast<size_t>(curAdsIndex) % list.size()];
    }
    int GetFailCount() const override { return curAdsIndex; }

private:
    std::vector<std::string> list;
    int curAdsIndex = 0;
};
