/*
 * Runs the end of a round: shows the score, lets the player exchange stars for rewards, and
 * reports the outcome through events. Init fills the window, and each click on a reward then moves
 * stars between _starsAvailable and that reward and recalculates what the player can still afford.
 * _starsCount keeps the earned total for the exit event. The lots in _rewardItems are shared by
 * address with the widgets and the flying stars.
 */
#include "gui/wagon/end/WagonEndWindow.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/time/TimeUtils.h"
#include "core/container/LazyInjection.h"
#include "engine/input/InputModule.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/data/DealType.h"
#include "game/wagon/WagonCommands.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/GUIUtils.h"
#include "gui/core/GUITriggers.h"
#include "gui/hud/WarningCode.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/tooltips/Tooltip.h"
#include "gui/widgets/tooltips/TooltipData.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace wagon_gui {

void WagonEndWindow::OnCreated() {
  _exitButton->AddClickListener(this, &WagonEndWindow::OnExitButtonClicked);
  _buyAdditionalTimeButton->AddClickListener(this, &WagonEndWindow::OnBuyAdditionalTime);
  // A tooltip opened by a tap gets no closing timer, unlike the automatic one.
  _extraTimeLabelButton->AddClickListener(this, [this] { ShowExtraTimeTooltip(false); });
}

void WagonEndWindow::Init(const WagonGameTimoutCommand& result, const std::vector<WagonStoreItem>& store) {
  // Must come first: InitLots and InitExtraTime both read _starsAvailable.
  _starsAvailable = _starsCount = result.stars;
  InitStars(result.score, result.scoreRange);
  _scoreText->SetText(std::to_string(result.score));
  _timeText->SetText(TimeUtils::ToShortTimer(result.time));
  InitLots(store);
  InitExtraTime(result.extraTime, result.endGameShown);
}

void WagonEndWindow::InitStars(int32_t score, const std::vector<int32_t>& scoreRange) {
  _flyingStars = WagonEndFlyingStars(_flyingStarsSettings);
  for (size_t i = 0; i < _stars.size(); ++i) {
    // A star without a threshold is hidden.
    if (i >= scoreRange.size()) {
      _stars[i]->object().SetActive(false);
    } else if (score < scoreRange[i]) {
      int32_t previous = i > 0 ? scoreRange[i - 1] : 0;
      // The fill is the progress from the previous threshold to this one. With thresholds 100, 250
      // and 400 and a score of 175, the first star is full, the second is (175 - 100) / (250 -
      // 100) = 0.5, and the third is 0 because 250 hasn't been reached.
      _stars[i]->Init(previous < score ? float(score - previous) / float(scoreRange[i] - previous) : 0);
    } else {
      _stars[i]->Init(1);
      // The flying images share one parent, so that their recorded home places use the same
      // coordinates and any star can take any place.
      _flyingStars.AddAnimatedStar(*_stars[i], _stars.front()->object().parent());
    }
  }
}

// Shows three rewards that cost one star each, two that cost two, and one that costs three. Missing ones
// leave places empty.
void WagonEndWindow::InitLots(const std::vector<WagonStoreItem>& store) {
  for (int32_t price = 1; price <= MaxStars; ++price) {
    // Price 1 goes to row 2, which has places 0 to 2; price 3 goes to row 0, which has only place
    // 0. Further store items of the same price are ignored.
    int32_t rowIndex = MaxStars - price, column = 0;
    WagonEndRewardsRowWidget& row = *_rewardRows.at(rowIndex);
    row.Init();
    row.itemClicked.Add(this, &WagonEndWindow::OnItemClicked);
    for (int32_t i = 0; i < std::ssize(store) && column <= rowIndex; ++i) {
      if (store[i].star_price != price || store[i].rewards.empty()) continue;
      // A deque's push_back doesn't move existing elements, so the pointers held by widgets remain
      // valid. A vector could break them when it grows.
      _rewardItems.push_back(
          {.rowIndex = rowIndex,
           .columnIndex = column++,
           .state = price <= _starsAvailable ? Lot::State::NotSelected : Lot::State::Unavailable,
           .itemIndex = i,
           .storeItem = store[i]});
      // Passes the stored lot, not a copy, since the widget keeps its address and adds the star
      // anchors to it.
      row.InitItem(_rewardItems.back());
    }
    if (column <= rowIndex)
      CustomLog::LogError(Format("Item with start cost {0} and order {1} not found", price, column));
  }
}

