/*
 * Declares the initializer through which the login services enter the container.
 */
#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace login {

class LoginServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace login
