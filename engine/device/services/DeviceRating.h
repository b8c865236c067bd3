#pragma once

namespace engine {

// The device's graphics performance: below 5 it is weak, 0 means that it can't be measured.
float MeasureDeviceRating();

// Sets the result of MeasureDeviceRating, which measures nothing here.
void SetDeviceRating(float rating);

}  // namespace engine
