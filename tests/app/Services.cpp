#include "app/Services.h"

#include <doctest/doctest.h>

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"

TEST_CASE("every service can be made") {
  app::NameServices();
  for (core::IIoC* ioc : {&core::TheGame::ioc(), &core::TheGame::temporaryIoC()})
    for (core::ServiceType type : ioc->registered()) {
      CAPTURE(type.fullName());
      CHECK(ioc->GetClass(type));
    }
}
