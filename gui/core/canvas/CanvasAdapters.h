#pragma once

#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "gui/controls/Sorting.h"

namespace engine {
class Canvas;
class CanvasScaler;
}  // namespace engine

// Small components that fit a canvas and its touches to the device.
namespace gui {

// On screens wider than 9:16 the canvas keeps its height instead of its width, so that nothing is cut off.
class CanvasScalerChanger final : public Component {
 public:
  static constexpr float GetTargetAspectRation() { return 16.0f / 9; }
  static bool IsWidenScreen();

 private:
  void Created() override;
  void Fit();

  OPTIONAL(CanvasScaler, _targetCanvasScaler);  // by default the one on the same object
  float _configuredMatch = 0;
};

// Sets the order in which its part of a canvas is drawn.
class CanvasSortingOrderProxy final : public Component {
  void Created() override;

  OPTIONAL(Canvas, _targetCanvas);  // by default the one on the same object
  SETTING(Sorting, _sortingOrder, Sorting::Default);
};

// Sets an order that code chooses. The tutorial uses this to raise objects above its dark overlay.
class CanvasSortingOrderProxyDynamic final : public Component {
 public:
  // Takes effect when the component's Frame is called next.
  void SetOrder(Sorting sortingOrder);
  // Returns the object to its normal order.
  void Clear();

 private:
  void Frame() override;

  SETTING(Sorting, _sortingOrder, Sorting::Default);
  bool _updated = false;
};

// Lets a finger move more pixels on a dense screen before the movement counts as a drag.
class EventSystemCustomizer final : public Component {
  void Started() override;
};

}  // namespace gui
