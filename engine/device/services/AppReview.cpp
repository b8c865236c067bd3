/*
 * Both steps give AnswerLater a copy of their preset result, so changing `requested` or `launched`
 * affects only calls made afterwards.
 */
#include "engine/device/services/AppReview.h"

#include "engine/device/services/AnswerLater.h"
#include "libs/base/ResettableSingleton.h"

namespace engine {

void AppReview::Request(Answer answer) {
  AnswerLater([answer, error = requested] { answer(error); });
}

void AppReview::Launch(Answer answer) {
  AnswerLater([answer, error = launched] { answer(error); });
}

AppReview& TheAppReview() { return ResettableSingleton<AppReview>(); }

}  // namespace engine
