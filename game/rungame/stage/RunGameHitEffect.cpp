/*
 * Takes a particle effect from a pool, puts it in place, plays it and gives it back. After Spawn,
 * the caller uses one of the Init overloads and then ReleaseOnTimeOut, which releases the effect
 * after `_despawnTime`.
 */
#include "game/rungame/stage/RunGameHitEffect.h"

#include "core/pools/SimplePoolManager.h"
#include "engine/motion/Effects.h"
#include "engine/motion/Tween.h"
#include "engine/scene/SceneObject.h"
#include "game/rungame/stage/RunGameSound.h"

namespace rungame {

Ref<RunGameHitEffect> RunGameHitEffect::Spawn(const std::string& path, const Ref<SceneObject>& parent,
                                              PoolTag tag) {
  return SimplePoolManager::Spawn(path, parent, PoolScope::s3D, tag).As<RunGameHitEffect>();
}

void RunGameHitEffect::Init(const Vector3& position) {
  transform().SetLocalScale(Vector3::One());
  transform().SetPosition(position);
  object().Get<ParticleSystem>()->Play();
  if (!_sound.empty()) RunGameSoundManager::PlaySound(_sound);
}

void RunGameHitEffect::Init(const Transform& place) {
  Init(place.position());
  transform().SetRotation(place.rotation());
}

void RunGameHitEffect::ReleaseOnTimeOut() {
  // The effect may have been released before the time is up, so `use` is checked and the late call
  // then does nothing.
  Sequence(this).AppendInterval(_despawnTime).Append([use = thisUse()] {
    if (use) use->Release();
  });
}

void RunGameHitEffect::ReleaseImpl() { object().Get<ParticleSystem>()->Stop(); }

}  // namespace rungame
