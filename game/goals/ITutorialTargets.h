#pragma once

#include <string>
#include <vector>

#include "libs/base/Enums.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace engine {
class SceneObject;
}

// Interfaces of objects that the tutorial's scripts use in the city, in a dungeon and in a siege. A component
// only has to derive from one of these interfaces: the scripts search the scene for it.
namespace goals {

// A bubble that scripts find by its ident.
class ITutorialBubble {
 public:
  // If two bubbles have the same ident, a marker uses the one whose kind comes later in this list.
  MEMBER_ENUM(Kind, int32_t, addTeam = 0, cityBuilding, tower, startGame)

  virtual Kind tutorialKind() const = 0;
  // Returns "addTeamBubble" for addTeam, the building's ident for cityBuilding, and the tower's ident for
  // tower. For startGame, returns the name of the place where the siege's enemies appear.
  virtual std::string tutorialIdent() const = 0;
  virtual Ref<SceneObject> tutorialButton() const = 0;

 protected:
  ~ITutorialBubble() = default;
};

// The places in a siege where enemies appear, and the towers. Scripts find each of them by the name of its
// scene object.
class ISiegeLandmarks {
 public:
  virtual std::vector<Ref<SceneObject>> spawnObjects() const = 0;
  virtual std::vector<Ref<SceneObject>> towerObjects() const = 0;

 protected:
  ~ISiegeLandmarks() = default;
};

// The button by which the player adds supplies to a tower in a siege. The further he drags it, the more
// supplies he adds.
class IDragButtonWithBar {
 public:
  // Both events report the amount of supplies: onAddPreview during the drag, and onAdd when they are added.
  Event<int32_t> onAddPreview, onAdd;
  virtual void SetHandleClicks(bool handleClicks) = 0;

 protected:
  ~IDragButtonWithBar() = default;
};

}  // namespace goals
