/*
 * Interface for something that can be cancelled and asked about it.
 */
#pragma once

namespace core {

class ICancelable {
 public:
  virtual ~ICancelable() = default;
  virtual bool canceled() const = 0;
  virtual void Cancel() = 0;
};

}  // namespace core
