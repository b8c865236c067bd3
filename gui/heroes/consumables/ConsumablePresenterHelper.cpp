/*
 * Chooses and orders the characters offered for a consumable. The type selects one of two lists:
 * healing takes the resting characters, experience takes those who are neither at maximum level
 * nor in a dungeon. Locked champions stay in the experience list, but locked heroes don't.
 */
#include "gui/heroes/consumables/ConsumablePresenterHelper.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "game/heroes/ICharacterManager.h"
#include "libs/logging/CustomLog.h"

namespace heroes_gui {
namespace {

bool IsHero(const Character& one) { return one.characterType() == CharacterType::hero; }
// Widened to 64 bits before the subtraction, so the difference can't overflow 32 bits.
int64_t MissingExp(const Character& one) { return int64_t(one.expToNextLevel()) - one.experience(); }

// Not a strict weak ordering, so don't use it with std::sort: characters who lack the same experience are
// equal, even if only one can gain it.
bool LearnsBefore(const Character& x, const Character& y) {
  if (IsHero(x) != IsHero(y)) return IsHero(y);
  if (MissingExp(x) == MissingExp(y)) return false;
  return x.cantTakeExp() != y.cantTakeExp() ? y.cantTakeExp() : MissingExp(x) < MissingExp(y);
}

}  // namespace

ConsumablePresenterHelper::Characters ConsumablePresenterHelper::GetCharacterListForUseConsumable(
    ConsumableType type) {
  if (type == ConsumableType::heal_character) return GetCharactersForHeal();
  if (type == ConsumableType::gain_exp) return GetCharactersForGainExp();
  CustomLog::LogError("can't implemented miscModelConsumableType");
  return {};
}

ConsumablePresenterHelper::Characters ConsumablePresenterHelper::GetCharactersForGainExp() {
  Characters listed;
  for (const CharacterPtr& one : LazyInjection<ICharacterManager>()->GetAllCharacters()) {
    const CharacterState state = one->status().state;
    if (one->isMaxLevel() || state == CharacterState::InDungeon ||
        (state == CharacterState::Lock && !IsHero(*one)))
      continue;
    // Insertion from the back: the newcomer moves forward while he belongs before his neighbour.
    // If champions lacking 30 and 80 are listed, one lacking 50 passes the 80 and stops behind the
    // 30, provided all can gain experience. Equals keep the manager's order.
    auto place = listed.end();
    while (place != listed.begin() && LearnsBefore(*one, *place[-1])) --place;
    listed.insert(place, one);
  }
  return listed;
}

ConsumablePresenterHelper::Characters ConsumablePresenterHelper::GetCharactersForHeal() {
  Characters resting = LazyInjection<ICharacterManager>()->GetAllRestingCharacters();
  // False sorts before true, which puts champions first. The negated time puts later ends first:
  // 200 becomes -200 and precedes -100.
  std::ranges::stable_sort(
      resting, {}, [](const CharacterPtr& one) { return std::pair(IsHero(*one), -one->stateEndTime()); });
  return resting;
}

}  // namespace heroes_gui
