#pragma once

#include "engine/motion/Puppet.h"
#include "game/events/merge/trade/TradeGift.h"

// Santa brings the gift of a stage in person: it rides on his sleigh until it is taken.
class MergeNewGiftBoard_Xmas : public TradeGift {
protected:
    Routine ComeIn(Vec3 from) override;
    void LetGo() override { isRiding = false; }
    void LateInFrame() override;

private:
    Ref<Puppet> m_Rigform;
    bool isRiding = false;

    FIELDS(MergeNewGiftBoard_Xmas, TradeGift, m_Rigform)
};
