/*
 * Shows a team of dressed figures on one shared stage, with a presenter for each character in
 * _members under his uid. Show gets the stage's task id from the preview camera, and each figure
 * is created with that id, so Show has to come before any AddMember. Afterwards the team can
 * follow an ITeamEventSource until Hide.
 */
#include "gui/heroes/previews/PreviewTeamPresenter.h"

#include "game/scene/camera/CameraManager.h"
#include "game/scene/preview/UIPreviewCamera.h"

namespace heroes_gui {
namespace {

// Needs a living CameraManager; Hide checks for one before it calls this.
scene::UIPreviewCamera& PreviewCamera() { return *scene::CameraManager::instance()->uIPreview(); }

}  // namespace

// Passes in the current id and keeps the returned one, which new members then use.
void PreviewTeamPresenter::Show() { _taskId = PreviewCamera().ShowScene(_taskId, PreviewSceneName::Team); }

void PreviewTeamPresenter::Show(std::span<const Model> characters) {
  Show();
  for (const Model& model : characters) AddMember(model);
}

void PreviewTeamPresenter::Show(std::span<const scene::CharacterLooks> characters) {
  Show();
  for (const scene::CharacterLooks& looks : characters) AddMember(Model(looks));
}

void PreviewTeamPresenter::Hide() {
  // The subscriptions go first, so no event can add a member to a stage that is being hidden. The
  // members need no HideSelf, since the whole stage goes.
  _adding = {};
  _removing = {};
  _members.clear();
  if (scene::CameraManager::instance()) PreviewCamera().Hide(_taskId);
}

void PreviewTeamPresenter::SubscribeToEventSource(ITeamEventSource& source) {
  _adding = source.onAddMember.Add([this](const Model& model) { AddMember(model); });
  _removing = source.onRemoveMember.Add([this](uint32_t uid) { RemoveMember(uid); });
}

void PreviewTeamPresenter::AddMember(const Model& model) {
  RemoveMember(model.uid);  // or his old figure would keep its place for good
  // The presenter can't be copied, so it is built in place. The key is free after RemoveMember, so
  // this always inserts.
  _members.try_emplace(model.uid, model, PreviewSceneName::Team, scene::EquipFlow::Standard, _taskId)
      .first->second.ShowPreview();
}

void PreviewTeamPresenter::RemoveMember(uint32_t uid) {
  // Taken out of the map before it is hidden, and destroyed at the end of the statement. An
  // unknown uid does nothing.
  if (auto member = _members.extract(uid)) member.mapped().HideSelf();
}

Ref<SceneObject> PreviewTeamPresenter::GetNextCharacterPosition() const {
  return PreviewCamera().GetNextFreeAnchor();
}

int32_t PreviewTeamPresenter::GetCharacterSlotIndex(const Ref<SceneObject>& figure) const {
  return PreviewCamera().GetItemIndex(figure);
}

Ref<SceneObject> PreviewTeamPresenter::GetCharacterTransform(uint32_t characterId) const {
  auto member = _members.find(characterId);
  // An unknown character gives null, and so may a member whose figure hasn't loaded.
  return member == _members.end() ? nullptr : member->second.transform();
}

}  // namespace heroes_gui
