/*
 * Draws one worker's icon, name, profession, level, bonus and experience. Init writes the parts
 * that stay fixed for a worker and subscribes to his level goal and to building upgrades. Both
 * events lead to Refresh, which rebuilds the changing parts from the stored worker and goal. The
 * worker is held by address and not copied, so Refresh sees his current level.
 */
#include "gui/heroes/workers/WorkerDescription.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/economy/values/LogicCalculator.h"
#include "game/goals/framework/IGoal.h"
#include "game/goals/levels/LevelGoalManagers.h"
#include "game/player/workers/Worker.h"
#include "game/town/ITownBuildingsService.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"
#include "libs/base/Numbers.h"
#include "libs/logging/CustomLog.h"

namespace heroes_gui {
namespace {

// The unmet requirement for the worker's next level; empty if there is none.
std::string RequirementText(const player::Worker& worker) {
  if (!worker.cantTakeExp()) return "";
  const auto& reqs = worker.TryGetLevelData(worker.level() + 1)->reqs;
  // Only a building level requirement has a text. Any other kind is logged and gives an empty
  // string, which Refresh treats as not blocked.
  auto needs = std::ranges::find(reqs, RequirementType::building_level, &Requirement::type);
  if (needs != reqs.end())
    return Localized("gui/crafter/exp_req", Localized(LocalizationUtils::GetBuildingTitleKey(needs->item)),
                     needs->goal);
  CustomLog::LogError("Current Requirement not implemented");
  return "";
}

}  // namespace

std::string WorkerBonusText(const player::Worker& worker, int32_t level) {
  double percent = 0;
  // Only the first buff of the level counts. Without level data, buffs or a value, the result is
  // "+0%"; 5.5 percent gives "+6%".
  if (const MilestoneData* data = worker.TryGetLevelData(level))
    if (auto buffs = SpawnedBuffs(data->actions); !buffs.empty() && buffs.front().value)
      percent = economy::LogicCalculator::CalculateBuffPercent(*buffs.front().value);
  return Format("+{0}%", ToInt32(RoundAwayFromZero(percent)));
}

void WorkerDescription::Created() {
  // Taken before Refresh can recolour the text, so that the normal colour can be restored later.
  _defaultLevelColor = _workerLevel->color();
  if (_buttonExp) _buttonExp->AddClickListener(this, &WorkerDescription::ShowTooltip);
}

void WorkerDescription::Init(const player::Worker& worker) {
  // The same widget is filled again for another worker, so the subscriptions of the previous one
  // go first.
  Dispose();
  _worker = &worker;
  _goal = LazyInjection<goals::WorkerLevelGoalManager>()->GetLevelGoal(worker.ident());
  if (_goal) _onGoal = _goal->onUpdated.Add([this](goals::IGoal&) { Refresh(); });
  _onBuilding = LazyInjection<town::ITownBuildingsService>()->buildingLevelUp.Add(
      [this](const std::string& building, int32_t) {
        // The event reports upgrades of other buildings too. An upgrade of the worker's own
        // building can meet the requirement that blocks him.
        if (building == _worker->buildingIdent()) Refresh();
      });
  GUIConstants::LoadWorkerIcon(_workerIcon, worker.ident());
  _workerName->SetText(Localized(worker.clientData().title));
  _profession->SetText(Localized(Format("worker/{0}/type", worker.ident())));
  Refresh();
}

void WorkerDescription::Dispose() {
  _onGoal = {};
  _onBuilding = {};
}

void WorkerDescription::Refresh() {
  _workerLevel->SetText(std::to_string(_worker->level()));
  _workerLevel->SetColor(_worker->cantTakeExp() ? GUIConstants::settings().text_colors.warningText
                                                : _defaultLevelColor);
  if (_updateValue) _updateValue->SetText(WorkerBonusText(*_worker, _worker->level()));

  const std::string requirement = RequirementText(*_worker);
  const bool blocked = !requirement.empty();
  const int32_t goal = _goal ? _goal->goal() : 0;
  // The requirement replaces the progress text and the experience icon, so they are never shown
  // together.
  _workerExp->blocked = blocked;
  if (_worker->IsMaxLevel())
    _workerExp->SetProgress(0, goal, LocalizationUtils::GetMaxLevelText());
  else
    _workerExp->SetProgress(_goal ? _goal->currentProgress() : 0, goal);
  _levelCapText->SetText(requirement);
  SetShown(_levelCapText, blocked);
  SetShown(_workerExp->progressText(), !blocked);
  SetShown(_expIcon, !blocked);
}

void WorkerDescription::ShowTooltip() {
  // At the maximum level the tooltip shows a full count, for example 500 of 500, although Refresh
  // gives the bar 0.
  if (_goal)
    TooltipLibrary::ShowCharacterProgressTooltip(
        &_buttonExp->object(), _worker->IsMaxLevel() ? _goal->goal() : _goal->currentProgress(),
        _goal->goal(), "tooltip/exp/crafter/description");
}

}  // namespace heroes_gui
