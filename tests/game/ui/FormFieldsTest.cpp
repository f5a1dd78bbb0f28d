#include "engine/assets/Assets.h"
#include "engine/scene/ComponentField.h"
#include "engine/scene/Layout.h"
#include "tests/GameUnderTest.h"

namespace {

class FormFields : public GameUnderTest {
protected:
    static bool IsEmpty(const ComponentField& field, Component& component)
    {
        const FieldValue value = field.In(component);
        if (field.IsListOfReferences())
            return !field.Type().element->mayBeMissing && field.Type().count(value.at) == 0;
        return field.IsReference() && !field.Type().mayBeMissing && !*static_cast<Ref<Object>*>(value.at);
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
