#include "engine/render/Camera.h"

#include <doctest/doctest.h>

#include "engine/device/Screen.h"
#include "engine/render/Texture.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/ScreenPoint.h"

using namespace engine;

namespace {

// Makes a camera that looks at the origin from ten units away. The screen is twice as wide as high.
Ref<Camera> MakeCamera() {
  TheScreen().SetSize(1000, 500);
  Ref<Camera> camera = SceneObject::Create("camera")->Add<Camera>();
  camera->transform().SetPosition({0, 0, -10});
  camera->SetFieldOfView(90);
  return camera;
}

}  // namespace

TEST_CASE("cameras convert positions in the world to pixels and back") {
  Ref<Camera> camera = MakeCamera();
  struct Place {
    Vector3 world, screen;
    const char* what;
  };
  auto check = [&](std::initializer_list<Place> places) {
    for (const auto& [world, screen, what] : places) {
      CAPTURE(what);
      CHECK(Distance(camera->WorldToScreen(world), screen) < 1e-3f);
      CHECK(Distance(camera->ScreenToWorld(screen), world) < 1e-4f);
    }
  };
  check({{{0, 0, 0}, {500, 250, 10}, "the middle"},
         {{20, 10, 0}, {1000, 500, 10}, "a corner"},
         {{-5, 5, 0}, {375, 375, 10}, "somewhere"},
         {{5, 0, -20}, {375, 250, -10}, "behind it: on the other side"}});
  CHECK(camera->WorldToViewport({-5, 5, 0}) == Vector3(0.375f, 0.75f, 10));

  camera->SetOrthographic(true);
  camera->SetOrthographicSize(5);
  check({{{10, 5, 90}, {1000, 500, 100}, "a corner, however far"}, {{-5, 1, -4}, {250, 300, 6}, "near"}});

  // Turned to the right, the camera looks along the x axis.
  camera->transform().SetPose({}, Quaternion::FromEuler(0, 90, 0));
  check({{{7, 0, 0}, {500, 250, 7}, "ahead"}, {{7, 0, -5}, {750, 250, 7}, "to its right"}});

  // For a camera that draws into a texture, screen positions are pixels of the texture.
  Ref<RenderTexture> texture = RenderTexture::Create(100, 100);
  camera->SetTargetTexture(texture);
  check({{{7, 5, -5}, {100, 100, 7}, "its corner"}});
  texture->Destroy();
  CHECK(camera->pixelWidth() == 1000);

  // For a camera that draws canvases, world positions are pixels.
  camera->SetSeesCanvases(true);
  check({{{300, 40, 0}, {300, 40, 1000}, "a pixel"}});
}

TEST_CASE("a touched pixel becomes a ray into the scene") {
  Ref<Camera> camera = MakeCamera();
  camera->transform().SetPose({0, 10, 0}, Quaternion::FromEuler(45, 0, 0));
  Plane floor;
  Ray ray = camera->ScreenToRay({500, 250});
  CHECK(ray.At(*floor.Meet(ray)) == Vector3(0, 0, 10));
  // The screen's upper edge shows the horizon, the lower one what is straight below the camera.
  CHECK(std::abs(camera->ScreenToRay({500, 500}).direction.y) < 1e-6f);
  ray = camera->ViewportToRay({0.5f, 0});
  CHECK(Distance(ray.At(*floor.Meet(ray)), {}) < 1e-5f);
}

TEST_CASE("a camera sees the objects in its field of view") {
  Ref<Camera> camera = MakeCamera();
  Bounds ahead{{0, 0, 0}, {1, 1, 1}}, edge{{20.4f, 0, 0}, {1, 1, 1}}, beside{{22, 0, 0}, {1, 1, 1}},
      behind{{0, 0, -12}, {1, 1, 1}};
  std::array<Plane, 6> planes = FrustumPlanes(camera->projection() * camera->worldToCamera());
  CHECK(IsInside(planes, ahead));
  CHECK(IsInside(planes, edge));
  CHECK(!IsInside(planes, beside));
  CHECK(!IsInside(planes, behind));
  // While the game has no window, a camera sees nothing.
  CHECK(!camera->Sees(ahead));
  CHECK(!IsInside(camera->frustumPlanes(), {{}, {1000, 1000, 1000}}));
}
