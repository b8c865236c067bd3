#pragma once

namespace engine {

// How well this device draws: below 5 it should not be asked for much. 0 when that can't be measured.
float MeasureDeviceRating();

// What the stand-in answers; it measures nothing.
void SetDeviceRating(float rating);

}  // namespace engine
