#pragma once

#include <deque>
#include <optional>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/payloads/player/UserInfoPayloads.h"
#include "core/container/LazyInjection.h"
#include "core/scenes/SceneType.h"
#include "engine/Math.h"
#include "engine/motion/Tween.h"
#include "game/shop/IShopVisitManager.h"

namespace commands {
class IRKCommandServer;
}
namespace core {
class ICancellableRequest;
class ISceneController;
}  // namespace core
namespace customers {
class ICustomersHideService;
}
namespace gui {
class IGUIManager;
}
namespace payloads {
struct BindVisitingPlayerAvatarCommand;
struct RKUserShopInfo;
}  // namespace payloads
namespace shop {
class IShopStateManager;
}

namespace shop_gui {

// Loads a shop that the player wants to visit, and shows it. The visited shop has its own services in
// TheGame::temporaryIoC(), which send nothing to the server.
class ShopVisitManager final : public IShopVisitManager, public BaseRKCommandSubscriber {
 public:
  ShopVisitManager(IRKCommandDispatcher& dispatcher, IRKCommandServer& server, ISceneController& scenes,
                   IGUIManager& guiManager, IShopStateManager& state);
  static void BindHandlers(Handlers& on);

  void Request(int64_t userId, const RKUserInfo& userInfo,
               std::shared_ptr<guild::GuildDataWrapper> guildInfo) override;
  void OnReConnect() override;

 private:
  static constexpr double AnswerIsLostAfter = 30;  // seconds

  struct Asked {
    int64_t userId = 0;
    double at = 0;
  };
  struct Host {
    int64_t userId = 0;
    RKUserInfo info;
    std::shared_ptr<guild::GuildDataWrapper> guild;
  };

  void ViewShop(const RKUserShopInfo& info);
  void Enter(const RKUserShopInfo& info);
  // Returns where the camera must look, or none if the shop can't be built.
  std::optional<Vector2> TryLoadTempShop(const RKUserShopInfo& info);
  void FailLoading(std::string_view why);
  void StopWaiting();
  void OnUserClickCancel();
  void OnReturn();  // returns to where the player was before the visit
  void OnSceneChanged(SceneType scene);
  void EndVisit();
  void ClearNeighboursShop();
  void SetupVisitingPlayerAvatarCommand(const BindVisitingPlayerAvatarCommand& command);

  IRKCommandDispatcher& _dispatcher;
  IRKCommandServer& _server;
  ISceneController& _sceneController;
  IGUIManager& _guiManager;
  IShopStateManager& _shopState;
  LazyInjection<customers::ICustomersHideService> _customersHideService;

  Host _host;
  std::shared_ptr<ICancellableRequest> _blockScreen;  // blocks the screen while the player waits for the shop
  // Requests whose answers haven't come. An answer doesn't say whose shop it contains. Answers come in the
  // order of the requests, but one may get lost.
  std::deque<Asked> _unanswered;
  // Waits for another answer if the last one may belong to an earlier request.
  Sequence _doubt;
  SceneType _lastScene = SceneType::shopScene;
  bool _isGuild = false;  // the player came from the guild's window
};

}  // namespace shop_gui
