/*
 * Adds the components for skins, hair, hats and animation to the list it is given, together with
 * two methods under fixed names.
 */
#include "game/scene/characters/CharacterComponents.h"

#include "engine/scene/ComponentList.h"
#include "game/scene/characters/AnimationRelays.h"
#include "game/scene/characters/CombinedHumanSkin.h"
#include "game/scene/characters/SkinPartSettings.h"
#include "game/scene/characters/VertexAnimator.h"

namespace scene {

void RegisterCharacterComponents(ComponentList& list) {
  list.Add<CombinedHumanSkin, SlotViewCombinedSkin, SkinPartSettings, SkinUVRecolor, HairSettings,
           HatSettings>();
  list.Add<SetTriggerToAnimators, AnimationEventRouter, VertexAnimator, TownVertexAnimationSettings>();
  // Animation clips call these methods by name, so a changed string here would break their events.
  list.AddMethod("SetTrigger", &SetTriggerToAnimators::SetTrigger);
  list.AddMethod("Trigger", &AnimationEventRouter::Trigger);
}

}  // namespace scene
