#pragma once

#include "game/inventory/boosters/LootboxViewModel.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
class Grayscaler;
}  // namespace gui

namespace inventory_gui {

// The card of one kind of loot box. It shows how many boxes and keys the player has.
class LootBoxCarouselView final : public BaseScrollElement {
 public:
  Event<> onClick;

  void Init(const LootboxViewModel& model);
  const LootboxViewModel& model() const { return _lootboxViewModel; }

  void OnDispose() override;

 private:
  void OnCreated() override;

  AUTHORED(Text, _title);
  AUTHORED(Text, _findDescription);
  AUTHORED(Text, _count);
  AUTHORED(Image, _icon);
  AUTHORED(SceneObject, _keyGroup);
  AUTHORED(Image, _keyImage);
  AUTHORED(Text, _keyCount);
  AUTHORED(ButtonProxy, _selector);
  AUTHORED(Grayscaler, _grayscaler);
  LootboxViewModel _lootboxViewModel;
};

}  // namespace inventory_gui
