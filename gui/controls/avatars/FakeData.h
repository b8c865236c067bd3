#pragma once

#include <optional>

#include "engine/scene/Component.h"
#include "libs/base/Namespaces.h"

namespace gui {

// The picture and texts for the classes of one archetype before the player has any hero of them.
struct FakeData {
  int32_t index = 0;  // the archetype
  std::string id;
  std::vector<FakeData> subId;
  std::string icon, locKey;
  FIELDS(index, id, subId, icon, locKey)
};

// Holds the FakeData records, in the template of the window in which heroes are hired.
class AddFakeVisualData final : public Component {
 public:
  std::optional<std::vector<FakeData>> GetFakeClassOnArchetype(int32_t index) const {
    for (const FakeData& archetype : _fakeData)
      if (archetype.index == index) return archetype.subId;
    return {};
  }

 private:
  SETTING(std::vector<FakeData>, _fakeData);
};

}  // namespace gui
