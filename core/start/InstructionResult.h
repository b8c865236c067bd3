#pragma once

#include <string>
#include <utility>

namespace core {

// The result of a step of the start.
struct InstructionResult {
  bool isSuccess = false;
  std::string error;

  static InstructionResult FromSuccess() { return {true, ""}; }
  static InstructionResult FromFail(std::string failError) { return {false, std::move(failError)}; }
};

}  // namespace core
