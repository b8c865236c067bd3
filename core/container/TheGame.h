#pragma once

namespace core {

class IIoC;

// The containers of the game's services: the main one, one for visiting a neighbour's shop, and one for the
// open outpost.
class TheGame {
 public:
  // Each container is made and filled at its first use.
  static IIoC& ioc();
  static IIoC& temporaryIoC();
  static IIoC& outpostIoC();

  // Ends the services of the visited outpost. The next outpost gets a new container.
  static void ReleaseOutpost();
  static bool IsOutpostExists();

  // The functions that register the services of each container. The program sets them before anything else
  // runs. Without them, as in most tests, the containers are empty.
  struct Content {
    void (*main)(IIoC& ioc) = nullptr;
    void (*temporary)(IIoC& ioc) = nullptr;
    void (*outpost)(IIoC& ioc) = nullptr;
  };
  static void SetContent(Content content);
};

}  // namespace core
