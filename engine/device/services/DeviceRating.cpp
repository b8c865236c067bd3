#include "engine/device/services/DeviceRating.h"

#include "libs/base/PerRun.h"

namespace engine {
namespace {

struct Rating {
  float value = 5;
};

}  // namespace

float MeasureDeviceRating() { return PerRun<Rating>().value; }
void SetDeviceRating(float rating) { PerRun<Rating>().value = rating; }

}  // namespace engine
