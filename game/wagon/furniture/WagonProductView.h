#pragma once

#include <string>

#include "engine/Math.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "game/data/games/WagonGameTemplate.h"
#include "libs/base/Delegate.h"
#include "libs/base/Ref.h"
#include "libs/base/Routine.h"

namespace engine {
class SceneObject;
}

namespace wagon {

// Plays a product's own clips for appearing and disappearing.
class WagonProductAnimationPlayer final : public Component {
 public:
  static constexpr const char *SpawnAnimationName = "Spawn", *DespawnAnimationName = "Despawn";

  void PlaySpawnAnimation();
  void PlayDespawnAnimation(Delegate<> callBack);

 private:
  void Created() override;
  Routine WaitForEnd(Delegate<> callBack);

  SETTING(Clip, _spawnAnimationClip);
  SETTING(Clip, _despawnAnimationClip);
  Ref<ClipPlayer> _animation;
};

// A dish or an ingredient. Its object is a child of its holder's.
class WagonProductView final : public Component {
 public:
  const WagonProductTemplate& product() const { return _product; }
  const std::string& key() const { return _product.ident; }
  void Init(const WagonProductTemplate& product) { _product = product; }

  void PutAt(const Ref<SceneObject>& holder);
  void MoveTo(const Ref<SceneObject>& holder);

  // Each of these animations ends the one that is still running.
  void PlaySpawnAnimation();
  void PlayTakeFromFurnitureAnimation();
  void MoveAnimated(const Vector3& targetPos);
  void Despawn();

 private:
  void Created() override;

  WagonProductTemplate _product;
  Tween _tempAnimation;
  Ref<WagonProductAnimationPlayer> _animationPlayer;
};

struct WagonProductSpawnComponent {
  static constexpr const char* PATH = "WagonGame/Products/";

  static bool CanSpawn(const WagonProductTemplate& product);
  static Ref<WagonProductView> Spawn(const WagonProductTemplate& product);
};

}  // namespace wagon
