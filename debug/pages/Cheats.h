#pragma once

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "debug/pages/AllPages.h"
#include "libs/logging/CustomLog.h"

// Helpers for all pages. A reconnect may replace the game's objects, so a page's handlers keep only idents.
namespace debug {

template <class Service>
Service& The() {
  return TheGame::ioc().Require<Service>();
}

template <CommandClass T>
void Send(T command, BackName back = BackName::Game) {
  The<IRKCommandServer>().SendCommandToServer(std::move(command), back);
}

// Sends a command to the server. If the command succeeds, calls `onCommit`, even if the page was closed
// before.
template <CommandClass T>
void Transact(T command, std::function<void()> onCommit = [] {}) {
  The<IRKCommandServer>().SendTransactionToServer(std::move(command),
                                                  {.onCommit = [onCommit](const T&) { onCommit(); }});
}

template <CommandClass T>
void Dispatch(T command) {
  The<IRKCommandDispatcher>().DispatchCommand(std::move(command));
}

// The number in the text. If the text isn't a number of type T, raises an error, which the menu logs.
template <class T>
T Strictly(const std::string& text) {
  if (std::optional<T> number = ParseNumber<T>(text)) return *number;
  throw InvalidOperationError("'" + text + "' is not a " + (std::is_integral_v<T> ? "whole " : "") +
                              "number");
}

// The number in the text. If the text isn't a number, logs `complaint`, with the text in place of {0}, and
// returns 0.
template <class T>
T OrComplain(const std::string& text, std::string_view complaint) {
  std::optional<T> number = ParseNumber<T>(text);
  if (!number) CustomLog::LogError(Format(complaint, text));
  return number.value_or(0);
}

}  // namespace debug
