#pragma once

#include "engine/input/PointerHandlers.h"
#include "game/data/ResourceType.h"
#include "gui/widgets/lists/cells/BaseScrollElement.h"

namespace engine {
class Image;
class Text;
}  // namespace engine
namespace gui {
class CustomProgressBar;
}
namespace player {
class Resource;
}

namespace inventory_gui {

// The card of a reagent or a resource. It shows how much the player has, and how much he can have.
class ReagentItemView final : public BaseScrollElement, public IPointerClickHandler {
 public:
  Event<> onSelectionButtonClicked;

  void InitFromReagent(const std::string& itemId, int64_t quantity, int64_t maxQuantity);
  // The card keeps its amount up to date.
  void InitFromResource(player::Resource& resource, int64_t quantity, int64_t maxQuantity);
  void UpdateProgress(int64_t quantity);

  void OnPointerClick(PointerEvent&) override { onSelectionButtonClicked.Raise(); }

 private:
  void OnClearResources() override;

  AUTHORED(Text, _name);
  AUTHORED(Image, _preview);
  AUTHORED(CustomProgressBar, _progress);
  AUTHORED(Text, _textProgress);

  int64_t _maxQuantity = 0;
  Subscription _change, _rechange;
};

}  // namespace inventory_gui
