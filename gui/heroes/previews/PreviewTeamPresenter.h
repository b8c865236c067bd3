#pragma once

#include <map>
#include <span>

#include "gui/heroes/previews/PreviewCharacterPresenter.h"

namespace heroes_gui {

class ITeamEventSource {
 public:
  virtual ~ITeamEventSource() = default;

  Event<const scene::CharacterPreviewViewModel&> onAddMember;
  Event<uint32_t> onRemoveMember;  // his uid
};

// Shows several characters side by side in 3D.
class PreviewTeamPresenter final {
 public:
  using Model = PreviewCharacterPresenter::Model;

  PreviewTeamPresenter() = default;
  PreviewTeamPresenter(const PreviewTeamPresenter&) = delete;

  void Show();
  void Show(std::span<const Model> characters);
  void Show(std::span<const scene::CharacterLooks> characters);
  void Hide();
  void SubscribeToEventSource(ITeamEventSource& source);  // in place of the one before

  // None and -1 where there is no such place or figure.
  Ref<SceneObject> GetNextCharacterPosition() const;
  int32_t GetCharacterSlotIndex(const Ref<SceneObject>& figure) const;
  Ref<SceneObject> GetCharacterTransform(uint32_t characterId) const;

 private:
  void AddMember(const Model& model);
  void RemoveMember(uint32_t uid);

  std::map<uint32_t, PreviewCharacterPresenter> _members;
  Subscription _adding, _removing;
  int32_t _taskId = -1;
};

}  // namespace heroes_gui
