#pragma once

#include "engine/core/Current.h"

#include <string>
#include <vector>

// What downloads need to know of the home decoration. The decoration model answers; without it the player stands at the
// first area.
class IDecorationAreas : public Current<IDecorationAreas> {
public:
    virtual int DecorationAreaID() const = 0; // the highest unlocked
    virtual std::string GetAreaNameById(int areaId) const = 0;
    virtual int GetAlteredDecorationAreaID(int areaId) const = 0;
    virtual bool CheckTargetAreaIsComplete(int areaId) const = 0;
    virtual std::string GetNowAreaResourceName() const = 0;
    virtual std::vector<std::string> GetNeedDownNameList() const = 0; // in the order of decorating

    static int CurrentId() { return Exists() ? Get().DecorationAreaID() : 1; }
    static std::string NameOf(int areaId);
    static int Altered(int areaId) { return Exists() ? Get().GetAlteredDecorationAreaID(areaId) : areaId; }

protected:
    IDecorationAreas() = default;
    ~IDecorationAreas() = default;
};
