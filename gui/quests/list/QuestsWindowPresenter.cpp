/*
 * Builds the quest list, fills a card for each row that the carousel shows, and reacts to taps. A
 * successful claim goes from OnClick through Claim to the card's animation, and its end calls
 * OnAnimationFinished, which starts the reward's flight and removes the row. `_claimed` hides a
 * claimed quest from new lists in the meantime. An update that arrives while such a card is still
 * on display is put off through `_isOutdated` and made up for when the animation ends.
 */
#include "gui/quests/list/QuestsWindowPresenter.h"

#include "core/audio/AudioHelper.h"
#include "core/commands/badges/NotificationHelper.h"
#include "game/data/settings/ISettingsDict.h"
#include "game/goals/quests/IQuestService.h"
#include "game/rewards/IBattlePassManager.h"
#include "gui/common/notifications/INotificationManager.h"
#include "gui/guild/bounty/GuidBountyTaskPresenter.h"
#include "gui/quests/list/BattlePassQuestViewItem.h"
#include "gui/quests/list/QuestViewItem.h"
#include "gui/quests/list/QuestsSortingHelper.h"
#include "gui/quests/list/QuestsWindow.h"
#include "gui/rewards/pass/BattlePassWindowPresenter.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace quests_gui {

namespace {

// Picks the card's template by quest type. A value without a case reaches the throw, so a new
// quest type needs a case here.
std::string TemplateOf(const QuestViewModel& viewModel) {
  switch (viewModel.quest->questType()) {
    case QuestType::common:
      return QuestViewItem::NormalLoadPath;
    case QuestType::story:
      return QuestViewItem::StoryLoadPath;
    case QuestType::battlePassMain:
      return BattlePassMainQuestViewItem::LoadPath;
    case QuestType::battlePass:
      return BattlePassQuestViewItem::LoadPath;
    case QuestType::bountyBoard:
      return QuestViewItem::BountyBoardLoadPath;
  }
  throw InvalidOperationError(Format("Can't get ViewTypes for QuestType: {0}", viewModel.quest->questType()));
}

}  // namespace

void QuestsWindowPresenter::ShowWindow() {
  _window = LoadWindow<QuestsWindow>();
  // The template choice and the fill and click callbacks are set before Show, which hands over the
  // first rows.
  _cards.templateOf = TemplateOf;
  _cards.Init(_window->carouselView(), {this, &QuestsWindowPresenter::Fill});
  _cards.On(&IQuestViewItem::onClick, {this, &QuestsWindowPresenter::OnClick});
  _cards.Show(BuildList());
  _window->SetEmpty(_cards.items().empty());
  _window->onClosed.Add(this, &QuestsWindowPresenter::OnClosed);
  _battlePassManager.battlePassChanged.AddListener(this, [this](const auto&) { Rebuild(); });
  _questService.onQuestCanceled.Add(this, [this](const QuestPtr&) { Rebuild(); });
  _window->Show();
}

std::vector<QuestViewModel> QuestsWindowPresenter::BuildList() const {
  std::vector<QuestPtr> quests = _questService.GetQuests();
  // The service can still return a quest that was just claimed, so `_claimed` is checked as well
  // as the quest's own visibility.
  std::erase_if(quests, [&](const QuestPtr& quest) {
    return !quest->showToPlayer() || _claimed.contains(quest->ident());
  });
  QuestsSortingHelper::SortForWindow(quests);
  std::vector<QuestViewModel> list;
  for (const QuestPtr& quest : quests) {
    list.push_back({quest});
    // Only rows of the type battlePass carry `questInfo`. In the others it stays unset.
    if (quest->questType() == QuestType::battlePass) list.back().questInfo.emplace(*quest);
  }
  return list;
}

