#pragma once

#include "game/meta/decoration/restore/UnlockDecorationItemBtn.h"

#include <functional>
#include <vector>

// The buttons that float over the things of an area, each with what its thing costs. Their middles stay within its
// rectangle, clear of the bars, and none hides another's price.
class UnlockButtons : public Component {
public:
    using Clicked = std::function<void(int index, Ref<UnlockDecorationItemBtn> button)>;
    void Show(const std::vector<Vec3>& places, const Clicked& onClicked); // a place for each thing of the area
    void Hide(const UnlockDecorationItemBtn* butOne = nullptr);
    UnlockDecorationItemBtn* Cheapest() const; // null: none is to be seen

private:
    void CloneUpTo(size_t count);

    Ref<UnlockDecorationItemBtn> unlockDecorationItemBtnTemplate;
    std::vector<Ref<UnlockDecorationItemBtn>> unlockBtnList;

    FIELDS(UnlockButtons, Component, unlockDecorationItemBtnTemplate)
};
