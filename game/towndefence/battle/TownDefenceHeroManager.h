#pragma once

#include <optional>

#include "game/towndefence/battle/TowerDefender.h"
#include "libs/base/Event.h"

namespace towndefence {

// Chooses the characters for a battle, and moves them between the reserve and the towers. Whoever leaves a
// tower during the battle has to rest before he can enter one again.
class TownDefenceHeroManager {
 public:
  TownDefenceHeroManager(const TownDefenceTemplate& template_, IRKCommandDispatcher& dispatcher,
                         town::ITownBuildingsService& buildings, heroes::ICharacterManager& characters,
                         player::IWorkerService& workers, player::IPlayerManager& player)
      : _template(template_),
        _dispatcher(dispatcher),
        _buildings(buildings),
        _characters(characters),
        _workers(workers),
        _player(player) {}

  Event<> onHeroListChanged;

  void Prepare(GameState& state);
  // Moves a character from the reserve into a tower. Returns false if he can't go there.
  bool AddHero(const TowerHero& hero, TownDefenceTower& tower);
  // Moves a character back into the reserve. Null if he isn't in the tower.
  DefenderPtr ExtractHero(uint32_t heroId, TownDefenderCharacterType type, TownDefenceTower& tower);
  void Update();

 private:
  std::optional<float> StrengthOf(const TownDefender& defender) const;  // empty: he doesn't take part
  bool IsWorking(const std::string& building) const;
  void Enlist(const SiegeCharacter& character, float cooldown = 0);
  void Sort();

  const TownDefenceTemplate& _template;
  IRKCommandDispatcher& _dispatcher;
  town::ITownBuildingsService& _buildings;
  heroes::ICharacterManager& _characters;
  player::IWorkerService& _workers;
  player::IPlayerManager& _player;
  Ref<GameState> _state;
};

}  // namespace towndefence
