#pragma once

#include "core/requests/ICancelable.h"
#include "libs/base/Errors.h"

namespace core {

// Something that a routine can wait for: after `co_yield` the routine continues in the first frame in which
// this is ready.
class ICoroutineInstruction {
 public:
  virtual ~ICoroutineInstruction() = default;
  virtual bool ready() const = 0;
};

// The handle of a running routine. It is ready when the routine has ended, failed or been cancelled.
class ICoroutineState : public ICoroutineInstruction, public ICancelable {
 public:
  virtual const ErrorPtr& error() const = 0;
};

}  // namespace core
