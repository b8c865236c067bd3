#pragma once

#include <concepts>
#include <memory>
#include <tuple>
#include <type_traits>
#include <utility>

#include "core/container/IIoC.h"

// Lets a container call a constructor without a description of its parameters. Every argument is a Parameter,
// which converts itself to the type that the constructor expects. The compiler finds the number of parameters
// by trying.

namespace core {

template <class T>
class LazyInjection;

namespace detail {

[[noreturn]] void ThrowUnfitting(ServiceType wanted);

// Objects for those constructor parameters that aren't services of the container. They are used in the given
// order.
template <class... Objects>
class Extras {
 public:
  explicit Extras(Objects&... objects) : _objects(objects...) {}
  bool empty() const { return _next == sizeof...(Objects); }
  static constexpr bool any = sizeof...(Objects) > 0;

  template <class T, class Pointer>  // Pointer: T* or Ref<T>
  Pointer Take() {
    Pointer taken{};
    size_t place = 0;
    std::apply([&](auto&... object) { ((place++ == _next ? Point(taken, object) : void()), ...); }, _objects);
    ++_next;
    if (!taken) ThrowUnfitting(ServiceType::Of<T>());
    return taken;
  }

 private:
  template <class Pointer, class Object>
  static void Point(Pointer& pointer, Object& object) {
    if constexpr (std::convertible_to<Object*, Pointer>)
      pointer = &object;
    else if constexpr (std::convertible_to<Object&, Pointer>)
      pointer = object;
    else if constexpr (requires {
                         { object.get() } -> std::convertible_to<Pointer>;
                       })
      pointer = object.get();
  }

  std::tuple<Objects&...> _objects;
  size_t _next = 0;
};

// Types that constructors take by value, not as a reference to a service.
template <class T>
struct ByValue : std::false_type {};
template <class T>
struct ByValue<Ref<T>> : std::true_type {
  template <class Extras>
  static Ref<T> Make(IIoC& ioc, Extras& extras) {
    if constexpr (Extras::any)
      if (!extras.empty() && !ioc.IsRegistered(ServiceType::Of<T>()))
        return extras.template Take<T, Ref<T>>();
    return ioc.TryGetClass<T, Extras::any>();
  }
};
template <class T>
struct ByValue<LazyInjection<T>> : std::true_type {
  template <class Extras>
  static LazyInjection<T> Make(IIoC& ioc, Extras&) {
    return LazyInjection<T>(ioc);
  }
};

template <class Class, class Extras>
struct Parameter {
  IIoC& ioc;
  Extras& extras;

  // Never converts to Class itself: otherwise this would match the copy constructor.
  template <class T>
    requires(!ByValue<std::remove_cv_t<T>>::value && !std::same_as<std::remove_cv_t<T>, Class> &&
             (std::is_class_v<T> || Extras::any))
  operator T&() const {
    using Plain = std::remove_cv_t<T>;
    if constexpr (Extras::any)
      if (!extras.empty() && !ioc.IsRegistered(ServiceType::Of<Plain>()))
        return *extras.template Take<T, T*>();
    WantedService::Note<Plain, Extras::any>();
    return *static_cast<T*>(ioc.RequireToKeep(ServiceType::Of<Plain>()));
  }
  template <class T>
    requires(ByValue<T>::value)
  operator T() const {
    return ByValue<T>::Make(ioc, extras);
  }
};

// Whether Class has a constructor with sizeof...(I) parameters.
template <class Class, class P, size_t... I>
constexpr bool Takes(std::index_sequence<I...>) {
  // The builtin compiles faster than std::is_constructible.
  return __is_constructible(Class, decltype(void(I), std::declval<const P&>())...);
}

constexpr size_t MaxParameters = 32;

// An index_sequence for the parameters of Class's constructor.
template <class Class, class P, size_t... counts>
constexpr auto ParametersOf(std::index_sequence<counts...>) {
  constexpr bool takes[] = {Takes<Class, P>(std::make_index_sequence<counts>())...};
  constexpr size_t constructors = (size_t(takes[counts]) + ...);
  static_assert(constructors == 1,
                "SmartFactory could only instantinate the class with a single constructor! "
                "It takes services as IFoo&, Ref<IFoo> or LazyInjection<IFoo>, and the container as IIoC&.");
  return std::make_index_sequence<((takes[counts] ? counts : 0) + ...)>();
}

}  // namespace detail

// Makes a new object, which belongs to the caller. Raises an UnresolvedDependencyError if a required service
// can't be made.
template <class Class, class... Objects>
Class* Construct(IIoC& ioc, Objects&... objects) {
  static_assert(!std::is_abstract_v<Class>, "The class still lacks functions of its interfaces");
  using Extras = detail::Extras<Objects...>;
  using Parameter = detail::Parameter<Class, Extras>;
  Extras extras(objects...);
  const Parameter parameter{ioc, extras};
  return [&]<size_t... I>(std::index_sequence<I...>) {
    // Each argument that isn't a service takes the next object from `extras`, so the arguments must be
    // converted from left to right. C++ doesn't guarantee this order, but clang keeps it.
    return new Class((void(I), parameter)...);
  }(detail::ParametersOf<Class, Parameter>(std::make_index_sequence<detail::MaxParameters + 1>()));
}

}  // namespace core
