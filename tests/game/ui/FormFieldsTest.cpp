#include "engine/assets/Assets.h"
#include "engine/scene/ComponentField.h"
#include "engine/scene/Layout.h"
#include "game/data/PlayerDataComponent.h"
#include "game/ui/GameUIComponent.h"
#include "tests/GameUnderTest.h"

namespace {

class FormFields : public GameUnderTest {
protected:
    static bool IsEmpty(const ComponentField& field, Component& component)
    {
        const FieldValue value = field.In(component);
        const bool isList = field.IsListOfReferences();
        if (!isList && !field.IsReference())
            return false;
        const FieldType& type = isList ? *field.Type().element : field.Type();
        return !type.mayBeMissing && !*static_cast<Ref<Object>*>(isList ? field.Type().at(value.at, 0) : value.at);
    }
};

} // namespace

// A field that finds nothing of its name stops its form when it is first used. One that may be missing is an
// OptionalRef.
TEST_F(FormFields, are_all_in_the_layout)
{
    std::string missing;
    for (const std::string& name : engine.assets.Keys(AssetKind::Layout)) {
        if (name == "Game")
            continue; // runs already, and there is only one
        SceneObject& made = Instantiate(name);
        for (Component* component : made.GetAllBelow<Component>(true))
            for (const ComponentField& field : ComponentField::Of(*component))
                if (IsEmpty(field, *component))
                    missing += name + ".xml: " + component->Path() + " has no " + std::string(field.Name()) +
                               " for its " + component->Type().info().name + "\n";
        made.Destroy();
        engine.Frame(0);
    }
    EXPECT_EQ(missing, "");
}

TEST_F(FormFields, that_find_nothing_keep_a_form_closed_and_the_game_goes_on)
{
    GameManager::PlayerData().SetNowLevel(60);
    for (auto [form, part] : {std::pair("NormalTurntable", "TurntablePrize"), {"TilePassMainMenu", "TilePassColumn"}}) {
        AddLayout(part, "<");
        GameManager::UI().ShowUIForm(form);
        Wait(1);
        EXPECT_FALSE(GameManager::UI().HasUIForm(form)) << form;
        EXPECT_NE(log.Said(), "") << form;
    }
}
