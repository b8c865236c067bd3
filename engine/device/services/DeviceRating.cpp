/*
 * Returns a stored score instead of measuring the device: 5, which counts as fast, until
 * SetDeviceRating changes it.
 */
#include "engine/device/services/DeviceRating.h"

#include "libs/base/ResettableSingleton.h"

namespace engine {
namespace {

struct Rating {
  float value = 5;
};

}  // namespace

float MeasureDeviceRating() { return ResettableSingleton<Rating>().value; }
void SetDeviceRating(float rating) { ResettableSingleton<Rating>().value = rating; }

}  // namespace engine
