/*
 * Decodes picture files into plain RGBA memory, scales them and copies them into Tk photo images.
 * An album keeps for each file the full picture and its latest scaled copy. Its threads touch
 * nothing but those pages; the calls to Tk are made in the constructor of Image, on the thread
 * that asks for one.
 */
#include "tk/image.h"

#include <stb_image.h>
#include <stb_image_resize.h>
#include <tcl.h>
#include <tk.h>

#include <algorithm>
#include <future>
#include <memory>
#include <set>

#include "basis/dateien.h"
#include "tk/interp.h"

namespace trumpwell::tk {

constexpr int channels = 4, opacity = 3;

Picture read_picture(const std::filesystem::path& file)
{
    const std::string bytes = lies_datei(file);
    const auto* data = reinterpret_cast<const stbi_uc*>(bytes.data());
    Picture picture;
    int found = 0;
    // The buffer belongs to stb and is freed on every way out, even if the copy below throws.
    // Asking for four channels gives RGBA whatever the file holds; its own number only lands in
    // `found`.
    const std::unique_ptr<stbi_uc, void (*)(void*)> pixels(
        stbi_load_from_memory(data, static_cast<int>(bytes.size()), &picture.width, &picture.height, &found, channels),
        stbi_image_free);
    if (!pixels) throw Error("the picture " + file.string() + " can't be read: " + stbi_failure_reason());
    picture.pixels.assign(pixels.get(), pixels.get() + size_t(picture.width) * size_t(picture.height) * channels);
    return picture;
}

Picture scaled(const Picture& picture, int width, int height)
{
    width = std::max(width, 1), height = std::max(height, 1);
    Picture result{width, height, std::vector<unsigned char>(size_t(width) * size_t(height) * channels)};
    // Strides of 0 mean rows without gaps. Naming the opacity channel weights colours by opacity,
    // so the hidden colour of transparent pixels doesn't bleed into the edges.
    stbir_resize_uint8_generic(picture.pixels.data(), picture.width, picture.height, 0, result.pixels.data(), width,
                               height, 0, channels, opacity, 0, STBIR_EDGE_CLAMP, STBIR_FILTER_CATMULLROM,
                               STBIR_COLORSPACE_LINEAR, nullptr);
    return result;
}

Image::Image(const Picture& picture)
{
    call("image", "create", "photo", name());
    // A row of 70 pixels has a pitch of 280 bytes. Tk only reads the block and copies it, so the
    // picture needn't outlive this call.
    Tk_PhotoImageBlock block{const_cast<unsigned char*>(picture.pixels.data()),
                             picture.width,
                             picture.height,
                             picture.width * channels,
                             channels,
                             {0, 1, 2, opacity}};
    const auto photo = Tk_FindPhoto(interp(), name().c_str());
    if (Tk_PhotoPutBlock(interp(), photo, &block, 0, 0, picture.width, picture.height, TK_PHOTO_COMPOSITE_SET) !=
        TCL_OK)
        throw Error(Tcl_GetStringResult(interp()));
}

bool Album::Page::has_size(int width, int height) const
{
    return !shown.pixels.empty() && shown.width == width && shown.height == height;
}

// Each size is made from the original, so repeated scaling loses nothing. Opacity 127 becomes 0,
// 128 becomes 255.
void Album::Page::scale(const std::filesystem::path& file, int width, int height)
{
    if (original.pixels.empty()) original = read_picture(file);
    shown = scaled(original, width, height);
    // For a single half transparent pixel Tk reads the screen back each time it draws the picture.
    for (size_t i = opacity; i < shown.pixels.size(); i += channels) shown.pixels[i] = shown.pixels[i] < 128 ? 0 : 255;
}

// A picture that can't be read fails when it is asked for.
void Album::prepare(const std::vector<std::filesystem::path>& files, int width, int height)
{
    // The set below drops duplicates, so no two threads work on one page. Pages are inserted on
    // this thread alone, and a map never moves its entries, so the pointers hold.
    std::vector<std::future<void>> steps;  // their end waits for them all
    for (const auto& file : std::set(files.begin(), files.end()))
        if (Page& page = pages_[file]; !page.has_size(width, height))
            steps.push_back(std::async(std::launch::async, &Page::scale, &page, file, width, height));
}

Image Album::image(const std::filesystem::path& file, int width, int height)
{
    Page& page = pages_[file];
    if (!page.has_size(width, height)) page.scale(file, width, height);
    return Image(page.shown);
}

}  // namespace trumpwell::tk
