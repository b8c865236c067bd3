#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace engine {
class ComponentList;
}

namespace gui {

class LocalizationServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

// Also makes templates translate their "@key" texts.
void RegisterLocalizationComponents(ComponentList& list);

}  // namespace gui
