/*
 * Compresses a picture into the bytes of a lossless WebP file, which the library gathers in a
 * memory writer. Failures of the compression are thrown once picture and writer are released.
 */
#include "bake/PageFile.h"

#include <memory>
#include <stdexcept>
#include <webp/encode.h>

std::string EncodePage(const Picture& page)
{
    WebPConfig config;
    WebPPicture picture;
    WebPMemoryWriter writer;
    if (!WebPConfigInit(&config) || !WebPConfigLosslessPreset(&config, 1) || !WebPPictureInit(&picture))
        throw std::runtime_error("The installed WebP library does not fit its headers");
    config.exact = 1; // premultiplied colours may glow where they cover nothing
    WebPMemoryWriterInit(&writer);
    // Must be set before the import, which otherwise converts to YUV and loses colour.
    picture.use_argb = 1;
    picture.width = page.width;
    picture.height = page.height;
    picture.writer = WebPMemoryWrite;
    picture.custom_ptr = &writer;
    const bool isDone =
        WebPPictureImportRGBA(&picture, page.pixels.data(), page.width * 4) && WebPEncode(&config, &picture);
    // Copied before the writer's memory is freed below.
    std::string bytes(reinterpret_cast<const char*>(writer.mem), writer.size);
    WebPPictureFree(&picture);
    WebPMemoryWriterClear(&writer);
    if (!isDone)
        throw std::runtime_error("A page could not be compressed: error " + std::to_string(picture.error_code));
    return bytes;
}
