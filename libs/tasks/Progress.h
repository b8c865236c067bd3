#pragma once

#include <memory>
#include <vector>

#include "libs/base/Event.h"
#include "libs/base/Ref.h"

namespace tasks {

template <class T>
class IProgressSource : public Tracked {
 public:
  virtual ~IProgressSource() = default;
  virtual T Progress() const = 0;
  Event<T> OnProgressChanged;
};

// The code that does the work reports its progress here.
template <class T>
class IProgressTracker : public IProgressSource<T> {
 public:
  virtual void ReportProgress(T value) = 0;
};

// The average progress of several sources, from 0 to 1. Without any source, the progress is 1.
class CompositeProgressTracker final : public IProgressSource<float> {
 public:
  using Sources = std::vector<std::shared_ptr<IProgressSource<float>>>;
  explicit CompositeProgressTracker(Sources trackersCollection);
  float Progress() const override { return _progress; }

 private:
  void UpdateProgress(float);

  Sources _trackersCollection;
  float _progress = 0;
};

}  // namespace tasks
