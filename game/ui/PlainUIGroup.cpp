#include "game/ui/UIGroup.h"

// A layer of the screen that only holds its forms: called like its object, and of the type that the layout gives it.
class PlainUIGroup : public UIGroup {
public:
    std::string_view GroupName() const override { return Name(); }
    UIGroupType GroupType() const override { return type; }
    void OnShow() override { SetActive(true); }
    void OnHide(bool) override { SetActive(!leaves); }

private:
    UIGroupType type = UIGroupType::Static;
    bool leaves = false; // with the map
    FIELDS(PlainUIGroup, UIGroup, type, leaves)
};
COMPONENT(PlainUIGroup)
