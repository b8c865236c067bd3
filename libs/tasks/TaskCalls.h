#pragma once

#include <concepts>
#include <functional>
#include <type_traits>

#include "libs/base/Ref.h"
#include "libs/tasks/TaskState.h"

// Calls the functions given to Done, Fail, Then and Catch, whatever arguments they take.
namespace tasks {

// Raises an error for an empty std::function or a null pointer.
template <class Function>
void RequirePresent(const Function& function, const char* parameter) {
  if constexpr (requires { function == nullptr; })
    if (function == nullptr) throw ArgumentMissingError(parameter);
}

template <class T, class Function>
decltype(auto) CallWithValue(Function& function, TaskState& task) {
  if constexpr (std::is_void_v<T>)
    return function();
  else if constexpr (std::invocable<Function&, const T&>)
    return function(std::as_const(*ValueOf<T>(task)));
  else
    return function();
}

template <class Function>
decltype(auto) CallWithError(Function& function, TaskState& task) {
  const ErrorPtr& error = task.error();
  if constexpr (std::invocable<Function&, const ErrorPtr&>)
    return function(error);
  else if constexpr (std::invocable<Function&, const Error&>)
    return function(*error);
  else
    return function();
}

// A handler that does nothing once `owner` is gone.
template <std::derived_from<Tracked> Owner, class Function>
auto OwnedBy(Owner* owner, Function function) {
  if constexpr (std::is_member_pointer_v<Function>)
    return [owner = Ref<Owner>(owner), function]<class... Args>(const Args&... args)
      requires std::invocable<Function, Owner*, const Args&...>
    {
      if (Owner* object = owner.get()) std::invoke(function, object, args...);
    };
  else
    return [owner = Ref<Owner>(owner),
            function = std::move(function)]<class... Args>(const Args&... args) mutable
      requires std::invocable<Function&, const Args&...>
    {
      if (owner) function(args...);
    };
}

// Wraps a function that a task calls later. If `owner` is gone by then, the task is cancelled instead.
template <std::derived_from<Tracked> Owner, class Function>
auto CancelledWithout(Owner* owner, Function function) {
  if constexpr (std::is_member_pointer_v<Function>)
    return CancelledWithout(owner, std::bind_front(function, owner));
  else
    return [life = owner->life(), function = std::move(function)]<class... Args>(const Args&... args) mutable
      requires std::invocable<Function&, const Args&...>
    {
      if (!life.alive()) throw TaskCancelledError();
      return function(args...);
    };
}

}  // namespace tasks
