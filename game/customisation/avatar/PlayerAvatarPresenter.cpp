/*
 * Keeps every bound figure of the player dressed like the avatar in ICustomisationManager. Bind
 * and unbind commands maintain the list of views, and the manager's events are passed on to each
 * view in it. A full list of clothes replaces the whole look, while single events change one item
 * or colour.
 */
#include "game/customisation/avatar/PlayerAvatarPresenter.h"

#include "core/commands/Handlers.h"
#include "core/commands/payloads/views/BindingCommands.h"
#include "game/customisation/avatar/PlayerAvatarView.h"

namespace customisation {

PlayerAvatarPresenter::PlayerAvatarPresenter(ICustomisationManager& customisationManager)
    : _customisationManager(customisationManager) {
  customisationManager.onAvatarChanged.AddListener(this, &PlayerAvatarPresenter::OnAvatarChanged);
  // Added and changed items share a handler, since both end in equipping the item on the view.
  customisationManager.onItemAdd.Add(this, &PlayerAvatarPresenter::OnItemSet);
  customisationManager.onItemChanged.Add(this, &PlayerAvatarPresenter::OnItemSet);
  customisationManager.onItemRemoved.Add(this, &PlayerAvatarPresenter::OnItemRemoved);
  customisationManager.onItemColorChanged.Add(this, &PlayerAvatarPresenter::OnItemColorChanged);
}

void PlayerAvatarPresenter::BindHandlers(Handlers& on) {
  // CreateInstance is given only for spawning: without an instance there are no views that a
  // despawn could remove.
  on(&PlayerAvatarPresenter::OnAvatarSpawn, CreateInstance);
  on(&PlayerAvatarPresenter::OnAvatarDespawn);
}

// Drops references that have become null, then returns a copy. A loop over the result therefore
// isn't disturbed if _views changes meanwhile.
std::vector<Ref<PlayerAvatarView>> PlayerAvatarPresenter::views() {
  std::erase(_views, nullptr);
  return _views;
}

void PlayerAvatarPresenter::OnAvatarSpawn(const BindPlayerAvatarCommand& command) {
  _views.push_back(command.view);
  // The view must already be in the list, because this call dresses all views in it. Older views
  // are synchronised again with the same clothes.
  OnAvatarChanged(_customisationManager.avatarItems());
}

void PlayerAvatarPresenter::OnAvatarDespawn(const UnBindPlayerAvatarCommand& command) {
  std::erase(_views, command.view);
}

void PlayerAvatarPresenter::OnAvatarChanged(const CustomisationItems& items) {
  for (const Ref<PlayerAvatarView>& view : views()) view->SyncCustomisations(items);
}

void PlayerAvatarPresenter::OnItemSet(CustomisationItemPtr item) {
  for (const Ref<PlayerAvatarView>& view : views()) view->SetCustomisation(*item);
}

void PlayerAvatarPresenter::OnItemRemoved(CustomisationItemPtr item) {
  for (const Ref<PlayerAvatarView>& view : views()) view->RemoveCustomisation(*item);
}

void PlayerAvatarPresenter::OnItemColorChanged(CustomisationItemPtr item, CustomisationItemPtr color) {
  for (const Ref<PlayerAvatarView>& view : views()) view->ChangeColor(*item, color);
}

}  // namespace customisation
