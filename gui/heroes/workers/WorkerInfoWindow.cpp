/*
 * Fills the worker window and turns its button clicks into events for its owner. Init can run many
 * times on one open window, once for each worker shown, so it must set each part that depends on
 * the worker. The notification status and the empty blueprints message are not part of Init and
 * have their own setters. The tabs work separately and keep their selection when the worker
 * changes.
 */
#include "gui/heroes/workers/WorkerInfoWindow.h"

#include <locale.h>
#include <wctype.h>

#include "core/commands/badges/NotificationHelper.h"
#include "core/container/LazyInjection.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "game/player/workers/Worker.h"
#include "game/town/ITownBuildingsService.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/SetShown.h"
#include "gui/controls/switches/ArchetypeWidget.h"
#include "gui/heroes/workers/WorkerDescription.h"
#include "gui/localisation/Texts.h"

namespace heroes_gui {
namespace {

// Converts to capitals in all alphabets, not only the Latin one.
std::string InCapitals(std::string_view text) {
  // Created at the first call and kept for later ones. If the locale is unavailable, ToUpper does
  // the work instead.
  static const locale_t letters = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
  if (!letters) return ToUpper(text);
  std::string result;
  while (!text.empty()) AppendCharacter(result, char32_t(towupper_l(TakeCharacter(text), letters)));
  return result;
}

}  // namespace

void WorkerInfoWindow::OnCreated() {
  _openBuilding->AddClickListener(this, onOpenBuilding);
  _listLeft->AddClickListener(this, [this] { arrowList.Raise(false); });
  _listRight->AddClickListener(this, [this] { arrowList.Raise(true); });
  _tabsWidget->OnSelectArchetype.Add(this, &WorkerInfoWindow::SelectTab);
}

void WorkerInfoWindow::OnStarted() {
  // The tabs are set up before the first one is selected.
  _tabsWidget->Init();
  _tabsWidget->SelectArchetype(0);
}

void WorkerInfoWindow::SelectTab(int tab) {
  // Shows the tab with this index and hides the other; an index outside the list hides both.
  for (size_t i = 0; i < _tabs.size(); ++i) CanvasGroupExtension::Show(_tabs[i], int(i) == tab);
}

void WorkerInfoWindow::Init(const player::Worker& worker) {
  _description->Init(worker);
  _workerDescription->SetText(Localized(Format("worker/{0}/desription", worker.ident())));
  _buffChange->SetActive(!worker.IsMaxLevel());
  SetShown(_currentBuffMaxLevel, worker.IsMaxLevel());
  (worker.IsMaxLevel() ? _currentBuffMaxLevel : _currentBuff)
      ->SetText(WorkerBonusText(worker, worker.level()));
  // At the maximum level this text is inside the hidden `_buffChange`, so its value doesn't matter
  // there.
  _nextBuff->SetText(WorkerBonusText(worker, worker.level() + 1));

  const std::string ident = worker.buildingIdent();
  auto building = LazyInjection<town::ITownBuildingsService>()->TryGetBuilding(ident);
  _buildingAction->SetText(InCapitals(Localized(Invest)));
  _buildingName->SetText(InCapitals(Localized(LocalizationUtils::GetBuildingTitleKey(ident))));
  // Locks from the previously shown worker must go before the lock for this one is set.
  _openBuilding->ClearLocks();
  // A building that the service can't find counts as not purchased.
  _openBuilding->SetLock(ButtonLockReasons::requirement_not_met, !building || !building->purchased(),
                         Requirement{.type = RequirementType::building_available, .item = ident});
  _investButtonNotification->SetPattern(NotificationHelper::GetWorkerBuildingLevelCap(worker.ident()));
}

void WorkerInfoWindow::SetInvestNotification(bool investNotif) {
  _investButtonNotification->SetStatus(investNotif);
}

void WorkerInfoWindow::SetHasBlueprints(bool hasAny) {
  CanvasGroupExtension::Show(_emptyBlueprintsGroup, !hasAny);
}

}  // namespace heroes_gui
