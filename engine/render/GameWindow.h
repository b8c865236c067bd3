#pragma once

#include <memory>
#include <string>

#include "libs/base/Ref.h"

namespace engine {

// Where the game is shown and touched: a window on the desktop, or a picture in memory. It sets the screen's
// size, reads touches and keys, and draws at the end of each frame. There is at most one.
//
//   GameWindow window({.title = "Town Shop"});
//   while (!TheFrameLoop().isQuitting()) {
//     TheFrameLoop().RunFrame();
//     window.WaitForFrame();
//   }
//
// Without a display and without OpenGL all this still works, only there is nothing to see.
class GameWindow : public Tracked {
 public:
  struct Options {
    std::string title;
    int width = 540, height = 960;  // pixels of a usual display: on a finer one a window has more
    bool isExact = false;           // exactly these pixels, whatever the display
    bool hidden = false;            // draw into memory
  };
  explicit GameWindow(const Options& options);
  ~GameWindow();

  // Ends the run, with all static state, and shows the next one in the same place.
  void BeginAnew();

  // Whether this machine has a desktop where a window could be.
  static bool hasDisplay();
  // Whether there is a window on a desktop.
  bool isOnDesktop() const;
  // For the player the game is closed now, while it still saves its last moves.
  void Hide();
  // Sleeps until the next frame is due. While the window is minimised that is when it comes back.
  void WaitForFrame();
  // Writes what is to be seen as a PNG file. False, with a line on the console, when there is nothing to be
  // seen or the disk refuses.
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
