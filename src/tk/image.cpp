#include "tk/image.h"

#include <stb_image.h>
#include <stb_image_resize.h>
#include <tcl.h>
#include <tk.h>

#include <algorithm>
#include <atomic>
#include <functional>
#include <memory>
#include <thread>

#include "basis/dateien.h"
#include "basis/versuche.h"
#include "tk/interp.h"

namespace trumpwell::tk {

namespace {

constexpr int channels = 4, opacity = 3;

void side_by_side(size_t count, const std::function<void(size_t)>& step)
{
    std::atomic<size_t> next = 0;
    const auto worker = [&] {
        for (size_t i; (i = next++) < count;) step(i);
    };
    std::vector<std::jthread> helpers;
    for (unsigned i = 1; i < std::thread::hardware_concurrency(); ++i) helpers.emplace_back(worker);
    worker();
}

Picture resample(const Picture& picture, int width, int height, stbir_filter filter)
{
    width = std::max(width, 1), height = std::max(height, 1);
    Picture result{width, height, std::vector<unsigned char>(size_t(width) * size_t(height) * channels)};
    stbir_resize_uint8_generic(picture.pixels.data(), picture.width, picture.height, 0, result.pixels.data(), width,
                               height, 0, channels, opacity, 0, STBIR_EDGE_CLAMP, filter, STBIR_COLORSPACE_LINEAR,
                               nullptr);
    return result;
}

Picture half_as_large(const Picture& picture)
{
    return resample(picture, picture.width / 2, picture.height / 2, STBIR_FILTER_BOX);
}

}  // namespace

Picture decode_picture(std::string_view bytes)
{
    Picture picture;
    int found = 0;
    const auto* data = reinterpret_cast<const stbi_uc*>(bytes.data());
    const std::unique_ptr<stbi_uc, void (*)(void*)> pixels(
        stbi_load_from_memory(data, static_cast<int>(bytes.size()), &picture.width, &picture.height, &found, channels),
        stbi_image_free);
    if (!pixels) throw Error(std::string("the picture can't be read: ") + stbi_failure_reason());
    picture.pixels.assign(pixels.get(), pixels.get() + size_t(picture.width) * size_t(picture.height) * channels);
    return picture;
}

Picture read_picture(const std::filesystem::path& file) { return decode_picture(lies_datei(file)); }

Picture scaled(const Picture& picture, int width, int height)
{
    return resample(picture, width, height, STBIR_FILTER_CATMULLROM);
}

Image::Image(const Picture& picture)
{
    call("image", "create", "photo", name());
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

void Album::Page::show(int width, int height)
{
    if (sizes.empty()) sizes.push_back(read_picture(file));
    while (sizes.back().height > 150) sizes.push_back(half_as_large(sizes.back()));
    const auto is_enough = [&](const Picture& picture) { return picture.width >= width && picture.height >= height; };
    const auto smallest = std::find_if(sizes.rbegin(), sizes.rend(), is_enough);
    shown = scaled(smallest == sizes.rend() ? sizes.front() : *smallest, width, height);
}

Album::Album(const std::vector<std::filesystem::path>& files)
{
    for (const auto& file : files) pages_.push_back({file, {}, {}});
}

Image Album::image(const std::filesystem::path& file, int width, int height)
{
    if (width != width_ || height != height_) {
        side_by_side(pages_.size(), [&](size_t i) { versuche([&] { pages_[i].show(width, height); }); });
        width_ = width, height_ = height;
    }
    const auto page = std::ranges::find(pages_, file, &Page::file);
    if (page == pages_.end() || page->shown.pixels.empty()) return Image(scaled(read_picture(file), width, height));
    return Image(page->shown);
}

}  // namespace trumpwell::tk
