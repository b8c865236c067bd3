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

// Stands on a sector that the shop may grow into, with the bubble that offers it or that counts its time.
class ExtensionRegion final : public Component {
 public:
  Event<const ExtensionRegionPtr&> onExpand, onOpenExpand;  // the first bubble was tapped, or the second

  SETTING(bool, expandBubbleWidgetShow, true);
  SETTING(bool, updateBubbleWidgetShow, true);
  SETTING(BubbleTag, bubbleTag, BubbleTag::ShopExpand);

  // Call it whenever the sector has changed.
  void Init(ExtensionRegionPtr areaWrapper);
  int32_t index() const;
  Vector2 GetExpandBubblePosition() const;  // on the canvas; (0, 0) without it
  void DeleteAllBubbles();

 private:
  void Enabled() override { Init(_areaWrapper); }
  void Disabled() override { DeleteAllBubbles(); }
  BubbleParameters bubbleParameters() const;
  void DeleteExpandBubble();
  void ShowTimer();
  void OnExpand() { onExpand.Raise(ExtensionRegionPtr(_areaWrapper)); }
  void OnOpenExpand() { onOpenExpand.Raise(ExtensionRegionPtr(_areaWrapper)); }

  OPTIONAL(SceneObject, _border);  // shown while the sector is on offer
  LazyInjection<IBubbleManager> _bubbleManager;
  ExtensionRegionPtr _areaWrapper;
  Ref<ExpandBubbleWidget> _expandBubbleWidget;
  Ref<UpgradeTimerBubble> _upgradeTimerWidget;
};

// The name under which the scheduler counts the time of its expansion.
std::string ExpansionTimerName(const ExtensionRegionData& area);

}  // namespace shop_gui
