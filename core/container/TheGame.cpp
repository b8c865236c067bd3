/*
 * Holds the three containers in one resettable singleton and makes each at its first use. A
 * container is filled by its function from Content, which only registers services; the services
 * themselves are made when they are looked up.
 */
#include "core/container/TheGame.h"

#include "core/container/IoC.h"
#include "libs/base/MainThread.h"
#include "libs/base/ResettableSingleton.h"

namespace core {
namespace {

struct Containers {
  TheGame::Content content;
  std::shared_ptr<IoC> main, temporary, outpost;
};

IIoC& Filled(std::shared_ptr<IoC>& ioc, void (*fill)(IIoC&), IoC::Kind kind = IoC::Kind::passing) {
  if (!ioc) {
    auto made = std::make_shared<IoC>(kind);
    if (fill) fill(*made);
    // Stored only after `fill` has succeeded, so a failure leaves no half-filled container. `fill`
    // must use its parameter: calling the accessor of the same container would start another one.
    ioc = std::move(made);
  }
  return *ioc;
}

}  // namespace

// Has no effect on containers that exist already, because Filled calls `fill` only when it makes
// one.
void TheGame::SetContent(Content content) { ResettableSingleton<Containers>().content = content; }

IIoC& TheGame::ioc() {
  auto& all = ResettableSingleton<Containers>();
  return Filled(all.main, all.content.main, IoC::Kind::lasting);
}

IIoC& TheGame::temporaryIoC() {
  auto& all = ResettableSingleton<Containers>();
  return Filled(all.temporary, all.content.temporary);
}

IIoC& TheGame::outpostIoC() {
  auto& all = ResettableSingleton<Containers>();
  return Filled(all.outpost, all.content.outpost);
}

void TheGame::ReleaseOutpost() {
  // Empties the slot first, so IsOutpostExists is false while the services are being disposed.
  std::shared_ptr<IoC> outpost = std::move(ResettableSingleton<Containers>().outpost);
  if (!outpost) return;
  outpost->ClearInstances();
  // Keeps the container until its services, which may use it, are freed in the next frame.
  MainThread::Post([outpost] {});
}

bool TheGame::IsOutpostExists() { return ResettableSingleton<Containers>().outpost != nullptr; }

}  // namespace core
