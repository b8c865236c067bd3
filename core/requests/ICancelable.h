#pragma once

namespace core {

// An operation that can be cancelled.
class ICancelable {
 public:
  virtual ~ICancelable() = default;
  virtual bool canceled() const = 0;
  virtual void Cancel() = 0;
};

}  // namespace core
