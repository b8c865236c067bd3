#pragma once

#include <map>
#include <span>

#include "gui/controls/previews/PreviewCharacterPresenter.h"

namespace heroes {
class Character;
}

namespace gui {

// Tells a PreviewTeamPresenter which characters join and leave the team.
struct ITeamEventSource {
  Event<const scene::CharacterPreviewViewModel&> onAddMember;
  Event<uint32_t> onRemoveMember;
};

// Shows the characters of a team side by side.
class PreviewTeamPresenter final : public Tracked {
 public:
  using Model = PreviewCharacterPresenter::Model;

  void Show();
  void Show(std::span<const Model> characters);
  void Show(std::span<const std::shared_ptr<heroes::Character>> characters);
  void SubscribeToEventSource(ITeamEventSource& source);  // replaces an earlier source
  void Hide();

  // The next free place, or null.
  Ref<SceneObject> GetNextCharacterPosition() const;
  // -1 if the preview doesn't show this figure.
  int32_t GetCharacterSlotIndex(const Ref<SceneObject>& figure) const;
  // The character's 3D model, or null if it isn't shown.
  Ref<SceneObject> GetCharacterTransform(uint32_t characterId) const;

 private:
  void AddMember(const Model& model);
  void RemoveMember(uint32_t uid);

  std::map<uint32_t, PreviewCharacterPresenter> _members;
  Subscription _added, _removed;
  int32_t _taskId = -1;
};

}  // namespace gui
