/*
 * Connects a piece of furniture to the bubble above it: the managers' state decides what the
 * bubble shows, and a tap goes back to the manager. The arcade follows an event, the workbench a
 * scheduler timer. Each interaction holds at most one bubble, null while hidden. The constructors
 * call OnSyncReady themselves, so furniture created between syncs gets its bubble too.
 */
#include "game/customers/interactions/Interactions.h"

#include <algorithm>

#include "core/commands/time/ISchedulerService.h"
#include "engine/scene/SceneObject.h"
#include "game/craft/IWorkbenchManager.h"
#include "game/customers/ICustomerScreens.h"
#include "game/customers/interactions/IArcadeManager.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/MapItemWrapper.h"
#include "game/shop/scene/VisualMapItem.h"

namespace customers {
namespace {

Ref<SceneObject> TopOf(const shop::VisualMapItem& item) { return &item.resourceBubbleAnchor()->object(); }

template <class Bubble>
void Delete(Ref<Bubble>& held) {
  // Empties the member before the bubble is deleted, so code that runs during the deletion finds
  // no bubble, and a second call does nothing.
  if (Ref<Bubble> bubble = std::exchange(held, {})) {
    bubble->onTap.Clear();
    bubble->Delete();
  }
}

}  // namespace

// ---- arcades

ArcadeInteraction::ArcadeInteraction(Ref<shop::VisualMapItem> item) : _item(item), _mapId(item->data()->id) {
  // Subscribes and then reads the current state, because the event reports only changes: a reward
  // that was there before would otherwise get no bubble.
  _arcades->arcadeMachineStateChanged.Add(this, &ArcadeInteraction::OnStateChanged);
  OnSyncReady();
}

void ArcadeInteraction::OnSyncReady() {
  if (_arcades->IsContainsReward(_mapId)) Show();
}

void ArcadeInteraction::OnStateChanged(const std::string& id, bool holdsReward) {
  // The event is shared by the arcades, so each interaction picks out its own id.
  if (id == _mapId) {
    if (holdsReward)
      Show();
    else
      Hide();
  }
}

void ArcadeInteraction::Show() {
  // If another reward arrives while the bubble is visible, only its limit mark can change.
  if (_bubble) return Refresh();
  if (!_item || !(_bubble = LazyInjection<ICustomerScreens>()->AddArcadeBubble(TopOf(*_item)))) return;
  _bubble->onTap.Add(this, &ArcadeInteraction::OnClick);
  _bubble->onShowAnimationFinished.Add(this, &ArcadeInteraction::Refresh);
}

void ArcadeInteraction::Hide() { Delete(_bubble); }

void ArcadeInteraction::Refresh() {
  if (_bubble) _bubble->ShowLimitVisualState(_arcades->RewardReachedLimit(_mapId));
}

void ArcadeInteraction::OnClick() {
  // Passes a copy of the id, which stays valid even if the call destroys this interaction.
  _arcades->DropReward(_item->transform().position(), std::string(_mapId));
}

// ---- workbenches

WorkbenchInteraction::WorkbenchInteraction(Ref<shop::VisualMapItem> item)
    : _item(item), _mapId(item->data()->id), _timerId("workbench_" + _mapId) {
  OnSyncReady();
}

void WorkbenchInteraction::OnPreSync() {
  Delete(_bubble);
  // Ends the subscription because its callback uses `this`. The destructor runs this function too,
  // possibly when the scheduler is already gone, hence the null check below.
  _progress.End();
  if (Ref<ISchedulerService> scheduler = _scheduler.safeInstance()) scheduler->ForceKillTimer(_timerId);
}

void WorkbenchInteraction::OnSyncReady() {
  if (!_item) return;
  shop::MapItemOnGridPtr bench;
  bool isReady = _workbenches->IsWorkBenchReady(_mapId, bench);
  // IsWorkBenchReady also hands back the bench. Without one there is neither a state to show nor a
  // time to wait for.
  if (!bench) return;
  _mapItemWrapper = bench->wrapper;
  if (isReady)
    Show();
  else
    ResetTimer();
}

void WorkbenchInteraction::Show() {
  if (!_bubble && _item && (_bubble = LazyInjection<ICustomerScreens>()->AddWorkbenchBubble(TopOf(*_item)))) {
    _bubble->SetComplete(false);
    _bubble->onTap.Add(this, &WorkbenchInteraction::OnClick);
  }
  // Also reached when the timer ends: the bubble kept since the last tap then just switches to
  // complete.
  if (_bubble) _bubble->SetComplete(true);
}

void WorkbenchInteraction::ResetTimer() {
  // Relies on OnSyncReady having set the wrapper. OnClick can call this because no bubble exists
  // before that.
  const shop::MapItemWrapper& bench = *_mapItemWrapper;
  const auto& interaction = bench.currentLvlTemplate().player_interaction;
  double maxCooldown = interaction ? interaction->cooldown : 0;
  _scheduler->ForceKillTimer(_timerId);
  std::shared_ptr<Timer> timer = _scheduler->Register(_timerId, bench.next_player_interaction_time(),
                                                      bench.last_player_interaction_time(),
                                                      {this, [this](const std::string&) { Show(); }});
  _progress = timer->onProgressCallbackWithTimer.Add([this, maxCooldown](float progress, Timer& cooling) {
    // Caps the shown time at the template's cooldown: with 50 left in `duration` and a cooldown of
    // 30, the bubble gets 30.
    if (_bubble) _bubble->SetProgress(progress, std::min(cooling.duration(), maxCooldown));
  });
}

void WorkbenchInteraction::OnClick() {
  // UseWorkbench may lead to the destruction of this interaction. `self` is then null, and no
  // member may be touched after the call.
  Ref<WorkbenchInteraction> self = this;
  if (!_workbenches->UseWorkbench(std::string(_mapId), _item) || !self) return;
  if (_bubble) _bubble->SetComplete(false);
  ResetTimer();
}

}  // namespace customers
