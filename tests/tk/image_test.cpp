/*
 * Checks how pictures are scaled, read from files and handed to Tk, using generated pictures whose
 * correct pixels can be worked out by hand. half_black supplies the raw RGBA bytes, scaled or
 * read_picture transforms them, and an Image makes the result a Tk image that pixel can query. The
 * album test runs the same path over several files and sizes with one shared Album. The last test
 * reads the card pictures from the script directory instead.
 */
#include "tk/image.h"

#include <fstream>

#include "basis/dateien.h"
#include "fenster.h"
#include "ordner.h"

namespace trumpwell::tk {
namespace {

using Images = Fenster;

// Black at the left, white at the right, and a column without any colour at the very right.
Picture half_black(int width, int height)
{
    Picture picture{width, height, {}};
    for (int i = 0; i < width * height; ++i) {
        const int x = i % width;
        // With a width of 10, columns 0 to 4 are black, 5 to 8 white, and column 9 is black with
        // opacity 0.
        const unsigned char shade = x < width / 2 || x == width - 1 ? 0 : 255;
        picture.pixels.insert(picture.pixels.end(),
                              {shade, shade, shade, static_cast<unsigned char>(x == width - 1 ? 0 : 255)});
    }
    return picture;
}

std::vector<int> pixel(const Image& image, int x, int y) { return call(image, "get", x, y); }

TEST_F(Images, AreScaledToAnySizeWithSoftEdges)
{
    const Picture picture = half_black(101, 40);
    // The last pair asks for no width and a negative height; both are raised to 1, so the result
    // is still a valid image.
    const std::pair<int, int> sizes[] = {{93, 125}, {50, 20}, {7, 3}, {300, 200}, {1, 1}, {0, -4}};
    for (const auto& [width, height] : sizes) {
        const Image image(scaled(picture, width, height));
        EXPECT_EQ(image.width(), std::max(width, 1));
        EXPECT_EQ(image.height(), std::max(height, 1));
    }
    const Image small(scaled(picture, 7, 3));
    EXPECT_EQ(pixel(small, 0, 1), (std::vector{0, 0, 0}));
    EXPECT_EQ(pixel(small, 5, 1), (std::vector{255, 255, 255}));
    // The middle one of 7 pixels spans about columns 43 to 58 of the 101, across the edge at 50,
    // so it has to be a grey.
    EXPECT_GT(pixel(small, 3, 1)[0], 60);
    EXPECT_LT(pixel(small, 3, 1)[0], 200);
}

TEST_F(Images, StayTransparentWhereTheyWere)
{
    const Image image(half_black(10, 10));
    EXPECT_TRUE(bool(call(image, "transparency", "get", 9, 5)));
    EXPECT_FALSE(bool(call(image, "transparency", "get", 8, 5)));
    // Four bytes per pixel put the opacity of pixel 9 in the first row at 4 * 9 + 3 = 39.
    const int opacity = scaled(half_black(100, 100), 10, 10).pixels[39];
    EXPECT_GT(opacity, 200);  // a tenth of the last column shows through
    EXPECT_LT(opacity, 255);
}

TEST_F(Images, AreReadFromFiles)
{
    const Testordner folder;
    const Image original(half_black(8, 4));
    for (const char* format : {"png", "gif"}) {
        // The ending names no format, so the reader can't go by it; the blank and the umlaut test
        // the path as well.
        const auto file = folder.pfad / "Treff König.bild";
        call(original, "write", file.string(), "-format", format);
        const Picture picture = read_picture(file);
        EXPECT_EQ(picture.width, 8) << format;
        EXPECT_EQ(picture.pixels, half_black(8, 4).pixels) << format;
    }
    // The temporary stream closes at the end of the statement, so the text is in the file before
    // it is read.
    std::ofstream(folder.pfad / "kaputt.png") << "kein Bild";
    EXPECT_THROW(read_picture(folder.pfad / "kaputt.png"), Error);
    EXPECT_THROW(read_picture(folder.pfad / "fehlt.png"), std::exception);
}

TEST_F(Images, OfAnAlbumComeInTheSizeThatIsAskedFor)
{
    const Testordner folder;
    std::vector<std::filesystem::path> files;
    for (int width = 100; width < 110; ++width) {
        files.push_back(folder.pfad / std::to_string(width));
        call(Image(half_black(width, 130)), "write", files.back().string(), "-format", "png");
    }
    files.push_back(folder.pfad / "fehlt.png");
    Album album;
    const std::pair<int, int> sizes[] = {{70, 93}, {47, 62}, {140, 187}};
    for (const auto& [width, height] : sizes) {
        // The size 47 x 62 is asked for without preparation, and the missing file must not make
        // prepare throw: its error belongs to image().
        if (width != 47) album.prepare(files, width, height);
        const Image first = album.image(files[0], width, height), last = album.image(files[9], width, height);
        EXPECT_EQ(first.width(), width);
        EXPECT_EQ(last.height(), height);
        EXPECT_EQ(pixel(last, width / 4, height / 2), (std::vector{0, 0, 0}));
        EXPECT_EQ(pixel(last, width * 3 / 4, height / 2), (std::vector{255, 255, 255}));
        EXPECT_THROW(album.image(files.back(), width, height), std::exception);
    }
}

// The pictures are cut out of a deck while building; a wrong cut leaves this corner white.
TEST(CardPictures, ShowTheIndexOfEachCard)
{
    int cards = 0;
    for (const auto& file : std::filesystem::directory_iterator(get_script_dir() + "/karten")) {
        if (file.path().stem().string().find(' ') == std::string::npos) continue;  // a card back or the icon
        const Picture picture = read_picture(file);
        int coloured = 0;
        // Looks at 40 rows of 45 pixels, 1800 in total. The green byte is low in black as well as
        // in red, so one test serves both colours of suits.
        for (int y = 20; y < 60; ++y)
            for (int x = 25; x < 70; ++x) coloured += picture.pixels[4 * (y * picture.width + x) + 1] < 128;
        EXPECT_GT(coloured, 150) << file;
        ++cards;
    }
    // Without the count, an empty folder would pass, as the loop would check nothing.
    EXPECT_EQ(cards, 52);
}

}  // namespace
}  // namespace trumpwell::tk
