/*
 * Keeps one generator, seeded from entropy, which all callers of Dice() advance together.
 */
#include "game/framework/Dice.h"

#include "game/framework/PerGame.h"

namespace {

struct Thrown {
    Random random = Random::FromEntropy();
};
PerGame<Thrown> dice;

} // namespace

Random& Dice()
{
    return dice->random;
}
