/*
 * Shows queued quests one at a time in a single reused card. Updates and activation lead to
 * Schedule, the shop window's controller decides when ShowNext runs, and ShowNext plays the front
 * of the queue. MarkViewed drops that quest once its pause is over, and OnEnded goes on with the
 * next or hides the card. A quest therefore stays at the front until it has been seen in full.
 */
#include "gui/quests/bar/PopupQuestPresenter.h"

#include <algorithm>

#include "engine/motion/Tweens.h"
#include "engine/ui/Canvas.h"
#include "game/goals/quests/display/IQuestActivityPendingService.h"
#include "gui/core/IGUILoader.h"
#include "gui/quests/bar/QuestItemSideBarWidget.h"
#include "gui/quests/bar/QuestsSideBarService.h"
#include "gui/quests/bar/ShopWindowActivityController.h"

namespace quests_gui {

namespace {

constexpr float PauseBetween = 0.1f;  // seconds

}  // namespace

void PopupQuestPresenter::Init(const Ref<SceneObject>& sideQuestsAnchor,
                               const Ref<ShopWindowActivityController>& shopWindowActivityController,
                               const PopupQuestWidgetOptions& popupAnimOptions) {
  _sideQuestAnchor = sideQuestsAnchor;
  _popupAnimOptions = popupAnimOptions;
  _shopWindowActivityController = shopWindowActivityController;
  _shopWindowActivityController->onActivate.Add(this, &PopupQuestPresenter::Schedule);
  _shopWindowActivityController->onDeactivate.Add(this, &PopupQuestPresenter::HidePopupWidget);
  // Called after both listeners are attached, so that an event it raises isn't missed.
  _shopWindowActivityController->CheckState();
  _questActivityPendingService.onPopupQuestUpdate.Add(this, &PopupQuestPresenter::OnPopupQuestUpdate);
  _questsSideBarService.onSyncUpdated.Add(this, &PopupQuestPresenter::OnSyncUpdated);
}

void PopupQuestPresenter::OnPopupQuestUpdate(const QuestInfo& questInfo) {
  if (!_shopWindowActivityController || !_shopWindowActivityController->isWorking()) return;
  Enqueue(questInfo);
  Schedule();
}

void PopupQuestPresenter::OnSyncUpdated() {
  // Stops the current card first. If its quest wasn't marked as viewed yet, it is still at the
  // front and is shown again.
  HidePopupWidget();
  Schedule();
}

void PopupQuestPresenter::Enqueue(const QuestInfo& questInfo) {
  // One entry per ident, or the same quest would slide in twice in a row.
  if (std::ranges::count(_questsToShow, questInfo.ident, &QuestInfo::ident) == 0)
    _questsToShow.push_back(questInfo);
}

void PopupQuestPresenter::TakeOnePending() {
  auto isOfThePass = [](const QuestInfo& info) { return info.questType == QuestType::battlePass; };
  if (std::optional<QuestInfo> info = _questActivityPendingService.TakeOneQuestInChanged(isOfThePass))
    Enqueue(*info);
}

void PopupQuestPresenter::Schedule() { ShowAfter(ShopWindowActivityController::DelayToShowPopupAnim); }

void PopupQuestPresenter::ShowAfter(float delay) {
  if (_shopWindowActivityController)
    _shopWindowActivityController->TryShowAnimationWithDelay({this, &PopupQuestPresenter::ShowNext}, delay,
                                                             {this, &PopupQuestPresenter::HidePopupWidget});
}

void PopupQuestPresenter::ShowNext() {
  TakeOnePending();
  // While a card is moving, a quest just taken waits in the queue, and OnEnded comes back for it.
  if (_questsToShow.empty() || _sequence) return;
  if (!_popupWidgetToReuse)
    _popupWidgetToReuse = _guiLoader.LoadWidget<QuestItemSideBarWidget>(_sideQuestAnchor);
  QuestItemSideBarWidget& widget = *_popupWidgetToReuse;
  widget.object().SetActive(true);
  widget.Init(_questsToShow.front());
  widget.canvasGroup()->SetBlocksRaycasts(false);  // taps must reach the objects below the card

  // The card starts at the left of its anchor, off the screen.
  Ref<RectTransform> rect = &widget.rectTransform();
  // The pivot is the card's top right corner and the anchor the parent's top left, so at x = 0 the
  // card lies just outside. Moving by its own width, say from 0 to 240, brings its left edge to
  // the parent's.
  rect->SetPivot({1, 1});
  rect->SetAnchors({0, 1}, {0, 1});
  rect->SetAnchoredPosition({0, 0});
  auto [showTime, pause, hideTime] = _popupAnimOptions;
  // The width is read after Init has filled the card. With the default times, the card slides in
  // until 0.6 s and rests until 1.7 s, when MarkViewed runs. It then slides back and fades
  // together until 2.0 s, when OnEnded runs.
  _sequence = Sequence(this)
                  .Append(TweenAnchored(rect, Axis::x, rect->width(), showTime).SetEase(Ease::outQuad))
                  .AppendInterval(pause)
                  .Append(TweenAnchored(rect, Axis::x, 0, hideTime))
                  .Join(TweenAlpha(widget.canvasGroup(), 0, hideTime))
                  .Insert(showTime + pause, Delegate<>(this, &PopupQuestPresenter::MarkViewed))
                  .OnComplete(this, &PopupQuestPresenter::OnEnded);
}

void PopupQuestPresenter::MarkViewed() {
  if (_questsToShow.empty()) return;
  // Must come before pop_front, which destroys the entry that holds the ident.
  _questActivityPendingService.RemoveQuestFromChanged(_questsToShow.front().ident);
  _questsToShow.pop_front();
}

void PopupQuestPresenter::OnEnded() {
  TakeOnePending();
  if (_questsToShow.empty())
    HidePopupWidget();
  else
    ShowAfter(PauseBetween);
}

// Leaves the queue alone and keeps the widget for the next quest.
void PopupQuestPresenter::HidePopupWidget() {
  _sequence.Kill();
  if (_popupWidgetToReuse) _popupWidgetToReuse->object().SetActive(false);
}

}  // namespace quests_gui
