/*
 * Shows the battle pass days that are for sale, and buys the one the player taps. The presenter
 * loads the window over the battle pass window and fills it with one row per day. A tap travels
 * from the row's onClick through the window's onBuyDay to the presenter, which buys the day by its
 * tag and closes the window.
 */
#include "gui/rewards/pass/BattlePassBuyDayWindow.h"

#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/ScrollView.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/rewards/pass/BattlePassDayItem.h"
#include "libs/logging/CustomLog.h"

namespace rewards_gui {

void BattlePassBuyDayItemWidget::Created() {
  // Raises a copy of the tag, so the handlers' string stays valid even if the row is given another
  // day meanwhile.
  _selector->AddClickListener(this, [this] { onClick.Raise(std::string(_dayTag)); });
}

void BattlePassBuyDayItemWidget::Init(const BattleBassDayViewModel& day) {
  _dayTag = day.dayTag;
  _dayNumTex->SetText(Localized(BattlePassDayStatusWidget::DayNumber, day.dayNumber));
  _price->SetText(day.GetBuyPriceFormatted());
  const std::vector<Reward>&premium = day.template_().premium_rewards, &free = day.template_().free_rewards;
  MakeAsMany(_slots, premium.size() + free.size());
  // The loops below index _slots without a check, so too few slots must end the method here.
  if (_slots.size() < premium.size() + free.size()) return CustomLog::LogError("not supported");
  // `used` runs on through both loops: premium rewards come first, then the free ones. With 2
  // premium rewards, 1 free reward and 4 slots, slots 0 to 2 are filled and slot 3 is hidden.
  size_t used = 0;
  for (const Reward& reward : premium) _slots[used++]->Init(reward, true);
  for (const Reward& reward : free) _slots[used++]->Init(reward, false);
  for (size_t index = 0; index < _slots.size(); ++index) _slots[index]->object().SetActive(index < used);
}

void BattlePassBuyDayWindow::Init(const std::vector<BattleBassDayViewModel>& days) {
  MakeAsMany(_slots, days.size());
  if (_slots.size() < days.size()) return CustomLog::LogError("$not supported");
  for (size_t index = 0; index < _slots.size(); ++index) {
    _slots[index]->object().SetActive(index < days.size());
    // Surplus rows are hidden above and have no entry in `days` to read.
    if (index >= days.size()) continue;
    _slots[index]->Init(days[index]);
    _slots[index]->onClick.Add(this, &BattlePassBuyDayWindow::OnDayClick);
  }
  // The layout is rebuilt first, so that the height read below includes the rows just shown.
  // Content of height 900 gets 900, and content of height 2000 gets 1380.
  RebuildLayout(_days->content());
  _days->object().Get<LayoutElement>()->SetPreferredHeight(std::min(_days->content()->height(), MaxHeight));
}

// ---- BattlePassBuyDayWindowPresenter

void BattlePassBuyDayWindowPresenter::Show(const Ref<GUIDialog>& rootDialog,
                                           const std::vector<BattleBassDayViewModel>& days) {
  _window = guiManager().LoadSubDialog<BattlePassBuyDayWindow>(&rootDialog->object(), rootDialog);
  LiveWith(_window);
  _window->onBuyDay.Add(this, &BattlePassBuyDayWindowPresenter::OnBuyDay);
  // The window shows days of the current battle pass. It closes when another pass replaces this one.
  _battlePassManager.battlePassChanged.AddListener(
      this, [this, pass = _battlePassManager.current()](const BattlePassPtr&) {
        // The pass objects themselves are compared, so an event that leaves the same object in
        // place doesn't close the window.
        if (_battlePassManager.current() != pass) Close();
      });
  _window->Init(days);
  _window->Show();
}

void BattlePassBuyDayWindowPresenter::OnBuyDay(const std::string& dayTag) {
  _battlePassManager.BuyDay(dayTag);
  Close();
}

void BattlePassBuyDayWindowPresenter::Close() {
  if (_window) _window->Close();
}

}  // namespace rewards_gui
