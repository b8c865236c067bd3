/*
 * Keeps a fixed set of quest cards in step with the service's chart. Events from the service and
 * the shop screen only set a flag; the next TickTack calls DrawList, which fills the cards, puts
 * those of new quests out of sight and asks the shop controller to run Animate after a delay.
 * Animate slides these cards in one after another and strikes each quest off the pending list, so
 * that later draws show it in place. Init must run once before anything is drawn.
 */
#include "gui/quests/bar/QuestsSideBarPresenter.h"

#include <algorithm>

#include "engine/motion/Tweens.h"
#include "engine/ui/Layout.h"
#include "game/goals/quests/display/IQuestActivityPendingService.h"
#include "game/rewards/IBattlePassManager.h"
#include "gui/core/IGUILoader.h"
#include "gui/guild/bounty/GuidBountyTaskPresenter.h"
#include "gui/guild/bounty/GuildBountyBoardPresenter.h"
#include "gui/quests/bar/QuestItemSideBarWidget.h"
#include "gui/quests/bar/QuestsSideBarService.h"
#include "gui/quests/bar/ShopWindowActivityController.h"
#include "gui/quests/common/QuestIconsGuiHelper.h"
#include "gui/quests/list/QuestsWindowPresenter.h"
#include "gui/rewards/pass/BattlePassWindowPresenter.h"

