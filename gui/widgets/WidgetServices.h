/*
 * Declares the initializer that adds the widgets' services to the container.
 */
#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace gui {

class WidgetServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace gui
