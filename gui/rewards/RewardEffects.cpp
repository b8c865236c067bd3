/*
 * Spawns a pooled effect as the first sibling and resets its scale to one, because a reused object
 * may keep the scale of its last use.
 */
#include "gui/rewards/RewardEffects.h"

#include "core/pools/SimplePoolManager.h"
#include "engine/scene/SceneObject.h"

namespace rewards_gui {

Ref<PoolObject> SpawnEffect(std::string_view name, const Ref<SceneObject>& parent) {
  Ref<PoolObject> effect = SimplePoolManager::Spawn(std::string(name), parent);
  if (!effect) return {};
  effect->object().SetAsFirstSibling();
  effect->transform().SetLocalScale(Vector3::One());
  return effect;
}

}  // namespace rewards_gui
