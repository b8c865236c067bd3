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

// Shows how much of a resource the player has. He can pay with gems or guild coins to fill up his storage.
// The window carries out the purchase itself, and stays open.
class RefillTimerWindow final : public GUIDialog {
 public:
  // `price` isn't paid: it contains the resource, and the amount with which the storage is full.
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
