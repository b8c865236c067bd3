/*
 * Holds one worker's experience and level, and judges from the next level's goal and requirements
 * whether he can go on. The setters check nothing, so callers must apply the level rules
 * themselves. Buffs reach the experience factor in two steps: an update marks it dirty, and
 * ModifyBuff later sets the new value.
 */
#include "game/player/workers/Worker.h"

#include <algorithm>

#include "core/utils/SourceIdents.h"
#include "game/buffs/RequestBuffs.h"
#include "game/data/heroes/IBuffLibrary.h"
#include "game/economy/values/LogicCalculator.h"
#include "game/player/requirements/IRequirementService.h"
#include "libs/base/Text.h"

namespace player {

Worker::Worker(const WorkerTemplate& workerTemplate, IRequirementService& requirements)
    : _template(workerTemplate),
      _requirements(requirements),
      _levels(LevelList::FromDictData(workerTemplate.levels)),
      _expBonus([this] { buffs::RequestBuffs(*this, ModFunction::buff_exp_gain); }, 1) {}

std::string Worker::buildingIdent() const {
  return _template.buildings.empty() ? "" : _template.buildings.front();
}

std::string Worker::sourceIdent() const { return SourceIdents::CombineName(SourceIdents::WORKER, ident()); }

// False at the highest level, which has no next goal. With a goal of 100 it turns true at 99,
// since 100 - 99 = 1. The 64-bit subtraction can't overflow.
bool Worker::ExpIsFull() const { return nextLevel() && int64_t(nextLevel()->goal) - _experience <= 1; }

bool Worker::IsLevelCapped() const {
  return nextLevel() && !_requirements.InstantCheckRequirements(nextLevel()->reqs);
}

void Worker::SetLevel(int32_t level, bool) {
  _level = level;
  OnLevelUp.Raise();
}

void Worker::ModifySelf(ModFunction function, int32_t, const Args&) {
  throw NotImplementedError(Format("A worker's level can't change {0}", function));
}

void Worker::ModifyBuff(ModFunction function, const buffs::BuffDataSum& sum) {
  // Starts from the source value and not from the current one, so a repeated call replaces the
  // bonus and doesn't compound it.
  if (function == ModFunction::buff_exp_gain)
    _expBonus.SetValue(economy::LogicCalculator::CalculateValue(_expBonus.sourceValue(), sum));
}

void Worker::ModFunctionUpdated(ModFunction function) {
  if (function == ModFunction::buff_exp_gain) _expBonus.SetDirty();
}

std::string Worker::ToString() const {
  return Format("Ident: {0} Exp:{1} Lvl:{2}", ident(), _experience, _level);
}

WorkerFilter::WorkerFilter(const Filters& rawFilter) {
  // Without an "ident" entry, `idents` keeps no value and all workers match. An entry with an
  // empty list matches none.
  if (const std::vector<std::string>* listed = rawFilter.Find("ident")) idents = tags = *listed;
}

bool WorkerFilter::FitsAllFilters(const Worker& worker) const {
  return !idents || std::ranges::count(*idents, worker.ident()) > 0;
}

std::vector<std::string> WorkerHelpers::GetWorkerBpSubtype(const Worker& worker) {
  const MilestoneData* level = worker.TryGetLevelData(2);
  if (!level) return {};
  std::vector<SpawnBuffArgs> spawned = SpawnedBuffs(level->actions);
  if (spawned.empty()) return {};
  const BuffTemplate* buff = TheGame::ioc().Require<IBuffLibrary>()[spawned.front().ident];
  const std::vector<std::string>* subtypes = buff ? buff->filters.Find("subtype") : nullptr;
  return subtypes ? *subtypes : std::vector<std::string>();
}

}  // namespace player
