#pragma once

#include "game/ui/UIGroup.h"

// The layers of the map come and go with it.
void ShowMapLayers(bool areShown);

// Those that do so from the edge of the screen they stand at.
class MapEdgeUIGroup : public UIGroup {
public:
    UIGroupType GroupType() const override { return UIGroupType::Static; }
    void OnShow() override;
    void OnHide(bool skipAnim) override;

protected:
    // Positions from where the layer rests, and the seconds to them.
    struct Way {
        Vec2 beyond; // it comes a little too far, and settles
        float coming;
        float delay;
        Vec2 away;
        float leaving;
        bool mayJump = true; // away, when there is no time
    };
    virtual Way OwnWay() const = 0;

    FIELDS(MapEdgeUIGroup, UIGroup)
};

class MapTopUIManager : public MapEdgeUIGroup {
public:
    std::string_view GroupName() const override { return "TopUI"; }

protected:
    Way OwnWay() const override { return {{0, -50}, 0.2f, 0, {0, 500}, 0.1f}; }

    FIELDS(MapTopUIManager, MapEdgeUIGroup)
};

class MapSliderUIManager : public MapEdgeUIGroup {
public:
    std::string_view GroupName() const override { return "SliderUI"; }

protected:
    Way OwnWay() const override { return {{0, 20}, 0.2f, 0, {0, -360}, 0.2f, false}; }

    FIELDS(MapSliderUIManager, MapEdgeUIGroup)
};

// A column of small forms, in the order in which they were opened.
class MapColumnUIGroup : public MapEdgeUIGroup {
public:
    void RefreshLayout() override;

protected:
    virtual float Side() const = 0; // -1: left
    Way OwnWay() const override { return {{-60 * Side(), 0}, 0.15f, 0.15f, {300 * Side(), 0}, 0.2f}; }

    FIELDS(MapColumnUIGroup, MapEdgeUIGroup)
};

class MapLeftUIManager : public MapColumnUIGroup {
public:
    std::string_view GroupName() const override { return "LeftUI"; }

protected:
    float Side() const override { return -1; }

    FIELDS(MapLeftUIManager, MapColumnUIGroup)
};

class MapRightUIManager : public MapColumnUIGroup {
public:
    std::string_view GroupName() const override { return "RightUI"; }
    void RefreshLayout() override;

protected:
    float Side() const override { return 1; }

    FIELDS(MapRightUIManager, MapColumnUIGroup)
};
