#pragma once

#include <cstdint>

#include "libs/base/Errors.h"
#include "libs/base/Event.h"
#include "libs/base/Ref.h"

namespace wprotocol {

class PackageDataConnection;
struct WPackage;

// Counts from 1 to 65535, then begins again at 1. Used for the numbers of sent packages, and for the ids of
// requests.
class MessageIdSource {
 public:
  uint16_t GetId() { return _counter = Next(_counter); }
  void Reset() { _counter = 0; }

  static uint16_t Next(uint16_t number) { return number == 65535 ? 1 : number + 1; }

 private:
  uint16_t _counter = 0;
};

// Checks the order of the numbered packages that arrive. If a package is out of order, OnError is raised, but
// the package isn't dropped.
class IncomingMessageCounter : public Tracked {
 public:
  explicit IncomingMessageCounter(PackageDataConnection& packageConnection);

  // The number of the last package that has arrived, or 0 if there was none. Every package that is sent
  // contains this number, which confirms the received packages.
  uint16_t GetId() const { return _lastPackageNum; }
  void Reset() { _lastPackageNum = 0; }

  Event<const ErrorPtr&> OnError;

 private:
  void HandlePackage(const WPackage& package);

  uint16_t _lastPackageNum = 0;
};

class WrongMessageOederException : public Error {
  using Error::Error;
};

}  // namespace wprotocol
