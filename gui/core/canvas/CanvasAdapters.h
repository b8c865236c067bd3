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

// On screens wider than 9:16 the canvas keeps its height instead of its width, so that all of it shows.
class CanvasScalerChanger final : public Component {
 public:
  static constexpr float GetTargetAspectRation() { return 16.0f / 9; }
  static bool IsWidenScreen();

 private:
  void Created() override;
  void Fit();

  OPTIONAL(CanvasScaler, _targetCanvasScaler);  // by default its own
  float _configuredMatch = 0;
};

// Draws its part of a canvas in one of the game's orders.
class CanvasSortingOrderProxy final : public Component {
  void Created() override;

  OPTIONAL(Canvas, _targetCanvas);  // by default its own
  SETTING(Sorting, _sortingOrder, Sorting::Default);
};

// The same for an order that code gives: the tutorial lifts things above its shade with it.
class CanvasSortingOrderProxyDynamic final : public Component {
 public:
  // Takes effect in the next frame.
  void SetOrder(Sorting sortingOrder);
  // The object is drawn in its normal place again.
  void Clear();

 private:
  void Frame() override;

  SETTING(Sorting, _sortingOrder, Sorting::Default);
  bool _updated = false;
};

// Lets a finger on a dense screen move more pixels before that counts as a drag.
class EventSystemCustomizer final : public Component {
  void Started() override;
};

}  // namespace gui
