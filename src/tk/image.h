#pragma once

#include <filesystem>
#include <map>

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

// Pictures that are shown again and again, like those of the cards. Each is read once and scaled once for a size.
class Album
{
  public:
    void prepare(const std::vector<std::filesystem::path>& files, int width, int height);  // side by side
    Image image(const std::filesystem::path& file, int width, int height);

  private:
    struct Page
    {
        Picture original, shown;
        bool has_size(int width, int height) const;
        void scale(const std::filesystem::path& file, int width, int height);
    };
    std::map<std::filesystem::path, Page> pages_;
};

}  // namespace trumpwell::tk
