/*
 * Checks that Restore makes a lost texture again from its source and leaves one that is still
 * there alone.
 */
#include "tests/engine/render/DrawingTest.h"

#include <GLES3/gl3.h>

class RestoreTest : public DrawingTest {};

TEST_F(RestoreTest, what_the_device_lost_is_made_anew)
{
    std::shared_ptr<Texture> page = Paint(2, "rg");
    page->source = [] { // in green, to tell them apart
        Picture green{20, 10, 4, {}};
        for (int i = 0; i < 20 * 10; ++i)
            green.pixels.insert(green.pixels.end(), {0, 255, 0, 255});
        return green;
    };
    Add({-100, -100, 200, 200}, page);
    Draw();
    EXPECT_EQ(At(-90, 0), "#FF0000");
    screen->renderer.Restore();
    Draw();
    EXPECT_EQ(At(-90, 0), "#FF0000") << "nothing was lost, nothing is loaded again";

    // Takes the textures away behind the renderer's back. GL ignores names that aren't in use, so
    // the whole range can be tried.
    for (GLuint name = 1; name < 100; ++name)
        glDeleteTextures(1, &name);
    screen->renderer.Restore();
    Draw();
    EXPECT_EQ(At(-90, 0), "#00FF00");
}
