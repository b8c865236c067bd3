/*
 * Names the types that the siege's headers mention, so that those headers can use pointers and
 * references without including each definition.
 */
#pragma once

#include "libs/base/Namespaces.h"

// Forward declarations for the siege's headers.
// clang-format off
namespace engine { class Material; class Mesh; class NavigationAgent; class ParticleSystem; class SceneObject; class TrailRenderer; class Transform; }
namespace core { class ISceneController; class PoolObject; }
namespace commands { class IRandomPoolModel; class IRKCommandDispatcher; }
namespace data { class ITownDefenceLibrary; struct DefenderTypeTemplate; struct EnemyTemplate; struct TowerTemplate; struct TownDefenceAbilityTemplate; struct TownDefenceTemplate; struct TownDefender; struct WaveTemplate; }
namespace player { class IPlayerManager; class IWorkerService; }
namespace heroes { class ICharacterManager; }
namespace town { class ITownBuilding; class ITownBuildingsService; }
// clang-format on

namespace towndefence {

// Keep `class` or `struct` as in the definition, because the MSVC ABI encodes the keyword in
// symbol names and a mismatch can break linking. Code that needs a type's size or members must
// include its real header.
class HordeCorpsesSystem;
class HordeEntity;
class HordeNavAgent;
class ITownDefenceGameControls;
class ITownDefenceMetaManager;
class SpawnView;
class TowerRadiusDrawer;
class TowerView;
class TownDefenceGame;
class TownDefenceHorde;
class TownDefenceTower;
struct GameState;
struct TowerDefender;
struct TowerHero;
struct TownDefenceWave;

}  // namespace towndefence