namespace quests_gui {

namespace {

// How far outside the screen a new quest's card waits before it slides in.
constexpr float OutOfSight = 40;

}  // namespace

QuestsSideBarPresenter::QuestsSideBarPresenter(IGUILoader& guiLoader,
                                               QuestsSideBarService& questsSideBarService,
                                               ITickTackManager& tickTackManager,
                                               rewards::IBattlePassManager& battlePassManager,
                                               IQuestActivityPendingService& questActivityPendingService)
    : _guiLoader(guiLoader),
      _questsSideBarService(questsSideBarService),
      _battlePassManager(battlePassManager),
      _questActivityPendingService(questActivityPendingService) {
  tickTackManager.Register(this, true);
  questsSideBarService.onUpdated.AddListener(this, &QuestsSideBarPresenter::RequestRedraw,
                                             TavrekEventListenerStrategy::Persistent);
}

void QuestsSideBarPresenter::Init(const Ref<SceneObject>& questWidgetAnchor,
                                  const Ref<ShopWindowActivityController>& shopWindowActivityController,
                                  const Ref<SceneObject>& questButton, const Ref<SceneObject>& container) {
  _shopWindowActivityController = shopWindowActivityController;
  _shopWindowActivityController->onActivate.Add(this, &QuestsSideBarPresenter::OnActivate);
  // Leaving the screen also redraws: DrawList stops a running animation and hides the unfinished
  // new cards again, so that they slide in on the next visit.
  _shopWindowActivityController->onDeactivate.Add(this, &QuestsSideBarPresenter::RequestRedraw);
  _questButton = questButton;
  _container = container;
  // The cards are made once and refilled by each DrawList. A card's index is its place in the
  // chart, which OnClick gets back.
  for (size_t index = 0; index < QuestsSideBarService::MaxTopChartCount; ++index) {
    _widgets.push_back(_guiLoader.LoadWidget<QuestItemSideBarWidget>(questWidgetAnchor));
    _widgets.back()->SetIndex(int32_t(index));
    _widgets.back()->onClick.Add(this, &QuestsSideBarPresenter::OnClick);
  }
  DrawList();
}

void QuestsSideBarPresenter::TickTack() {
  // The container is tested first, so a request made before Init keeps its flag. Several requests
  // between two ticks lead to one redraw.
  if (_container && std::exchange(_needToUpdateList, false)) DrawList();
}

void QuestsSideBarPresenter::OnActivate() {
  // While the screen is inactive, DrawList's request to animate is dropped, so the cards of
  // pending quests stay hidden until this redraw asks again.
  if (!_questActivityPendingService.TakeAllActivatedQuests().empty()) RequestRedraw();
}

bool QuestsSideBarPresenter::IsNew(const Quest& quest) const {
  // DrawList asks this for each shown card, so reading the list must leave it unchanged. A quest
  // stops being new through RemoveQuestFromActivated in Animate.
  return std::ranges::count(_questActivityPendingService.TakeAllActivatedQuests(), quest.ident()) > 0;
}

void QuestsSideBarPresenter::DrawList() {
  // The old animation would otherwise go on moving cards that are refilled here. Quests it hadn't
  // yet struck off count as new again.
  _sequence.Kill();
  _newcomers.clear();
  const std::vector<QuestPtr>& chart = _questsSideBarService.GetTopQuests();
  for (size_t index = 0; index < _widgets.size(); ++index) {
    QuestItemSideBarWidget& widget = *_widgets[index];
    widget.object().SetActive(index < chart.size());
    if (index >= chart.size()) continue;
    const Quest& quest = *chart[index];
    widget.Init(quest, QuestItemSideBarWidget::DetermineQuestType(quest.questType()), GetIconName(quest));
    bool isNew = IsNew(quest);
    // With a width of 300, a new card's content starts at x = -340, and the card's height of 0
    // leaves its place closed.
    widget.content()->SetAnchoredPosition({isNew ? -OutOfSight - widget.rectTransform().width() : 0, 0});
    widget.content()->object().SetActive(!isNew);
    widget.rectTransform().SetHeight(isNew ? 0 : widget.defaultHeight());
    if (isNew) _newcomers.push_back({&widget, quest.ident()});
  }
  _questButton->SetActive(!chart.empty());
  RebuildLayout(_container);
  if (!_newcomers.empty())
    _shopWindowActivityController->TryShowAnimationWithDelay(
        {this, &QuestsSideBarPresenter::Animate}, ShopWindowActivityController::DelayToShowActivateAnim);
}

std::string QuestsSideBarPresenter::GetIconName(const Quest& quest) const {
  if (quest.questType() != QuestType::battlePass && quest.questType() != QuestType::battlePassMain) return "";
  const rewards::BattlePassDay* day = _battlePassManager.currentDay();
  // The premium icon also appears without a premium pass once today's free reward is claimed and
  // the premium one isn't.
  bool isPremium = (day && day->is_free_claim && !day->is_premium_claim) ||
                   (_battlePassManager.current() && _battlePassManager.current()->is_premium);
  return isPremium ? QuestIconsGuiHelper::PremiumBattlePassIcon : QuestIconsGuiHelper::CommonBattlePassIcon;
}

void QuestsSideBarPresenter::Animate() {
  // After quick redraws several delayed calls can be waiting. The first takes the newcomers, and
  // the others stop here without replacing the running sequence.
  if (_newcomers.empty()) return;
  _sequence = Sequence(this);
  for (const auto& [widget, ident] : std::exchange(_newcomers, {})) {
    Ref<RectTransform> rect = &widget->rectTransform();
    // For each card the height grows from 0 to 0.3 s, then the content slides from 0.3 to 0.9 s.
    // The quest is struck off at 0.6 s, halfway through the slide: a redraw before that replays
    // the card, a later one shows it in place. Two new cards take 1.8 s.
    _sequence.Append(
        Sequence(this)
            .Append(TweenSize(rect, Axis::y, widget->defaultHeight(), ActivateQuestAnimDuration / 2))
            .Append(Delegate<>(widget.get(),
                               [content = widget->content()] { content->object().SetActive(true); }))
            .Append(TweenAnchored(widget->content(), Axis::x, 0, ActivateQuestAnimDuration)
                        .SetEase(Ease::inOutQuint))
            .Insert(ActivateQuestAnimDuration,
                    [this, ident] { _questActivityPendingService.RemoveQuestFromActivated(ident); }));
  }
  _sequence.OnUpdate([this] { RebuildLayout(_container); })
      .OnComplete(this, &QuestsSideBarPresenter::OnAnimated);
}

void QuestsSideBarPresenter::OnAnimated() {
  for (const QuestPtr& quest : _questsSideBarService.GetTopQuests())
    if (IsNew(*quest)) RequestRedraw();
}

void QuestsSideBarPresenter::OnClick(int32_t index) {
  const std::vector<QuestPtr>& chart = _questsSideBarService.GetTopQuests();
  if (index >= std::ssize(chart)) return;  // there are no quests while the client is reconnecting
  const Quest& quest = *chart[index];
  // A finished bounty leads to the board, an open one to its own task; a bounty without a task id
  // passes 0.
  if (quest.questType() == QuestType::battlePassMain)
    NewPresenter<rewards_gui::BattlePassWindowPresenter>()->Show(false);
  else if (quest.questType() != QuestType::bountyBoard)
    NewPresenter<QuestsWindowPresenter>()->ShowWindow();
  else if (quest.completed())
    NewPresenter<guild_gui::GuildBountyBoardPresenter>()->ShowWindow();
  else
    NewPresenter<guild_gui::GuidBountyTaskPresenter>()->ShowWindow(
        quest.data().bounty_board_task_id.value_or(0));
}

}  // namespace quests_gui
