#pragma once

#include <span>

#include "engine/scene/SceneObject.h"
#include "game/data/PriceContainer.h"
#include "gui/core/GUIDialog.h"

namespace commands {
class Timer;
}
namespace engine {
class Image;
class Text;
}  // namespace engine
namespace gui {
class BuyButton;
}
namespace shop {
struct ExtensionRegionData;
class MapItemWrapper;
}  // namespace shop

// Windows that ask for confirmation. Their buttons first close the window and then raise their events.
namespace shop_gui {

// Asks whether the player really wants to buy a piece of furniture, or a new look for the building.
class ConfirmBuyWindow final : public GUIDialog {
 public:
  MEMBER_ENUM(ConfirmBuyType, int32_t, furniture = 0, floor, wall, window, window_pattern, wall_decor)
  Event<> OnBuyClick, OnCancelClick;

  // Whether the player must confirm the purchase, because a price is in gems.
  static bool IsNeededFor(std::span<const PriceContainer> prices);
  TopBarMode uiTopBarMode() const override {
    return TopBarMode::hard | TopBarMode::soft | TopBarMode::playerLevel;
  }
  void Init(ConfirmBuyType type, std::string_view locKey, const std::string& iconName,
            std::span<const PriceContainer> prices);

 private:
  void OnCreated() override;
  void Buy(const PriceContainer&);

  AUTHORED(Text, _title);
  AUTHORED(Text, _name);
  AUTHORED(Image, _image);
  AUTHORED(BuyButton, _softBuy);
  AUTHORED(BuyButton, _hardBuy);
  AUTHORED(ButtonProxy, _cancel);
};

// Opens if another upgrade or expansion must be completed first. The player can finish it at once for gems,
// or complete it if its time is over.
class ConfirmMapItemUpgradeWindow final : public GUIDialog {
 public:
  Event<const PriceContainer&> onSkipAnotherUpgrade;
  Event<> onCompleteAnotherUpgrade;

  TopBarMode uiTopBarMode() const override { return TopBarMode::hard; }
  void Init(const MapItemWrapper& data);
  void Init(const ExtensionRegionData& data);

 private:
  void OnCreated() override;
  // `job` is "upgrade" or "expand". The keys of the window's texts contain this word.
  void Follow(std::string job, const std::string& timerName, bool isComplete,
              std::span<const PriceContainer> instantPrice);
  void SetTimer(float progress);

  AUTHORED(Text, _title);
  AUTHORED(Text, _description);
  AUTHORED(BuyButton, _hardBuy);
  AUTHORED(ButtonProxy, _completeUpd);
  AUTHORED(ButtonProxy, _cancel);
  std::string _job;
  int64_t _hardPrice = 0;  // the price for skipping the whole waiting time
  std::shared_ptr<Timer> _timer;
};

// The first price that is paid with a resource, such as coins or gems, or null.
const PriceContainer* FirstResourcePrice(std::span<const PriceContainer> prices);

}  // namespace shop_gui
