#pragma once

#include <functional>

#include "engine/input/PointerHandlers.h"
#include "engine/ui/UIElement.h"
#include "game/goals/ITutorialTargets.h"
#include "gui/towndefence/SiegeGuiForward.h"

namespace towndefence_gui {

// The button that sends supplies to a tower. A tap sends one portion. Dragging opens a bar to choose the
// amount.
class DragButtonWithBar final : public UIElement,
                                public goals::IDragButtonWithBar,
                                public IPointerUpHandler,
                                public IPointerDownHandler,
                                public IPointerClickHandler,
                                public IDragHandler,
                                public IBeginDragHandler {
 public:
  using Count = std::function<int32_t()>;

  // `getAvailableCap` returns how many supplies the player has. `getMaxForTower` returns how many more
  // supplies the tower can take.
  void Init(int32_t defaultAddCount, Count getAvailableCap, Count getMaxForTower);
  void SetHandleClicks(bool handleClicks) override { _handleClicks = handleClicks; }

  void OnPointerDown(PointerEvent&) override {}
  void OnPointerClick(PointerEvent&) override;
  void OnBeginDrag(PointerEvent&) override;
  void OnDrag(PointerEvent& event) override;
  void OnPointerUp(PointerEvent&) override;

 private:
  void LateFrame() override;
  void Disabled() override;
  void ShowCountGroup(int32_t count);
  void PlaceHandle(float part);

  AUTHORED(RectTransform, _fillRect);
  AUTHORED(RectTransform, _dragTarget);
  AUTHORED(SceneObject, _warningImage);
  AUTHORED(Image, _filledImage);
  AUTHORED(CanvasGroup, _barCanvas);
  AUTHORED(CanvasGroup, _countCanvas);
  AUTHORED(Text, _addCount);
  AUTHORED(GUIAnimationSetter, _hideAnimation);
  SETTING(Color, _defaultColor);
  SETTING(Color, _warningColor);

  Count _getAvailableCap, _getMaxForTower;
  float _minYAnchor = 0, _maxYAnchor = 0, _targetDragPercent = 0;
  int32_t _defaultAddCount = 0, _addCountValue = 0;
  double _lastDragModeExit = -1;
  bool _inBarMode = false, _handleClicks = true;
};

}  // namespace towndefence_gui
