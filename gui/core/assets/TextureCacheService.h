#pragma once

#include <string>
#include <vector>

#include "engine/scene/Authored.h"
#include "engine/scene/Component.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Sets up the cache of icons when the game starts. Each list contains labels from
// assets/resources/labels.json, and selects the pictures that have all labels of the list.
class TextureCacheService final : public Component {
  void Started() override;

  SETTING(int32_t, _ringBufferSize, 20);
  SETTING(std::vector<std::string>, _addressablesLabelsSpritesForPreload);
  SETTING(std::vector<std::string>, _addressablesLabelsTexturesForPreload);
  SETTING(std::vector<std::string>, _addressablesLabelsRingBufferExceptList);
};

}  // namespace gui
