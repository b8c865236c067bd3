#pragma once

#include "core/requests/ICancelable.h"
#include "libs/base/Event.h"

namespace core {

// A request that is active until it is cancelled.
class ICancellableRequest : public ICancelable {
 public:
  Event<> onCancel;
};

class DefaultCancellable : public ICancellableRequest {
 public:
  bool canceled() const override { return _canceled; }
  void Cancel() override {
    _canceled = true;
    onCancel.Raise();
  }

 private:
  bool _canceled = false;
};

}  // namespace core
