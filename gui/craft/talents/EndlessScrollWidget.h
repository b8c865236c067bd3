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
  // All subtypes of items in the order of the tabs, rotated so that `selectedType` is the first. If that is
  // unknown, the order is unchanged.
  static std::vector<std::string> GetData(const std::string& selectedType);
};

// The icon of a subtype in the strip.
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

// An endless strip of subtypes, which uses a few icons again and again. After a drag, or a tap on an icon or
// an arrow, it stops with one subtype in the middle, which is then selected.
class EndlessScrollWidget final : public UIElement {
 public:
  static constexpr int additionalItems = 3;  // icons beyond those in sight

  Event<> onScrollStarted;
  Event<> onScrollingProcess;  // raised in every frame until the strip stops
  // The arguments: whether the strip has moved towards earlier subtypes, and whether MoveSilence was the
  // cause.
  Event<bool, bool> onScrollFinished;

  // The first subtype of the ring is selected. Speeds are units a second.
  void Init(std::vector<std::string> ring, float interval, float baseScrollSpeed);
  const std::string& GetSelectedSubtype() const { return SubtypeAt(selectedPlace()); }
  // Moves by one step, with `forward` towards later subtypes.
  void MoveSilence(bool forward) { ScrollBy(forward ? 1 : -1, true); }

 private:
  // The icons of the endless strip have numbered places. Place 0 has the ring's first subtype; places to its
  // left are negative. `position` is the place in the middle of the strip.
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
  SETTING(float, _minSpeed, 300);  // the speed in the last half step

  std::vector<std::string> _ring;
  std::deque<Ref<BlueprintSubtypeView>> _items;  // from the left
  int _firstPlace = 0;                           // the place of _items[0]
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
