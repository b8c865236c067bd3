#pragma once

#include <map>
#include <span>

#include "gui/controls/previews/PreviewCharacterPresenter.h"

namespace heroes {
class Character;
}

namespace gui {

// Reports to a team's preview who joins and who leaves.
struct ITeamEventSource {
  Event<const scene::CharacterPreviewViewModel&> onAddMember;
  Event<uint32_t> onRemoveMember;
};

// Several characters side by side, on the team's stage.
class PreviewTeamPresenter final : public Tracked {
 public:
  using Model = PreviewCharacterPresenter::Model;

  void Show();
  void Show(std::span<const Model> characters);
  void Show(std::span<const std::shared_ptr<heroes::Character>> characters);
  void SubscribeToEventSource(ITeamEventSource& source);  // replaces an earlier source
  void Hide();

  Ref<SceneObject> GetNextCharacterPosition() const;                    // null if no place is free
  int32_t GetCharacterSlotIndex(const Ref<SceneObject>& figure) const;  // -1 if the figure isn't on the stage
  Ref<SceneObject> GetCharacterTransform(uint32_t characterId) const;   // null if not in the team

 private:
  void AddMember(const Model& model);
  void RemoveMember(uint32_t uid);

  std::map<uint32_t, PreviewCharacterPresenter> _members;
  Subscription _added, _removed;
  int32_t _taskId = -1;
};

}  // namespace gui
