#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/Geometry.h"
#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "game/towndefence/field/TownDefenceAttackViewSystem.h"

namespace towndefence {

// Draws a horde as a crowd of creatures around its object. They march in a loose disc, and close in on the
// tower that they attack. Their number falls with the horde's hit points.
class HordeEntity final : public Component {
 public:
  static constexpr int32_t MaxCreatures = 1023;

  struct Config {
    float hp = 0, tavrekPerHp = 0, scale = 1;
    bool checkFormationIntersections = false;
    std::string moveAnimation, attackAnimation;
    bool drawShadow = true;
  };

  void Init(const Config& config);
  int32_t GetTargetTavrekCount(float hp) const;
  int32_t drawCount() const { return _drawCount; }
  void SetHp(float hp);

  // ---- fighting
  void SetAttackMode(const Vector3& target);
  void CancelTarget() { formationChangeSpeed = -std::abs(formationChangeSpeed); }
  // A visible horde can't attack before its creatures have closed in on the target.
  bool isReadyForAttackingInMelee() const { return !_isVisible || hasClosedIn(); }
  void Attack(Transform& target, double time, const std::string& effectName);
  // While `isBlocked` is true, the creatures stay in their marching formation.
  void SetFormationUpdateBlock(bool isBlocked) { _formationBlocked = isBlocked; }

  // Plays the animation with this code instead of walking and attacking.
  void OverrideAnimation(int32_t code) { _overrideAnimationId = code; }
  void ClearAnimationOverride() { _overrideAnimationId = 0; }
  int32_t animationOverride() const { return _overrideAnimationId; }

  // ---- each frame
  // Checks whether the horde is inside the planes of the camera's view, and stores the result. Without
  // planes, it isn't visible.
  bool IsVisible(std::span<const Plane> planes);
  void Draw(float deltaTime);
  void UpdateWithoutDraw(float deltaTime);

  // ---- creatures that have died since the last frame
  void PrepareCorpses(HordeCorpsesSystem& corpses) const;
  void AddPendingCorpses(HordeCorpsesSystem& corpses);
  void ClearPendingCorpses() { _corpseToCollect = 0; }

  SETTING(float, radius, 2);
  // How fast creatures leave their marching formation to attack. Negative while they return.
  SETTING(float, formationChangeSpeed, 2);
  // The smallest distance between creatures, if Config::checkFormationIntersections is set.
  SETTING(float, formationPositionSize, 0.7f);
  SETTING(Ref<Mesh>, tavrekMesh);
  SETTING(Ref<Mesh>, shadowMesh);
  SETTING(Ref<Material>, tavrekMaterial);
  SETTING(Ref<Material>, shadowMaterial);

 private:
  bool isBlending() const { return !_idleMode && !_formationBlocked; }
  bool hasClosedIn() const { return isBlending() && _lerpValue == 1; }
  void UpdateFormation(bool checkFormationIntersections);
  Vector3 PositionOf(size_t index, const Vector3& centre) const;
  void MatrixUpdate();

  std::vector<Vector3> _formation;        // relative to the horde's position
  std::vector<Vector3> _attackFormation;  // in world coordinates
  std::vector<Matrix> _matrices, _shadows;
  ShaderValues _characterBlock;
  TownDefenceAttackViewSystem _attackViewSystem;
  int32_t _drawCount = 0, _corpseToCollect = 0;
  float _tavrekPerHp = 0, _scale = 1;
  float _lerpValue = 0;  // 0 while marching, 1 while attacking
  float _stride = 0;     // the progress of the current step, from 0 to 1
  bool _drawShadow = false, _idleMode = true, _formationBlocked = false, _isVisible = false;
  int32_t _moveAnimationId = 0, _attackAnimationId = 0, _overrideAnimationId = 0, _currentAnimation = 0;
};

// A crowd that doesn't move. All of its creatures are combined into one mesh.
class HordeEntityCombined final : public Component {
 public:
  SETTING(int32_t, drawCount, 1);
  SETTING(float, radius, 2);
  SETTING(Ref<Mesh>, sourceMesh);

 private:
  void Started() override;
};

}  // namespace towndefence
