#pragma once

#include "game/events/merge/board/Prop.h"

// Something that the guests of the fair order. With luck, making it brings something more.
class MainLineProp_Carnival : public Prop {
public:
    void OnGeneratedByMerge() override;
};
