#include "engine/EngineComponents.h"

#include "engine/audio/SoundGroup.h"
#include "engine/motion/Animator.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Effects.h"
#include "engine/motion/TweenAnimation.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/Navigation.h"
#include "engine/scene/Physics.h"

namespace engine {

void ListEngineComponents(ComponentList& list) {
  list.Add<BoxCollider, NavigationAgent>();
  list.Add<Animator, ClipPlayer, TweenAnimation, ParticleSystem, LineRenderer, TrailRenderer>();
  list.Add<SoundGroup>();
}

}  // namespace engine
