#pragma once

#include "game/events/merge/board/kinds/DefaultProp.h"
#include "game/events/merge/scrolling/board/kinds/MakeupChestProp.h"

// What lies in the ground of the beach.

// Earth. Each hit with a pickaxe brings something out of it, and the last one breaks it.
class ClodProp_BeachAdventure : public Prop {
public:
    ClodProp_BeachAdventure() { OwnBlock = PropBlock::Immovable; }
    void OnCreated() override { lastDigNum = TotalDigNum(); }
    void OnSelected() override; // is hit, which costs a pickaxe
    bool CanBeDug() const { return !IsPetrified() && lastDigNum > 0; }
    int TotalDigNum() const { return PropId() % 100; }
    int LastDigNum() const { return lastDigNum; }
    bool KeepsWeb() const override { return false; }
    std::vector<int> WhenStored() const override { return {}; }
    void Save(PropSavedData& data) const override;
    void Load(const PropSavedData& data) override;

private:
    int lastDigNum = 0; // hits that it still takes
};

// Something that was buried is free as soon as it is found, and what covers its neighbours gives way, too.
template <class Kind> class Buried : public Kind {
public:
    bool KeepsWeb() const override { return false; }
    void OnUncovered() override;
};

class TreasureProp_BeachAdventure : public Buried<GeneratorProp> {};

// One that nobody has unlocked until the end stays closed. In the storage it counts with all that it holds.
class ChestProp_BeachAdventure : public Buried<MakeupChestProp> {
public:
    void Load(const PropSavedData& data) override;
    void AddWorth(PropWorth& worth) const override;

private:
    bool wasLeftLocked = false;
};

class KeyProp_BeachAdventure : public Buried<MakeupChestKeyProp> {};

// Cups. The last one is full to the brim.
class CupProp_BeachAdventure : public Buried<GeneratorProp> {
public:
    void OnGeneratedByMerge() override { BringExtras(PropId(), true); }

protected:
    bool NeedsRoom() const override { return true; }
};

// The main line, from a shell to the king of all.
class FossilProp_BeachAdventure : public DefaultProp {
public:
    void OnGeneratedByMerge() override;
};

// Large ones count for the prizes above the hole.
class GemProp_BeachAdventure : public Prop {
public:
    int GetGemPointNum() const; // 0: it is too small
    void OnClick() override;
    void AddWorth(PropWorth& worth) const override; // the prizes that it would still have won
    bool WaitsForTap() const override;
};
