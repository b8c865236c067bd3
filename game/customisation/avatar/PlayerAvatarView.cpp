/*
 * Creates the shop owner's figure and applies clothes and colours to it. SpawnAvatar builds the
 * figure first and then announces the view with a command, so that others can dress it. The
 * player's own figure and that of a visited shop announce themselves with different commands,
 * which keeps their listeners apart.
 */
#include "game/customisation/avatar/PlayerAvatarView.h"

#include "core/assets/IInstantiateService.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/views/BindingCommands.h"
#include "engine/scene/SceneObject.h"
#include "game/scene/render/lights/VolumeLightableObject.h"

namespace customisation {

void BasePlayerAvatarView::SpawnAvatar() {
  Ref<SceneObject> figure =
      LazyInjection<IInstantiateService>()->InstantiateCharacter(AVATAR_TEMPLATE_NAME, &object());
  // From here on view() is not null, and calls that change clothes take effect.
  _view.emplace(figure, scene::EquipFlow::ResolveMergeConflicts);
  scene::VolumeLightableObject::SetupLightForObject(figure, scene::LightSector::Shop);
}

void BasePlayerAvatarView::SyncCustomisations(const CustomisationItems& items) {
  // Before the figure exists the items are dropped, not kept for later.
  if (!_view) return;
  _view->Clear();
  _view->ResetCustomisations(items);
}

void PlayerAvatarView::SpawnAvatar() {
  BasePlayerAvatarView::SpawnAvatar();
  // Must follow the base call: the presenter answers this command with SyncCustomisations, which
  // does nothing while _view is empty.
  _dispatcher->DispatchCommand(BindPlayerAvatarCommand{.view = this});
}

void PlayerAvatarView::Destroyed() {
  // The dispatcher can already be gone when the view is destroyed, so null is checked and the
  // command is then left out.
  if (auto dispatcher = _dispatcher.safeInstance())
    dispatcher->DispatchCommand(UnBindPlayerAvatarCommand{.view = this});
}

void PlayerAvatarView::SetCustomisation(const CustomisationItem& item) {
  if (_view) _view->EquipCustomisation(scene::CustomisableHumanView::CustomisationMeta::From(item));
}

void PlayerAvatarView::ChangeColor(const CustomisationItem& item, const CustomisationItemPtr& color) {
  // The colour is set for the item's slot, so it applies to whatever the figure wears there.
  if (_view) _view->SetColor(item.slot(), color);
}

void PlayerAvatarView::RemoveCustomisation(CustomisationSlot slot) {
  if (_view) _view->RemoveCustomisation(slot);
}

void VisitingShopPlayerAvatarView::SpawnAvatar() {
  BasePlayerAvatarView::SpawnAvatar();
  LazyInjection<IRKCommandDispatcher>()->DispatchCommand(BindVisitingPlayerAvatarCommand{.view = this});
}

}  // namespace customisation
