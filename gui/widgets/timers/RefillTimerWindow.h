#pragma once

#include "core/container/LazyInjection.h"
#include "game/data/PriceContainer.h"
#include "gui/core/GUIDialog.h"

namespace economy {
class IRefillService;
}
namespace engine {
class CanvasGroup;
class Image;
class Text;
}  // namespace engine

namespace gui {

class BuyButton;
class CustomProgressBar;
class Grayscaler;

// Shows how much of a resource the player has, and lets him fill up his storage for gems or guild coins. The
// window stays open after the purchase. It needs no presenter.
class RefillTimerWindow final : public GUIDialog {
 public:
  // `price` contains the resource, and the amount that counts as full.
  void Init(const PriceContainer& price);
  TopBarMode uiTopBarMode() const override;

 private:
  void OnCreated() override;
  void CheckFactory();
  void OnChange(ResourceType type, int64_t);
  void UpdateValues();

  AUTHORED(Image, _icon);
  AUTHORED(Text, _name);
  AUTHORED(Text, _count);
  AUTHORED(CustomProgressBar, _progressBar);
  AUTHORED(BuyButton, _hardBuyButton);
  AUTHORED(BuyButton, _guildCoinsBuyButton);
  AUTHORED(ButtonProxy, _continuesBtn);
  AUTHORED(Grayscaler, _imageGrayscaler);
  AUTHORED(CanvasGroup, _imageCanvasGroup);
  AUTHORED(CanvasGroup, _nameCanvasGroup);
  AUTHORED(SceneObject, _lockedImageObject);

  LazyInjection<economy::IRefillService> _refillService;
  PriceContainer _price;
  ResourceType _resourceType = ResourceType::defaultValue;
  bool _isFactoryActive = false;
};

}  // namespace gui
