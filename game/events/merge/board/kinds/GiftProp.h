#pragma once

#include "game/events/merge/board/kinds/GeneratorProp.h"

// The thanks of a partner in trade: a generator with what the deal was worth. Its "Worth" is the deal's number.
class GiftProp : public GeneratorProp {
protected:
    PropBag InitializeCanGenerateProps() const override;
};
