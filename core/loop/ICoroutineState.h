#pragma once

#include "core/requests/ICancelable.h"
#include "libs/base/Errors.h"

namespace core {

// What a routine may wait for: `co_yield` one, and the routine goes on in the first frame in which it is
// ready.
class ICoroutineInstruction {
 public:
  virtual ~ICoroutineInstruction() = default;
  virtual bool ready() const = 0;
};

// The handle of a running routine: ready when it has ended, by itself, by an error or cancelled.
class ICoroutineState : public ICoroutineInstruction, public ICancelable {
 public:
  virtual const ErrorPtr& error() const = 0;
};

}  // namespace core
