#pragma once

#include "engine/core/Delegate.h"

#include <functional>
#include <string>

// How two who want a duel find each other: they draw numbers from one counter, the first and the second play against
// each other, the third and the fourth, and so on. Each writes a document of their own, and looks into the other's.
class PkPairing {
public:
    static constexpr int PartnerOf(int position) { return position % 2 ? position + 1 : position - 1; }

    // Draws a number, and waits for the other. Answers once: after five seconds when no number comes, and twelve later
    // when nobody does.
    static void Find(std::function<void(bool isFound)> done);
    static void SaveSelf();  // the player's gloves
    static void AddListen(); // to the rival's
    static void RemoveListen();

    // Before a result is told: what the rival has won while the game was closed counts. Answers once, after three
    // seconds at the latest; then what is known has to do.
    static void HearLast(const Action& done);

    // The documents of a group: all who play in that week, at that stage.
    static std::string GroupPath(const std::string& group, int week, int stage);
    static std::string PlayerPath(const std::string& groupPath, int position);

private:
    static void GetServicePosNum(std::function<void(bool isWell)> done);
};
