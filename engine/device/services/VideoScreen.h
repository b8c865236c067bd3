#pragma once

#include <functional>

namespace engine {

// Covers the game for two seconds with a screen that replaces a video advert. `isWatched` is false if the
// player has skipped the screen.
void ShowVideoScreen(std::function<void(bool isWatched)> onClosed);

}  // namespace engine
