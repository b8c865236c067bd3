/*
 * Turns a horde's hit points into a number of creatures and draws them as instances of one mesh.
 * Init finds a place for each creature; SetHp then changes how many places from the front of the
 * list are drawn, and AddPendingCorpses puts corpses on the places just behind them. SetAttackMode
 * and the sign of formationChangeSpeed steer a blend value, which UpdateWithoutDraw advances and
 * PositionOf uses to mix marching and attacking places. HordeEntityCombined works apart from this
 * and builds a single mesh when it starts.
 */
#include "game/towndefence/field/HordeEntity.h"

#include <algorithm>
#include <array>
#include <numbers>

#include "engine/render/Renderer.h"
#include "engine/scene/Physics.h"
#include "engine/scene/SceneObject.h"
#include "game/scene/characters/VertexAnimator.h"
#include "game/towndefence/field/DrawInstances.h"
#include "game/towndefence/field/HordeCorpsesSystem.h"
#include "game/towndefence/field/Scatter.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace towndefence {

namespace {

using scene::VertexAnimator;

// Creatures get random places that don't overlap. After this many failed attempts, they may overlap.
constexpr int LayoutBudget = 10000;
constexpr float ClosingIn = 0.25f;  // attackers cover this share of the way to their target
constexpr float StepsPerSecond = 1.4f;

// The last column of the matrix holds the translation, so a pose can be shared by many creatures
// without computing its rotation again.
Matrix MovedTo(Matrix pose, const Vector3& position) {
  pose(0, 3) = position.x;
  pose(1, 3) = position.y;
  pose(2, 3) = position.z;
  return pose;
}

}  // namespace

// Fixes the size of the lists from the hit points given here. SetHp can't raise the count above
// that size, which keeps the indexes in MatrixUpdate within range.
void HordeEntity::Init(const Config& config) {
  _tavrekPerHp = config.tavrekPerHp;
  _drawCount = GetTargetTavrekCount(config.hp);
  _formation.assign(size_t(_drawCount), {});
  _attackFormation = _formation;
  _matrices.resize(_formation.size());
  _shadows.resize(_formation.size());
  _idleMode = true;
  _drawShadow = config.drawShadow;
  _scale = config.scale;
  _attackAnimationId = VertexAnimator::GetAnimationCode(config.attackAnimation);
  _moveAnimationId = VertexAnimator::GetAnimationCode(config.moveAnimation);
  UpdateFormation(config.checkFormationIntersections);
}

// Lowers the result a little before `ceil`, which could otherwise add a creature because of a rounding error.
int32_t HordeEntity::GetTargetTavrekCount(float hp) const {
  // For 0.1 creatures per hit point and 30 hit points, the float product is slightly above 3, and
  // `ceil` alone would give 4. The reduced value gives 3.
  return std::clamp(ToInt32(std::ceil(double(_tavrekPerHp) * hp * (1 - 1e-6))), 0, MaxCreatures);
}

void HordeEntity::SetHp(float hp) {
  int32_t count = std::min(GetTargetTavrekCount(hp), int32_t(_formation.size()));
  // A fall from 10 creatures to 7 leaves 3 corpses to collect. If the count rises to 9 before they
  // are collected, 2 are taken back and 1 remains.
  _corpseToCollect = std::max(0, _corpseToCollect + _drawCount - count);
  _drawCount = count;
}

void HordeEntity::UpdateFormation(bool checkFormationIntersections) {
  // A single creature stays at the horde's centre, because Init fills the places with zero
  // vectors.
  if (_formation.size() < 2) return;
  const float gap = checkFormationIntersections ? formationPositionSize * _scale : 0;
  int budget = LayoutBudget;
  for (auto place = _formation.begin(); place != _formation.end();) {
    *place = Scatter(radius);
    auto overlaps = [&](const Vector3& other) { return (other - *place).squaredLength() < gap * gap; };
    // A place is compared only with those before it. On an overlap the iterator stays, so the next
    // round draws a new point for the same creature. The budget is shared by the whole horde.
    if (gap == 0 || std::none_of(_formation.begin(), place, overlaps)) {
      ++place;
    } else if (--budget == 0) {
      CustomLog::LogError(
          Format("Unable to find not overlapping formation for horde for count {0}", _drawCount));
      // Starts again with a gap of 0, which accepts every point, so the recursion ends there.
      return UpdateFormation(false);
    }
  }
}

void HordeEntity::SetAttackMode(const Vector3& target) {
  // CancelTarget may have left the speed negative.
  formationChangeSpeed = std::abs(formationChangeSpeed);
  const Vector3 centre = transform().position();
  // The creatures aim at the first surface on the way, and at the target itself if the ray hits
  // nothing.
  std::optional<RayHit> hit =
      CastRay({centre, (target - centre).normalized()}, Distance(centre, target) + 0.25f);
  // Includes places without a living creature, since corpses may still be put there. The results
  // don't follow the horde if it moves later.
  for (size_t i = 0; i < _formation.size(); ++i)
    _attackFormation[i] = Lerp(centre + _formation[i], hit ? hit->point : target, ClosingIn);
  _idleMode = false;
}

Vector3 HordeEntity::PositionOf(size_t index, const Vector3& centre) const {
  Vector3 marching = centre + _formation[index];
  return isBlending() ? Lerp(marching, _attackFormation[index], _lerpValue) : marching;
}

void HordeEntity::Attack(Transform& target, double time, const std::string& effectName) {
  _attackViewSystem.ShootAt(target, time, effectName, transform().position());
}

// ---- each frame

