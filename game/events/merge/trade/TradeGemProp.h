#pragma once

#include "game/events/merge/board/kinds/NormalProp.h"

// Of the main line of a trade. The partner wants the best of them: a tap hands it over.
class TradeGemProp : public NormalProp {
public:
    void OnClick() override;
    bool WaitsForTap() const override;
};
