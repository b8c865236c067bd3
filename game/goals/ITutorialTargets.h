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

// Interfaces of objects that the tutorial's scripts use in the city, in a dungeon and in a siege. The scripts
// search the scene for components that derive from them.
namespace goals {

// A bubble that scripts find by its ident.
class ITutorialBubble {
 public:
  // If two bubbles have the same ident, a marker uses the one whose kind comes later in this list.
  MEMBER_ENUM(Kind, int32_t, addTeam = 0, cityBuilding, tower, startGame)

  virtual Kind tutorialKind() const = 0;
  // Returns "addTeamBubble", the ident of the building or tower, or the name of the place where the siege's
  // enemies appear.
  virtual std::string tutorialIdent() const = 0;
  virtual Ref<SceneObject> tutorialButton() const = 0;

 protected:
  ~ITutorialBubble() = default;
};

// The places in a siege where enemies appear, and the towers. Scripts find them by their objects' names.
class ISiegeLandmarks {
 public:
  virtual std::vector<Ref<SceneObject>> spawnObjects() const = 0;
  virtual std::vector<Ref<SceneObject>> towerObjects() const = 0;

 protected:
  ~ISiegeLandmarks() = default;
};

// The button that adds supplies to a tower in a siege: the further the player drags it, the more.
class IDragButtonWithBar {
 public:
  // Raised with the amount of supplies: during the drag, and when they are added.
  Event<int32_t> onAddPreview, onAdd;
  virtual void SetHandleClicks(bool handleClicks) = 0;

 protected:
  ~IDragButtonWithBar() = default;
};

}  // namespace goals
