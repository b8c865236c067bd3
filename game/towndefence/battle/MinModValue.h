/*
 * Keeps each effect with its token and finds the least value anew on every read, so removing the
 * strongest effect brings the next one back.
 */
#pragma once

#include <algorithm>
#include <cstdint>
#include <vector>

namespace towndefence {

// A factor that several effects can lower. Only the strongest effect counts.
class MinModValue {
 public:
  explicit MinModValue(float defaultValue) : _defaultValue(defaultValue) {}

  // With a default of 1 and effects of 0.7 and 0.5 this gives 0.5, then 0.7 once the latter is
  // removed. An effect above the default changes nothing.
  float value() const {
    float least = _defaultValue;
    for (const EffectValue& effect : _effectValues) least = std::min(least, effect.value);
    return least;
  }
  void AddValue(uint32_t token, float addValue) { _effectValues.push_back({token, addValue}); }
  // Drops all effects with this token, even if it was added twice.
  void RemoveValueFrom(uint32_t token) {
    std::erase_if(_effectValues, [token](const EffectValue& effect) { return effect.token == token; });
  }

 private:
  struct EffectValue {
    uint32_t token;
    float value;
  };

  float _defaultValue;
  std::vector<EffectValue> _effectValues;
};

}  // namespace towndefence
