#pragma once

#include <string>
#include <utility>

namespace core {

// Whether an operation, such as connecting to the server, has succeeded. If not, `error` says why.
struct InstructionResult {
  bool isSuccess = false;
  std::string error;

  static InstructionResult FromSuccess() { return {true, ""}; }
  static InstructionResult FromFail(std::string failError) { return {false, std::move(failError)}; }
};

}  // namespace core
