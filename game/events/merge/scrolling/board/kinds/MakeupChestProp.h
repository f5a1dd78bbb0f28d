#pragma once

#include "game/events/merge/scrolling/board/kinds/MakeupGeneratorProp.h"

// What opens a locked chest: it is dropped on it, or the chest on it.
class MakeupChestKeyProp : public NormalProp {
public:
    bool KeepsWeb() const override { return false; }
};

// Locked until its key is there; from then on it gives what it holds.
class MakeupChestProp : public MakeupGeneratorProp {
public:
    bool IsUnlock() const { return isUnlock; }
    bool TakesIn(const Prop& other) override;
    void OnClick() override;
    bool WaitsForTap() const override { return isUnlock && MakeupGeneratorProp::WaitsForTap(); }
    std::vector<int> WhenStored() const override; // a stored one would be locked again, and its key is gone
    void Save(PropSavedData& data) const override;
    void Load(const PropSavedData& data) override;

private:
    static constexpr const char* SaveKeyIsUnlock = "IsLock"; // "1" when it is open

    bool isUnlock = false;
};
