/*
 * Builds meshes from single lines of text and measures them, then feeds in faulty lines and
 * expects a FormatError. Bounds show the size and place of a body, and its volume shows whether
 * the surface is closed.
 */
#include "engine/render/shapes/Sculpture.h"

#include <doctest/doctest.h>

#include "libs/base/Errors.h"

using namespace engine;

TEST_CASE("each line of a sculpture makes a closed body with the right size and place") {
  // The volumes follow from geometry: a ball of diameter 2 has 4/3 * pi = 4.19, and the row of
  // mirrored boxes makes 2 * 2 = 4.
  const struct {
    const char* line;
    Vector3 center, size;
    float volume;
  } cases[] = {{"box wood 1 2 3", {0, 1, 0}, {1, 2, 3}, 6},
               {"ball red 2 at 1 0 0", {1, 0, 0}, {2, 2, 2}, 4.19f},
               {"dome red 2 1", {0, 0.5f, 0}, {2, 1, 2}, 2.09f},
               {"cylinder iron*0.5 2 3 turn 0 0 -90", {1.5f, 0, 0}, {3, 2, 2}, 9.42f},
               {"cone #FF0000 2 3", {0, 1.5f, 0}, {2, 3, 2}, 3.14f},
               {"roof red 2 1 4", {0, 0.5f, 0}, {2, 1, 4}, 4},
               {"box wood 1 on 2 0 0 mirror row 2 0 0 3", {0, 0.5f, 1.5f}, {5, 1, 4}, 4},
               {"box wood 1 on 0 0 2 around 4", {0, 0.5f, 0}, {5, 1, 5}, 4}};
  for (const auto& one : cases) {
    CAPTURE(std::string(one.line));
    Ref<Mesh> mesh = Mesh::Sculpted(one.line);
    CHECK(Distance(mesh->bounds().center, one.center) < 0.02f);
    CHECK(Distance(mesh->bounds().size, one.size) < 0.08f);
    // Checks the volume: holes, and triangles that face inwards, would change it.
    float volume = 0;
    const std::vector<int>& corners = mesh->triangles();
    // Measuring from a point off the body matters: seen from the origin, a bottom at y = 0 adds
    // nothing, so its absence would go unnoticed.
    auto at = [&](size_t i) { return mesh->vertices()[size_t(corners[i])] - Vector3(3, 5, 7); };
    // Each triangle and that point span a pyramid with a signed volume. Over a closed surface the
    // parts outside the body cancel out.
    for (size_t i = 0; i < corners.size(); i += 3) volume += Dot(at(i), Cross(at(i + 1), at(i + 2))) / 6;
    CHECK(volume == doctest::Approx(one.volume).epsilon(0.04));
  }
}

TEST_CASE("a mistake in a line of a sculpture is an error") {
  for (const char* line : {"", "cube wood 1", "box oak 1", "box wood", "box wood 0", "box wood 1 at 1 2",
                           "box wood 1 big", "box wood*x 1", "ball hair 1"}) {
    CAPTURE(std::string(line));
    Sculpture sculpture;
    // A good line goes first, so the error must come from the next one.
    sculpture.Add("ball skin 1");
    CHECK_THROWS_AS(sculpture.Add(line), FormatError);
  }
  CHECK_THROWS_AS(Mesh::Named("teapot"), FormatError);
}
