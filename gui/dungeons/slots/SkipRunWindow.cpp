/*
 * Offers the player ways to end a running dungeon early, by paying or by watching an ad, and keeps
 * both offers current. The presenter turns the run into a SkipRunData and pushes it into the
 * window, which draws it and raises events back. It pushes again when an ad finishes or a member
 * of the run changes, so the window's Init has to work when repeated. Between pushes, the
 * countdown's ticks make the window ask two stored functions for the present price and the present
 * ad gain.
 */
#include "gui/dungeons/slots/SkipRunWindow.h"

#include "core/container/LazyInjection.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/ads/AdAction.h"
#include "game/ads/AdActions.h"
#include "game/ads/IAdManager.h"
#include "game/data/AdActionType.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/economy/prices/PriceFactories.h"
#include "game/heroes/ICharacterManager.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/heroes/cells/CharacterMiniWidget.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/prices/BuyActionType.h"
#include "gui/widgets/prices/BuyButton.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace dungeons_gui {

void SkipRunWindow::OnCreated() {
  _skipButton->onBuy.Add(this, [this](const PriceContainer&) { OnSkip.Raise(); });
  _adButton->onBuy.Add(this, [this](const PriceContainer&) { onAdvertisementSkip.Raise(); });
  // Both values change as time passes, so both buttons are refreshed on each tick.
  _countdown.onTick.Add(this, &SkipRunWindow::UpdatePrice);
  _countdown.onTick.Add(this, &SkipRunWindow::UpdateAdvertisementButton);
}

void SkipRunWindow::Init(const SkipRunData& data) {
  MakeAsMany(_smallCharacterWidgets, data.characters.size());
  // If the list is longer than the team, as with five widgets and three characters, the last two
  // get a null character and are hidden, like a member who no longer exists.
  for (size_t i = 0; i < _smallCharacterWidgets.size(); ++i) {
    const auto& widget = _smallCharacterWidgets[i];
    const CharacterPtr character = i < data.characters.size() ? data.characters[i] : nullptr;
    SetShown(widget, character != nullptr);
    if (!character) continue;
    widget->Init(character);
    widget->InitCharacterByType(character);
    const int32_t* exp = data.characterExp.Find(character->uid());
    widget->SetExpWidget(exp ? *exp : 0);
  }

  const bool hasLoot = data.clientPayload && !data.clientPayload->RoomItem.empty();
  _loot->SetActive(hasLoot);
  if (hasLoot) {
    GUIConstants::LoadReagentIcon(_lootIcon, data.clientPayload->RoomItem, IconSize::small);
    _lootCount->SetText(
        LocalizationUtils::GetDungeonReagentRewardValue(std::to_string(data.clientPayload->RewardResult),
                                                        std::to_string(data.clientPayload->MaxRewardResult)));
  }

  // Must be set before UpdatePrice and before the countdown starts, because calling an empty
  // std::function throws.
  _getPrice = data.price;
  UpdatePrice();
  _countdown.Start(data.startRun, data.endRun, _timerProgress);
}

void SkipRunWindow::UpdatePrice() { _skipButton->SetPrice(_getPrice(), BuyActionType::SpeedUp); }

void SkipRunWindow::SetAdvertisementSkipFunc(std::function<double()> getSkipTime) {
  _getSkipTimeFunc = std::move(getSkipTime);
  UpdateAdvertisementButton();
}

void SkipRunWindow::UpdateAdvertisementButton() {
  // A missing function counts as zero seconds, and zero hides the button, so an offer that runs
  // out disappears at a tick.
  const double seconds = _getSkipTimeFunc ? _getSkipTimeFunc() : 0;
  SetShown(_adButton, seconds > 0);
  if (seconds <= 0) return;
  OnAdsButtonShown.Raise();
  _adButton->SetPrice(
      economy::AdsPriceContainer::FromSkipTimeByAds(seconds, AdActionType::skip_dungeon_run_duration),
      BuyActionType::SkipTimeByAds);
}

void SkipRunWindowPresenter::ShowWindow(uint32_t runIdent) {
  _run = _dungeons.GetStartedRun(runIdent);
  if (!_run) return CustomLog::LogError(Format("Run with id {0} is not found", runIdent));
  _adAction = std::make_shared<ads::AdActionDungeonRunTime>(
      _run->ident, ads::AdAction::Callback(this, [this](bool) { InitWindow(); }));
  _window = LoadWindow<SkipRunWindow>();
  _window->OnSkip.Add(this, &SkipRunWindowPresenter::Skip);
  _window->onAdvertisementSkip.Add(this, &SkipRunWindowPresenter::OnAddSkip);
  _window->OnAdsButtonShown.Add(this, [this] { _adAction->SendSuggestAdEvent(); });
  _window->onShow.Add(this, &SkipRunWindowPresenter::InitWindow);
  _dungeons.onRunReadyToClaim.AddListener(this, [this](const RunPtr& run) {
    if (run == _run) _window->Close();
  });
  _characters.onCharacterChanged.AddListener(this, [this](const CharacterPtr& member) {
    if (member->status().runId == _run->ident) InitWindow();  // the run may have been shortened
  });
  _window->Show();
}

void SkipRunWindowPresenter::InitWindow() {
  // Callbacks from the ad or the character manager can arrive when the window is gone or closing.
  if (!_window || _window->isClosing()) return;
  // The price function holds its own reference to the run, so it can be called for as long as the
  // window keeps it.
  SkipRunData data{.characterExp = _run->charactersExp(),
                   .price = [run = _run] { return economy::PriceFactories::FromSkipRun(*run); },
                   .startRun = _run->started_at.value_or(0),
                   .endRun = _run->endTime(),
                   .clientPayload = _run->client_payload};
  for (const auto& [uid, member] : _run->team.characters)
    data.characters.push_back(_characters.GetCharacter(uid, member.type));

  std::function<double()> getSkipTime;
  // Whether an ad is on offer is decided here, while its gain is worked out at each tick. In the
  // other cases the function stays empty, which hides the ad button.
  if (_run->is_free_skip == 0 && _adAction->IsAvailable())
    getSkipTime = [action = _adAction] { return action->CalculateSkipTime(); };
  _window->SetAdvertisementSkipFunc(std::move(getSkipTime));
  _window->Init(data);
}

void SkipRunWindowPresenter::Skip() {
  _window->Close();
  _dungeons.SkipRunTimeByPrice(_run->ident);
}

void SkipRunWindowPresenter::OnAddSkip() {
  // The ad may have become unavailable since the button was drawn, so this is asked again.
  if (_adAction->IsAvailable()) LazyInjection<ads::IAdManager>()->ShowAdForAction(_adAction);
}

}  // namespace dungeons_gui
