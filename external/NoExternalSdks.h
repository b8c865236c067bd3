#pragma once

#include "external/IExternalSdkInitializer.h"

namespace external {

// Stands in where the client has no SDKs of other makers: there is nothing to start, and nothing to ask.
class NoExternalSdks final : public IExternalSdkInitializer {
 public:
  void PreInit(base::Delegate<int64_t> onPreInitFinished) override;
  void Init() override {}
};

}  // namespace external
