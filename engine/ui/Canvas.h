#pragma once

#include <string>

#include "engine/motion/Fading.h"
#include "engine/ui/UIElement.h"

namespace engine {

class Camera;

// A surface for UI objects. An outermost canvas covers the whole screen: its size is the screen's size in
// pixels, divided by scaleFactor(). A canvas inside another one may have a drawing order of its own.
class Canvas : public UIElement {
 public:
  // ---- size and scale, valid as soon as the canvas is created
  float scaleFactor() const { return rootCanvas()->_scaleFactor; }  // pixels per unit
  Rect pixelRect() const;
  float referencePixelsPerUnit() const { return _referencePixelsPerUnit; }

  // ---- the drawing order. Canvases without a camera lie above canvases with a camera. Otherwise, canvases
  // are sorted by sorting layer, then by sorting order. If both are equal, the newer outermost canvas lies
  // above. A canvas inside another is drawn as a part of it, unless overrideSorting is set.
  bool overrideSorting() const { return _overrideSorting; }
  void SetOverrideSorting(bool own) { _overrideSorting = own; }
  int sortingOrder() const { return _sortingOrder; }
  void SetSortingOrder(int order) { _sortingOrder = order; }
  const std::string& sortingLayer() const { return _sortingLayer; }
  void SetSortingLayer(std::string layer) { _sortingLayer = std::move(layer); }

  // The camera that shows the canvas, if any. The functions in ScreenPoint.h need it.
  const Ref<Camera>& worldCamera() const { return rootCanvas()->_worldCamera; }
  void SetWorldCamera(const Ref<Camera>& camera);

  // The outermost canvas that contains this one, or this canvas itself.
  Ref<Canvas> rootCanvas() const;
  bool isRootCanvas() const { return rootCanvas() == this; }

  // Adapts the canvas to the current size of the screen. This happens automatically when the screen's size
  // changes.
  void Fit();

 protected:
  void Created() override;
  void Enabled() override;
  void Disabled() override;
  void ParentChanged() override { Fit(); }

 private:
  SETTING(float, _scaleFactor, 1);
  SETTING(float, _referencePixelsPerUnit, 100);
  SETTING(bool, _overrideSorting, false);
  SETTING(int, _sortingOrder, 0);
  SETTING(std::string, _sortingLayer, "Default");
  OPTIONAL(Camera, _worldCamera);
};

// Scales the canvas on the same object, so that a layout made for the reference size fits other screens.
class CanvasScaler : public UIElement {
 public:
  Vector2 referenceSize() const { return _referenceSize; }
  // 0 fits the reference width to the screen, 1 the reference height. Values between are a compromise.
  float match() const { return _match; }
  void SetMatch(float match);

  float scaleFactor() const;

 protected:
  void Enabled() override;

 private:
  SETTING(Vector2, _referenceSize, 1080, 1920);
  SETTING(float, _match, 0);
};

// Clips the object's descendants to the object's rectangle.
class Mask : public UIElement {};

// Sets the opacity of its object and all below, and whether they react to touches.
class CanvasGroup : public UIElement, public Fading {
 public:
  float alpha() const override { return _alpha; }
  void SetAlpha(float alpha) override { _alpha = alpha; }
  // Whether the group's controls can be used.
  bool isInteractable() const { return _interactable; }
  void SetInteractable(bool interactable) { _interactable = interactable; }
  // Whether touches hit the group, or go to what lies behind.
  bool blocksRaycasts() const { return _blocksRaycasts; }
  void SetBlocksRaycasts(bool blocks) { _blocksRaycasts = blocks; }
  bool ignoresParentGroups() const { return _ignoreParentGroups; }

 private:
  SETTING(float, _alpha, 1);
  SETTING(bool, _interactable, true);
  SETTING(bool, _blocksRaycasts, true);
  SETTING(bool, _ignoreParentGroups, false);
};

// Whether the CanvasGroups on or above this object let its controls work.
bool IsInteractable(const SceneObject& object);

}  // namespace engine
