#include "engine/motion/Effects.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "libs/base/Clock.h"

namespace engine {

template <class Call>
void ParticleSystem::ForEach(bool withChildren, const Call& call) {
  call(*this);
  if (!withChildren) return;
  for (const Ref<ParticleSystem>& system : object().GetAllInChildren<ParticleSystem>())
    if (system != this) call(*system);
}

void ParticleSystem::Play(bool withChildren) {
  ForEach(withChildren, [](ParticleSystem& system) {
    if (system.isPlaying()) return;
    system._playing = true;
    system._startedAt = TheClock().time();
  });
}

void ParticleSystem::Stop(bool withChildren) {
  ForEach(withChildren, [](ParticleSystem& system) {
    system._playedFor = system.time();
    system._playing = false;
  });
}

void ParticleSystem::Clear(bool withChildren) {
  ForEach(withChildren, [](ParticleSystem& system) { system._particles.clear(); });
}

void ParticleSystem::Emit(int count) {
  if (count > 0) _particles.resize(_particles.size() + size_t(count));
}

bool ParticleSystem::isPlaying() const { return _playing && (_loops || time() < _duration); }

float ParticleSystem::time() const {
  if (!_playing) return _playedFor;
  auto played = float(TheClock().time() - _startedAt);
  return _loops ? Repeat(played, _duration) : std::min(played, _duration);
}

void ParticleSystem::Enabled() {
  if (_autoPlay) Play(false);
}

}  // namespace engine
