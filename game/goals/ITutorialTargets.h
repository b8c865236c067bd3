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

// Objects that the tutorial's scripts look for in the city, in a dungeon and in a siege. A component that
// derives from one of these is found; nothing has to be registered.
namespace goals {

// A UIBubble that scripts know by an ident.
class ITutorialBubble {
 public:
  // When two bubbles have the same ident, a marker takes that of the later kind.
  MEMBER_ENUM(Kind, int32_t, addTeam = 0, cityBuilding, tower, startGame)

  virtual Kind tutorialKind() const = 0;
  virtual std::string tutorialIdent() const = 0;  // "addTeamBubble", or that of its building, tower or wave
  virtual Ref<SceneObject> tutorialButton() const = 0;

 protected:
  ~ITutorialBubble() = default;
};

// The manager of a siege. Scripts know its places by the names of their objects.
class ISiegeLandmarks {
 public:
  virtual std::vector<Ref<SceneObject>> spawnObjects() const = 0;
  virtual std::vector<Ref<SceneObject>> towerObjects() const = 0;

 protected:
  ~ISiegeLandmarks() = default;
};

// The button from which a bar of supplies is dragged.
class IDragButtonWithBar {
 public:
  Event<int32_t> onAddPreview, onAdd;  // the count while it is dragged, and when it is dropped
  virtual void SetHandleClicks(bool handleClicks) = 0;

 protected:
  ~IDragButtonWithBar() = default;
};

}  // namespace goals