bool HordeEntity::IsVisible(std::span<const Plane> planes) {
  return _isVisible =
             !planes.empty() && IsInside(planes, {transform().position(), Vector3::One() * (2 * radius)});
}

// Draw calls this too, so calling both in one frame would blend twice as fast. At the default
// speed of 2, closing in takes half a second.
void HordeEntity::UpdateWithoutDraw(float deltaTime) {
  if (!isBlending()) return;
  // Clamping yields exactly 1 at the end, which hasClosedIn relies on.
  _lerpValue = Clamp01(_lerpValue + formationChangeSpeed * deltaTime);
  // `_lerpValue` is also 0 when an attack begins, but then the speed is positive.
  _idleMode = _lerpValue == 0 && formationChangeSpeed < 0;
}

void HordeEntity::Draw(float deltaTime) {
  if (_drawCount == 0) return;
  UpdateWithoutDraw(deltaTime);
  int32_t clip = _overrideAnimationId ? _overrideAnimationId
                 : hasClosedIn()      ? _attackAnimationId
                                      : _moveAnimationId;
  // `exchange` stores the new clip and returns the old one, so the animator is called only when
  // the clip changes.
  if (std::exchange(_currentAnimation, clip) != clip)
    object().Get<VertexAnimator>()->PlayWithPropertyBlock(clip, _characterBlock, _drawCount);

  _stride = Repeat(_stride + deltaTime * StepsPerSecond, 1);
  MatrixUpdate();
  if (_drawShadow) DrawInstances(shadowMesh, shadowMaterial, std::span(_shadows).first(size_t(_drawCount)));
  DrawInstances(tavrekMesh, tavrekMaterial, std::span(_matrices).first(size_t(_drawCount)), _characterBlock);
}

// The renderer can't play VertexAnimator's clips. Instead, the creatures are rigid figures that sway or
// lunge. There are seven poses, so that neighbours move differently.
void HordeEntity::MatrixUpdate() {
  const Vector3 centre = transform().position(), scale = Vector3::One() * _scale;
  const Quaternion heading = transform().rotation();
  // An override with another code than the walk shows the lunging poses.
  const bool isWalking = _currentAnimation == _moveAnimationId;
  std::array<Matrix, 7> poses;
  for (size_t i = 0; i < poses.size(); ++i) {
    // Each pose is a seventh of a cycle ahead of the one before. A stride of 0 and of 1 give the
    // same sine, so wrapping causes no jerk. Lunges swing between -10 and 30 degrees.
    float swing = std::sin((_stride + float(i) / poses.size()) * 2 * std::numbers::pi_v<float>);
    poses[i] = Matrix::Placing({},
                               heading * (isWalking ? Quaternion::FromEuler(6, 0, 11 * swing)
                                                    : Quaternion::FromEuler(10 + 20 * swing, 0, 0)),
                               scale);
  }
  const Matrix flat = Matrix::Placing({}, {}, scale);
  for (size_t i = 0; i < size_t(_drawCount); ++i) {
    Vector3 position = PositionOf(i, centre);
    _matrices[i] = MovedTo(poses[i % poses.size()], position);
    // Shadows stay at height 0, even when the horde is above the ground.
    _shadows[i] = MovedTo(flat, {position.x, 0, position.z});
  }
}

// ---- corpses

void HordeEntity::PrepareCorpses(HordeCorpsesSystem& corpses) const { corpses.Prepare(tavrekMesh); }

void HordeEntity::AddPendingCorpses(HordeCorpsesSystem& corpses) {
  // The dead occupy the places right behind the living: after a fall from 10 to 7, these are 7, 8
  // and 9.
  for (int32_t i = 0; i < _corpseToCollect; ++i)
    corpses.AddCorpse(tavrekMesh, PositionOf(size_t(_drawCount + i), transform().position()),
                      transform().rotation(), _scale);
  ClearPendingCorpses();
}

// ---- HordeEntityCombined

void HordeEntityCombined::Started() {
  if (!sourceMesh) return;
  std::vector<Vector3> vertices, normals;
  std::vector<Color> colors;
  std::vector<Finish> finishes;
  std::vector<std::vector<int>> parts(size_t(sourceMesh->partCount()));
  auto append = [](auto& all, const auto& more) { all.insert(all.end(), more.begin(), more.end()); };
  for (int32_t copy = 0; copy < drawCount; ++copy) {
    // Corners are shifted by the number of vertices added so far: with 100 vertices per copy,
    // corner 5 of the third copy becomes 205. This must happen before the copy's own vertices are
    // added.
    for (size_t part = 0; part < parts.size(); ++part)
      for (int corner : sourceMesh->triangles(int(part)))
        parts[part].push_back(corner + int(vertices.size()));
    const Vector3 place = Scatter(radius);
    for (const Vector3& vertex : sourceMesh->vertices()) vertices.push_back(vertex + place);
    // Copies are moved but not turned, so their normals stay the same.
    append(normals, sourceMesh->normals());
    append(colors, sourceMesh->colors());
    append(finishes, sourceMesh->finishes());
  }
  Ref<Mesh> mesh = object().GetOrAdd<MeshFilter>()->mesh();
  mesh->Clear();
  mesh->SetVertices(std::move(vertices));
  mesh->SetNormals(std::move(normals));
  mesh->SetColors(std::move(colors));
  mesh->SetFinishes(std::move(finishes), sourceMesh->columns());
  for (int part = 0; part < sourceMesh->partCount(); ++part)
    mesh->SetTriangles(std::move(parts[size_t(part)]), part, sourceMesh->styleOf(part));
}

}  // namespace towndefence
