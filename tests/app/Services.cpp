#include "app/Services.h"

#include <doctest/doctest.h>

#include "core/IIoC.h"
#include "core/TheGame.h"

TEST_CASE("every service can be made") {
  app::NameServices();
  for (core::IIoC* ioc : {&core::TheGame::ioc(), &core::TheGame::temporaryIoC()})
    for (core::ServiceType type : ioc->registered()) {
      CAPTURE(type.fullName());
      CHECK(ioc->GetClass(type));
    }
}
