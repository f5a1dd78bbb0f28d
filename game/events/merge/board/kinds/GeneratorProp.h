#pragma once

#include "game/events/merge/board/PropBag.h"
#include "game/events/merge/board/kinds/NormalProp.h"

// Holds other props, and gives one with each tap until it is empty and breaks. When the event is over it is worth what
// is still inside.
class GeneratorProp : public NormalProp {
public:
    void OnCreated() override { canGenerateProps = InitializeCanGenerateProps(); }
    void OnClick() override;
    bool WaitsForTap() const override;
    std::vector<int> WhenStored() const override; // one that has been opened: what is still inside
    void Save(PropSavedData& data) const override;
    void Load(const PropSavedData& data) override;
    void AddWorth(PropWorth& worth) const override;

protected:
    virtual PropBag InitializeCanGenerateProps() const; // what it holds at first
    virtual bool NeedsRoom() const { return false; }    // what it gives belongs onto the board, not into the bag
    virtual void OnCanGeneratePropsEmpty();

    PropBag canGenerateProps;
};
