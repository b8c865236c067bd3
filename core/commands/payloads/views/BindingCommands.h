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

// Commands by which an object in the scene finds its presenter. They never leave the client, and their
// callbacks are called before the dispatch returns.
namespace payloads {

// A badge asks for the presenter of its key; a key that ends with ".*" is a group.
struct BindNotificationTargetCommand : Command<"view.bind.notofication"> {
  std::string pattern;
  std::function<void(gui::NotificationPresenter& presenter, bool isActive, int32_t count)> bindingCallback;
};

// Something that is locked with a feature asks for that feature's presenter.
struct BindUnlockableTargetCommand : Command<"view.bind.unlockable_feature"> {
  FeatureType feature = FeatureType::unknown;
  std::function<void(gui::IUnlockableFeaturePresenter& presenter)> bindingCallback;
};

// The card of achievements shows over this screen.
struct BindAchievementsIndicatorCommand : Command<"view.bind.achievements_indicator"> {
  Ref<gui::IGUIDialog> window;
};

// A preview scene is there, and gone.
struct BindExternalPreviewCommand : Command<"view.bind.external_preview"> {
  Ref<scene::ExternalPreviewScene> previewScene;
  PreviewSceneName sceneName = PreviewSceneName::Inventory;
};
struct UnBindExternalPreviewCommand : Command<"view.unbind.external_preview"> {
  PreviewSceneName sceneName = PreviewSceneName::Inventory;
};

// The player's avatar has appeared, and has gone; and the avatar of a shop that he visits has appeared.
struct BindPlayerAvatarCommand : Command<"view.bind.avatar"> {
  Ref<customisation::PlayerAvatarView> view;
};
struct UnBindPlayerAvatarCommand : Command<"view.unbind.avatar"> {
  Ref<customisation::PlayerAvatarView> view;
};
struct BindVisitingPlayerAvatarCommand : Command<"view.bind.visiting_shop_avatar"> {
  Ref<customisation::BasePlayerAvatarView> view;
};

}  // namespace payloads
