#pragma once

#include <filesystem>

#include "tk/owned.h"

namespace trumpwell::tk {

// A picture in memory: four bytes a pixel, red, green, blue and opacity.
struct Picture
{
    int width = 0, height = 0;
    std::vector<unsigned char> pixels;
};
Picture read_picture(const std::filesystem::path& file);  // PNG or GIF
Picture scaled(const Picture& picture, int width, int height);  // with antialiasing

// A picture as widgets and canvases show it. It vanishes from them with its image.
class Image
{
  public:
    explicit Image(const Picture& picture);

    const std::string& name() const { return owned_.name(); }
    int width() const { return call("image", "width", name()); }
    int height() const { return call("image", "height", name()); }

  private:
    Owned owned_{"image", {"image", "delete"}};
};

// Pictures that are shown together at one size, like those of the cards. Each is read once. When one is asked for at a
// new size, all of them are scaled, side by side.
class Album
{
  public:
    explicit Album(const std::vector<std::filesystem::path>& files);
    Image image(const std::filesystem::path& file, int width, int height);

  private:
    struct Page
    {
        std::filesystem::path file;
        Picture original, shown;
    };
    std::vector<Page> pages_;
    int width_ = 0, height_ = 0;
};

}  // namespace trumpwell::tk
