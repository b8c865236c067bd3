#pragma once

namespace core {

// An object that has to clean up before it is destroyed. Its owner calls Dispose once; afterwards nobody uses
// the object any more.
class IDisposable {
 public:
  virtual ~IDisposable() = default;
  virtual void Dispose() = 0;
};

}  // namespace core
