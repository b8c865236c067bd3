#pragma once

namespace engine {

// Scores the graphics performance: 5 or more for a fast device, 0 if measuring failed.
float MeasureDeviceRating();

// For tests: sets the score that MeasureDeviceRating returns.
void SetDeviceRating(float rating);

}  // namespace engine
