#include "gui/controls/previews/PreviewTeamPresenter.h"

#include "game/heroes/Character.h"
#include "game/scene/camera/CameraManager.h"
#include "game/scene/preview/UIPreviewCamera.h"

namespace gui {
namespace {

scene::UIPreviewCamera& PreviewCamera() { return *scene::CameraManager::instance()->uIPreview(); }

}  // namespace

void PreviewTeamPresenter::Show() {
  if (_taskId == -1) _taskId = PreviewCamera().unusedTaskId();
  _taskId = PreviewCamera().ShowScene(_taskId, PreviewSceneName::Team);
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
  _added = {};
  _removed = {};
  _members.clear();
  if (scene::CameraManager::instance()) PreviewCamera().Hide(_taskId);
}

Ref<SceneObject> PreviewTeamPresenter::GetNextCharacterPosition() const {
  return PreviewCamera().GetNextFreeAnchor();
}

int32_t PreviewTeamPresenter::GetCharacterSlotIndex(const Ref<SceneObject>& figure) const {
  return PreviewCamera().GetItemIndex(figure);
}

Ref<SceneObject> PreviewTeamPresenter::GetCharacterTransform(uint32_t characterId) const {
  auto found = _members.find(characterId);
  return found == _members.end() ? nullptr : found->second.transform();
}

void PreviewTeamPresenter::AddMember(const Model& model) {
  RemoveMember(model.uid);  // or his double would stay on the stage for good
  _members.try_emplace(model.uid, model, PreviewSceneName::Team, scene::EquipFlow::Standard, _taskId)
      .first->second.ShowPreview();
}

void PreviewTeamPresenter::RemoveMember(uint32_t uid) {
  if (auto member = _members.extract(uid)) member.mapped().HideSelf();
}

}  // namespace gui
