#pragma once

#include "gui/core/GUIDialog.h"
#include "gui/heroes/perks/PerkViewModel.h"

namespace core {
class PoolObject;
}
namespace data {
struct PriceContainer;
}
namespace gui {
class BuyButton;
}

namespace heroes_gui {

// Shows one of a hero's perk slots. A button buys a choice of new perks.
class HeroReRollPerkWindow final : public GUIDialog {
 public:
  Event<> onBuyClick;

  void SetPrice(const PriceContainer& price);
  void ShowEmptyGroup(bool isFeatureUnlocked);
  void ShowActiveGroup(const PerkViewModel& perk, bool isFeatureUnlocked);
  // Shown until the new perks arrive.
  void ShowLoadingGroup(bool isEmptySlot);
  void ShowLockedGroup();  // shows a locked button for buying perks
  TopBarMode uiTopBarMode() const override { return TopBarMode::hard; }

 private:
  void OnCreated() override;
  void ShowGroup(const Ref<SceneObject>& group);
  void ShowButton(const Ref<ButtonProxy>& button, bool isActive);

  AUTHORED(SceneObject, _activeGroup);
  AUTHORED(SceneObject, _emptyGroup);
  AUTHORED(SceneObject, _loadingGroup);
  AUTHORED(Text, _title);
  AUTHORED(Image, _titleIcon);
  SETTING(Ref<Sprite>, _emptySlotIcon);
  AUTHORED(Text, _countText);
  AUTHORED(HazardPanel, _hazardPanel);
  AUTHORED(BuyButton, _buyButton);     // for a slot with a perk
  AUTHORED(ButtonProxy, _lockButton);  // for an empty slot
  AUTHORED(Text, _choosePrice);
};

// Presents the perk that the player has chosen.
class HeroPerkUnlockedWindow final : public GUIDialog {
 public:
  static constexpr std::string_view Particle = "UI_Large_Glow_common",
                                    UnlockedTitle = "gui/window/perk_unlocked/title",
                                    RerolledTitle = "gui/window/perk_rerolled/title";

  void Init(const PerkViewModel& perk, bool isFirstReRoll);

 private:
  void OnDestroyed() override;

  AUTHORED(Text, _windowTitle);
  AUTHORED(Image, _perkIcon);
  AUTHORED(Text, _perkName);
  AUTHORED(HazardPanel, _hazardPanel);
  AUTHORED(SceneObject, _background);
  Ref<PoolObject> _particle;
};

}  // namespace heroes_gui
