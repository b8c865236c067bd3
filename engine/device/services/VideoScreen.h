#pragma once

#include <functional>

namespace engine {

// Shows a screen in place of a video advert. It covers the game for a moment.
void ShowVideoScreen(std::function<void(bool isWatched)> onClosed);

}  // namespace engine
