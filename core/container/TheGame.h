#pragma once

namespace core {

class IIoC;

// The roots of the game's services: the main container for the whole run, one for the visit of a neighbour's
// shop, and one for the outpost that is open.
class TheGame {
 public:
  // Each is made and filled when it is first asked for.
  static IIoC& ioc();
  static IIoC& temporaryIoC();
  static IIoC& outpostIoC();

  // Ends the open outpost's services; the next one gets a new container.
  static void ReleaseOutpost();
  static bool IsOutpostExists();

  // What registers the services of each container. The program names it before anything else runs; without
  // it, as in most tests, the containers begin empty.
  struct Content {
    void (*main)(IIoC& ioc) = nullptr;
    void (*temporary)(IIoC& ioc) = nullptr;
    void (*outpost)(IIoC& ioc) = nullptr;
  };
  static void SetContent(Content content);
};

}  // namespace core
