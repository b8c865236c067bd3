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

// Shows hit points as a bar and as a text, "300 / 700". The text changes at once, the bar moves smoothly.
class HealthGauge {
 public:
  void Init(Ref<CustomProgressBar> bar, Ref<Text> text, float hp, float maxHp);
  void SetHp(float hp);
  void Step();  // moves the bar; call it once in each frame
  bool isEmpty() const { return _currentHp == 0; }

  // The displayed hit points: at least 1 while the unit is alive.
  static float Readable(float hp) { return hp > 0 && hp < 1 ? 1 : hp; }

 private:
  void ShowBar();

  Ref<CustomProgressBar> _bar;
  Ref<Text> _text;
  float _maxHp = 0, _currentHp = 0, _targetHp = 0;
};

}  // namespace rungame_gui
