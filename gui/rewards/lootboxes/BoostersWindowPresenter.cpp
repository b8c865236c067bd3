/*
 * Drives the loot box window: it steps through the player's boxes, sends the request to open one,
 * and hands the rewards to BoosterRewardsWindowPresenter. An opening runs from OpenInternal
 * through OnOpened and ShowRewards to BackToTheBoxes, which is also the way back after a failed
 * request or a reward window that could not be shown. _inOpenState blocks stepping and a second
 * opening during that time. _answered exists while the server's answer is awaited, and _unseen
 * holds rewards that have arrived but were not handed on yet.
 */
#include "gui/rewards/lootboxes/BoostersWindowPresenter.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/inventory/boosters/IBoosterService.h"
#include "game/player/IPlayerManager.h"
#include "gui/common/splash/SplashScreenShowScreenBlockerTrigger.h"
#include "gui/dungeons/DungeonEntrancePresenter.h"
#include "gui/rewards/lootboxes/BoosterRewardsWindowPresenter.h"
#include "gui/rewards/lootboxes/BoostersWindow.h"
#include "libs/logging/CustomLog.h"

namespace rewards_gui {
namespace {

using Boxes = std::vector<inventory::LootboxViewModel>;

std::optional<int32_t> IndexOf(const Boxes& boxes, const std::string& ident) {
  auto found = std::ranges::find_if(boxes, [&](const auto& box) { return box.template_->ident == ident; });
  return found == boxes.end() ? std::nullopt : std::optional(int32_t(found - boxes.begin()));
}

}  // namespace

void BoostersWindowPresenter::ShowWindow(const std::string& boosterIdent) {
  _window = LoadWindow<BoostersWindow>();
  _window->onChangeBooster.Add(this, &BoostersWindowPresenter::OnSelectNextBooster);
  _window->onBuyForHard.Add(this, [this] { OpenInternal(DealType::deal_hard); });
  _window->onBuyForKey.Add(this, [this] { OpenInternal(DealType::deal_consumable); });
  _window->onTeamSelect.Add(
      this, [this] { dungeons_gui::DungeonEntrancePresenter::OpenDungeonsInPlaceOf(_window); });
  _window->onClosed.Add(&_preview, &BoostersPreviewPresenter::HideScene);
  // If the window closes while a box opens, the usual reward windows show the remaining rewards.
  _window->onClosing.Add(this, [this] {
    FreeScreen();
    BoosterRewardsWindowPresenter::ShowLate(std::exchange(_unseen, {}));
  });
  _preview.ShowScene();
  _window->Show();

  // An unknown ident is only logged. The selection below then falls back to the first box.
  if (!boosterIdent.empty() && !IndexOf(_boosterService.GetBoosters(), boosterIdent))
    CustomLog::LogError("can not find booster with ident " + boosterIdent);
  _selectedBooster = boosterIdent;
  OnSelectNextBooster(0);
}

bool BoostersWindowPresenter::isOpen() const {
  return _window && _window->isAlive() && !_window->isClosing();
}

void BoostersWindowPresenter::OnSelectNextBooster(int32_t step) {
  if (_inOpenState) return;
  Boxes boxes = _boosterService.GetBoosters();
  if (boxes.empty()) {
    _window->SetNoBoosters(
        _dungeonManager.GetFreeRunSlotCount() > 0 ||
        _playerManager.ExtractNextLevelSlot("dungeon_runs", _playerManager.DungeonSlotLevel()));
    return _preview.SetBooster({});
  }
  auto count = int32_t(boxes.size());
  // The remainder keeps the sign of `step`, so `count` is added before the last remainder. With 3
  // boxes, index 0 and step -1, this gives (0 - 1 + 3) % 3 = 2, the last box. Step 0 stays on the
  // selected box, or takes index 0 if its ident is no longer in the list.
  const auto& box =
      boxes[size_t((IndexOf(boxes, _selectedBooster).value_or(0) + step % count + count) % count)];
  _selectedBooster = box.template_->ident;
  _window->SetBooster(*box.template_, box.boxCount, box.keyCount, count > 1);
  _preview.SetBooster(_selectedBooster);
}

void BoostersWindowPresenter::OpenInternal(DealType dealType) {
  // Sets the flag and tests its old value in one step, so a second tap does nothing until
  // BackToTheBoxes clears it.
  if (std::exchange(_inOpenState, true)) return;
  _window->SetUIHiddenState(true);
  // If the player cancels the wait for the server, the window closes. He still gets the rewards when the
  // server's answer arrives.
  const auto answered = _answered = std::make_shared<DefaultCancellable>();
  answered->onCancel.Add(this, [this] {
    if (_answered) _window->Close();
  });
  _boosterService.OpenBooster(_selectedBooster, dealType)
      ->OnComplete(StayingFor(&BoostersWindowPresenter::OnOpened))
      .OnFailed({this, [this](const MiscItemTemplate*) { BackToTheBoxes(); }});
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
      SplashScreenShowScreenBlockerTrigger{.cancelHandler = answered});
}

// The player already owns the rewards, so they are shown even if the box can't play its animation.
void BoostersWindowPresenter::OnOpened(const MiscItemTemplate& box, const std::vector<Reward>& rewards) {
  FreeScreen();
  if (!isOpen()) return BoosterRewardsWindowPresenter::ShowLate(rewards);
  // Stored before the animation starts, so that the onClosing handler finds the rewards if the
  // window closes during it.
  _unseen = rewards;
  Delegate<> show(this, [this, ident = box.ident] { ShowRewards(ident); });
  if (!_preview.Open(_selectedBooster, show)) show();
}

void BoostersWindowPresenter::ShowRewards(const std::string& box) {
  // A closing window has already passed _unseen to ShowLate in its onClosing handler, so there is
  // nothing left to show here.
  if (!isOpen()) return;
  // Emptying _unseen keeps the onClosing handler from showing the same rewards again when the
  // window closes later.
  const std::vector<Reward> rewards = std::exchange(_unseen, {});
  const bool isShown = CatchAndLog("the rewards of a loot box", [&] {
    auto presenter = NewPresenter<BoosterRewardsWindowPresenter>();
    presenter->onClosed.Add(this, &BoostersWindowPresenter::BackToTheBoxes);
    presenter->ShowRewards(_window, &_preview, rewards, box);
  });
  // No onClosed event can be relied on in this case, and without this call _inOpenState would stay
  // set and block the window's buttons.
  if (!isShown) BackToTheBoxes();
}

void BoostersWindowPresenter::FreeScreen() {
  // _answered is emptied before Cancel runs. The onCancel handler from OpenInternal then sees null
  // and leaves the window open; it closes the window only when the cancel comes from elsewhere.
  if (auto answered = std::exchange(_answered, nullptr)) answered->Cancel();
}

void BoostersWindowPresenter::BackToTheBoxes() {
  FreeScreen();
  // Must come before OnSelectNextBooster, which returns at once while the flag is set.
  _inOpenState = false;
  if (!isOpen()) return;
  _window->SetUIHiddenState(false);
  // Reads the boxes again, so the counts are fresh. If the opened box was the last of its kind and
  // has left the list, the first box is selected.
  OnSelectNextBooster(0);
}

}  // namespace rewards_gui
