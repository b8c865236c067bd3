#pragma once

#include "engine/motion/Tween.h"
#include "game/data/ResourceType.h"
#include "gui/craft/cards/BlueprintItemBaseView.h"

namespace engine {
class Button;
class Sprite;
class Toggle;
}  // namespace engine

namespace craft_gui {

class BlueprintMilestoneView;
class BlueprintResourceContainer;
class BlueprintUpgradeProgressPresenter;

// The card of a blueprint that the player can craft, or can buy for the resource `scroll`.
class CraftableBlueprintView : public BlueprintItemBaseView {
 public:
  static constexpr float NotPurchasedIconAlpha = 0.5f, PurchasedIconAlpha = 1;
  static constexpr std::string_view TapToUnlockMessage = "gui/window/blueprint/tap_to_unlock";

  // Shows how many craft slots use this blueprint. Call this when a slot has changed.
  void UpdateCraftItems();
  void OnDispose() override;

 protected:
  void OnCreated() override;
  void CustomInit(const BlueprintItemData& data) override;
  virtual void ChangeStatus(bool fromInit);
  virtual void OnResourceChanged(ResourceType type);
  virtual bool isCountCovered() const { return false; }
  void UpdateInventoryCount();
  bool isPurchased() const;
  bool isAtTopLevel() const;  // whether the blueprint is bought and at its highest level

  AUTHORED(Image, _background);
  AUTHORED(Toggle, _favoriteToggle);

 private:
  void SetMileStone();
  void UpdateScroll();
  void ToggleClick(bool);

  AUTHORED(Text, _count);
  AUTHORED(SceneObject, _progressRect);
  AUTHORED(Text, _craftCount);
  AUTHORED(Image, _craftProgress);
  AUTHORED(BlueprintResourceContainer, _priceContainer);
  AUTHORED(Button, _clickInfoButton);
  AUTHORED(BlueprintMilestoneView, _blueprintMilestoneView);
  OPTIONAL(SceneObject, _blueprintPriceContainer);
  OPTIONAL(Text, _blueprintPrice);
  AUTHORED(Text, _blueprintTapToUnlockMessage);

  Subscription _status, _resources, _goods, _timer;
};

// The usual card in the list of blueprints. Marks what is new or can be upgraded.
class BlueprintItemView final : public CraftableBlueprintView {
 public:
  MEMBER_ENUM(BackgroundType, int32_t, Normal = 0, NormalMaxLvl, Upgradable, UpgradableMaxLvl)
  struct BackgroundVariant {
    BackgroundType backgroundType = BackgroundType::Normal;
    Ref<Sprite> bgSprite;
    FIELDS(backgroundType, bgSprite)
  };

  void OnDispose() override;

 private:
  void OnCreated() override;
  void ChangeStatus(bool fromInit) override;
  void OnResourceChanged(ResourceType type) override;
  bool isCountCovered() const override { return NotificationVisibility(); }
  void OnBadgeChanged();
  void TrySetBackground(BackgroundType type);
  void UpdateCanBeUpgradedState();
  void StopPulsing();

  SETTING(std::vector<BackgroundVariant>, _backgroundVariants);
  OPTIONAL(SceneObject, _redNotification);
  AUTHORED(SceneObject, _newText);
  AUTHORED(Image, _iconInfoImage);
  SETTING(Ref<Sprite>, _iconInfoNormal);
  SETTING(Ref<Sprite>, _iconInfoRare);
  AUTHORED(SceneObject, _arrowUp);

  Tween _upgradeReadyTween;
};

// A simpler BlueprintItemView, with the grade as a row of stars.
class BlueprintItemView_Optimized final : public CraftableBlueprintView {
 private:
  void CustomInit(const BlueprintItemData& data) override;
  void ChangeStatus(bool fromInit) override;

  AUTHORED(BlueprintUpgradeProgressPresenter, _gradeLevelPresenter);
  SETTING(Ref<Sprite>, _purchasedSprite);
  SETTING(Ref<Sprite>, _unlockedAndMaxLevel);

  int32_t _grade = 0;
};

}  // namespace craft_gui
