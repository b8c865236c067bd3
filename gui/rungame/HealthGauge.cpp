/*
 * Keeps the bar's value apart from the target that `SetHp` sets, and lets `Step` close the gap.
 */
#include "gui/rungame/HealthGauge.h"

#include <cmath>

#include "engine/ui/Text.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"

namespace rungame_gui {

void HealthGauge::Init(Ref<CustomProgressBar> bar, Ref<Text> text, float hp, float maxHp) {
  _bar = std::move(bar);
  _text = std::move(text);
  _maxHp = maxHp;
  _currentHp = hp;
  ShowBar();
  SetHp(hp);
}

void HealthGauge::SetHp(float hp) {
  auto written = [](float value) {
    return TextValueFormatter::FormatNumerical(int64_t(value), {.shortValue = true});
  };
  _targetHp = hp;
  _text->SetText(written(Readable(hp)) + " / " + written(_maxHp));
}

void HealthGauge::Step() {
  const float gap = _currentHp - _targetHp;
  if (gap == 0) return;
  // A drop from 100 to 50 shows 85, then 74.5. Within 0.1 it snaps to the target, because
  // `isEmpty` needs an exact zero.
  _currentHp = std::abs(gap) > 0.1f ? _targetHp + 0.7f * gap : _targetHp;
  ShowBar();
}

// Without a positive maximum the bar is empty, which avoids a division by zero.
void HealthGauge::ShowBar() { _bar->SetProgress(_maxHp > 0 ? _currentHp / _maxHp : 0); }

}  // namespace rungame_gui
