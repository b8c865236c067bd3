#pragma once

#include <memory>
#include <utility>
#include <vector>

namespace core {

// Something that must be released when it is no longer needed, such as a loaded picture.
class IReleasable {
 public:
  virtual ~IReleasable() = default;
  // `force`: at once, even if other code still uses it.
  virtual void Release(bool force = false) = 0;
};

class CompositeReleasable final : public IReleasable {
 public:
  void Add(std::shared_ptr<IReleasable> releasable) { _releasables.push_back(std::move(releasable)); }
  void Clear() { _releasables.clear(); }
  void Release(bool force = false) override {
    for (size_t i = 0; i < _releasables.size(); ++i) std::shared_ptr(_releasables[i])->Release(force);
  }

 private:
  std::vector<std::shared_ptr<IReleasable>> _releasables;
};

}  // namespace core
