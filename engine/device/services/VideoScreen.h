#pragma once

#include <functional>

namespace engine {

// Shows the stand-in for a video: it covers the game for a moment, and says that there is no advert.
void ShowVideoScreen(std::function<void(bool isWatched)> onClosed);

}  // namespace engine
