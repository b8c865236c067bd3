#pragma once

#include "engine/input/PointerHandlers.h"
#include "engine/motion/Tween.h"
#include "libs/base/Event.h"

namespace engine {
class RectTransform;
}

namespace gui {

class ScrollAndResizeDragEventCatcher;
class ScrollRectCarouselView;

// Changes the height of a sheet (a panel at the lower edge of the screen) when the player drags the list on
// it. Heights are values of the sheet's offsetMax().y.
class CarouselResizeByScrollStrategy final : public Component, public IDragHandler, public IEndDragHandler {
 public:
  MEMBER_ENUM(State, int32_t, OverTop = 0, Top, ScrollAndResize, ClampToBottomOrClose)

  struct ScrollAccelerationAnimationSettings {
    float maxOverTopValue = 100;  // how far beyond its full height a flick can take the sheet
    float animationSpeed = 5000;
    Ease ease = Ease::outSine;
    float minScrollSpeedToStartAnimation = 0.3f;
    FIELDS(maxOverTopValue, animationSpeed, ease, minScrollSpeedToStartAnimation)
  };
  struct PunchAnimationSettings {
    float animationTime = 0.3f;
    Ease ease = Ease::outBounce;
    FIELDS(animationTime, ease)
  };

  Event<> onEndCloseAnimation;

  // The sheet can grow by `maxDelta`. The player can pull it up by `deltaLimit`, but then it springs back.
  // When it closes, it shrinks by `closeDelta`.
  void Initialize(const Ref<RectTransform>& resizeRoot, float deltaLimit, float maxDelta, float closeDelta);

  void OnDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;
  void DragFromAdditionalComponent(PointerEvent& event) { Drag(event, DragSource::AdditionalHandler); }
  void EndDragFromAdditionalComponent(PointerEvent& event) { OnEndDrag(event); }

 private:
  enum class DragSource { CarouselScroll, AdditionalHandler };

  void Frame() override;
  bool isListAtStart() const;
  void Drag(PointerEvent& event, DragSource source);
  void Resize(float by, PointerEvent& event, DragSource source);
  void EndDrag(float lastStep);
  float height() const;
  void SetHeight(float height);
  Tween SlideTo(float height);
  Tween BounceTo(float height);
  Tween MoveTo(float height, float seconds, Ease ease);

  SETTING(float, _endOfTop, 0.999f);
  SETTING(ScrollAccelerationAnimationSettings, _scrollAccelerationAnimationSettings);
  SETTING(PunchAnimationSettings, _punchAnimationSettings);

  Ref<ScrollRectCarouselView> _carousel;
  Ref<RectTransform> _resizeRoot;
  State _state = State::OverTop;
  float _overtop = 0, _top = 0, _bottom = 0, _close = 0;
  // When the list has shrunk to nothing, drags move the whole sheet down. This is its position before that.
  std::optional<Vector3> _restingPlace;
  float _lastStep = 0;
  double _lastStepTime = 0;
};

// Resizes a sheet with a list at the lower edge of the screen. Dragging up first enlarges the sheet, and then
// scrolls the list. Dragging down from the top of the list shrinks the sheet, and in the end closes the
// window. In templates it is `sheetWindow`.
class CarouselResizeByScrollComponent final : public Component {
 private:
  void Created() override;
  void OnShown();
  void Drag(PointerEvent& event) { activeStrategy()->DragFromAdditionalComponent(event); }
  void EndDrag(PointerEvent& event) { activeStrategy()->EndDragFromAdditionalComponent(event); }
  const Ref<CarouselResizeByScrollStrategy>& activeStrategy() const;

  AUTHORED(RectTransform, _resizableRoot);
  // How much room stays free above the sheet (the panel with the list) at its full height.
  SETTING(float, _maxTopOffset, 313);
  // How much room stays free above the sheet when the player pulls it up too far, before it springs back.
  SETTING(float, _limitTopOffset, 150);
  // If the template names no lists, the component finds them itself.
  AUTHORED_LIST(ScrollRectCarouselView, _carouselViews, 0);
  AUTHORED_LIST(ScrollAndResizeDragEventCatcher, _additionalEventCatchers, 0);
  std::vector<Ref<CarouselResizeByScrollStrategy>> _resizeByScrollStrategies;
};

}  // namespace gui
