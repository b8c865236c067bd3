/*
 * Fills the bubbles over the city's buildings and turns taps on them into onClick events. The base
 * class handles the title, the tap with its animation and the lock effects; the derived Init
 * methods call the base first and then add their own icons and state. The bubble of an owned
 * building subscribes to its view model on the first Init that has one, after which each event
 * refreshes only the part it concerns. Those updates read the stored model, so they must not run
 * before it is set.
 */
#include "gui/town/city/CityBubbles.h"

#include "core/audio/AudioHelper.h"
#include "core/commands/badges/NotificationHelper.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/scene/camera/CameraManager.h"
#include "game/town/viewmodels/ITownBuildingViewModelsService.h"
#include "game/towndefence/ITownDefenceMetaManager.h"
#include "gui/common/locks/UnlockableFeatureComponents.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/town/BuildingTools.h"
#include "gui/town/city/FactoryResourceView.h"
#include "gui/widgets/Grayscaler.h"
#include "gui/widgets/animation/AnimationHelper.h"

namespace town_gui {

void CityBuildingBubbleBase::Init(const std::string& buildingIdent, const Model&) {
  _buildingIdent = buildingIdent;
  if (_buildingName) _buildingName->SetText(Localized(LocalizationUtils::GetBuildingTitleKey(buildingIdent)));
}

Ref<SceneObject> CityBuildingBubbleBase::tutorialButton() const { return &_button->object(); }

void CityBuildingBubbleBase::OnAwake() { _button->onClick.Add(this, &CityBuildingBubbleBase::OnButtonClick); }

void CityBuildingBubbleBase::OnButtonClick() {
  // The flag blocks further taps until the animation's callback clears it. Because || stops early,
  // a tap that _canClick rejects does not set the flag, which no callback would then clear.
  if (!_canClick || std::exchange(_clickActionInProgress, true)) return;
  AudioHelper::PlayGUISound(GUISound::click);
  AnimationHelper::SimpleClick(_mainItem, {this, [this] {
                                             _clickActionInProgress = false;
                                             onClick.Raise();
                                           }});
}

void CityBuildingBubbleBase::UpdatePosition() {
  UIBubble::UpdatePosition();
  // A limit of 0 or less turns the check off and leaves _canClick as it was, which is true at the
  // start.
  if (_minInteractableYScreenPos <= 0) return;
  auto width = float(scene::CameraManager::instance()->MainCamera()->pixelWidth());
  // The limit grows with the screen's width: 460 stays 460 at 1080 pixels and becomes about 613 at
  // 1440.
  _canClick = _screenPos.y > _minInteractableYScreenPos * width / 1080;
}

void CityBuildingBubbleBase::SharkLock() {
  AudioHelper::PlayGUISound(GUISound::click_locked);
  AnimationHelper::ShakeToLock(_mainItem);
}

void CityBuildingBubbleBase::SetFeatureLock(FeatureType featureType) {
  // The lock component is optional, and an unknown feature means that there is nothing to lock.
  Ref<UnlockableFeatureSceneObject> lock = object().Get<UnlockableFeatureSceneObject>();
  if (lock && featureType != FeatureType::unknown) lock->SetFeature(featureType);
}

// ---- CityBuildingBubble

void CityBuildingBubble::Init(const std::string& ident, const Model& model) {
  CityBuildingBubbleBase::Init(ident, model);
  _notification->SetPattern(NotificationHelper::GetNameForBuilding(ident));
  // Without a model or its building there is nothing to read, so the bubble gets a locked look and
  // subscribes to nothing.
  if (!model || !model->townBuilding()) {
    for (const Ref<FactoryResourceView>& slot : _resourceViews) slot->Hide();
    _lvlWidget->SetActive(false);
    _progressWidget->SetActive(false);
    return GUIConstants::LoadWorkerIcon(_workerIcon, "city_locked");
  }
  // Init runs again on each refresh, and this check keeps it from adding the handlers again. The
  // model is stored first because the handlers read it.
  if (!_buildingViewModel) {
    _buildingViewModel = model;
    model->onUpdated.Add(this, &CityBuildingBubble::UpdateLevel);
    model->onInvestPriceUpdated.Add(this, &CityBuildingBubble::UpdateDiscount);
    model->onBuildingDefenceStateChanged.Add(this, &CityBuildingBubble::UpdateDefence);
    _buildingService->onChangeLevel.Add(this, &CityBuildingBubble::OnChangeLevel);
  }
  UpdateDiscount();
  UpdateLevel();
  const std::vector<std::string>& workers = _buildingViewModel->townBuilding()->workers();
  // A building without workers uses the icon named after its ident.
  GUIConstants::LoadWorkerIcon(_workerIcon, workers.empty() ? ident : workers.front());
  UpdateDefence();
  InitFactories();
}

void CityBuildingBubble::UpdateLevel() {
  const TownBuildingViewModel& model = *_buildingViewModel;
  bool isMax = BuildingTools::IsMaxLevel(*model.townBuilding());
  _workerLevel->SetText(std::to_string(model.townBuilding()->level()));
  _workerLevel->SetColor(isMax ? BuildingTools::MaxLvlColor : BuildingTools::DefaultLvlColor);
  _workerProgress->object().SetActive(!isMax);
  _workerMaxLvlStub->SetActive(isMax);
  // Investments of 30 out of 120 fill a quarter of the bar. A maximum of 0 gives an empty bar
  // instead of a division by zero.
  _workerProgress->SetFillAmount(model.maxInvestments() > 0 ? float(model.currentInvestmentsProgress()) /
                                                                  float(model.maxInvestments())
                                                            : 0);
}

void CityBuildingBubble::UpdateDiscount() {
  _discountBadge->SetActive(_buildingViewModel->hasInvestmentDiscount());
}

void CityBuildingBubble::UpdateDefence() {
  // There may be no effect, and then both icons are off; otherwise exactly one is on.
  auto effect = _defenceMetaManager->HasBuildingDefenceEffect(buildingIdent());
  _buff->SetActive(effect && effect->isBuff);
  _debuff->SetActive(effect && !effect->isBuff);
}

// Fills the slots from the front, and factories that are missing or cannot produce take no slot.
// If the second of three is unavailable, slots 0 and 1 show the first and the third, and the slots
// after them are hidden.
void CityBuildingBubble::InitFactories() {
  size_t used = 0;
  for (const std::string& id : _buildingViewModel->townBuilding()->factories()) {
    const player::IResourceFactory* factory = _factoryService->GetFactory(id);
    if (!factory || !factory->IsProductionAvailable()) continue;
    MakeAsMany(_resourceViews, used + 1);
    // Keeps the index below in range if the list did not grow enough.
    if (used == _resourceViews.size()) break;
    _resourceViews[used++]->Show(factory->resourceType());
  }
  while (used < _resourceViews.size()) _resourceViews[used++]->Hide();
}

void CityBuildingBubble::OnChangeLevel(const std::string& building, int32_t, int32_t) {
  // The event names the building whose level changed, so bubbles of other buildings ignore it.
  if (building == buildingIdent()) InitFactories();
}

// ---- CityUnlockBuildingBubble

void CityUnlockBuildingBubble::Init(const std::string& ident, const Model& model) {
  CityBuildingBubbleBase::Init(ident, model);
  if (!_buildingViewModel) _buildingViewModel = model;
  _grayscaler->SetGrayscaleMode(true, true);
  const ITownBuilding* building = _buildingViewModel ? _buildingViewModel->townBuilding().get() : nullptr;
  // The worker's icon is used only for a building with workers and no factories. Otherwise, and
  // also without a model, the icon is the one named after the ident.
  bool showsWorker = building && building->factories().empty() && !building->workers().empty();
  GUIConstants::LoadWorkerIcon(_workerIcon, showsWorker ? building->workers().front() : ident);
}

}  // namespace town_gui
