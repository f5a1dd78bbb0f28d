/*
 * Renders an SVG through librsvg and cairo straight into the memory of a Picture, then puts the
 * bytes into the order red, green, blue, alpha. Errors of the library become exceptions through
 * ThrowIfAny.
 */
#include "bake/DrawingFile.h"

#include <cmath>
#include <librsvg/rsvg.h>
#include <memory>
#include <stdexcept>

namespace {

void ThrowIfAny(GError* error)
{
    if (!error)
        return;
    const std::string message = error->message;
    g_error_free(error);
    throw std::runtime_error(message);
}

} // namespace

Picture ReadDrawing(const std::filesystem::path& svg, float times)
{
    const double zoom = std::round(times * 1e6) / 1e6; // what floats add at the end would often be a pixel more
    GError* error = nullptr;
    const std::unique_ptr<RsvgHandle, void (*)(void*)> drawing(rsvg_handle_new_from_file(svg.c_str(), &error),
                                                               g_object_unref);
    ThrowIfAny(error);
    RsvgRectangle whole{};
    if (!rsvg_handle_get_intrinsic_size_in_pixels(drawing.get(), &whole.width, &whole.height))
        throw std::runtime_error("the drawing needs a width and a height");

    // A width of 100 at 1.2f gives 120; without the rounding above, 1.2f is a little more than 1.2
    // and would give 121.
    Picture picture{
        static_cast<int>(std::ceil(whole.width * zoom)), static_cast<int>(std::ceil(whole.height * zoom)), 4, {}};
    // The surface draws into this memory, so it must have its size before and keep it until the
    // surface is gone. Zeros are transparent.
    picture.pixels.resize(static_cast<size_t>(picture.width * picture.height) * 4);
    cairo_surface_t* surface = cairo_image_surface_create_for_data(picture.pixels.data(), CAIRO_FORMAT_ARGB32,
                                                                   picture.width, picture.height, picture.width * 4);
    cairo_t* context = cairo_create(surface);
    cairo_scale(context, zoom, zoom);
    // whole stays in unzoomed pixels, as the context does the scaling.
    rsvg_handle_render_document(drawing.get(), context, &whole, &error);
    cairo_destroy(context);
    cairo_surface_destroy(surface);
    // Thrown after context and surface are released, so that a failure does not leak them.
    ThrowIfAny(error);
    for (size_t i = 0; i < picture.pixels.size(); i += 4)
        std::swap(picture.pixels[i], picture.pixels[i + 2]); // blue came first
    return picture;
}
