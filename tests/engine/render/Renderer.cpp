/*
 * Checks where shader values and meshes are stored and who shares them. Materials and meshes are
 * shared between objects until code asks a renderer for material() or a filter for mesh(), which
 * then makes a copy for that object. The tests change the copy and look at the original, then
 * destroy an owner and look at what is left.
 */
#include <doctest/doctest.h>

#include "engine/render/Renderer.h"
#include "engine/render/Texture.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Errors.h"

using namespace engine;

TEST_CASE("materials, renderers and global properties keep values for shaders") {
  Ref<Material> wood = Material::Create("Lit", "wood");
  CHECK(wood->GetFloat("_Glow") == 0);
  wood->SetFloat("_Glow", 0.5f);
  wood->SetKeyword("SHOW_GRID", true);
  Ref<Texture> grain = Texture::Create(1, 1);
  wood->SetMainTexture(grain);
  wood->SetTexture("_Mask", grain);
  // Textures count per property, so the same one under two names gives two. Destroying it empties
  // both.
  CHECK(wood->textures().size() == 2);
  grain->Destroy();
  CHECK(wood->textures().empty());

  Ref<MeshRenderer> table = SceneObject::Create("table")->Add<MeshRenderer>();
  Ref<MeshRenderer> chair = SceneObject::Create("chair")->Add<MeshRenderer>();
  table->SetSharedMaterial(wood);
  chair->SetSharedMaterial(wood);
  // The first call copies the shared material and puts the copy in its place; later calls return
  // the same copy. So sharedMaterial() gives the copy too, while the chair keeps `wood`.
  Ref<Material> own = table->material();
  CHECK(own != wood);
  CHECK(table->material() == own);
  CHECK(table->sharedMaterial() == own);
  CHECK(own->GetFloat("_Glow") == 0.5f);
  own->SetKeyword("SHOW_GRID", false);
  own->SetFloat("_Glow", 2);
  CHECK(chair->sharedMaterial()->IsKeywordEnabled("SHOW_GRID"));
  CHECK(wood->GetFloat("_Glow") == 0.5f);
  // The material that material() has made is destroyed with the renderer. The original stays, and so does the
  // material of the renderer's copy.
  Ref<MeshRenderer> second = Copy(table);
  table->object().DestroyNow();
  TheFrameLoop().Step(1, 2);
  CHECK(!own);
  CHECK(wood);
  CHECK(second->sharedMaterial()->GetFloat("_Glow") == 2);

  // Setting a name again replaces its value and leaves the others alone.
  ShaderValues& properties = chair->properties();
  properties.SetColor("_Recolor", {1, 0, 0, 1});
  properties.SetFloat("_Speed", 3);
  properties.SetColor("_Recolor", {0, 1, 0, 1});
  CHECK(properties.GetColor("_Recolor") == Color{0, 1, 0, 1});
  CHECK(properties.GetFloat("_Speed") == 3);
}

TEST_CASE("code can make meshes") {
  Ref<MeshFilter> filter = SceneObject::Create("outline")->Add<MeshFilter>();
  Ref<Mesh> shared = Mesh::Named("box");
  filter->SetSharedMesh(shared);
  Ref<Mesh> mesh = filter->mesh();
  CHECK(mesh != shared);
  CHECK(mesh->vertices().size() == shared->vertices().size());
  mesh->Clear();
  CHECK(!shared->vertices().empty());

  // A roof: two slopes that share a ridge along the x axis.
  mesh->SetVertices({{0, 0, 0}, {0, 1, 1}, {2, 1, 1}, {2, 0, 0}, {0, 0, 2}, {2, 0, 2}});
  // The corners 1 and 2 of the ridge belong to both slopes. At corner 1 the slopes' normals, (0,
  // 2, -2) and (0, 2, 2) before scaling, add up to straight up.
  mesh->SetTriangles({0, 1, 2, 0, 2, 3, 1, 4, 2, 4, 5, 2});
  mesh->RecalculateNormals();
  CHECK(mesh->normals()[1] == Vector3::Up());
  CHECK(mesh->normals()[0] == Vector3(0, 1, -1).normalized());
  CHECK(mesh->bounds().center == Vector3(1, 0.5f, 1));
  CHECK(mesh->bounds().size == Vector3(2, 1, 2));
  // Six vertices allow the indices 0 to 5.
  CHECK_THROWS_AS(mesh->SetTriangles({0, 1, 6}), OutOfRangeError);

  // Bounds are in world coordinates, so they move and turn with the object.
  Ref<MeshRenderer> renderer = filter->object().Add<MeshRenderer>();
  renderer->transform().SetPose({10, 0, 0}, Quaternion::FromEuler(0, 90, 0));
  // A quarter turn about y takes the centre (1, 0.5, 1) to (1, 0.5, -1), and the position adds 10
  // to x.
  CHECK(renderer->bounds().center == Vector3(11, 0.5f, -1));
}
