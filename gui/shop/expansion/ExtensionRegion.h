#pragma once

#include "core/container/LazyInjection.h"
#include "engine/Math.h"
#include "engine/scene/Component.h"
#include "game/shop/MapPointers.h"
#include "gui/widgets/bubbles/BubbleTag.h"
#include "libs/base/Event.h"

namespace gui {
class IBubbleManager;
class UpgradeTimerBubble;
struct BubbleParameters;
}  // namespace gui

namespace shop_gui {

class ExpandBubbleWidget;

// Marks a sector that the shop may expand into. Its bubble offers the sector, or shows how long the expansion
// still takes.
class ExtensionRegion final : public Component {
 public:
  // Taps on the bubble that offers the sector, and on the one that shows how long the expansion still takes.
  Event<const ExtensionRegionPtr&> onExpand, onOpenExpand;

  SETTING(bool, expandBubbleWidgetShow, true);
  SETTING(bool, updateBubbleWidgetShow, true);
  SETTING(BubbleTag, bubbleTag, BubbleTag::ShopExpand);

  // Must be called whenever the sector has changed.
  void Init(ExtensionRegionPtr areaWrapper);
  int32_t index() const;
  // The position of the offer's bubble on the canvas, or (0, 0) without one.
  Vector2 GetExpandBubblePosition() const;
  void DeleteAllBubbles();

 private:
  void Enabled() override { Init(_areaWrapper); }
  void Disabled() override { DeleteAllBubbles(); }
  BubbleParameters bubbleParameters() const;
  void DeleteExpandBubble();
  void ShowTimer();
  void OnExpand() { onExpand.Raise(ExtensionRegionPtr(_areaWrapper)); }
  void OnOpenExpand() { onOpenExpand.Raise(ExtensionRegionPtr(_areaWrapper)); }

  OPTIONAL(SceneObject, _border);  // shown while the sector can be bought
  LazyInjection<IBubbleManager> _bubbleManager;
  ExtensionRegionPtr _areaWrapper;
  Ref<ExpandBubbleWidget> _expandBubbleWidget;
  Ref<UpgradeTimerBubble> _upgradeTimerWidget;
};

std::string ExpansionTimerName(const ExtensionRegionData& area);

}  // namespace shop_gui
