#pragma once

#include "gui/core/Presenter.h"

namespace commands {
class IServerTimeModel;
}
namespace guild {
class GuildDataWrapper;
}
namespace payloads {
struct RKUserInfo;
}

namespace profile_gui {

// Shows whose shop the player is visiting. Listeners of `onReturn` take the player home.
class PlayerShopVisitPresenter final : public Presenter {
 public:
  explicit PlayerShopVisitPresenter(IServerTimeModel& time) : _time(time) {}

  Event<> onReturn;
  // `id`, `userInfo` and `guildInfo` (may be null) are those of the shop's owner.
  void ShowWindow(int64_t id, const RKUserInfo& userInfo, const guild::GuildDataWrapper* guildInfo);

 private:
  IServerTimeModel& _time;
};

}  // namespace profile_gui
