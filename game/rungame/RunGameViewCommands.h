#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "game/rungame/RunGameEnums.h"
#include "libs/base/Ref.h"

namespace core {
class PoolObject;
}
namespace engine {
class Transform;
}
namespace heroes {
class Hero;
}

namespace rungame {

// The commands by which the run informs its screens. They never reach a server.

class AbilityActivation;
class RunGameTimerComponent;
class RunGameUnitEntity;

// ---- the team on the road

struct RKRunGameSetHeroesTeam : Command<"view.run_game.set_heroes"> {
  std::vector<std::shared_ptr<heroes::Hero>> heroes;
};
struct RKRunGameUpdateRunProgressState : Command<"view.run_game.change_run_progress"> {
  int32_t segmentIndex = 0, currentEncounterIndex = 0;
  float progress = 0;  // how much of the way to the current encounter is done: 1 or a bit more on arrival
  int32_t encounterPerSegment = 0;
};
struct RKRunGameUpdateStageProgressCommand : Command<"view.run_game.update_stage_progress"> {
  uint32_t current = 0, max = 0;
};
struct RKRunGameSetFastTravelState : Command<"view.run_game.set_fast_travel_state"> {
  bool isActive = false;
  int32_t encountersLeft = 0;
};
// Asks the run's screen to cover the scene and then call `onChangeReady`. A closed screen never calls it.
struct RKRunGameChangeBiomVisual : Command<"view.run_game.change_biom"> {
  std::function<void()> onChangeReady;
};
struct RKRunGameShowExpOnCarCommand : Command<"view.run_game.show_expirience"> {
  std::vector<Ref<Transform>> anchors;
  int64_t experienceAmount = 0;
};
// Adds, replaces or removes a timer of the run.
struct RKRunGameUpdateTimerCommand : Command<"view.run_game.update_timer"> {
  MEMBER_ENUM(Action, int32_t, register_ = 0, unregester, update)
  Action action = Action::register_;
  std::string ident;
  std::shared_ptr<RunGameTimerComponent> timer;
};

// ---- a battle

struct RKRunGameSetEncounterInBattleState : Command<"view.run_game.set_encounter_in_battle"> {
  bool inBattle = false;
};
// A hero or an enemy has died. `ident` is the hero's uid or the enemy's kind.
struct RKRunGameHeroDead : Command<"view.run_game.hero_dead"> {
  std::string ident;
};
struct RKRunGameShowBubbleCommand : Command<"view.run_game.show_bubble"> {
  std::shared_ptr<RunGameUnitEntity> entity;
  RunGameBubbleWidgetType type = RunGameBubbleWidgetType::Crit;
  std::optional<float> showTime;
};
struct RKRunGameActivateEffect : Command<"view.run_game.activate_effect"> {
  std::shared_ptr<AbilityActivation> activation;
};
struct RKRunGameDeactivateEffect : Command<"view.run_game.deactivate_effect"> {
  std::shared_ptr<AbilityActivation> activation;
};

// ---- how a battle is shown

struct RKRunGameBindUnitCommand : Command<"view.bind.run_game_unit"> {
  std::shared_ptr<RunGameUnitEntity> entity;  // its view() isn't null
};
struct RKRunGameBindBossCommand : Command<"view.bind.run_game_boss"> {
  std::vector<std::shared_ptr<RunGameUnitEntity>> enemies;
};
struct RKRunGameVisualBattleEndedCommand : Command<"view.run_game.end_battle"> {};
struct RKRunGameSetBattleState : Command<"view.run_game.set_battle"> {
  bool inBattle = false;
};
struct RKRunGameShowDefeatSplash : Command<"view.run_game.defeat"> {};
// Makes sure that an effect is back in its pool before the battle's units are destroyed.
struct RKAddToCleanUpPoolCommand : Command<"internal.run_game.add_to_clean_up_pool"> {
  Ref<PoolObject> poolObject;
};

}  // namespace rungame
