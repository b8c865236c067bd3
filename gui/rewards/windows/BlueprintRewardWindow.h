#pragma once

#include "engine/ui/Sprite.h"
#include "game/data/PriceContainer.h"
#include "gui/controls/previews/ItemPreviews.h"
#include "gui/rewards/windows/RewardWindow.h"

namespace craft {
class BlueprintItem;
}
namespace gui {
class BuyButton;
}
namespace inventory_gui {
class StatPanelView;
}

namespace rewards_gui {

struct UnlockBlueprintRewardViewModel {
  std::shared_ptr<craft::BlueprintItem> blueprintItem;
  // The members below are set only if the blueprint has reached a new level.
  std::string levelUpRewardIconFullPath, levelUpRewardDescription, countOverride;
  bool isUnlockBp = false;
};

// Shows a blueprint that was bought or has reached a new level, with the blueprint's product in front.
class BlueprintRewardWindow : public RewardWindow {
 public:
  MEMBER_ENUM(State, int32_t, BlueprintUnlocked = 0, BlueprintPurchased, BlueprintLevelUp, BlueprintUpgraded)

  void Init(UnlockBlueprintRewardViewModel viewModel, State state);

 protected:
  void OnCreated() override { CommitBy(_commitButton); }
  void OnDestroyed() override { HideModel(); }
  virtual void SetState(State state);
  const craft::BlueprintItem& blueprint() const { return *_viewModel.blueprintItem; }
  void ShowTierBack(const Ref<Image>& back) const;

  AUTHORED(Text, _title);
  AUTHORED(Text, _lvl);

 private:
  void Setup3DPreview(State state);
  void FadeInItemIcon(const std::string& sprite);
  void HideModel() { _previewPresenter.HidePreviewScene(); }

  AUTHORED(Text, _nameItem);
  OPTIONAL(Text, _nameItemUp);
  OPTIONAL(Text, _descriptionWithIcon);
  OPTIONAL(Image, _descriptionIcon);
  AUTHORED(ButtonProxy, _commitButton);
  AUTHORED(Image, _itemIcon);
  OPTIONAL(Image, _subIcon);
  OPTIONAL(SceneObject, _descriptionRoot);
  OPTIONAL(SceneObject, _descriptionWithIconRoot);
  OPTIONAL(Text, _countOverride);
  OPTIONAL(SceneObject, _blueprintBack);
  AUTHORED(SceneObject, _rotateProxy);
  SETTING(scene::CameraPositions, _cameraPosition, scene::CameraPositions::Close);
  AUTHORED(GUIAnimationSetter, _animation);
  AUTHORED(SceneObject, _background);
  OPTIONAL(Image, _tierBackground);
  SETTING(Ref<Sprite>, _upgradableTierBack);
  SETTING(Ref<Sprite>, _normalTierBack);
  UnlockBlueprintRewardViewModel _viewModel;
  PreviewBlueprintPresenter _previewPresenter{PreviewSceneName::Blueprint};
  Ref<PoolObject> _halo;
};

// Shows a blueprint that the player has won. Here he can pay for unlocking it, or close the window and unlock
// the blueprint later.
class BlueprintUnlockRewardWindow final : public BlueprintRewardWindow {
 public:
  Event<> onUnlock;

  TopBarMode uiTopBarMode() const override { return TopBarMode::playerLevel; }

 private:
  void OnCreated() override;
  void SetState(State state) override;
  void ShowPrice();

  AUTHORED(BuyButton, _unlockButton);
};

// Shows an upgraded blueprint beside the blueprint that it was made from.
class BlueprintUpgradeRewardWindow final : public BlueprintRewardWindow {
  void SetState(State state) override;

  AUTHORED(inventory_gui::StatPanelView, _stats);
  AUTHORED(Text, _priceFrom);
  AUTHORED(Text, _priceTo);
  AUTHORED(Text, _tierFrom);
  AUTHORED(Text, _tierTo);
  AUTHORED(Text, _subtype);
  AUTHORED(Image, _filterIcon);
  OPTIONAL(Image, _tierFromBackground);
  OPTIONAL(Image, _tierToBackground);
};

}  // namespace rewards_gui
