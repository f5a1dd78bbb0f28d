// What the trading themes call things that do the same as others.

#include "game/events/merge/board/kinds/DefaultProp.h"
#include "game/events/merge/board/kinds/GiftProp.h"
#include "game/events/merge/trade/EgyptProp.h"
#include "game/events/merge/trade/TradeGemProp.h"

namespace {

using FlowerProp = TradeGemProp;
using TradeSnowProp = TradeGemProp;
// An alias is the same type, so the casts to TradeGemProp in TradeMainMenu catch these two as
// well.
PROP_KIND(FlowerProp)
PROP_KIND(TradeSnowProp)

using ChocolateProp = EgyptProp;
using CanGenerateProp = EgyptProp;
using DecorateProp = DefaultProp;
// Whatever is changed in EgyptProp changes both of its names here.
PROP_KIND(ChocolateProp)
PROP_KIND(CanGenerateProp)
PROP_KIND(DecorateProp)

using CoinBagProp = NormalProp;
using BalloonProp = NormalProp;
using LoveNormalProp = NormalProp;
// As plain NormalProp these are not wanted by the partner, and they can still be tapped while a
// gift is on its way.
PROP_KIND(CoinBagProp)
PROP_KIND(BalloonProp)
PROP_KIND(LoveNormalProp)

using LoveCanGenerateProp = GeneratorProp;
using LoveGiftProp = GiftProp;
PROP_KIND(LoveCanGenerateProp)
PROP_KIND(LoveGiftProp)

} // namespace
