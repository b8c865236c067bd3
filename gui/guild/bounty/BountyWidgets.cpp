/*
 * Provides the small parts that bounty cards and windows share: rows of marks, a countdown, a
 * picture of the task's objective, and the difficulty label. A row of marks creates its items when
 * needed and reuses them. The countdown is started by its owner, checks the server's time in each
 * frame, and reports its end through an event.
 */
#include "gui/guild/bounty/BountyWidgets.h"

#include "core/commands/time/IServerTimeModel.h"
#include "core/commands/time/TimeUtils.h"
#include "core/container/LazyInjection.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/data/items/IInventoryLibrary.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/RarityImage.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"

namespace guild_gui {

// ---- AutoSpawnIndicators

void AutoSpawnIndicatorItemOnOff::ShowActive(bool isActive) {
  // The mark may have been hidden by an earlier, shorter row.
  object().SetActive(true);
  _icon->SetColor(isActive ? _activeColor : _inactiveColor);
  _icon->rectTransform().SetSize(isActive ? _activeSize : _inactiveSize);
}

void AutoSpawnIndicatorItemTwoState::ShowActive(bool isActive) {
  // The whole object is switched off if the wanted state has no object of its own.
  object().SetActive(bool(isActive ? _activeState : _inactiveState));
  SetShown(_activeState, isActive);
  SetShown(_inactiveState, !isActive);
}

void AutoSpawnIndicators::Set(int32_t fromActive, int32_t toActive, int32_t count) {
  // The authored mark is the first of the pool and the model for the copies. Set(0, 2, 3) makes
  // two copies and lights marks 0 and 1. A later Set(0, 1, 2) hides the third mark but keeps it
  // for reuse.
  if (_pool.empty()) _pool.push_back(_activeIndicator);
  while (std::ssize(_pool) < count) _pool.push_back(GUIUtils::Dupe(_activeIndicator));
  for (int32_t index = 0; const auto& mark : _pool) {
    if (index < count)
      mark->ShowActive(fromActive <= index && index < toActive);
    else
      mark->Hide();
    ++index;
  }
}

// ---- BountyCountdown

bool BountyCountdown::Start(double endTime) {
  _endTime = endTime;
  // An end time of 0 means that there is no countdown, and Frame ignores it as well.
  object().SetActive(endTime != 0);
  return ShowTime();
}

void BountyCountdown::Frame() {
  if (_endTime == 0 || ShowTime()) return;
  // Stop comes before the event, so that it is raised once, and so that a handler may call Start
  // without having its new end time erased.
  Stop();
  onEnded.Raise();
}

// Shows the remaining time, rounded up to whole seconds. Returns false if no time is left.
bool BountyCountdown::ShowTime() {
  // With the end at 100 and the time at 97.6, 2.4 seconds are left and 3 is shown. At 99.9 it is
  // still 1, so 0 appears only when the time is really over. Later times are clamped to 0.
  const double left = std::max(0.0, std::ceil(_endTime - LazyInjection<IServerTimeModel>()->GetTime()));
  // The text is set only when the whole second changes. `_secondsShown` starts empty, so the first
  // call sets the text even for 0.
  if (std::exchange(_secondsShown, left) != left) _timerText->SetText(TimeUtils::ToTimeString(left, false));
  return left > 0;
}

// ---- BountyTaskInfoWidget

std::string BountyTaskInfoWidget::TemplateOf(BountyType type) {
  if (type == BountyType::craft_item) return Format("BountyTask_{0}_Widget", type);
  const bool isSmall = type == BountyType::dungeon_run_win || type == BountyType::collect_reagent;
  return isSmall ? "BountyTaskSmallCentratedWidget" : "BountyTaskDefaultWidget";
}

void BountyTaskInfoWidget::Init(const GuildBountyTask& task) {
  const std::vector<std::string>* idents = task.bountyQuestObjective().filters.Find("ident");
  // Only the first ident counts. Without one, reagent and crafting tasks fall through to the
  // secondary icon.
  const bool hasIdent = idents && !idents->empty();
  if (hasIdent && task.bountyTaskType() == BountyType::collect_reagent) {
    GUIConstants::LoadReagentIcon(_icon, idents->front());
  } else if (hasIdent && task.bountyTaskType() == BountyType::craft_item) {
    if (const InventoryItemTemplate* item =
            LazyInjection<IInventoryLibrary>()->GetEntryByName(idents->front()))
      GUIConstants::LoadInventoryItemIcon(_icon, item->sprite);
    // The outline is set even if the library doesn't know the item.
    RarityImage::SetImageRarityMaterial(_icon, Rarity::common, RarityImage::OutlineWeight::thick);
  } else if (!task.clientData().secondary_icon.empty()) {
    GOUtils::LoadAddressableIcon(_icon, task.clientData().secondary_icon);
  }
}

void ShowDifficulty(const Ref<Image>& background, const Ref<Text>& text, BountyTaskDifficulty difficulty) {
  GUIConstants::LoadBountyDifficultyBackground(background, difficulty);
  text->SetText(Localized(LocalizationUtils::GetDifficultyKey(difficulty)));
}

}  // namespace guild_gui
