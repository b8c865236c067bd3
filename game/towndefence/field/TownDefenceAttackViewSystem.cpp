/*
 * Limits how often an attacker's shots and their sounds follow each other, with one ShotMeta for
 * each effect name. The intervals are read from the spawned effect, so they are known only after
 * its first shot. Callers supply the time, which should not run backwards between calls.
 */
#include "game/towndefence/field/TownDefenceAttackViewSystem.h"

#include "core/pools/SimplePoolManager.h"
#include "engine/device/SafeName.h"
#include "engine/scene/Transform.h"
#include "game/towndefence/field/ShotEffects.h"
#include "game/towndefence/field/TownDefenceSoundManager.h"

namespace towndefence {

Ref<PoolObject> TownDefenceAttackViewSystem::Spawn(std::string_view folder, std::string_view name,
                                                   const Vector3& position) {
  if (name.empty() || !SafeName(name) || !SimplePoolManager::instance()) return {};
  Ref<PoolObject> effect = SimplePoolManager::Spawn(std::string(folder).append(name), {}, PoolScope::s3D);
  if (effect) effect->transform().SetPosition(position);
  return effect;
}

void TownDefenceAttackViewSystem::ShootAt(Transform& target, double time, const std::string& effectName,
                                          const Vector3& fromPosition) {
  auto [known, isFirst] = _shotEffects.try_emplace(effectName);
  ShotMeta& meta = known->second;
  // With a last shot at 10 and an interval of 0.5, a call at 10.3 spawns nothing, and one at 10.5
  // does.
  if (isFirst || meta.lastShot + meta.betweenShotsTime <= time) {
    Ref<TowerShotEffect> effect = Spawn(SHOT_EFFECTS_PATH, effectName, fromPosition).As<TowerShotEffect>();
    // The new entry stays in the map with zero intervals, so the next call tries to spawn again.
    if (!effect) return;
    meta = {time,  meta.lastSoundTime, effect->betweenShotsTime, effect->betweenSoundTime, effect->soundName,
            effect};
    effect->Fire(target, fromPosition);
  }
  // Checked apart from the shot, so a call that spawned nothing can still be heard.
  if (time <= meta.lastSoundTime + meta.betweenSoundTime) return;
  TownDefenceSoundManager::PlaySound3D(meta.soundName, fromPosition);
  meta.lastSoundTime = time;
}

void TownDefenceAttackViewSystem::DeSpawnEffect(const std::string& effectName) {
  auto meta = _shotEffects.find(effectName);
  if (meta != _shotEffects.end() && meta->second.lastEffect) meta->second.lastEffect->Release();
}

void TownDefenceAttackViewSystem::ClearAllEffects() {
  for (const auto& [name, meta] : _shotEffects) DeSpawnEffect(name);
}

}  // namespace towndefence
