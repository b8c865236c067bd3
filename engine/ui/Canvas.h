#pragma once

#include <string>

#include "engine/motion/Fading.h"
#include "engine/ui/UIElement.h"

namespace engine {

class Camera;

// A surface for UI objects. An outermost canvas covers the screen: its rectangle is as large as the screen,
// divided by its scale factor. A canvas inside another one may have a drawing order of its own.
class Canvas : public UIElement {
 public:
  // ---- its measures, valid as soon as the canvas is created
  float scaleFactor() const { return rootCanvas()->_scaleFactor; }  // pixels for each unit
  Rect pixelRect() const;
  float referencePixelsPerUnit() const { return _referencePixelsPerUnit; }

  // ---- the drawing order: canvases are sorted by layer, then by order. If both are the same, a younger
  // outermost canvas lies above an older one, and inner canvases are drawn in the order of the tree. Canvases
  // without a camera are drawn last, above all others.
  bool overrideSorting() const { return _overrideSorting; }
  void SetOverrideSorting(bool own) { _overrideSorting = own; }
  int sortingOrder() const { return _sortingOrder; }
  void SetSortingOrder(int order) { _sortingOrder = order; }
  const std::string& sortingLayer() const { return _sortingLayer; }
  void SetSortingLayer(std::string layer) { _sortingLayer = std::move(layer); }

  // The camera whose picture the canvas lies on, if any. It is needed to convert points on the screen into
  // points of the canvas.
  const Ref<Camera>& worldCamera() const { return rootCanvas()->_worldCamera; }
  void SetWorldCamera(const Ref<Camera>& camera);

  // The outermost canvas around this one.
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

// Sets the scale factor of its canvas so that a layout drawn for one size fits every screen.
class CanvasScaler : public UIElement {
 public:
  Vector2 referenceSize() const { return _referenceSize; }
  // 0 fits the width of the reference size, 1 its height; values between are a compromise.
  float match() const { return _match; }
  void SetMatch(float match);

  float scaleFactor() const;

 protected:
  void Enabled() override;

 private:
  SETTING(Vector2, _referenceSize, 1080, 1920);
  SETTING(float, _match, 0);
};

// Shows what lies below its object only inside its rectangle.
class Mask : public UIElement {};

// Fades and blocks all that lies below its object.
class CanvasGroup : public UIElement, public Fading {
 public:
  float alpha() const override { return _alpha; }
  void SetAlpha(float alpha) override { _alpha = alpha; }
  // isInteractable says whether controls in this group work, blocksRaycasts whether touches hit anything in
  // it.
  bool isInteractable() const { return _interactable; }
  void SetInteractable(bool interactable) { _interactable = interactable; }
  bool blocksRaycasts() const { return _blocksRaycasts; }
  void SetBlocksRaycasts(bool blocks) { _blocksRaycasts = blocks; }
  // Whether the groups around this one are ignored.
  bool ignoresParentGroups() const { return _ignoreParentGroups; }

 private:
  SETTING(float, _alpha, 1);
  SETTING(bool, _interactable, true);
  SETTING(bool, _blocksRaycasts, true);
  SETTING(bool, _ignoreParentGroups, false);
};

// Whether all groups around this object let its controls work.
bool IsInteractable(const SceneObject& object);

}  // namespace engine
