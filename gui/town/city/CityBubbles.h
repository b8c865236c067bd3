#pragma once

#include <memory>

#include "core/container/LazyInjection.h"
#include "game/data/FeatureType.h"
#include "game/goals/ITutorialTargets.h"
#include "gui/town/TownForward.h"
#include "gui/widgets/bubbles/UIBubble.h"

namespace town_gui {

class FactoryResourceView;

// The bubble over a building that can't be bought yet, and the base of the other bubbles. It ignores taps
// near the bottom of the screen, where the buttons are.
class CityBuildingBubbleBase : public UIBubble, public goals::ITutorialBubble {
 public:
  using Model = std::shared_ptr<TownBuildingViewModel>;

  // Can be called again to refresh the bubble, which keeps its first model.
  virtual void Init(const std::string& buildingIdent, const Model&);
  const std::string& buildingIdent() const { return _buildingIdent; }
  void SharkLock();
  void SetFeatureLock(FeatureType featureType);
  void UpdatePosition() override;

  Kind tutorialKind() const override { return Kind::cityBuilding; }
  std::string tutorialIdent() const override { return _buildingIdent; }
  Ref<SceneObject> tutorialButton() const override;

 private:
  void OnAwake() override;
  void OnButtonClick();

  AUTHORED(SceneObject, _mainItem);
  AUTHORED(Button, _button);
  OPTIONAL(Text, _buildingName);
  SETTING(float, _minInteractableYScreenPos, 460);  // in pixels, if the screen is 1080 pixels wide
  std::string _buildingIdent;
  bool _clickActionInProgress = false, _canClick = true;
};

// The bubble over a building that the player owns.
class CityBuildingBubble final : public CityBuildingBubbleBase {
 public:
  void Init(const std::string& buildingIdent, const Model& model) override;

 private:
  void UpdateLevel();
  void UpdateDiscount();
  void UpdateDefence();
  void InitFactories();
  void OnChangeLevel(const std::string& building, int32_t, int32_t);

  AUTHORED(RawImage, _workerIcon);
  AUTHORED(Image, _workerProgress);
  AUTHORED(SceneObject, _workerMaxLvlStub);
  AUTHORED(SceneObject, _lvlWidget);
  AUTHORED(Text, _workerLevel);
  AUTHORED(SceneObject, _progressWidget);
  AUTHORED_LIST(FactoryResourceView, _resourceViews, 2);
  AUTHORED(SceneObject, _buff);
  AUTHORED(SceneObject, _debuff);
  AUTHORED(NotificationView, _notification);
  AUTHORED(SceneObject, _discountBadge);

  LazyInjection<ITownBuildingViewModelsService> _buildingService;
  LazyInjection<player::IIndustriesService> _factoryService;
  LazyInjection<towndefence::ITownDefenceMetaManager> _defenceMetaManager;
  Model _buildingViewModel;
};

// The bubble over a building that is for sale.
class CityUnlockBuildingBubble final : public CityBuildingBubbleBase {
 public:
  void Init(const std::string& buildingIdent, const Model& model) override;

 private:
  AUTHORED(RawImage, _workerIcon);
  AUTHORED(Grayscaler, _grayscaler);
  Model _buildingViewModel;
};

// The bubble over the town's parking place, while guild members ask for help.
class CityGuildHelpBubble final : public CityBuildingBubbleBase {};

}  // namespace town_gui
