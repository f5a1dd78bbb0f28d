/*
 * Works out who a rival is by hashing the installation number, the group name and the seat into
 * two seeds. The group seed is common to all its seats and settles names and faces, while the
 * seat's own seed feeds Luck. Of all this, just the installation number is stored.
 */
#include "game/events/competitions/rivals/Rival.h"

#include "game/data/tables/RandomNamesConfig.h"
#include "game/events/common/NeighbourFaces.h"

namespace {

uint64_t Mix(uint64_t seed, uint64_t more)
{
    Random random(seed ^ more * 0xd6e8feb86659fd93);
    // A statement of its own fixes which draw becomes the high half; inside one expression the
    // order of the two calls would be unspecified.
    const uint64_t high = random.Next();
    return high << 32 | random.Next();
}

uint64_t HashOf(std::string_view text)
{
    uint64_t hash = 0xcbf29ce484222325;
    for (const char letter : text)
        hash = (hash ^ static_cast<unsigned char>(letter)) * 0x100000001b3;
    return hash;
}

} // namespace

int64_t Rival::Installation(Documents& documents)
{
    constexpr const char* Path = "Rivals/Installation";
    if (const Documents::Fields known = documents.Read(Path))
        return FieldOf(*known, "Number", int64_t());
    const int64_t number = Random::FromEntropy().Next();
    documents.Write(Path, {{"Number", number}});
    return number;
}

Rival::Rival(int64_t installation, std::string_view groupName, int seat)
    : group(Mix(static_cast<uint64_t>(installation), HashOf(groupName))), seed(Mix(group, static_cast<uint64_t>(seat))),
      seat(seat)
{
}

std::string Rival::Name() const
{
    std::vector<RobotName> names = RandomNamesConfig::Get().RandomNames;
    // Each seat shuffles with the same seed, so seats 1 and 2 take neighbouring entries of one
    // common order.
    Random(group).Shuffle(names);
    return names.at(static_cast<size_t>(seat) % names.size()).Name;
}

int Rival::HeadId() const
{
    Random chance(group);
    return NeighbourFaces::Deal(chance, seat).back();
}

Random Rival::Luck(uint64_t thing) const
{
    return Random(Mix(seed, thing));
}
