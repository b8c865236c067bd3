/*
 * Declares the link between the avatar's clothes and the figures that show them; commands bring
 * the views, and the manager's events bring the changes.
 */
#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/customisation/ICustomisationManager.h"

namespace payloads {
struct BindPlayerAvatarCommand;
struct UnBindPlayerAvatarCommand;
}  // namespace payloads

namespace customisation {

class PlayerAvatarView;

// Dresses each PlayerAvatarView in the clothes from ICustomisationManager, and updates them after changes.
class PlayerAvatarPresenter final : public BaseRKCommandSubscriber {
 public:
  explicit PlayerAvatarPresenter(ICustomisationManager& customisationManager);
  static void BindHandlers(Handlers& on);

 private:
  void OnAvatarSpawn(const BindPlayerAvatarCommand& command);
  void OnAvatarDespawn(const UnBindPlayerAvatarCommand& command);
  void OnAvatarChanged(const CustomisationItems& items);
  void OnItemSet(CustomisationItemPtr item);
  void OnItemRemoved(CustomisationItemPtr item);
  void OnItemColorChanged(CustomisationItemPtr item, CustomisationItemPtr color);
  // Loops should use this instead of _views, which can still hold null references.
  std::vector<Ref<PlayerAvatarView>> views();

  ICustomisationManager& _customisationManager;
  // Filled by OnAvatarSpawn. A view leaves through OnAvatarDespawn, or through views() once its
  // reference is null.
  std::vector<Ref<PlayerAvatarView>> _views;
};

}  // namespace customisation
