#pragma once

#include <doctest/doctest.h>

#include <chrono>
#include <thread>

#include "libs/base/MainThread.h"

// Runs everything that is posted to the main thread until `ready` returns true. The test fails after a
// minute, which is enough for real sockets on a busy machine.
template <class Ready>
void RunUntil(Ready ready) {
  auto end = std::chrono::steady_clock::now() + std::chrono::seconds(60);
  while (!ready()) {
    if (std::chrono::steady_clock::now() > end) FAIL("Nothing came within a minute");
    base::MainThread::RunPosted();
    std::this_thread::sleep_for(std::chrono::microseconds(200));
  }
}
