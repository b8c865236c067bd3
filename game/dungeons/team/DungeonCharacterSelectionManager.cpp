/*
 * Fills the checks of a run with the characters that score best. A first pass uses each available
 * character at most once, and a second pass fills the checks still empty from the list that
 * ToReuse returns. A score adds up the points for the check's difficulty, a bonus for champions
 * and points for countered hazards; the provider reads these values from the settings. Checks are
 * handled in order, so an early choice limits the later ones.
 */
#include "game/dungeons/team/DungeonCharacterSelectionManager.h"

#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "game/data/dungeons/IHazardLibrary.h"
#include "game/data/heroes/PerkTemplate.h"
#include "game/data/settings/ISettingsDict.h"
#include "game/dungeons/DungeonRoom.h"
#include "game/dungeons/DungeonUtils.h"
#include "game/dungeons/team/IPendingRunService.h"
#include "game/heroes/ICharacterManager.h"
#include "libs/logging/CustomLog.h"

namespace dungeons {

using heroes::CharacterPtr;

namespace {

bool IsChampion(const CharacterPtr& character) {
  return character->characterType() == CharacterType::champion;
}

// If there are fewer characters than skill checks, these can perform several: first the heroes already chosen
// for the team, then the champion. If no champion was chosen yet, all available ones follow the heroes.
std::vector<CharacterPtr> ToReuse(const DungeonCharactersSelection& selection,
                                  const std::vector<CharacterPtr>& available) {
  std::vector<CharacterPtr> picked;
  for (const auto& pick : selection.charactersSelection)
    if (pick) picked.push_back(pick->character);
  // The heroes move to the front in their old order, and the call returns the part behind them. If
  // that part is empty, no champion was chosen. Adding several champions here is fine, because
  // TrySelectCharactersForRun drops the others as soon as it picks one.
  if (std::ranges::stable_partition(picked, std::not_fn(IsChampion)).empty())
    std::ranges::copy_if(available, std::back_inserter(picked), IsChampion);
  return picked;
}

}  // namespace

// ---- points for comparing characters

int32_t DungeonCharacterSelectionPointProvider::GetPointsByCheckDifficulty(
    CheckDifficulty checkDifficulty) const {
  const std::vector<int32_t>& points = _settings.template_().dungeon_run.auto_select.difficulty_points;
  // The list begins with the points for a hard check and goes on to easier ones: hard has index 0,
  // the difficulty one value below it has index 1. A difficulty without an entry throws.
  const int64_t index = int64_t(CheckDifficulty::hard) - int64_t(checkDifficulty);
  if (checkDifficulty < CheckDifficulty::easy || index < 0 || index >= std::ssize(points))
    throw InvalidOperationError(Format("Can't get points for check difficulty: {0}", checkDifficulty));
  return points[size_t(index)];
}

int32_t DungeonCharacterSelectionPointProvider::GetPointByHazards() const {
  return _settings.template_().dungeon_run.auto_select.hazard_closed_points;
}

int32_t DungeonCharacterSelectionPointProvider::GetPointForChampion() const {
  return _settings.template_().dungeon_run.auto_select.add_points_champ;
}

// ---- choosing the team

DungeonCharactersSelection DungeonCharacterSelectionManager::GetAutoSelectedCharacters(
    const DungeonRoom& roomData, const RKDungeonRun& run) const {
  DungeonCharactersSelection selection;
  selection.charactersSelection.resize(run.checks.size());
  const Characters available = AvailableCharacters(roomData.template_().min_char_level);
  // The order matters: ToReuse needs the result of the first pass, and the second pass skips the
  // checks already filled. With 4 checks, 3 available heroes and no champion, the first pass fills
  // checks 0 to 2 and the second chooses one of the same heroes for check 3.
  TrySelectCharactersForRun(selection, run, available, false);
  TrySelectCharactersForRun(selection, run, ToReuse(selection, available), true);
  return selection;
}

DungeonCharacterSelectionManager::Characters DungeonCharacterSelectionManager::AvailableCharacters(
    int32_t minLevel) const {
  Characters available = _characters.GetAllCharacters();
  // A level equal to `minLevel` is enough. A hero who is already in a slot of the pending team
  // isn't offered, but a champion in a slot still is.
  std::erase_if(available, [&](const CharacterPtr& character) {
    return character->status().state != heroes::CharacterState::Ready || character->level() < minLevel ||
           (!IsChampion(character) && _pendingRun.CalculateInSlotsCount(*character) > 0);
  });
  return available;
}

void DungeonCharacterSelectionManager::TrySelectCharactersForRun(DungeonCharactersSelection& selection,
                                                                 const RKDungeonRun& run,
                                                                 const Characters& characters,
                                                                 bool reuse) const {
  Characters left = characters;
  std::vector<std::string> closedHazards;  // hazards that the characters chosen so far counter
  for (size_t check = 0; check < run.checks.size(); ++check) {
    std::optional<CharacterSelectionInfo>& pick = selection.charactersSelection[check];
    if (pick) continue;
    // If several characters are equally good, the first one is chosen.
    for (const CharacterPtr& character : left) {
      CharacterSelectionInfo candidate = Rate(character, run.checks[check], run);
      // A hazard that an earlier choice of this pass counters gives no more points, which favours
      // heroes with other perks.
      candidate.TryRemoveClosedHazards(closedHazards);
      if (!pick || candidate.totalPoints() > pick->totalPoints()) pick = std::move(candidate);
    }
    // The first candidate is accepted whatever his points, so no pick means that `left` is empty
    // and later checks can't be filled either.
    if (!pick) return;
    // Without `reuse` the chosen character leaves the list. If he is a champion, the other
    // champions leave it in either pass, which limits the team to one.
    std::erase_if(left, [&](const CharacterPtr& other) {
      return other == pick->character ? !reuse : pick->isChampion && IsChampion(other);
    });
    std::ranges::copy(pick->closedHazards, std::back_inserter(closedHazards));
  }
}

CharacterSelectionInfo DungeonCharacterSelectionManager::Rate(CharacterPtr character,
                                                              const RKDungeonRunCheck& check,
                                                              const RKDungeonRun& run) const {
  const bool isChampion = IsChampion(character);
  const CheckDifficulty difficulty = DungeonUtils::CalculateCheckDifficultyFor(*character, check);
  // If a hero gets 10 points for the check and counters two hazards at 5 points each, his total is
  // 20. He beats a champion with 10 points and a bonus of 8, whose perks aren't counted.
  return {
      .character = character,
      .pointsByCheck =
          _points.GetPointsByCheckDifficulty(difficulty) + (isChampion ? _points.GetPointForChampion() : 0),
      .closedHazards = isChampion ? std::vector<std::string>() : GetClosedHazardsByCharacter(run, *character),
      .pointsPerClosedHazard = _points.GetPointByHazards(),
      .isChampion = isChampion};
}

std::vector<std::string> DungeonCharacterSelectionManager::GetClosedHazardsByCharacter(
    const RKDungeonRun& run, const heroes::Character& character) const {
  std::vector<std::string> closed;
  for (const heroes::PerkSlot& slot : character.perks()) {
    if (slot.isEmpty()) continue;
    for (const std::string& ident : run.hazards) {
      const HazardTemplate* hazard = _hazards.TryGetValue(ident);
      // One unknown name discards the matches found so far too, so the character is rated by the
      // check alone.
      if (!hazard) {
        CustomLog::LogError("Can't get hazard " + ident + " from dict!");
        return {};
      }
      if (hazard->IsClosedBy(slot.perk->name)) closed.push_back(ident);
    }
  }
  return closed;
}

}  // namespace dungeons
