#pragma once

#include <string>
#include <utility>

namespace core {

// Whether an operation, such as a connect, has succeeded, or why not.
struct InstructionResult {
  bool isSuccess = false;
  std::string error;

  static InstructionResult FromSuccess() { return {true, ""}; }
  static InstructionResult FromFail(std::string failError) { return {false, std::move(failError)}; }
};

}  // namespace core
