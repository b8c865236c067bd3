/*
 * Checks two pieces of render arithmetic without a scene: how light volumes are mixed with the
 * global light at a point, and how a Gaussian blur is reduced to a few texture reads.
 */
#include <doctest/doctest.h>

#include "game/scene/render/effects/Blurrer.h"
#include "game/scene/render/lights/LightBlend.h"

using namespace scene;

TEST_CASE("light volumes blend with each other and with the global light") {
  const VolumeEffect global{.color = {0, 0, 1}, .direction = {0, -1, 0}, .intensity = 1};
  // A volume's weight is the distance to its edge divided by borderSize, at most 1. At z = -1.75
  // that is (2 - 1.75) / 1 = 0.25, so the intensity is 0.25 * 3 + 0.75 * 1 = 1.5. Two such volumes
  // leave 0.5 to the global light.
  const LightVolumeData red{.halfSize = 2, .borderSize = 1, .color = {1, 0, 0}, .intensity = 3};
  LightVolumeData green = red, round = red;
  green.color = {0, 1, 0};
  round.volumeShape = VolumeShape::Cylinder;
  const struct {
    const char* what;
    std::vector<LightVolumeData> volumes;
    Vector3 point;
    Color color;
    float intensity;
  } cases[] = {
      {"on its edge", {red}, {2, 0, 0}, {0, 0, 1}, 1},
      {"where its border begins, at any height", {red}, {-1, 9, 1}, {1, 0, 0}, 3},
      {"within its border", {red}, {0, 0, -1.75f}, {0.25f, 0, 0.75f}, 1.5f},
      {"two that are both whole", {red, green}, {}, {0.5f, 0.5f, 0}, 3},
      {"two that leave something", {red, green}, {1.75f, 0, 0}, {0.25f, 0.25f, 0.5f}, 2},
      {"a fifth doesn't count", {red, red, red, red, green}, {}, {1, 0, 0}, 3},
      {"a cylinder has no corners", {round}, {1.5f, 0, 1.5f}, {0, 0, 1}, 1},
      {"and fades with height", {round}, {0, 1.5f, 0}, {0.5f, 0, 0.5f}, 2},
  };
  for (const auto& one : cases) {
    INFO(std::string(one.what));
    VolumeEffect light = GetLightingForPoint(one.volumes, global, one.point);
    CHECK(light.color == one.color);
    CHECK(light.intensity == doctest::Approx(one.intensity));
  }

  round.lightDirectionType = LightDirectionType::Point;
  round.lightParameter = {0, 0, -3};
  CHECK(GetLightingForPoint({&round, 1}, global, {}).direction == Vector3::Forward());
}

TEST_CASE("a blur keeps the brightness, and samples between two pixels") {
  // The taps describe one half of the kernel: (size + 1) / 4 of them, rounded down.
  for (auto [size, count] : {std::pair{7, 2}, {9, 2}, {11, 3}, {13, 3}, {15, 4}, {17, 4}}) {
    INFO(size);
    std::vector<Blurrer::Tap> taps = Blurrer::GaussianTaps(size);
    REQUIRE(taps.size() == size_t(count));
    float sum = 0, pixel = 0;
    for (auto [weight, offset] : taps) {
      // A tap counts for both sides of the centre.
      sum += 2 * weight;
      // Tap n lies strictly between pixels 2n and 2n + 1, so one read blends both.
      CHECK((offset > pixel && offset < pixel + 1));
      pixel += 2;
    }
    CHECK(sum == doctest::Approx(1).epsilon(0.005));
  }
}
