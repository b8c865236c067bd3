#pragma once

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"

// Registers `object` as a service of the game. The caller remains the owner.
template <class T>
void Share(T* object) {
  core::TheGame::ioc().Register<T>(
      std::function([object] { return std::shared_ptr<T>(std::shared_ptr<void>(), object); }));
}
