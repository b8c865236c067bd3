/*
 * Follows one scheduler timer, turns its progress into a text, a bar and events, and lets the
 * player ask the guild for help. Init looks the timer up and subscribes SetTimer, which hands over
 * to UpdateComplete once progress reaches 1. UpdateComplete then lets go of the timer. The help
 * button is re-evaluated when the completion state or the guild's help requests change.
 */
#include "gui/widgets/timers/UpgradeTimerBubble.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/social/GuildHelpPayloads.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/commands/time/TimeUtils.h"
#include "core/container/LazyInjection.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "game/guild/IGuildHelpManager.h"
#include "game/guild/IGuildManager.h"
#include "game/player/IFeatureManager.h"
#include "gui/core/GUITriggers.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/bubbles/BubbleTagHelper.h"
#include "libs/base/Text.h"

namespace gui {
namespace {

bool MayAskForHelp(TimerType type) {
  LazyInjection<guild::IGuildManager> guild;
  if (!guild || !guild->IsInGuild() ||
      !LazyInjection<player::IFeatureManager>()->IsFeatureUnlocked(FeatureType::guild))
    return false;
  if (type == TimerType::Window) return true;
  // Types other than MapItem and Region count as outpost_map_item here, so a new TimerType would
  // land there too.
  HelpRequestType kind = type == TimerType::MapItem  ? HelpRequestType::map_item
                         : type == TimerType::Region ? HelpRequestType::map_extend
                                                     : HelpRequestType::outpost_map_item;
  return !LazyInjection<guild::IGuildHelpManager>()->HasAsked(kind);
}

}  // namespace

void UpgradeTimerBubble::OnAwake() {
  if (_openUpgradeBtn) _openUpgradeBtn->onClick.Add(this, [this] { onOpenUpgrade.Raise(); });
  if (_onGuildHelpButton) _onGuildHelpButton->onClick.Add(this, &UpgradeTimerBubble::ClickHelp);
  if (LazyInjection<guild::IGuildHelpManager> help; help)
    help->onHelpRequestsChanged.Add(this, &UpgradeTimerBubble::UpdateGuildHelpButton);
  if (_timer) SetTimer(_timer->GetProgress());
  onVisualChanged.Raise();
}

void UpgradeTimerBubble::Init(TimerType type, const std::string& timer_id, bool isComplete) {
  if (_progressBar) _progressBar->SetProgress(0.0f);
  _type = type;
  // Help requests take the id without the prefix, e.g. "run_oven" becomes "oven", while the
  // scheduler is asked with the full timer_id.
  _itemId = ReplaceAll(timer_id, "run_", "");
  if (type != TimerType::Window) SetOffset(type == TimerType::Region ? Vector3() : Vector3::Up());
  // The old timer must go first. Otherwise it would keep calling SetTimer, and with isComplete
  // true the upgrade would still count as running.
  LeaveTimer();
  if (!isComplete) _timer = LazyInjection<ISchedulerService>()->GetTimer(timer_id);
  if (_timer) _timer->onProgressCallback.Add(this, &UpgradeTimerBubble::SetTimer);
  UpdateComplete(!_timer);
}

Ref<Transform> UpgradeTimerBubble::button() const {
  return _openUpgradeBtn ? &_openUpgradeBtn->transform() : nullptr;
}

void UpgradeTimerBubble::SetSpecificTypeUpgrade(bool isSpecific) {
  if (_logoTypeUpgrade) _logoTypeUpgrade->SetActive(isSpecific);
  if (_logoNormalUpgrade) _logoNormalUpgrade->SetActive(!isSpecific);
}

// ---- the timer

void UpgradeTimerBubble::SetTimer(float) {
  // Another listener may have changed the timer, so the progress that is passed here may be out of date.
  const float progress = _timer->GetProgress();
  double total = _timer->startDuration(), left = _timer->duration();
  // One second is added, but not beyond the full duration: with 60 in total, 12 left is passed on
  // as 13, and 60 left as 60.
  if (_time) _time->SetText(TimeUtils::ToTimeString(std::min(total, left + 1), false));
  if (_progressBar) _progressBar->SetProgress(progress);
  onTimerUpdate.Raise(total, left);
  if (progress != 1) return;
  // This clears _timer, so nothing below may use it. isComplete() is already true when
  // onTimerComplete is raised.
  UpdateComplete(true);
  onTimerComplete.Raise();
}

// With false, the last line calls SetTimer, which may find progress at 1 and call this again with
// true. LeaveTimer then clears _timer, which ends the recursion.
void UpgradeTimerBubble::UpdateComplete(bool isComplete) {
  _isComplete = isComplete;
  if (isComplete) LeaveTimer();
  UpdateGuildHelpButton();
  if (_completeGO) _completeGO->SetActive(isComplete);
  if (_time) _time->object().SetActive(!isComplete);
  // Init has set the bar to 0, and without a timer SetTimer doesn't run to fill it.
  if (isComplete && _progressBar) _progressBar->SetProgress(1.0f);
  if (_timer) SetTimer(_timer->GetProgress());
}

void UpgradeTimerBubble::LeaveTimer() {
  if (_timer) std::exchange(_timer, nullptr)->onProgressCallback.Remove(this, &UpgradeTimerBubble::SetTimer);
}

// ---- help from the guild

bool UpgradeTimerBubble::GuildHelpButtonActive() const {
  return _onGuildHelpButton && _onGuildHelpButton->object().isActive();
}

void UpgradeTimerBubble::UpdateGuildHelpButton() {
  if (_onGuildHelpButton) _onGuildHelpButton->object().SetActive(!_isComplete && MayAskForHelp(_type));
}

void UpgradeTimerBubble::ClickHelp() {
  // Hiding comes first, so that a change event raised during the request can still decide the
  // button's final state.
  _onGuildHelpButton->object().SetActive(false);
  LazyInjection<guild::IGuildHelpManager> help;
  if (_type == TimerType::MapItem) help->RequestMapItem(_itemId);
  if (_type == TimerType::Region) help->RequestExpand("default");
  if (_type == TimerType::MapItemOutpost) help->RequestOutpostMapItem(_itemId);
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
      ShowWarningTrigger::Of(WarningCode::guild_help_sended));
  onVisualChanged.Raise();
}

// ---- MapItemUpgradeTimerBubble

void MapItemUpgradeTimerBubble::SetMapItemLevelUpgrade(int32_t level) {
  _level->SetText(std::to_string(level));
}

void MapItemUpgradeTimerBubble::ShowUpgrade(const std::string& timerName, bool isComplete,
                                            int32_t currentLevel) {
  SetMapItemLevelUpgrade(currentLevel);
  // The first entry of sceneType decides the timer type, and so also which help request ClickHelp
  // sends.
  Init(BubbleTagHelper::GetMapItemTimerType(parameters().sceneType.at(0)), timerName, isComplete);
}

}  // namespace gui
