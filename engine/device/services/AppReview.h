#pragma once

#include <functional>

#include "libs/base/Enums.h"

namespace engine {

ENUM(ReviewError, int32_t, NoError = 0, ErrorRequestingFlow, ErrorLaunchingFlow, PlayStoreNotFound)

// The dialog of the store that asks the player for a review, inside the game.
class AppReview {
 public:
  using Answer = std::function<void(ReviewError)>;
  // Both answer later. Call Launch after a request that has succeeded; it answers when the dialog has closed.
  void Request(Answer answer);
  void Launch(Answer answer);

  // What the stand-in answers.
  ReviewError requested = ReviewError::PlayStoreNotFound;
  ReviewError launched = ReviewError::NoError;
};

AppReview& TheAppReview();

}  // namespace engine
