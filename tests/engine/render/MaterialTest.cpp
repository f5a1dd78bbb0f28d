/*
 * Checks that the shaders draw pictures and letters without a word in the log, that chosen ones
 * give the expected pixels, and that values stay with the material they were set on. AddWith shows
 * a material on a square from -100 to 100, red unless told otherwise.
 */
#include "engine/core/Log.h"
#include "engine/render/ShaderText.h"
#include "tests/engine/render/DrawingTest.h"

// A letter that fills its rectangle: a picture of distances, with its edge cut at the middle.
class Letter : public Graphic {
protected:
    void FillMesh(Mesh& mesh) override
    {
        // The mesh is given the address of a member, so the texture has to live as long as the
        // letter.
        mesh.Use(&distances);
        mesh.AddQuad(LocalRect(), {0, 0, 1, 1}, 0xffffffff, 0x01007fff);
    }

private:
    // A single pixel of 255 reads the same everywhere, so no point of the quad falls outside the
    // letter.
    Texture distances{Picture{1, 1, 1, {255}}};
    FIELDS(Letter, Graphic)
};

class MaterialTest : public DrawingTest {
protected:
    Image& AddWith(std::shared_ptr<Material> material, Color color = Red)
    {
        Image& image = Add({-100, -100, 200, 200}, color);
        image.SetMaterial(std::move(material));
        return image;
    }
};

TEST_F(MaterialTest, every_shader_works_on_pictures_and_letters)
{
    std::vector<std::string> errors;
    // Messages of any level are collected, as a graphic that fails doesn't stop Draw. The old sink
    // has to come back before errors goes out of scope, since this one refers to it.
    LogSink before = SetLogSink([&](LogLevel, std::string_view message) { errors.emplace_back(message); });
    for (std::string_view name : ShaderText::Names()) {
        Image& image = AddWith(Material::Create(std::string(name)));
        Letter& letter = canvas->AddChild("letter").Add<Letter>();
        letter.SetPosition({300, 0});
        letter.SetSize({200, 200});
        letter.SetMaterial(image.GetMaterial());
        Draw();
        image.ThisObject().Destroy();
        letter.ThisObject().Destroy();
    }
    SetLogSink(before);
    EXPECT_EQ(errors, std::vector<std::string>());
}

TEST_F(MaterialTest, looks)
{
    struct Case {
        const char* shader;
        std::vector<std::pair<const char*, Color>> values;
        std::vector<std::pair<Vec2, const char*>> expected;
    };
    // A case without values shows the shader's defaults. Add puts red on blue and gives FF00FF.
    // The outline of 20 reaches from the edge at 100 to 120, so 110 is green and 130 is not. A
    // hole of 0.5 takes 100 of the 200 units and ends at x 50, between 40 and 70. Reveal at 0.5
    // shows x 50 but not yet the corner.
    const Case cases[] = {
        {"Grey", {}, {{{0, 0}, "#4C4C4C"}}},
        {"Grey", {{"_Amount", {0}}}, {{{0, 0}, "#FF0000"}}},
        {"Add", {}, {{{0, 0}, "#FF00FF"}, {{150, 0}, "#0000FF"}}},
        {"Outline",
         {{"_Color", Green}, {"_Size", {20}}},
         {{{0, 0}, "#FF0000"}, {{110, 0}, "#00FF00"}, {{130, 0}, "#0000FF"}}},
        {"Hole", {{"_Size", {0.5f, 0.5f, 0, 0}}}, {{{0, 0}, "#0000FF"}, {{40, 0}, "#0000FF"}, {{70, 0}, "#FF0000"}}},
        {"Reveal", {{"_Progress", {0}}}, {{{0, 0}, "#0000FF"}}},
        {"Reveal", {{"_Progress", {0.5f}}}, {{{50, 0}, "#FF0000"}, {{90, 90}, "#0000FF"}}},
        {"Reveal", {}, {{{95, 95}, "#FF0000"}}},
        {"Dissolve", {}, {{{50, 50}, "#FF0000"}}},
        {"Dissolve", {{"_Amount", {1}}}, {{{50, 50}, "#0000FF"}}},
    };
    // A ground in blue tells what a shader cuts away from what it paints black.
    Add({-500, -500, 1000, 1000}, Blue);
    for (const Case& each : cases) {
        std::shared_ptr<Material> material = Material::Create(each.shader);
        for (const auto& [name, value] : each.values)
            material->Set(name, value);
        Image& image = AddWith(material);
        Draw();
        for (const auto& [place, color] : each.expected)
            EXPECT_EQ(At(place.x, place.y), color) << each.shader << " at " << place.ToText();
        // The next material must lie on the blue ground, not on this image.
        image.ThisObject().Destroy();
    }
}

TEST_F(MaterialTest, what_one_material_sets_is_not_seen_in_another_of_its_shader)
{
    std::shared_ptr<Material> changed = Material::Create("Bar");
    // Turns the first image white. The second material never sets this value, so it would turn
    // white too if the value stayed in the shader they share.
    changed->Set("_ImageFlash", 1.0f);
    AddWith(changed);
    AddWith(Material::Create("Bar")).SetPosition({300, 0});
    Draw();
    EXPECT_EQ(At(0, 0), "#FFFFFF");
    EXPECT_EQ(At(300, 0), "#FF0000");
}
