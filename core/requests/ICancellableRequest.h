#pragma once

#include "core/requests/ICancelable.h"
#include "libs/base/Event.h"

namespace core {

// Something asked for that holds until it is called off.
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