void QuestsWindowPresenter::Rebuild() {
  // Looks for a row that is claimed but still listed. If it has a cell, that card may be in its
  // animation, and new rows would disturb it.
  int claimed = _cards.Find([&](const QuestViewModel& row) { return _claimed.contains(row.quest->ident()); });
  _isOutdated = bool(_cards.CellOf(claimed));
  if (_isOutdated) return;  // the list waits until the claimed quest's card has gone
  _cards.Show(BuildList());
  _window->SetEmpty(_cards.items().empty());
}

void QuestsWindowPresenter::Fill(BaseScrollElement& cell, const QuestViewModel& viewModel) {
  // The cast to a reference throws if a template's cell doesn't implement IQuestViewItem.
  auto& card = dynamic_cast<IQuestViewItem&>(cell);
  card.Init(viewModel);
  card.animationFinished.Add(this, &QuestsWindowPresenter::OnAnimationFinished);
  // Without a current battle pass the icon is set as not premium.
  if (auto* day = dynamic_cast<BattlePassMainQuestViewItem*>(&cell))
    day->SetBattlePassIcon(_battlePassManager.current() && _battlePassManager.current()->is_premium);
}

void QuestsWindowPresenter::OnClick(const QuestViewModel& viewModel) {
  const QuestPtr& quest = viewModel.quest;
  CustomLog::Log("Clicked quest: " + quest->ident());
  AudioHelper::PlayGUISound(quest->completed() ? GUISound::click_quest_claim : GUISound::click_widget);
  // Battle pass tasks only play the sound, and the main one opens the pass's window even when
  // complete, so neither type reaches Claim.
  if (quest->questType() == QuestType::battlePass) return;
  if (quest->questType() == QuestType::battlePassMain)
    NewPresenter<rewards_gui::BattlePassWindowPresenter>()->Show(false);
  else if (quest->completed())
    Claim(quest);
  else if (quest->questType() == QuestType::bountyBoard)
    NewPresenter<guild_gui::GuidBountyTaskPresenter>()->ShowWindow(
        quest->data().bounty_board_task_id.value_or(0));
}

void QuestsWindowPresenter::Claim(const QuestPtr& quest) {
  // Ignores further taps on a card that was claimed already and is still shrinking.
  if (_claimed.contains(quest->ident())) return;
  // A refused claim leaves `_claimed` as it was, so the player can try again.
  if (QuestCompletionError error; !_questService.TryCompleteQuest(quest->ident(), error))
    return QuestCompletionHandlerHelper::ShowWarning(error);
  _claimed.insert(quest->ident());
  int index = _cards.Find([&](const QuestViewModel& row) { return row.quest == quest; });
  if (auto* card = dynamic_cast<IQuestViewItem*>(_cards.CellOf(index).get())) card->StartAnimation();
}

void QuestsWindowPresenter::OnAnimationFinished(const QuestPtr& quest, const Vector3& rewardSlotPos) {
  // The claim itself was made before the animation, so a closed window loses nothing but the show.
  if (!_window || _window->isClosing()) return;
  _window->AnimateReward(quest->rewards(), rewardSlotPos, _showSettings);
  // Takes a fresh list if an update was put off, and clears the flag in the same step. Otherwise
  // the present rows are kept, including another claimed quest whose card is still shrinking.
  std::vector<QuestViewModel> rest = std::exchange(_isOutdated, false) ? BuildList() : _cards.items();
  std::erase_if(rest, [&](const QuestViewModel& row) { return row.quest->ident() == quest->ident(); });
  // Claiming the last quest closes the window, while a list that Rebuild finds empty shows the
  // empty state instead.
  if (rest.empty())
    _window->Close();
  else
    _cards.Show(std::move(rest));
}

// Clears the badges of both quest groups by prefix pattern when the window closes, whether or not
// the player scrolled to each quest.
void QuestsWindowPresenter::OnClosed() {
  for (std::string prefix :
       {NotificationHelper::QUEST_PREFIX_ITEMS, NotificationHelper::BATTLE_PASS_NEW_QUEST_PREFIX_ITEMS})
    _notificationManager.RemoveByPattern(prefix + "*");
}

}  // namespace quests_gui
