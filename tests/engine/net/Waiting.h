#pragma once

#include <doctest/doctest.h>

#include <chrono>
#include <thread>

#include "libs/base/MainThread.h"

// Runs the main thread's work until `ready` returns true. Fails after a minute, enough for real sockets.
template <class Ready>
void RunUntil(Ready ready) {
  auto end = std::chrono::steady_clock::now() + std::chrono::seconds(60);
  while (!ready()) {
    if (std::chrono::steady_clock::now() > end) FAIL("Nothing came within a minute");
    base::MainThread::RunPosted();
    std::this_thread::sleep_for(std::chrono::microseconds(200));
  }
}
