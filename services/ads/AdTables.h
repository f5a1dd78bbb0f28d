#pragma once

#include "engine/core/Current.h"

#include <map>
#include <string>
#include <vector>

// What we have agreed on with the ad networks: the ids of our places for ads, and the price floors that a request may
// name. Dollars for a thousand views.
class AdTables : public Current<AdTables> {
public:
    using Ids = std::vector<std::string>;

    const Ids& IdsOf(const std::string& list); // in the order in which they are to be tried
    const std::string& IdOf(const std::string& list) { return IdsOf(list).at(0); }
    const std::vector<float>& FloorsOf(const std::string& groups); // "INTGroup": those of INTGroup1 and on
    float FloorOfPlace(const std::string& id);                     // 0: it takes any ad
    float FloorOfGroup(const std::string& name);                   // "INTGroup7"

private:
    void Read();

    bool isRead = false;
    std::map<std::string, Ids> lists;
    std::map<std::string, std::vector<float>> floors;
    std::map<std::string, float> places;
};
