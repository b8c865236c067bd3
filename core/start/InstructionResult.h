#pragma once

#include <string>
#include <utility>

#include "engine/net/WebFailure.h"

namespace core {

// How a step of the start-up ended.
struct InstructionResult {
  bool isSuccess = false;
  std::string error;
  engine::WebFailure failure = engine::WebFailure::none;  // what the error came from, where that is known

  // Another attempt right now would end in the same way: the player shall hear of it.
  bool isHopeless() const {
    return failure == engine::WebFailure::silence || failure == engine::WebFailure::disk;
  }

  static InstructionResult FromSuccess() { return {true, ""}; }
  static InstructionResult FromFail(std::string failError,
                                    engine::WebFailure failure = engine::WebFailure::none) {
    return {false, std::move(failError), failure};
  }
};

}  // namespace core
