#pragma once

#include <concepts>
#include <cstring>
#include <functional>
#include <memory>
#include <type_traits>

#include "libs/base/Ref.h"

namespace base {

// A Delegate whose parameter types are erased. So the code for lists of listeners is compiled only once.
class AnyDelegate {
 public:
  AnyDelegate();
  AnyDelegate(const AnyDelegate&);
  AnyDelegate(AnyDelegate&&) noexcept;
  AnyDelegate& operator=(const AnyDelegate&);
  AnyDelegate& operator=(AnyDelegate&&) noexcept;
  ~AnyDelegate();

  explicit operator bool() const { return _call != nullptr; }
  // False once the object is gone.
  bool alive() const;
  // Tells whether the object still exists; empty for a lambda without an object.
  const AliveFlag& owner() const { return _life; }
  bool operator==(const AnyDelegate& other) const;

 private:
  template <class...>
  friend class Delegate;

  void Own(void* function, void (*destroy)(void* function));

  void* _object = nullptr;
  void (*_call)() = nullptr;  // its true type is void (*)(const AnyDelegate&, Args...)
  alignas(void*) unsigned char _method[2 * sizeof(void*)] = {};
  AliveFlag _life;
  std::shared_ptr<void> _function;
};

// A function that can be called later: a member function of an object, or a lambda. A delegate doesn't keep
// its object alive: once the object is gone, calling the delegate does nothing. Delegates of the same member
// function and object are equal. A delegate with a lambda equals only its own copies.
template <class... Args>
class Delegate : public AnyDelegate {
 public:
  Delegate() = default;

  template <std::derived_from<Tracked> Object, class Class, class Result, class... Params>
    requires std::derived_from<Object, Class> && std::invocable<Result (Class::*)(Params...), Class&, Args...>
  Delegate(Object* object, Result (Class::*method)(Params...)) {
    static_assert(sizeof method <= sizeof _method);
    _life = object->life();
    _object = static_cast<Class*>(object);
    std::memcpy(_method, &method, sizeof method);
    _call = reinterpret_cast<void (*)()>(&CallMethod<Class, decltype(method)>);
  }

  template <class Function>
    requires(!std::same_as<std::remove_cvref_t<Function>, Delegate>) && std::invocable<Function&, Args...>
  Delegate(Function function) {
    Own(new Function(std::move(function)), [](void* held) { delete static_cast<Function*>(held); });
    _call = reinterpret_cast<void (*)()>(&CallFunction<Function>);
  }

  // For a lambda that uses an object: {this, [this, price](…) { … }}. Not called once the object is gone.
  template <std::derived_from<Tracked> Object, class Function>
    requires(!std::is_member_pointer_v<Function>) && std::invocable<Function&, Args...>
  Delegate(Object* object, Function function) : Delegate(std::move(function)) {
    _life = object->life();
  }

  void operator()(Args... args) const {
    if (_call && alive()) Call(*this, std::forward<Args>(args)...);
  }
  // `self` must be alive, and a Delegate with the same `Args`: neither is checked.
  static void Call(const AnyDelegate& self, Args... args) {
    reinterpret_cast<void (*)(const AnyDelegate&, Args...)>(self._call)(self, std::forward<Args>(args)...);
  }

 private:
  template <class Class, class Method>
  static void CallMethod(const AnyDelegate& self, Args... args) {
    Method method;
    std::memcpy(&method, self._method, sizeof method);
    (static_cast<Class*>(self._object)->*method)(std::forward<Args>(args)...);
  }
  template <class Function>
  static void CallFunction(const AnyDelegate& self, Args... args) {
    (*static_cast<Function*>(self._object))(std::forward<Args>(args)...);
  }
};

// Refers to a lambda that calls a listener with an event's arguments. So lists of listeners needn't know the
// arguments' types. The lambda must outlive this object.
class DelegateCall {
 public:
  template <class Function>
  DelegateCall(const Function& function [[clang::lifetimebound]])
      : _function(&function), _call([](const void* function, const AnyDelegate& listener) {
          (*static_cast<const Function*>(function))(listener);
        }) {}
  void operator()(const AnyDelegate& listener) const { _call(_function, listener); }

 private:
  const void* _function;
  void (*_call)(const void* function, const AnyDelegate& listener);
};

}  // namespace base
