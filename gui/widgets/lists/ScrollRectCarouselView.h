#pragma once

#include <optional>

#include "gui/core/GUIView.h"
#include "gui/widgets/lists/ICarouselView.h"

namespace engine {
enum class ScrollMovement : uint8_t;
}

namespace gui {

class CarouselPresenter;
class CarouselScrollRect;

// The area of a window in which a list scrolls. In templates it is `carousel`. The scroll view moves only an
// empty rectangle that is as long as the list, and the CarouselPresenter places the cells accordingly.
class ScrollRectCarouselView final : public GUIView, public ICarouselView {
 public:
  MEMBER_ENUM(Direction, int32_t, Normal = 1, Reverse = -1)

  // Settings for a Carousel: the template of its cells, the number of columns, and the distance between
  // cells.
  SETTING(std::string, cell);
  SETTING(int, columns, 1);
  SETTING(float, spacing, 0);

  void Bind(const Ref<CarouselPresenter>& carouselPresenter);
  void UnBind() { _carouselPresenter = nullptr; }
  const Ref<CarouselPresenter>& carouselPresenter() const { return _carouselPresenter; }

  Ref<SceneObject> itemsRoot() override;
  float windowSize() const override { return _cachedWindowSize; }
  float scrollPosition() const override {
    return currentScrollPosition() * float(_direction) + _compensationAccumulator;
  }
  float normalizedScrollPosition() const override;
  bool isHorizontal() const override;
  int directionValue() const override { return int(_direction); }

  void SetContentSize(float contentSize) override;
  void Reset(Delegate<> completionHandler) override;
  void OnElementSizeChanged(int index, float newSize) override { onElementSizeChanged.Raise(index, newSize); }
  void CompensateScrollPosition(float delta) override { _compensationAccumulator += delta; }
  void SetScrollPosition(float position, Delegate<> onComplete = {}) override;
  void Refresh() override { onScrollPositionChanged.Raise(scrollPosition()); }
  void SetScrollingEnabled(bool isEnabled) override;

  const Ref<CarouselScrollRect>& rawScrollRect() const { return _scrollRect; }
  float contentSize() const { return _cachedContentSize; }
  float minContentSize() const { return _cachedMinContentSize; }
  float scrollItemsInternalWindowSize() const { return _cachedItemsInternalWindowSize; }
  // How far the content has moved up or, in a horizontal list, to the left.
  float currentScrollPosition() const;
  void SetCurrentScrollPosition(float position);

 private:
  // A callback, and for how many frames it has been waiting.
  struct Wait {
    int frames = 0;
    Delegate<> onComplete;
  };

  void OnCreated() override { SetUp(); }
  void Frame() override;
  void LateFrame() override;
  // Called by OnCreated, or earlier if a list is filled before its window becomes active.
  void SetUp();
  void AfterScroll() { onAfterLateUpdate.Raise(); }
  void Scrolled(Vector2) { Refresh(); }
  void CountFrame();
  void EndOfFrame();
  float LengthOf(const RectTransform& rect) const;

  SETTING(Direction, _direction, Direction::Normal);
  AUTHORED(CarouselScrollRect, _scrollRect);
  AUTHORED(RectTransform, _maskRoot);
  // How far the mask extends beyond the viewport. If this is more than `spacing`, the player sees cells
  // vanish.
  SETTING(float, _padding, 0);

  Ref<CarouselPresenter> _carouselPresenter;
  bool _isSetUp = false;
  float _cachedContentSize = 0, _cachedWindowSize = 0, _cachedItemsInternalWindowSize = 0;
  float _cachedMinContentSize = 0, _compensationAccumulator = 0;
  std::optional<Wait> _jump, _reset;
  // The settings before a jump or a reset, which changes them for a while.
  ScrollMovement _originMovement{};
  float _originAlpha = 1;
  bool _originInertia = true;
};

}  // namespace gui
