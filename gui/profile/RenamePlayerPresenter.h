#pragma once

#include "gui/core/Presenter.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace player {
class IUserInfoService;
}

namespace profile_gui {

class RenamePlayerWindow;

// Lets the player choose a new name. The server refuses a name that isn't available.
class RenamePlayerPresenter final : public Presenter {
 public:
  RenamePlayerPresenter(player::IUserInfoService& users, IRKCommandDispatcher& dispatcher)
      : _users(users), _dispatcher(dispatcher) {}

  void Show();

 private:
  std::string nickname() const;
  void Rename(const std::string& name);
  void OnRenamed(bool isSuccess);

  player::IUserInfoService& _users;
  IRKCommandDispatcher& _dispatcher;
  Ref<RenamePlayerWindow> _renameWindow;
};

}  // namespace profile_gui
