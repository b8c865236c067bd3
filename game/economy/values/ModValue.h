#pragma once

#include <functional>
#include <type_traits>

#include "libs/base/Event.h"

namespace economy {

class IAnyModValue {
 public:
  virtual ~IAnyModValue() = default;
  virtual void SetDirty() = 0;
  // Notifies the listeners of this value, and then those of its parent value.
  virtual void ShootChangedEvent() = 0;
};

// A value that buffs can change. `sourceValue()` is the value without buffs, and `value()` the value with
// buffs. When `value()` must be calculated, this class calls `updateValueRequest`, which must pass the result
// to SetValue.
//
//   ModValue<double> _expBonus{[this] { RequestBuffs(*this, ModFunction::buff_exp_gain); }, 1};
//   _expBonus.SetValue(LogicCalculator::CalculateValue(_expBonus.sourceValue(), sum));
template <class T>
class IModValue : public IAnyModValue {
 public:
  IModValue(std::function<void()> updateValueRequest, T sourceValue)
      : IModValue(std::move(updateValueRequest), nullptr, std::move(sourceValue)) {}
  // `parent` must exist as long as this object.
  IModValue(std::function<void()> updateValueRequest, IAnyModValue* parent, T sourceValue)
      : _checkValueRequest(std::move(updateValueRequest)),
        _sourceValue(std::move(sourceValue)),
        _parent(parent) {}

  mutable Event<const T&> onChanged;

  const T& value() const {
    if (_isDirty) Request();
    return _value;
  }
  const T& sourceValue() const { return _sourceValue; }
  // The last calculated value, even if it is out of date.
  const T& GetDirtyValue() const { return _value; }

  // Notifies the listeners if the number has changed, or if `forceChanged` is set. If the value isn't a
  // number, always notifies them.
  void SetValue(T value, bool forceChanged = false) {
    bool changed = true;
    if constexpr (std::is_scalar_v<T>) changed = forceChanged || value != _value;
    _value = std::move(value);
    _isDirty = false;
    if (changed) ShootChangedEvent();
  }
  void SetSourceValue(T value) {
    _sourceValue = std::move(value);
    SetDirty();
  }
  virtual void SetClean() {}

  void ShootChangedEvent() override {
    onChanged.Raise(_value);
    if (_parent) _parent->ShootChangedEvent();
  }

 protected:
  void Request() const {
    if (_checkValueRequest) _checkValueRequest();
  }
  bool _isDirty = true;

 private:
  std::function<void()> _checkValueRequest;
  T _value{}, _sourceValue;
  IAnyModValue* _parent;
};

// An IModValue whose value is calculated when it is first read, and immediately whenever SetDirty is called.
template <class T>
class ModValue final : public IModValue<T> {
 public:
  using IModValue<T>::IModValue;
  void SetDirty() override { this->Request(); }
};

// An IModValue that is calculated only when it is read: for the first time, or after SetDirty.
template <class T>
class LazyModValue final : public IModValue<T> {
 public:
  using IModValue<T>::IModValue;
  void SetDirty() override { this->_isDirty = true; }
  void SetClean() override { this->_isDirty = false; }
};

// A stat in a StatsContianer. `cachedValue` is valid while `isDirty` is false.
template <class T>
struct ModStat {
  T sourceValue{}, cachedValue{};
  bool isDirty = false;
};

}  // namespace economy
