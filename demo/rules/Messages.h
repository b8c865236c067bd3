#pragma once

#include "core/commands/Command.h"
#include "demo/rules/Rules.h"

// A turn's messages as the client's own records.
namespace demo {

template <commands::CommandClass T>
T Kept(Turn& turn) {
  return FromJson<T>(turn.Kept(std::string(T::COMMAND_NAME)));
}

template <commands::CommandClass T>
void Change(Turn& turn, const T& message) {
  turn.Change(std::string(T::COMMAND_NAME)) = ToJsonValue(message);
}

template <commands::CommandClass T>
void Say(Turn& turn, const T& message) {
  turn.Say(std::string(T::COMMAND_NAME), ToJsonValue(message));
}

}  // namespace demo
