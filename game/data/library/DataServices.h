#pragma once

#include "core/container/IServiceInitializer.h"

namespace data {

// All dictionaries of the game's static data. Each reads its file when somebody first asks for it.
class DataServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

}  // namespace data
