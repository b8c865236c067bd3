#include "app/Services.h"

#include "core/ApplicationService.h"
#include "core/CoroutineServices.h"
#include "core/TavrekEventGenerationChecker.h"
#include "core/TheGame.h"

namespace app {
namespace {

// Every feature has its line here; their order doesn't matter.
void RegisterServices(core::IIoC& ioc) {
  core::CoroutineServices().RegisterServices(ioc);
  core::ApplicationService().RegisterServices(ioc);
  core::TavrekEventGenerationCheckerInitializer().RegisterServices(ioc);
}

}  // namespace

void NameServices() { core::TheGame::SetContent({.main = RegisterServices}); }

}  // namespace app
