#pragma once

#include <optional>

#include "engine/scene/Component.h"
#include "libs/base/Namespaces.h"

namespace gui {

// A class of heroes that the game doesn't have yet. Players see a locked button with the class's icon.
// A FakeData can also stand for an archetype, which is a group of classes such as "scout". Then `subId`
// contains the group's future classes.
struct FakeData {
  int32_t index = 0;  // only for archetypes: the number of the archetype's tab, from 0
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
