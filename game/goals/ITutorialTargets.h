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
// find all components that derive from them, without registration.
namespace goals {

// A bubble that scripts find by its ident.
class ITutorialBubble {
 public:
  // If two bubbles have the same ident, a marker uses the one whose kind comes later in this list.
  MEMBER_ENUM(Kind, int32_t, addTeam = 0, cityBuilding, tower, startGame)

  virtual Kind tutorialKind() const = 0;
  // Returns "addTeamBubble", or the ident of the building, tower or wave.
  virtual std::string tutorialIdent() const = 0;
  virtual Ref<SceneObject> tutorialButton() const = 0;

 protected:
  ~ITutorialBubble() = default;
};

// The places in a siege. Scripts find them by the names of their objects.
class ISiegeLandmarks {
 public:
  virtual std::vector<Ref<SceneObject>> spawnObjects() const = 0;
  virtual std::vector<Ref<SceneObject>> towerObjects() const = 0;

 protected:
  ~ISiegeLandmarks() = default;
};

// A button from which the player drags supplies.
class IDragButtonWithBar {
 public:
  Event<int32_t> onAddPreview, onAdd;  // with the amount: during the drag, and at its end
  virtual void SetHandleClicks(bool handleClicks) = 0;

 protected:
  ~IDragButtonWithBar() = default;
};

}  // namespace goals
