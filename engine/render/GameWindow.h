#pragma once

#include <memory>
#include <string>

#include "libs/base/Ref.h"

namespace engine {

// Where the game is shown and touched: a window on the desktop, or a picture in memory. It sets the screen's
// size, reads touches and keys, and shows each finished frame. There is at most one GameWindow.
//
//   GameWindow window({.title = "Town Shop"});
//   while (!TheFrameLoop().isQuitting()) {
//     TheFrameLoop().RunFrame();
//     window.WaitForFrame();
//   }
//
// Without a display or OpenGL the game still runs, but there is nothing to see.
class GameWindow : public Tracked {
 public:
  struct Options {
    std::string title;
    // In pixels. The window gets smaller if the desktop has no room. Unless `isExact` is set, it gets larger
    // if the desktop's pixels are small.
    int width = 540, height = 960;
    bool isExact = false;
    bool hidden = false;  // draws into memory, without a window
  };
  explicit GameWindow(const Options& options);
  ~GameWindow();

  // Starts the game again in the same window. All ResettableSingletons are destroyed first.
  void BeginAnew();

  // Whether this machine has a desktop on which a window can open.
  static bool hasDisplay();
  // Whether the game has a window.
  bool isOnDesktop() const;
  // Hides the window at the program's end, so that the player doesn't see how long saving takes.
  void Hide();
  // Sleeps until the next frame is due. While the window is minimised, it sleeps until an event arrives.
  void WaitForFrame();
  // Writes the finished screen to a PNG file. Returns false if the game isn't shown, or if the file can't be
  // written.
  bool SaveScreenshot(const std::string& file);

 private:
  void BeginDrawing();
  void ShowRun();
  void ShowKeyboard();
  void ReadInput();
  void TakeWindowEvent(int event);
  void Show();

  struct Impl;
  std::unique_ptr<Impl> _impl;
};

}  // namespace engine
