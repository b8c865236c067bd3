#include <doctest/doctest.h>

#include "engine/render/Png.h"
#include "engine/render/Texture.h"
#include "libs/base/Base64.h"
#include "libs/base/Errors.h"

using namespace engine;

TEST_CASE("PNG files of other programs are read, damaged ones refused") {
  // A picture of 3 x 5 pixels. Each row uses a different PNG filter.
  std::string file = *FromBase64(
      "iVBORw0KGgoAAAANSUhEUgAAAAMAAAAFCAIAAAAPE8H1AAAANklEQVR42mNgYDgRxXBiC8MJRgYjIOsnEDExGDEwGP1kMPrEzJCS"
      "oiv5SVfyPQtIjOEnA8MnAH+HDuR/vtSBAAAAAElFTkSuQmCC");
  Ref<Texture> picture = Texture::FromPng(file);
  REQUIRE(picture);
  CHECK(picture->format() == TextureFormat::rgb24);
  for (int x = 0; x < 3; ++x)
    for (int y = 0; y < 5; ++y)
      CHECK(picture->GetPixel(x, 4 - y) ==
            Color32(uint8_t(x * 90), uint8_t(y * 50), uint8_t(200 - x * y * 7)));

  struct Pixel {
    int x, y;
    Color32 color;
  };
  const std::pair<const char*, std::vector<Pixel>> others[] = {
      // A palette with two partly transparent colours. Each byte contains four pixels.
      {"iVBORw0KGgoAAAANSUhEUgAAAAMAAAACAgMAAADgGo6JAAAADFBMVEX/AAAA/wAAAP8JCAei0mLAAAAAAnRSTlOAQDvMFOMAAAAM"
       "SURBVHjaY5Bg2AAAAPwAyWPuQU4AAAAASUVORK5CYII=",
       {{0, 1, {255, 0, 0, 128}}, {1, 1, {0, 255, 0, 64}}, {1, 0, {9, 8, 7, 255}}}},
      // Tools that shrink files store a single transparent colour instead of an alpha for each pixel.
      {"iVBORw0KGgoAAAANSUhEUgAAAAIAAAABCAIAAAB7QOjdAAAABnRSTlMA/wAAAP+JwC+QAAAAD0lEQVR42mP4z/CfkYkZAAoHAgW1"
       "LgIsAAAAAElFTkSuQmCC",
       {{0, 0, {255, 0, 255, 0}}, {1, 0, {1, 2, 3, 255}}}},
      // 16 bits for each channel, without a word on what they mean: they aren't linear.
      {"iVBORw0KGgoAAAANSUhEUgAAAAIAAAACEAYAAAAiJtFnAAAAHUlEQVR42mPgShZJkkvUSDBitGFyYw5gYWJkQIUATtQDA3VyorYA"
       "AAAASUVORK5CYII=",
       {{1, 1, {50, 60, 70, 80}}, {0, 0, {11, 21, 31, 41}}}}};
  for (const auto& [text, pixels] : others) {
    Ref<Texture> other = Texture::FromPng(*FromBase64(text));
    REQUIRE(other);
    for (const Pixel& pixel : pixels) CHECK(other->GetPixel(pixel.x, pixel.y) == pixel.color);
  }

  std::string huge = file, broken = file;
  huge[16] = 1;  // a width of 16 million pixels
  broken[50] = char(~broken[50]);
  for (const std::string& bad : {huge, broken, file.substr(0, 60), std::string("GIF89a"), std::string()})
    CHECK(!Texture::FromPng(bad));
}

TEST_CASE("a texture can be saved as raw bytes and as PNG, and resized") {
  Ref<Texture> portrait = Texture::Create(256, 210, TextureFormat::rgb24);
  CHECK(portrait->rawData().size() == 161'280);
  CHECK(!portrait->SetRawData(std::string(161'279, 'x')));
  portrait->Fill({10, 20, 30});
  for (int y = 105; y < 210; ++y)
    for (int x = 0; x < 256; ++x) portrait->SetPixel(x, y, {210, 120, 30});
  std::string saved = portrait->rawData();
  Ref<Texture> again = Texture::Create(256, 210, TextureFormat::rgb24);
  REQUIRE(again->SetRawData(saved));
  CHECK(again->GetPixel(7, 104) == Color32(10, 20, 30));
  CHECK(again->GetPixel(7, 105) == Color32(210, 120, 30));
  CHECK_THROWS_AS(again->GetPixel(256, 0), OutOfRangeError);

  again->Resize(128, 128);
  CHECK(again->rawData().size() == 128 * 128 * 3);
  CHECK(again->GetPixel(64, 63) == Color32(10, 20, 30));
  CHECK(again->GetPixel(64, 64) == Color32(210, 120, 30));
  Ref<Texture> sent = Texture::FromPng(again->ToPng());
  REQUIRE(sent);
  CHECK(sent->rawData() == again->rawData());

  // Enlarging a texture mixes the colours of its pixels.
  Ref<Texture> pair = Texture::Create(2, 1);
  pair->SetPixel(1, 0, {200, 100, 0, 255});
  pair->Resize(4, 1);
  CHECK(pair->GetPixel(0, 0) == Color32(0, 0, 0, 0));
  CHECK(pair->GetPixel(1, 0) == Color32(50, 25, 0, 64));
  CHECK(pair->GetPixel(2, 0) == Color32(150, 75, 0, 191));

  again->Destroy();
  CHECK(!again);
}
