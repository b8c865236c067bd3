/*
 * Builds a stack of meshes filled with random streaks once at the start, then only moves them:
 * each frame lowers the meshes and puts one that has left the bottom back on top. The streaks are
 * never rebuilt, so they keep facing the way the camera looked when they were made. After that,
 * the late frame step moves the whole box if the followed object has gone too far from its centre.
 */
#include "game/scene/render/scenery/RainController.h"

#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "game/scene/camera/CameraManager.h"
#include "libs/base/Clock.h"
#include "libs/base/Random.h"

namespace scene {
namespace {

constexpr float BorderDistancePercent = 0.2f;
constexpr float StreakWidth = 0.09f;  // as a share of the streak's length

}  // namespace

void RainController::Started() {
  for (int i = 0; i < _bufferLength; ++i) {
    Ref<SceneObject> holder = SceneObject::Create(Format("Rain{0}", i), &object());
    holder->transform().SetLocalPosition({0, _size.y * float(i), 0});
    FillMesh(*holder->Add<MeshFilter>()->mesh());
    holder->Add<MeshRenderer>()->SetSharedMaterial(_material);
    _buffer.push_back(&holder->transform());
  }
}

void RainController::FillMesh(Mesh& mesh) const {
  Ref<CameraManager> cameras = CameraManager::instance();
  const Transform& eye = cameras ? cameras->MainCamera()->transform() : transform();
  // `side` and `up` are half extents. With size 0.2, a streak is 0.036 wide and at least 0.4 long.
  Vector3 side = eye.right() * (_particleSize * StreakWidth);
  auto chance = [] { return Chance().Range(0.0f, 1.0f); };

  std::vector<Vector3> vertices;
  std::vector<Vector2> uvs, shifts;
  std::vector<int> triangles;
  for (int first = 0; first < _numberOfParticles * 4; first += 4) {
    Vector3 center = _size * Vector3{chance() - 0.5f, chance() - 0.5f, chance() - 0.5f};
    Vector3 up = Vector3::Up() * (_particleSize + chance() * _flakeRandom);
    vertices.insert(vertices.end(),
                    {center - side - up, center + side - up, center + side + up, center - side + up});
    uvs.insert(uvs.end(), {{0, 0}, {1, 0}, {1, 1}, {0, 1}});
    // All four corners get the same shift, so a streak moves as a whole in the second UV set.
    shifts.insert(shifts.end(), 4, {float(4 * Chance().Range(-2, 2)), float(Chance().Range(-1, 1))});
    triangles.insert(triangles.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
  }
  // Normals and finishes need the vertex count, so they are set before `vertices` is moved away.
  mesh.SetNormals(std::vector(vertices.size(), eye.forward()));
  mesh.SetFinishes(std::vector(vertices.size(), Finish{.glow = 255}));
  mesh.SetVertices(std::move(vertices));
  mesh.SetUvs(std::move(uvs));
  mesh.SetUvs(std::move(shifts), 1);
  // Adds each triangle a second time, facing the other way: transparent triangles are drawn only from the
  // front.
  for (size_t i = triangles.size(); i > 0; --i) triangles.push_back(triangles[i - 1]);
  mesh.SetTriangles(std::move(triangles));
}

void RainController::Frame() {
  for (const Ref<Transform>& holder : _buffer) {
    Vector3 place = holder->localPosition();
    place.y -= _fallingSpeed * TheClock().deltaTime();
    // With two meshes and a height of 10, a mesh falls from 10 to -10 and returns to 10, one
    // height above the mesh that is then near 0.
    if (place.y < -_size.y) place.y = _size.y * float(_bufferLength - 1);
    holder->SetLocalPosition(place);
  }
}

void RainController::LateFrame() {
  if (!_followObject) return;
  // With a width of 10, `inner` is 3: the box jumps once the object is over 3 from the centre, 2
  // short of the side. Height doesn't trigger a jump.
  Vector3 away = _followObject->position() - transform().position(),
          inner = _size * (0.5f - BorderDistancePercent);
  if (std::abs(away.x) > inner.x || std::abs(away.z) > inner.z)
    transform().SetPosition(_followObject->position());
}

}  // namespace scene
