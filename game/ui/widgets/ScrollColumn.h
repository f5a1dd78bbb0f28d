#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Object.h"
#include "engine/scene/SceneObject.h"

#include <string>

class ScrollArea;

// One row of a ScrollArea: what it shows, and how its content is made and given back. It lives as long as it stands in
// the list; its content only while it is near the window.
class ScrollColumn : public Object {
public:
    ScrollColumn(ScrollArea& scrollArea, std::string id, float height)
        : id(std::move(id)), scrollArea(scrollArea), height(height)
    {
    }

    const std::string& ID() const { return id; }
    SceneObject* Instance() const { return instance.Get(); } // its content; null while there is none
    float Height() const { return height; }
    int Index() const { return index; } // from the top

    virtual std::string ColumnName() const { return name; }
    virtual void Spawn(ActionOf<bool> callback) = 0; // now or later; told whether the content was made for this call
    virtual void Unspawn() = 0;                      // gives the content back
    virtual void Release() = 0;                      // the same, for good
    virtual void Refresh() = 0;
    virtual bool CheckSpawnComplete() const { return true; } // false while its content is being loaded
    virtual void Unlock() {}                                 // the rest is for rows of rewards
    virtual void RefreshRewardStatus() {}
    virtual void ClaimAll() {}

protected:
    std::string id;
    Ref<ScrollArea> scrollArea;
    Ref<SceneObject> instance;
    float height;
    std::string name;

private:
    friend class ScrollArea;
    int index = 0;
    float centre = 0; // of its place in the list, below the upper end
};
