#pragma once

#include "core/container/IServiceInitializer.h"

namespace data {

// Registers all dictionaries of the game's static data. Each one reads its file when it is first requested.
class DataServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

}  // namespace data
