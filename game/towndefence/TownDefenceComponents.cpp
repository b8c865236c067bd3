/*
 * Adds the siege's component types to the engine's list, in groups for the horde, for the towers
 * with their shots, and for the city.
 */
#include "game/towndefence/TownDefenceComponents.h"

#include "engine/motion/Effects.h"
#include "engine/scene/ComponentList.h"
#include "engine/scene/SceneObject.h"
#include "game/towndefence/city/TavrekAI.h"
#include "game/towndefence/field/HordeAgents.h"
#include "game/towndefence/field/HordeCorpsesSystem.h"
#include "game/towndefence/field/HordeEntity.h"
#include "game/towndefence/field/MineFieldEffect.h"
#include "game/towndefence/field/ShotEffects.h"
#include "game/towndefence/field/SpawnView.h"
#include "game/towndefence/field/TowerRadiusDrawer.h"
#include "game/towndefence/field/TowerView.h"

namespace towndefence {

void RegisterTownDefenceComponents(ComponentList& list) {
  // Some of these types, such as HordeEntityCombined, have no header of their own name among the
  // includes, so check for them before removing an include that looks unused.
  list.Add<SpawnView, HordeEntity, HordeEntityCombined, HordeNavAgent, HordeJumpAgent, HordeCorpsesSystem>();
  list.Add<TowerView, TowerRadiusDrawer, MineFieldEffect, LineShotEffect, TrailShotEffect,
           ParticleShotEffect>();
  list.Add<TavrekAI, TavrekAICollection, TavrekAIShot, TowerShotClickService>();
}

}  // namespace towndefence
