#pragma once

#include <functional>
#include <string>

#include "core/commands/Command.h"
#include "core/commands/payloads/views/PreviewEnums.h"
#include "game/data/FeatureType.h"
#include "libs/base/Ref.h"

namespace customisation {
class BasePlayerAvatarView;
class PlayerAvatarView;
}  // namespace customisation
namespace gui {
class IGUIDialog;
class IUnlockableFeaturePresenter;
class NotificationPresenter;
}  // namespace gui
namespace scene {
class ExternalPreviewScene;
}

// Commands that connect objects in the scene with their presenters. They are never sent to a server.
// DispatchCommand calls their callbacks before it returns.
namespace payloads {

// A badge (the red mark for news) asks for its presenter. `pattern` is a key, or a group like "menu.mail.*".
struct BindNotificationTargetCommand : Command<"view.bind.notofication"> {
  std::string pattern;
  std::function<void(gui::NotificationPresenter& presenter, bool isActive, int32_t count)> bindingCallback;
};

// An object asks for the presenter that says whether its feature is unlocked.
struct BindUnlockableTargetCommand : Command<"view.bind.unlockable_feature"> {
  FeatureType feature = FeatureType::unknown;
  std::function<void(gui::IUnlockableFeaturePresenter& presenter)> bindingCallback;
};

// Makes the achievement indicator appear on the screen `window`.
struct BindAchievementsIndicatorCommand : Command<"view.bind.achievements_indicator"> {
  Ref<gui::IGUIDialog> window;
};

// A scene in which windows show 3D models was added.
struct BindExternalPreviewCommand : Command<"view.bind.external_preview"> {
  Ref<scene::ExternalPreviewScene> previewScene;
  PreviewSceneName sceneName = PreviewSceneName::Inventory;
};
// A preview scene was removed.
struct UnBindExternalPreviewCommand : Command<"view.unbind.external_preview"> {
  PreviewSceneName sceneName = PreviewSceneName::Inventory;
};

// The player's avatar was added to the scene.
struct BindPlayerAvatarCommand : Command<"view.bind.avatar"> {
  Ref<customisation::PlayerAvatarView> view;
};
// The player's avatar was removed from the scene.
struct UnBindPlayerAvatarCommand : Command<"view.unbind.avatar"> {
  Ref<customisation::PlayerAvatarView> view;
};
// The avatar of a visited shop's owner was added to the scene.
struct BindVisitingPlayerAvatarCommand : Command<"view.bind.visiting_shop_avatar"> {
  Ref<customisation::BasePlayerAvatarView> view;
};

}  // namespace payloads
