#pragma once

#include <functional>

#include "engine/motion/Tween.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Animates one number for many listeners, so that they move together. Runs only while there are listeners.
class StaticTweenerBinging : public Tracked {
 public:
  // Must return a tween that belongs to the passed object, and that calls `Setter` with each new value.
  using Creator = std::function<Tween(StaticTweenerBinging&)>;
  explicit StaticTweenerBinging(Creator tweenerCreator) : _tweenerCreator(std::move(tweenerCreator)) {}

  // Listeners are removed automatically when their object is destroyed.
  template <class Object>
  void RegisterCallback(Object* object, void (Object::*method)(float)) {
    _onUpdate.Add(object, method);
    if (!_tweener) _tweener = _tweenerCreator(*this);
  }
  template <class Object>
  void RemoveCallback(Object* object, void (Object::*method)(float)) {
    _onUpdate.Remove(object, method);
    if (_onUpdate.empty()) _tweener.Kill();
  }

  float Getter() const { return _f; }
  void Setter(float f) {
    _f = f;
    if (_onUpdate.empty())
      _tweener.Kill();
    else
      _onUpdate.Raise(f);
  }

 private:
  Creator _tweenerCreator;
  Event<float> _onUpdate;
  Tween _tweener;
  float _f = 0;
};

}  // namespace gui
