/*
 * Takes each reward through a chain of steps: ShowReward adds it to _rewardItems and starts its
 * flight, GoToTable moves it to its cell, and then its onShow callback tells the caller.
 * FixOnScreen, PerformSkip and GoToTable work on the last entry, so the caller must wait for that
 * callback before it adds another reward. An ordinary reward goes on to the table by itself, but a
 * special one waits for onClose.
 */
#include "gui/rewards/lootboxes/BoosterRewardsWindow.h"

#include "engine/ui/Canvas.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/rewards/lootboxes/BoosterRewardItems.h"

namespace rewards_gui {

void BoosterRewardsWindow::OnCreated() {
  _skipButton->AddClickListener(this, &BoosterRewardsWindow::PerformSkip);
}

// ---- from the loot box to the middle of the screen

void BoosterRewardsWindow::ShowReward(const Vector3& spawnPoint, const Ref<BoosterRewardItem>& item,
                                      OnShown onRewardShown) {
  item->object().SetParent(_rewardContainer);
  item->transform().SetPosition(spawnPoint);
  Vector3 rest = _onScreenPreviewPos->position(), way = rest - spawnPoint;
  // The offset is turned into world space and bends only the points at a quarter and three
  // quarters of the way, so the flight still ends exactly at `rest`.
  Vector3 bend = transform().VectorToWorld(_flyOffset);
  Sequence flight =
      Sequence(this)
          .Append(TweenPath(item, {spawnPoint + way * 0.25f + bend, spawnPoint + way * 0.75f + bend, rest},
                            onScreenFlyTime, PathType::curved))
          .Join(TweenScale(item, _onScreenPreviewScale, onScreenFlyTime).From(Vector3::One() * 0.25f))
          .Join(TweenAlpha(item->object().GetOrAdd<CanvasGroup>(), 1, onScreenFlyTime / 4).From(0.25f))
          .Append([this] { FixOnScreen(false); })
          .AppendInterval(onScreenWaitTime)
          .Append([this] { GoToTable(false); });
  _rewardItems.push_back({item, &item->rectTransform(), std::move(onRewardShown), flight, true});
  SetShown(_skipButton, true);
}

// Sets the values that the flight would end with, because a skip kills the tweens halfway.
void BoosterRewardsWindow::FixOnScreen(bool skip) {
  AnimationBinding& current = _rewardItems.back();
  current.rect->transform().SetPosition(_onScreenPreviewPos->position());
  current.rect->transform().SetLocalScale(_onScreenPreviewScale);
  current.rect->object().GetOrAdd<CanvasGroup>()->SetAlpha(1);
  current.item->SetFixedOnScreen(skip);
}

void BoosterRewardsWindow::PerformSkip() {
  // GoToTable clears canSkip and special rewards never set it, so a second click can't restart a
  // move.
  if (_rewardItems.empty() || !_rewardItems.back().canSkip) return;
  _rewardItems.back().animation.Kill();
  FixOnScreen(true);
  GoToTable(true);
}

void BoosterRewardsWindow::ShowReward(const Vector3& spawnPoint, const Ref<SpecialBoosterRewardView>& view,
                                      OnShown onRewardShown) {
  view->object().SetParent(&object());
  view->transform().SetLocalPosition({});
  view->onClose.Add(this, [this, view] { OnSpecialRewardClaimed(*view); });
  Sequence flash = view->Show(spawnPoint).Append({this, [this, view] {
                                                    // This comes first because showsModel() is read
                                                    // right after it.
                                                    view->SetFixedOnScreen(false);
                                                    _previewConnector->SetActive(view->showsModel());
                                                    _previewConnector->SetAsLastSibling();
                                                  }});
  _rewardItems.push_back({view, &view->rectTransform(), std::move(onRewardShown), flash});
  SetShown(_skipButton, false);
}

// The special reward's card disappears, except for its background behind the table of rewards.
void BoosterRewardsWindow::OnSpecialRewardClaimed(SpecialBoosterRewardView& view) {
  GoToTable(false);
  view.ClearFullscreenComponents();
  // The background leaves the view here, so it doesn't fly and shrink with the card.
  view.background->object().SetParent(_idleBackgroundContentPosition, Keep::local);
  view.background->transform().SetLocalScale(Vector3::One());
  view.object().SetParent(_rewardContainer);
  _previewConnector->SetActive(false);
}

// ---- the table of all rewards

void BoosterRewardsWindow::GoToTable(bool wasSkipped) {
  // The last step below keeps this reference while new rewards are added. That works because
  // push_back on a deque leaves references to its elements valid; a vector could move them.
  AnimationBinding& current = _rewardItems.back();
  size_t index = _rewardItems.size() - 1;
  current.canSkip = false;
  current.animation.Kill();
  current.item->SetGoToTable();
  if (index % 2 == 1) MakeRoom(index - 1);

  float seconds = wasSkipped ? skipFlyTime : fromScreenFlyTime;
  current.animation =
      Sequence(this)
          .Append(
              TweenLocalMove(current.rect, Vector3(GetRewardPosition(index)), seconds).SetEase(Ease::inQuad))
          .Join(TweenScale(current.rect, 1, seconds))
          .Append([&current, wasSkipped] {
            current.item->SetFixedOnTable();
            // The callback is emptied before the call, so it can run only once, and the call
            // itself may add the next reward.
            std::exchange(current.onShow, {})(wasSkipped);
          });
}

// Moves the reward from the middle of its row to the side, to make room for the next one.
void BoosterRewardsWindow::MakeRoom(size_t index) {
  AnimationBinding& earlier = _rewardItems[index];
  // SetFixedOnTable has already run for this item when it first landed, so it must accept a second
  // call.
  earlier.animation = Sequence(this)
                          .Append(TweenLocalMove(earlier.rect, Vector3(GetRewardPosition(index)), 0.4f))
                          .Append([&earlier] { earlier.item->SetFixedOnTable(); });
}

// The result depends on how many rewards are in the list now. With the default offsets, three
// rewards without their own offset stand at (0, 0), (300, 0) and (150, -250) from the anchor: the
// third is alone in its row and takes the middle. When a fourth comes, the third belongs at (0,
// -250).
Vector2 BoosterRewardsWindow::GetRewardPosition(size_t index) const {
  bool isAlone = index % 2 == 0 && index + 1 == _rewardItems.size();
  float column = isAlone ? 0.5f : float(index % 2), row = float(index / 2);
  return _rewardAnchor->anchoredPosition() + _rewardItems[index].item->tableFixationOffset() +
         Vector2{_rewardCellOffset * column, _rewardLineOffset * row};
}

void BoosterRewardsWindow::OnAllRewardShown(bool skip) {
  SetShown(_skipButton, false);
  Sequence(this)
      .AppendInterval(skip ? 0 : generalClaimButtonShowDelay)
      .Append([this] { SetShown(closeButton(), true); })
      .Append(TweenPunchScale(closeButton(), Vector3::One() * 0.25f, 0.25f, 1, 1));
}

}  // namespace rewards_gui
