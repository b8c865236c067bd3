/*
 * Fills the scene with simple furniture and a camera as soon as an object of the class is made.
 * The constructor aims the camera, then calls Add for each piece; the floor also gets a texture
 * from MakeTiles. Just the camera is kept for callers, and the pieces are left to the scene.
 */
#pragma once

#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/render/Texture.h"

namespace engine {

// A shop to look at behind a screen full of controls: a tiled floor, two walls, a counter and a few boxes.
class SampleRoom {
 public:
  SampleRoom() {
    // The lower half of the screen belongs to the controls.
    camera->transform().SetPosition({11, 15, -16});
    // The target lies below the floor, which lifts the room into the upper half of the picture.
    // LookAt depends on the position, so that is set first.
    camera->transform().LookAt({0.6f, -4.2f, -1});
    camera->SetFieldOfView(40);

    Add("floor", {}, {8, 1, 8}, "#D9BE96")->properties().SetTexture("_MainTex", MakeTiles());
    Add("wall", {0, -0.1f, 4.1f}, {8.4f, 2.2f, 0.2f}, "#B9A283");
    Add("wall", {-4.1f, -0.1f, 0}, {0.2f, 2.2f, 8.4f}, "#B9A283");
    Add("counter", {-1, 0, 1}, {3, 0.9f, 0.9f}, "#8A5A3C");
    Add("counter top", {-1, 0.9f, 1}, {3.2f, 0.12f, 1.1f}, "#C98B57");
    Add("oven", {2.5f, 0, 2.5f}, {1, 1.8f, 1}, "#B4483A");
    Add("chest", {2.5f, 0, 0.5f}, {0.9f, 0.9f, 0.9f}, "#3F7F6B");
    Add("ball", {1, 0, -1.5f}, {0.8f, 0.8f, 0.8f}, "#E0982B");
    Add("show case", {-2.8f, 0, 3}, {0.8f, 1.5f, 0.8f}, "#9FD0E880");
    for (int i = 0; i < 3; ++i)
      Add("crate", {-3, 0, -2.8f + float(i) * 0.9f}, Vector3::One() * 0.7f, "#A8763E");
  }

  Ref<Camera> camera = SceneObject::Create("camera")->Add<Camera>();

 private:
  // `name` also picks the mesh, so it must be one that Mesh::Named knows. `color` must be readable
  // by Color::Parse, as the result is used without a check.
  static Ref<MeshRenderer> Add(const char* name, const Vector3& position, const Vector3& size,
                               const char* color) {
    Ref<SceneObject> object = SceneObject::Create(name);
    object->transform().SetPosition(position);
    object->transform().SetLocalScale(size);
    object->Add<MeshFilter>()->SetSharedMesh(Mesh::Named(name));
    Ref<MeshRenderer> renderer = object->Add<MeshRenderer>();
    renderer->properties().SetColor("_Color", *Color::Parse(color));
    return renderer;
  }

  static Ref<Texture> MakeTiles() {
    constexpr int count = 8, size = 64;
    Ref<Texture> tiles = Texture::Create(count * size, count * size, TextureFormat::rgb24);
    for (int y = 0; y < count * size; ++y) {
      for (int x = 0; x < count * size; ++x) {
        // The first two pixels of each tile are joint. Pixel (65, 10) is joint because 65 % 64 =
        // 1; (70, 10) lies in tile (1, 0), whose odd sum makes it dark.
        bool joint = x % size < 2 || y % size < 2, dark = (x / size + y / size) % 2;
        tiles->SetPixel(x, y, joint ? Color32(200, 190, 180) : dark ? Color32(244, 240, 234) : Color32());
      }
    }
    return tiles;
  }
};

}  // namespace engine
