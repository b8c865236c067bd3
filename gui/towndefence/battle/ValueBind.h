#pragma once

#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"

namespace towndefence_gui {

// Calls a function with a value: once at the beginning, and again whenever the value has changed.
template <class T>
class ValueBind {
 public:
  ValueBind(T initialValue, Delegate<T> onValueChanged)
      : _value(initialValue), _onValueChanged(std::move(onValueChanged)) {
    _onValueChanged(_value);
  }

  void UpdateValue(const T& value) {
    if (std::exchange(_value, value) != value) _onValueChanged(value);
  }

 private:
  T _value;
  Delegate<T> _onValueChanged;
};

}  // namespace towndefence_gui
