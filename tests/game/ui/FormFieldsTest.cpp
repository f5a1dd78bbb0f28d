#include "engine/assets/Assets.h"
#include "engine/scene/ComponentField.h"
#include "engine/scene/Layout.h"
#include "game/ui/UIForm.h"
#include "tests/GameUnderTest.h"

#include <algorithm>

using FormFields = GameUnderTest;

// A field that finds nothing of its name would stop its form when it is first used.
TEST_F(FormFields, are_all_in_the_layout)
{
    std::string missing;
    for (const std::string& name : engine.assets.Keys(AssetKind::Layout)) {
        const ComponentClass* type = ComponentClass::Find(name);
        if (!type || !type->info().IsA(&TagOf<UIForm>))
            continue;
        UIForm& form = Instantiate<UIForm>(name);
        const std::vector<std::string>& own = type->info().FieldNames();
        for (const ComponentField& field : ComponentField::Of(form))
            if (field.IsReference() && std::find(own.begin(), own.end(), field.Name()) != own.end() &&
                !*static_cast<Ref<Object>*>(field.In(form).at))
                missing += name + ".xml has no " + std::string(field.Name()) + "\n";
        form.Destroy();
    }
    EXPECT_EQ(missing, "");
}
