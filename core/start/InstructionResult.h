#pragma once

#include <string>
#include <utility>

namespace core {

// How a step of the start-up ended.
struct InstructionResult {
  bool isSuccess = false;
  std::string error;

  static InstructionResult FromSuccess() { return {true, ""}; }
  static InstructionResult FromFail(std::string failError) { return {false, std::move(failError)}; }
};

}  // namespace core
