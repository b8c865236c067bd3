#pragma once

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"

// Registers an object that belongs to the test as a service of the game.
template <class T>
void Share(T* object) {
  core::TheGame::ioc().Register<T>(
      std::function([object] { return std::shared_ptr<T>(std::shared_ptr<void>(), object); }));
}
