/*
 * Checks that work posted from another thread waits for `RunPosted`, which runs one round and logs
 * errors.
 */
#include "libs/base/MainThread.h"

#include <doctest/doctest.h>

#include <string>
#include <thread>

#include "libs/base/Errors.h"
#include "tests/support/ExpectErrors.h"

using namespace base;

TEST_CASE("posted work runs later and in order, and work that it posts waits for the next round") {
  ExpectErrors expected("in posted work");
  std::string done;
  std::thread([&] {
    MainThread::Post([&] { done += "a"; });
    // Its error must not stop "c", and "d", posted during the round, is left for the second one.
    MainThread::Post([&] {
      MainThread::Post([&] { done += "d"; });
      throw InvalidOperationError("b");
    });
    MainThread::Post([&] { done += "c"; });
  }).join();
  CHECK(done.empty());
  MainThread::RunPosted();
  CHECK(done == "ac");
  MainThread::RunPosted();
  CHECK(done == "acd");
}
