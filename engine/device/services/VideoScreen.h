#pragma once

#include <functional>

namespace engine {

// Shows a screen in place of a video advert, for two seconds. `isWatched` is false if the player skipped it.
void ShowVideoScreen(std::function<void(bool isWatched)> onClosed);

}  // namespace engine
