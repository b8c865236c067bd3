#pragma once

#include <atomic>
#include <concepts>
#include <cstdint>
#include <functional>
#include <string_view>
#include <type_traits>
#include <utility>

#include "libs/base/Namespaces.h"
#include "libs/base/TypeNames.h"

namespace base {

// Tells whether an object still exists. The object and all references to it share this flag, which may
// outlive the object.
class AliveFlag {
 public:
  AliveFlag() = default;  // not alive until Begin is called
  static AliveFlag New() {
    AliveFlag life;
    life.Begin();
    return life;
  }
  // Makes `alive` true until End is called. May be called again, and from any thread.
  void Begin() {
    if (state()) return;
    State *none = nullptr, *begun = new State;
    if (!std::atomic_ref(_state).compare_exchange_strong(none, begun)) delete begun;
  }
  AliveFlag(const AliveFlag& other) : _state(other.state()) { Hold(); }
  AliveFlag(AliveFlag&& other) noexcept : _state(std::exchange(other._state, nullptr)) {}
  AliveFlag& operator=(AliveFlag other) noexcept {
    std::swap(_state, other._state);
    return *this;
  }
  ~AliveFlag() { Drop(); }

  bool alive() const { return _state && _state->alive.load(std::memory_order_relaxed); }
  void End() {
    if (_state) _state->alive.store(false, std::memory_order_relaxed);
  }
  explicit operator bool() const { return _state != nullptr; }
  // Returns 1 for the object itself, plus 1 for each reference to it.
  uint32_t holders() const { return _state ? _state->holders.load(std::memory_order_relaxed) : 0; }
  bool operator==(const AliveFlag& other) const { return _state == other._state; }

 private:
  struct State {
    std::atomic<uint32_t> holders{1};
    std::atomic<bool> alive{true};
  };
  State* state() const { return std::atomic_ref(_state).load(std::memory_order_acquire); }
  void Hold() {
    if (_state) _state->holders.fetch_add(1, std::memory_order_relaxed);
  }
  void Drop() {
    if (_state && _state->holders.fetch_sub(1, std::memory_order_acq_rel) == 1) delete _state;
  }

  mutable State* _state = nullptr;
};

// The base of all objects that a Ref refers to, or that listen to events. Once the object is destroyed, its
// Refs are empty, and events don't call it. The base makes an object one pointer larger; the first Ref to it
// needs further memory. Derive from it only once, and publicly.
class Tracked {
 public:
  Tracked() = default;
  Tracked(const Tracked&) {}  // the copy gets a new AliveFlag
  Tracked& operator=(const Tracked&) { return *this; }

  const AliveFlag& life() const {
    _life.Begin();
    return _life;
  }

 protected:
  ~Tracked() { _life.End(); }
  // Empties all references to this object, before a destructor destroys members that might use them.
  void EndLife() {
    life();
    _life.End();
  }

 private:
  mutable AliveFlag _life;
};

[[noreturn]] void ThrowGone(std::string_view typeName);

// A reference that doesn't keep its object alive. It is empty (false, null) if it was never set or if the
// object is gone. Using an empty reference raises a NullReferenceError.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  template <class U>
    requires std::derived_from<U, Tracked> && std::convertible_to<U*, T*>
  Ref(U* object) : _object(object), _life(object ? object->life() : AliveFlag()) {}
  template <class U>
    requires std::convertible_to<U*, T*>
  Ref(const Ref<U>& other) : _object(other.get()), _life(other.life()) {}
  // Refers to a part or an interface of an object. Pass that object's `life`.
  Ref(T* object, AliveFlag life) : _object(object), _life(std::move(life)) {}

  T* get() const { return _life.alive() ? _object : nullptr; }
  const AliveFlag& life() const { return _life; }
  explicit operator bool() const { return _life.alive(); }
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (!_life.alive()) ThrowGone(NameOfType<T>());
    return *_object;
  }

  // The same object as a U; empty if it isn't one.
  template <class U>
  Ref<U> As() const {
    U* object = dynamic_cast<U*>(get());
    return object ? Ref<U>(object, _life) : Ref<U>();
  }

  // Two references are equal if they point at the same living object, or if both are empty.
  bool operator==(const Ref& other) const { return get() == other.get(); }
  bool operator==(const T* object) const { return get() == object; }
  bool operator==(std::nullptr_t) const { return !_life.alive(); }

 private:
  T* _object = nullptr;
  AliveFlag _life;
};

template <class T>
Ref(T*) -> Ref<T>;

}  // namespace base
