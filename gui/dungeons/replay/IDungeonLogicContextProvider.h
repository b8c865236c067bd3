#pragma once

#include "gui/dungeons/DungeonForward.h"
namespace payloads {
struct RKRunTeam;
}

namespace dungeons_gui {

class DungeonMapPresenter;
class IDungeonRunWindowAdaptor;

// What the actions of one replay share.
struct DungeonLogicData {
  bool isConsumableAnimationStarted = false;
};

// Everything that the actions of a replay work with. Once this object is destroyed, the callbacks of the
// actions aren't called any more.
class IDungeonLogicContextProvider : public Tracked {
 public:
  virtual heroes::ICharacterManager& characterManager() = 0;
  virtual DungeonMapPresenter& map() = 0;
  virtual IGUILoader& guiLoader() = 0;
  virtual const RKRunTeam& team() const = 0;
  virtual IDungeonRunWindowAdaptor& windowAdaptor() = 0;
  virtual Ref<TweenAnimationWatcher> animationWatcher() = 0;
  virtual const std::vector<std::string>& hazards() const = 0;
  virtual DungeonLogicData& dungeonLogicData() = 0;

 protected:
  ~IDungeonLogicContextProvider() = default;
};

}  // namespace dungeons_gui
