/*
 * Keeps one character presenter for each character id, and gives them all the same task id, so
 * that they stand in one scene. Show has to come first, because a member receives the task id when
 * it is created. After that, an event source can add and remove members one by one.
 */
#include "gui/controls/previews/PreviewTeamPresenter.h"

#include "game/heroes/Character.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/preview/UIPreviewCamera.h"

namespace gui {

void PreviewTeamPresenter::Show() {
  // Asks for an id only the first time. Later calls use the same one, also after Hide.
  if (_taskId == -1) _taskId = scene::ThePreviewCamera().unusedTaskId();
  _taskId = scene::ThePreviewCamera().ShowScene(_taskId, PreviewSceneName::Team);
}

void PreviewTeamPresenter::Show(std::span<const Model> characters) {
  Show();
  for (const Model& model : characters) AddMember(model);
}

void PreviewTeamPresenter::Show(std::span<const std::shared_ptr<heroes::Character>> characters) {
  Show();
  for (const auto& character : characters) AddMember(Model(character->looks()));
}

void PreviewTeamPresenter::SubscribeToEventSource(ITeamEventSource& source) {
  _added = source.onAddMember.Add([this](const Model& model) { AddMember(model); });
  _removed = source.onRemoveMember.Add([this](uint32_t uid) { RemoveMember(uid); });
}

void PreviewTeamPresenter::Hide() {
  // Ends the events first, so that none can add a member while the team is being hidden.
  _added = {};
  _removed = {};
  _members.clear();
  // Hides the whole task at once, which is why the members could be dropped without HideSelf.
  if (scene::CameraManager::instance()) scene::ThePreviewCamera().Hide(_taskId);
}

Ref<SceneObject> PreviewTeamPresenter::GetNextCharacterPosition() const {
  return scene::ThePreviewCamera().GetNextFreeAnchor();
}

int32_t PreviewTeamPresenter::GetCharacterSlotIndex(const Ref<SceneObject>& figure) const {
  return scene::ThePreviewCamera().GetItemIndex(figure);
}

Ref<SceneObject> PreviewTeamPresenter::GetCharacterTransform(uint32_t characterId) const {
  auto found = _members.find(characterId);
  return found == _members.end() ? nullptr : found->second.transform();
}

void PreviewTeamPresenter::AddMember(const Model& model) {
  RemoveMember(model.uid);  // otherwise the character's old model would stay visible
  // Builds the presenter inside the map, because it can't be copied. The id is free after
  // RemoveMember, so this always inserts.
  _members.try_emplace(model.uid, model, PreviewSceneName::Team, scene::EquipFlow::Standard, _taskId)
      .first->second.ShowPreview();
}

void PreviewTeamPresenter::RemoveMember(uint32_t uid) {
  // An unknown id gives an empty node and is ignored. Otherwise the presenter leaves the map,
  // hides its model and is then destroyed.
  if (auto member = _members.extract(uid)) member.mapped().HideSelf();
}

}  // namespace gui
