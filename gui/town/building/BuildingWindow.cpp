/*
 * Fills the window for one building from its view model and turns taps into events, without paying
 * for anything itself. Init must come first: it stores the model that Refresh, OpenInvestments and
 * UpdateBuffEffect read, and sets the texts that don't depend on progress. Refresh then redraws
 * what follows from the level, the investments made and the count the player has chosen. That
 * count is passed in and not kept here, so whoever changes it must call Refresh again. The
 * cooldown text is different, as Frame rewrites it from the stored timer.
 */
#include "gui/town/building/BuildingWindow.h"

#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/time/TimeUtils.h"
#include "core/commands/time/Timer.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "game/town/viewmodels/TownBuildingViewModel.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/GUIUtils.h"
#include "gui/controls/switches/ArchetypeWidget.h"
#include "gui/heroes/widgets/WorkerAvatarView.h"
#include "gui/localisation/Texts.h"
#include "gui/town/BuildingTools.h"
#include "gui/town/bonuses/BuildingWindowBonusesView.h"
#include "gui/town/building/LevelUpPanel.h"
#include "gui/towndefence/buffs/DefenceBuffWidget.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"
#include "gui/widgets/prices/BuyButton.h"
#include "libs/logging/CustomLog.h"

namespace town_gui {

TopBarMode BuildingWindow::uiTopBarMode() const {
  return TopBarMode::hard | TopBarMode::soft | TopBarMode::playerLevel;
}

void BuildingWindow::OnCreated() {
  _arrowRight->AddClickListener(this, [this] { arrowList.Raise(true); });
  _arrowLeft->AddClickListener(this, [this] { arrowList.Raise(false); });
  _softInvest->onBuy.Add(this, [this](const PriceContainer&) { onInvest.Raise(DealType::deal_soft); });
  _hardInvest->onBuy.Add(this, [this](const PriceContainer&) { onInvest.Raise(DealType::deal_hard); });
  for (int sign : {1, -1}) {
    ButtonProxy& button = sign > 0 ? *_plusProgress : *_minusProgress;
    button.AddClickListener(this, [this, sign] { onProgress.Raise(sign); });
    button.AddHoldListener({this, [this, sign] { onProgressHoldStart.Raise(sign); }},
                           {this, [this] { onProgressHoldEnd.Raise(); }});
  }
  _bonusHistoryButton->AddClickListener(this, onOpenBonusListClicked);
  _assignButton->AddClickListener(this, onAssignDiscount);
  _tabsWidget->Init();
  _tabsWidget->OnSelectArchetype.Add(this, &BuildingWindow::OnSelectTab);
}

// ---- tabs

void BuildingWindow::SelectTab(int index) { _tabsWidget->SelectArchetype(index); }

void BuildingWindow::OnSelectTab(int index) {
  // Shows the group whose position equals the index and hides the rest; an index beyond the list
  // would hide them all.
  for (size_t i = 0; i < _tabs.size(); ++i) CanvasGroupExtension::Show(_tabs[i], int(i) == index);
  // Kept so that Init can select the same tab again for the next building.
  _lastArchetype = index;
  onSelectTab.Raise(index);
}

goals::ITutorialElementsWrapper::Elements BuildingWindow::GetTabs() const {
  goals::ITutorialElementsWrapper::Elements tabs;
  // The keys are positions counted from "0" in the order the buttons are found. Inactive buttons
  // are included, so a hidden one doesn't shift the keys of those after it.
  for (const auto& button : _tabsWidget->object().GetAllInChildren<SelectArchetypeButton>(Inactive::included))
    tabs.Set(std::to_string(tabs.size()), &button->buttonTransform());
  return tabs;
}

// ---- the building

void BuildingWindow::Init(Model model, int32_t discountPercent) {
  _model = std::move(model);
  const ITownBuilding& building = *_model->townBuilding();
  SelectTab(_lastArchetype);
  _buildingName->SetText(Localized(LocalizationUtils::GetBuildingTitleKey(building.ident())));
  _buildingType->SetText(Localized(LocalizationUtils::GetBuildingTypeKey(building.type())));
  _description->SetText(Localized(LocalizationUtils::GetBuildingDescriptionKey(building.ident())));
  // The check for an empty list protects the front() call below; a worker building without a
  // worker gets no badges.
  const bool hasWorker = building.type() == TownBuildingTemplate::Type::worker && !building.workers().empty();
  for (const Ref<NotificationView>& badge : {_investSoftButtonNotification, _investHardButtonNotification}) {
    badge->object().SetActive(hasWorker);
    if (hasWorker)
      badge->SetPattern(NotificationHelper::GetWorkerBuildingLevelCap(building.workers().front()));
  }
  _workerView->Init(building, false);
  _discountDescription->SetText(Localized("gui/window/building/discount/description", discountPercent));
}

void BuildingWindow::Refresh(int32_t countToInvest) {
  const ITownBuilding& building = *_model->townBuilding();
  _level->SetText(std::to_string(building.level()));
  _level->SetColor(BuildingTools::IsMaxLevel(building) ? BuildingTools::MaxLvlColor
                                                       : BuildingTools::DefaultLvlColor);
  _currentLevel->SetText(std::to_string(building.level()));
  _nextLevel->SetText(std::to_string(building.level() + 1));

  // One of three states follows: maximum level, ready to upgrade, or open for investments. The
  // maximum wins, so a building at its last level shows neither of the other panels even if the
  // model says it is ready.
  const bool isMax = building.IsMaxLevel(), isReady = _model->IsReadyToLevelUp();
  _investContainer->SetActive(!isMax && !isReady);
  buildingUpgradeWidget->object().SetActive(!isMax && isReady);
  _resourcesCounterWidgetPanel->SetActive(!isMax && isReady);
  _maxLevelContainer->SetActive(isMax);

  const int32_t current = _model->currentInvestmentsProgress(), max = _model->maxInvestments();
  // With 12 of 20 investments made and 3 chosen, the bar previews 12 to 15 and the text reads 12
  // (+3) / 20.
  _progress->SetProgressPreviewModeIncrease(current, current + countToInvest, max, true);
  _progress->SetText(Format("{0} (+{1}) / <color=#95FF54>{2}</color>", current, countToInvest, max));
  // Minus locks at 1, and plus locks once the count reaches OpenInvestments. With 12 of 20 made
  // and an unmet requirement, that is at 7.
  _minusProgress->SetLock(ButtonLockReasons::none, countToInvest < 2);
  _plusProgress->SetLock(ButtonLockReasons::none, countToInvest >= OpenInvestments());
  SetPrice(*_softInvest, *_softPriceDiscountBadge, true, countToInvest);
  SetPrice(*_hardInvest, *_hardPriceDiscountBadge, false, countToInvest);
  // An unmet requirement alone doesn't block investing. Both buttons lock once just the held-back
  // last investment remains, for example at 19 of 20, and the requirement is passed along as the
  // reason.
  if (const std::optional<Requirement> unmet = LevelUpPrice::Of(building).unmet;
      unmet && OpenInvestments() < 1)
    for (BuyButton* button : {_softInvest.get(), _hardInvest.get()})
      button->SetLock(ButtonLockReasons::requirement_not_met, true, *unmet);
}

int32_t BuildingWindow::OpenInvestments() const {
  // At 20 of 20 with a requirement still unmet the result is -1, so callers must treat anything
  // below 1 as none left.
  const int32_t missing = _model->maxInvestments() - _model->currentInvestmentsProgress();
  return LevelUpPrice::Of(*_model->townBuilding()).unmet ? missing - 1 : missing;
}

// If the guild has a discount for the building, the button shows the full price, too.
void BuildingWindow::SetPrice(BuyButton& button, SceneObject& discountBadge, bool isSoft, int32_t count) {
  const ResourceType currency = isSoft ? ResourceType::soft : ResourceType::hard;
  // Both prices are for the same count, so comparing them tells whether a discount applies: 80
  // against 100 shows the badge, equal prices hide it.
  const int64_t price = _model->InvestmentsPrice(count, isSoft),
                full = _model->InvestmentsPriceWithoutDiscount(count, isSoft);
  button.SetPriceWithDiscount(PriceContainer::FromResource(price, currency),
                              PriceContainer::FromResource(full, currency), BuyActionType::Invest);
  button.RequestRebuildOnNextUpdate();
  discountBadge.SetActive(price < full);
}

Vector3 BuildingWindow::GetInvestButtonPos(DealType dealType) const {
  if (dealType != DealType::deal_soft && dealType != DealType::deal_hard)
    CustomLog::LogError(Format("Unexpected type of resource: {0}", dealType));
  return (dealType == DealType::deal_hard ? _hardInvest : _softInvest)->transform().position();
}

void BuildingWindow::UpdateBuffEffect(bool active, bool isBuff, double timeLeft) {
  using enum BuildingWindowBonusesView::BuffState;
  const ITownBuilding& building = *_model->townBuilding();
  // Runs for an inactive effect too, so that None replaces the state of the building shown before.
  _bonusesView->Init(building, !active ? None : isBuff ? Buff : Debuff, building.IsMaxLevel());
  if (!active) return _defenceBuffWidget->Hide();
  _defenceBuffWidget->Init(building.ident(), isBuff, timeLeft);
  _defenceBuffWidget->Show();
}

// ---- the guild's discount

void BuildingWindow::SetDiscountState(DiscountState state, std::shared_ptr<Timer> timer) {
  // The four objects are set together from one state, so one is shown and the other three are
  // hidden.
  _assignDiscount->SetActive(state == DiscountState::Available);
  _restrictionDiscount->SetActive(state == DiscountState::LowRank);
  _activeDiscount->SetActive(state == DiscountState::Active);
  _cooldawnDiscount->SetActive(state == DiscountState::Cooldown);
  _coolDownTimer = std::move(timer);
}

double BuildingWindow::GetTimerDuration() const {
  // With 59.4 seconds left this gives 60.4, which shows as 60 whole seconds instead of 59.
  return _coolDownTimer ? _coolDownTimer->duration() + 1 : 0;
}

void BuildingWindow::Frame() {
  if (_coolDownTimer && _cooldawnText->isWorking())
    _cooldawnText->SetText(TimeUtils::ToTimeString(GetTimerDuration(), false));
}

}  // namespace town_gui