void WagonEndWindow::InitExtraTime(const ExtraTimeData& extraTime, bool endGameShown) {
  // More time is offered only to a player who lacks a star and hasn't reached the purchase limit.
  // With 1 of 3 purchases used, the label below shows x2.
  _canBuyAdditionTime = _starsAvailable < MaxStars && extraTime.current < extraTime.limit;
  _buyAdditionalTimeButton->object().SetActive(_canBuyAdditionTime);
  _extraTimeLabelPanel->SetActive(_canBuyAdditionTime);
  if (!_canBuyAdditionTime) return;
  _buyAdditionalTimeText->SetText(
      Localized("gui/window/wagon_end/button/buy_time", TimeUtils::ToShortTimer(extraTime.value)));
  _extraTimeLabelText->SetText(Format("x{0}", extraTime.limit - extraTime.current));
  // The tooltip opens by itself only if the end of the game wasn't shown before.
  if (!endGameShown) onShown.Add(this, &WagonEndWindow::OnFirstShown);
}

void WagonEndWindow::OnFirstShown() {
  // Unsubscribes at once, so that later showings don't open the tooltip again.
  onShown.Remove(this, &WagonEndWindow::OnFirstShown);
  ShowExtraTimeTooltip(true);
}

void WagonEndWindow::ShowExtraTimeTooltip(bool autoClose) {
  if (_tooltip && _tooltip->isShowed()) return;
  // A timer left from an earlier tooltip would otherwise close the new one too soon.
  _toolTipAutoCloseTween.Kill();
  _tooltip =
      Tooltip::ShowTooltip(_extraTimeTooltipAnchor,
                           {TooltipTextData(Localized("gui/window/wagon_end/extra_time_tooltip_message"))});
  if (!autoClose) return;
  // Unscaled time keeps the delay at five seconds whatever the game's time scale is.
  _toolTipAutoCloseTween = Sequence(this).SetUnscaled().AppendInterval(5).Append([this] {
    // The tooltip may be closing already, for example because another tooltip has opened.
    if (_tooltip && Tooltip::currentTooltipTargetGo() == _extraTimeTooltipAnchor) _tooltip->Hide();
    _tooltip = {};
  });
}

// ---- the player's choice

void WagonEndWindow::OnItemClicked(Lot& lot) {
  using enum Lot::State;
  // The lot can't be afforded: the player gets a warning, and no stars move.
  if (lot.state == Unavailable)
    return LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
        ShowWarningTrigger{.code = GetWarningForDeal(DealType::deal_wagonstars)});

  bool isChosen = lot.state == NotSelected;
  if (isChosen)
    _flyingStars.Assign(lot);
  else
    _flyingStars.Return(lot);
  // Choosing a reward spends its price, and clicking it again refunds the same amount.
  _starsAvailable += isChosen ? -lot.starPrice() : lot.starPrice();
  lot.state = isChosen ? Selected : NotSelected;
  InputModule::RenewTapped();
  for (Lot& each : _rewardItems) {
    // Chosen lots keep their state, so they can always be given back. With 3 stars, choosing a
    // reward for 2 leaves 1: other rewards for 2 or 3 become unavailable, while those for 1 stay
    // open. Returning it makes them all affordable again.
    if (each.state != Selected) each.state = each.starPrice() <= _starsAvailable ? NotSelected : Unavailable;
    _rewardRows[each.rowIndex]->UpdateState(each);
  }
}

void WagonEndWindow::OnExitButtonClicked() {
  // With no stars left there is nothing to lose, so no confirmation is needed.
  if (_starsAvailable < 1) return ContinueExit();
  // Only the cancel button drops the remaining stars and exits. The other button has no handler
  // here, and closing the popup doesn't count as cancelling, so both leave the player in this
  // window.
  GUIUtils::ShowTwoButtonsPopup(
      {.title = Localized("gui/window/wagon_end_warning/title"),
       .message = Localized("gui/window/wagon_end_warning/message", _starsAvailable),
       .okButton = Localized("gui/window/wagon_end_warning/button/choose_reward"),
       .cancelButton = Localized("gui/window/wagon_end_warning/button/drop_and_exit"),
       .onCancel = {this, &WagonEndWindow::ContinueExit},
       .cancelOnClose = false});
}

void WagonEndWindow::ContinueExit() {
  // Going through the prices downwards gives the order that the event promises: a chosen reward
  // for 1 at store index 4 and one for 2 at index 7 give {7, 4}. Rewards of equal price keep their
  // store order. The list is empty if nothing was chosen.
  std::vector<int32_t> lots;
  for (int32_t price = MaxStars; price > 0; --price)
    for (const Lot& lot : _rewardItems)
      if (lot.state == Lot::State::Selected && lot.starPrice() == price) lots.push_back(lot.itemIndex);
  Close();
  exitButtonClicked.Raise(_starsCount, lots);
}

// Rewards chosen so far are not reported, so buying time gives up the current selection.
void WagonEndWindow::OnBuyAdditionalTime() {
  Close();
  buyAdditionalTime.Raise();
}

}  // namespace wagon_gui
