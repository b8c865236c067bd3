#pragma once

#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "gui/controls/Sorting.h"

namespace engine {
class Canvas;
class CanvasScaler;
}  // namespace engine

// Components that adapt a canvas and its input to the screen of the device.
namespace gui {

// Usually a canvas is scaled to the screen's width. On screens wider than 9:16, this scales it to the height,
// so that nothing is cut off.
class CanvasScalerChanger final : public Component {
 public:
  static constexpr float GetTargetAspectRation() { return 16.0f / 9; }
  static bool IsWidenScreen();

 private:
  void Created() override;
  void Fit();

  OPTIONAL(CanvasScaler, _targetCanvasScaler);  // by default the CanvasScaler on the same object
  float _configuredMatch = 0;
};

// Sets the drawing order of its object. Higher orders are drawn in front.
class CanvasSortingOrderProxy final : public Component {
  void Created() override;

  OPTIONAL(Canvas, _targetCanvas);  // by default the Canvas on the same object
  SETTING(Sorting, _sortingOrder, Sorting::Default);
};

// Sets a drawing order that code can change. The tutorial uses it to raise objects above its dark overlay.
class CanvasSortingOrderProxyDynamic final : public Component {
 public:
  // Takes effect at the next call of Frame.
  void SetOrder(Sorting sortingOrder);
  // Returns the object to its normal order.
  void Clear();

 private:
  void Frame() override;

  SETTING(Sorting, _sortingOrder, Sorting::Default);
  bool _updated = false;
};

// The more pixels per inch the screen has, the more pixels a finger must move to start a drag.
class EventSystemCustomizer final : public Component {
  void Started() override;
};

}  // namespace gui
