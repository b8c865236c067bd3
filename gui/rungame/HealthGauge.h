#pragma once

#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace engine {
class Text;
}
namespace gui {
class CustomProgressBar;
}

namespace rungame_gui {

// Hit points as a bar and as "300 / 700". The text changes at once, and the bar glides after it.
class HealthGauge {
 public:
  void Init(Ref<CustomProgressBar> bar, Ref<Text> text, float hp, float maxHp);
  void SetHp(float hp);
  void Step();  // call it once in each frame
  bool isEmpty() const { return _currentHp == 0; }

  // A unit that lives is shown with at least 1 hit point.
  static float Readable(float hp) { return hp > 0 && hp < 1 ? 1 : hp; }

 private:
  void ShowBar();

  Ref<CustomProgressBar> _bar;
  Ref<Text> _text;
  float _maxHp = 0, _currentHp = 0, _targetHp = 0;
};

}  // namespace rungame_gui
