/*
 * Open the hire, unlocked and rank-up windows for a champion, and put him on the 3D stage. A
 * window is either shown directly or queued as a reward. On the reward path TakeReward prepares
 * the champion and keeps a pending command, PresentAsReward ties the stage and that command to the
 * window's events, and HandleReward sends the command once the window has closed. Hiring leads on
 * to the unlocked window through a new presenter.
 */
#include "gui/heroes/champions/ChampionPresenters.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/data/heroes/IChampionLibrary.h"
#include "game/heroes/ICharacterManager.h"
#include "gui/heroes/champions/ChampionWindows.h"
#include "gui/heroes/stats/StatsDiffWidget.h"

namespace heroes_gui {

using economy::RewardTaskContext;
using economy::SharedReward;

ChampionPtr AtNextRank(ICharacterManager& characterManager, const Champion& champion) {
  // Level and skin stay the same, so a comparison with the original shows what the rank alone
  // changes.
  return characterManager.CreateChampionPreview(
      champion.template_(),
      {.level = champion.level(), .rank = champion.rank() + 1, .skin = champion.skin()});
}

// ---- ChampionWindowPresenter

PreviewCharacterPresenter& ChampionWindowPresenter::ShowOnStage(GUIDialog& window) {
  window.onClosing.Add(this, &ChampionWindowPresenter::HideChampion);
  return _stage.Show(scene::CharacterPreviewViewModel(_champion->looks()));
}

void ChampionWindowPresenter::ShowChampion() {
  _stage.Show(scene::CharacterPreviewViewModel(_champion->looks()));
}

bool ChampionWindowPresenter::TakeReward(SharedReward reward, RewardTaskContext context, int32_t rank) {
  // Look the champion up first, because the next line moves `reward` away.
  const ChampionTemplate* champion = _championLibrary[reward->item];
  _handleReward = {.handledReward = std::move(reward), .context = std::move(context)};
  if (champion)
    _champion = _characterManager.CreateChampionPreview(*champion, {.rank = rank});
  else
    HandleReward();
  return champion != nullptr;
}

void ChampionWindowPresenter::PresentAsReward(GUIDialog& window) {
  window.onShow.Add(this, &ChampionWindowPresenter::ShowChampion);
  window.onHide.Add(this, &ChampionWindowPresenter::HideChampion);
  window.onClosing.Add(this, &ChampionWindowPresenter::HideChampion);
  window.onClosed.Add(this, &ChampionWindowPresenter::HandleReward);
  // If the window is already visible, its onShow event has passed and would not put the champion
  // on stage.
  if (window.isShowed()) ShowChampion();
}

void ChampionWindowPresenter::HandleReward() {
  // The exchange empties the pending command before it is sent, so repeated calls send it at most
  // once. Without a pending reward nothing happens.
  if (auto handled = std::exchange(_handleReward, std::nullopt))
    _dispatcher.DispatchCommand(std::move(*handled));
}

// ---- ChampionHireWindowPresenter

void ChampionHireWindowPresenter::ShowWindow(ChampionPtr champion) {
  _champion = std::move(champion);
  ChampionPtr hired = _characterManager.CreateChampionPreview(
      _champion->template_(),
      {.uid = _champion->uid(), .level = _champion->rank() + 1, .rank = 1, .skin = _champion->skin()});
  _window = LoadWindow<ChampionHireWindow>();
  _window->OnRankUp.Add(this, &ChampionHireWindowPresenter::Hire);
  _window->Init(_champion, *hired);
  PreviewCharacterPresenter& preview = ShowOnStage(*_window);
  // The key can be set only now, because ShowOnStage supplies the preview. Champions without a key
  // keep the preview's own animation.
  if (const std::string& key = _champion->template_().client.preview_animation_key; !key.empty())
    preview.SetAnimationKey(key, true);
  _window->Show();
}

void ChampionHireWindowPresenter::Hire() {
  _characterManager.RankUpChampion(_champion->uid());
  // Continue with the manager's champion after the rank-up, so the next window shows his current
  // data. If the manager returns none, the previous object is kept.
  if (ChampionPtr synced = _characterManager.GetChampion(_champion->uid())) _champion = synced;
  _window->Close();
  NewPresenter<ChampionUnlockedWindowPresenter>()->ShowWindow(_champion);
}

// ---- ChampionUnlockedWindowPresenter

void ChampionUnlockedWindowPresenter::ShowWindow(ChampionPtr champion) {
  _champion = std::move(champion);
  auto window = LoadWindow<ChampionUnlockedWindow>();
  window->Init(_champion);
  ShowOnStage(*window);
  window->Show();
}

void ChampionUnlockedWindowPresenter::EnqueueToShowAsReward(SharedReward reward, RewardTaskContext context,
                                                            MessagePriority priority) {
  // `reward` is copied, not moved, because the same call reads its count and C++ doesn't fix the
  // order in which arguments are evaluated.
  if (!TakeReward(reward, std::move(context), int32_t(reward->count))) return;
  auto window = EnqueueMessageWindow<ChampionUnlockedWindow>(priority);
  // Without a window no onClosed event will come, so the pending command must be sent now.
  if (!window) return HandleReward();
  PresentAsReward(*window);
  window->Init(_champion);
}

// ---- ChampionRankUpWindowPresenter

void ChampionRankUpWindowPresenter::Show(ChampionPtr character, bool init3dView) {
  _champion = std::move(character);
  auto window = LoadWindow<ChampionRankUpWindow>();
  Fill(*window);
  if (init3dView) ShowOnStage(*window);
  window->Show();
}

void ChampionRankUpWindowPresenter::EnqueToShowAsReward(SharedReward reward, RewardTaskContext context,
                                                        MessagePriority priority) {
  // The count is the rank the champion reaches, while Fill expects him one rank lower. A count of
  // 3 creates him at rank 2, and the window compares rank 2 with rank 3.
  if (!TakeReward(reward, std::move(context), int32_t(reward->count) - 1)) return;
  auto window = EnqueueMessageWindow<ChampionRankUpWindow>(priority);
  if (!window) return HandleReward();
  PresentAsReward(*window);
  Fill(*window);
}

// Expects _champion at his old rank, since the new stats come from a preview one rank higher. If
// his rank were already raised, the window would show the step after the real one.
void ChampionRankUpWindowPresenter::Fill(ChampionRankUpWindow& window) {
  StatsDiffWidgetPresenter(window.statsDiffWidget())
      .ShowDiff(*_champion, *AtNextRank(_characterManager, *_champion));
  window.Init(_champion);
}

}  // namespace heroes_gui
