#pragma once

#include <memory>
#include <string>

#include "libs/base/Ref.h"

namespace engine {

// Where the game is shown and touched: a window on the desktop, or a picture in memory. It sets the screen's
// size, reads touches and keys, and shows each finished frame. There is at most one.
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
    int width = 540, height = 960;  // on a display with small pixels the window has more of them
    bool isExact = false;           // exactly these pixels, whatever the display
    bool hidden = false;            // draw into memory
  };
  explicit GameWindow(const Options& options);
  ~GameWindow();

  // Ends this run of the game with all its static state, and shows the next run in the same window.
  void BeginAnew();

  // Whether this machine has a desktop on which a window can open.
  static bool hasDisplay();
  // Whether there is a window on a desktop.
  bool isOnDesktop() const;
  // Hides the window while the game still saves: for the player it is closed already.
  void Hide();
  // Sleeps until the next frame is due. While the window is minimised, it sleeps until an event arrives.
  void WaitForFrame();
  // Writes the visible picture to a PNG file. False when there is no picture, or when the disk raises an
  // error, which is logged.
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
