#pragma once

#include "engine/scene/Component.h"

#include <functional>

// Tells when its object comes into the picture and when it leaves it.
class ZorvVisible : public Component {
public:
    bool IsVisible() const { return isSeen; }
    std::function<void(bool isVisible)> OnChangeVisibleCallback;

protected:
    void LateInFrame() override;
    void WhenDisabled() override { Change(false); }

private:
    void Change(bool isVisible);
    bool isSeen = false;

    FIELDS(ZorvVisible, Component)
};
