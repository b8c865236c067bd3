#pragma once

#include <concepts>
#include <cstring>
#include <functional>
#include <memory>
#include <type_traits>

#include "libs/base/Ref.h"

namespace base {

// An object and its member function, or a lambda, which may have an object too. Two are equal when they call
// the same function on the same object; a lambda equals only its own copies. It keeps no object alive: once
// the object is gone the delegate is dead, and calling it does nothing.
template <class... Args>
class Delegate {
 public:
  Delegate() = default;

  template <std::derived_from<Tracked> Object, class Class, class Result, class... Params>
    requires std::derived_from<Object, Class> && std::invocable<Result (Class::*)(Params...), Class&, Args...>
  Delegate(Object* object, Result (Class::*method)(Params...)) : _life(object->life()) {
    Bind(static_cast<Class*>(object), method);
  }

  template <class Function>
    requires(!std::same_as<std::remove_cvref_t<Function>, Delegate>) && std::invocable<Function&, Args...>
  Delegate(Function function) {
    auto held = std::make_shared<Function>(std::move(function));
    _object = held.get();
    _call = [](const Delegate& self, Args... args) {
      (*static_cast<Function*>(self._object))(std::forward<Args>(args)...);
    };
    _function = std::move(held);
  }

  // The lambda may use the object's members: {this, [this, price](…) { … }}.
  template <std::derived_from<Tracked> Object, class Function>
    requires(!std::is_member_pointer_v<Function>) && std::invocable<Function&, Args...>
  Delegate(Object* object, Function function) : Delegate(std::move(function)) {
    _life = object->life();
  }

  explicit operator bool() const { return _call != nullptr; }
  // False once the object is gone.
  bool alive() const { return _life ? _life.alive() : _function != nullptr; }
  void operator()(Args... args) const {
    if (_call && alive()) _call(*this, std::forward<Args>(args)...);
  }
  // The object whose member function is called; null for a lambda.
  const void* target() const { return _function ? nullptr : _object; }

  bool operator==(const Delegate& other) const {
    // By life too: a new object may stand where a dead one stood.
    return _object == other._object && _life == other._life && _call == other._call &&
           std::memcmp(_method, other._method, sizeof _method) == 0;
  }

 private:
  template <class Class, class Method>
  void Bind(Class* object, Method method) {
    static_assert(sizeof method <= sizeof _method);
    _object = object;
    std::memcpy(_method, &method, sizeof method);
    _call = [](const Delegate& self, Args... args) {
      Method method;
      std::memcpy(&method, self._method, sizeof method);
      (static_cast<Class*>(self._object)->*method)(std::forward<Args>(args)...);
    };
  }

  void* _object = nullptr;
  void (*_call)(const Delegate&, Args...) = nullptr;
  alignas(void*) unsigned char _method[2 * sizeof(void*)] = {};
  Life _life;
  std::shared_ptr<void> _function;
};

}  // namespace base
