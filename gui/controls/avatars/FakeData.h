#pragma once

#include <optional>

#include "engine/scene/Component.h"
#include "libs/base/Namespaces.h"

namespace gui {

// A class of heroes that the game doesn't have yet, shown as a locked button. It can also stand for an
// archetype (a group of classes, such as "scout"), whose future classes are in `subId`.
struct FakeData {
  int32_t index = 0;  // the number of the archetype's tab, from 0
  std::string id;
  std::vector<FakeData> subId;
  std::string icon, locKey;
  FIELDS(index, id, subId, icon, locKey)
};

// Contains the future classes of each archetype, for the window in which the player hires heroes.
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
