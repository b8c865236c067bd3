#pragma once

#include <optional>
#include <vector>

#include "engine/scene/Component.h"
#include "gui/controls/Sorting.h"

namespace engine {
class Canvas;
class CanvasGroup;
class RectTransform;
}  // namespace engine

namespace goals_gui {

// Darkens the screen except for one object. This object gets its own canvas, which is drawn above the dark
// overlay.
class TutorialFadingElements final : public Component {
 public:
  void SetTarget(const Ref<RectTransform>& target) { _target = target; }
  void Refresh();
  // Removes the dark overlay, and restores the target's sorting order.
  void Clear();

  void FadeIn() { FadeTo(true); }
  void FadeOut() { FadeTo(false); }
  void FadeTo(bool isVisible);
  void ApplyNewCanvas();

 private:
  void Frame() override;
  void Destroyed() override { LowerTarget(); }
  void LowerTarget();
  template <class T>
  Ref<T> Lend();

  SETTING(Sorting, _sorting, Sorting::AboveTutorialUI);
  AUTHORED(CanvasGroup, _fadingGroup);

  struct Order {
    bool isOwn;
    int order;
  };
  Ref<RectTransform> _target;
  Ref<Canvas> _canvas;
  std::optional<Order> _orderBefore;
  std::vector<Ref<Component>> _addedComponents;
  bool _checksCanvas = false;
};

}  // namespace goals_gui
