#pragma once

#include <deque>
#include <optional>

#include "engine/ui/controls/ScrollView.h"

namespace engine {
class Button;
class Image;
}  // namespace engine
namespace gui {
class ButtonProxy;
}

namespace craft_gui {

struct SubtypesScrollHelper {
  // All subtypes of products in the order of the blueprints' tabs, rotated so that `selectedType` is the
  // first.
  static std::vector<std::string> GetData(const std::string& selectedType);
};

// The icon of a subtype of products in EndlessScrollWidget.
class BlueprintSubtypeView final : public UIElement {
 public:
  struct Settings {
    float iconSize = 0, alpha = 1;
    FIELDS(iconSize, alpha)
  };

  Event<BlueprintSubtypeView&> onClick;

  void Init(const std::string& subtype);
  const std::string& subtype() const { return _subtype; }
  void SetIsSelected(bool selected);

 private:
  void Created() override;

  AUTHORED(Image, _image);
  AUTHORED(Button, _clickButton);
  SETTING(Settings, _selectedSettings);
  SETTING(Settings, _normalSettings);

  std::string _subtype;
};

// A scroll view that reports when the player begins to drag it.
class EndlessScrollRect final : public ScrollView {
 public:
  Event<> onBeginDrag;

  void OnBeginDrag(PointerEvent& event) override {
    ScrollView::OnBeginDrag(event);
    onBeginDrag.Raise();
  }
};

// An endless strip with the icons of all subtypes of products. The subtype in the middle is selected. The
// player can drag the strip, or tap an icon or one of the two arrows.
class EndlessScrollWidget final : public UIElement {
 public:
  static constexpr int additionalItems = 3;  // icons in addition to the visible ones

  Event<> onScrollStarted;
  Event<> onScrollingProcess;  // raised in every frame until the strip stops
  // The arguments: whether the strip has moved to an earlier subtype, and whether MoveSilence caused this.
  Event<bool, bool> onScrollFinished;

  // Selects the first subtype of `ring`. `interval`: the gap between icons. `baseScrollSpeed`: per second.
  void Init(std::vector<std::string> ring, float interval, float baseScrollSpeed);
  const std::string& GetSelectedSubtype() const { return SubtypeAt(selectedPlace()); }
  // Moves to the next subtype if `forward` is true, or else to the previous one.
  void MoveSilence(bool forward) { ScrollBy(forward ? 1 : -1, true); }

 private:
  // The strip's places are numbered: 0 has the ring's first subtype, and places to its left are negative.
  // position() is the place in the middle, with a fraction while the strip moves.
  float position() const;
  int selectedPlace() const;
  const std::string& SubtypeAt(int place) const;

  void Created() override;
  void LateFrame() override;
  void OnBeginDrag();
  void OnClickSubtype(BlueprintSubtypeView& view);
  void ScrollBy(int places, bool silence);
  void Approach();
  void Wrap();
  void PlaceViews();

  AUTHORED(EndlessScrollRect, _scrollRect);
  AUTHORED(ButtonProxy, _leftButton);
  AUTHORED(ButtonProxy, _rightButton);
  SETTING(std::string, _template);
  // The speed at which the strip reaches the icon where it stops.
  SETTING(float, _minSpeed, 300);

  std::vector<std::string> _ring;
  std::deque<Ref<BlueprintSubtypeView>> _items;  // from left to right
  int _firstPlace = 0;                           // the place of _items[0], counted like position()
  float _pitch = 1, _baseScrollSpeed = 700;

  struct Goal {
    int place = 0;
    float speed = 0;
  };
  std::optional<Goal> _goal;
  int _startPlace = 0;
  bool _inScrolling = false, _silence = false;
};

}  // namespace craft_gui
