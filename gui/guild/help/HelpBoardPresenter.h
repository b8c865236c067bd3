#pragma once

#include <map>
#include <set>

#include "game/data/guild/DealHelpType.h"
#include "gui/core/Presenter.h"
#include "gui/guild/help/HelpWindows.h"
#include "gui/widgets/lists/Carousel.h"

namespace ads {
class AdActionGuildHelpRequest;
class IAdManager;
}  // namespace ads
namespace commands {
class IRKCommandDispatcher;
}
namespace guild {
class IGuildHelpManager;
}
namespace player {
class IUserInfoService;
}

namespace guild_gui {

// Shows the guild mates' requests for help. The player can help for free, by watching an ad, or with gems. He
// gets a reward when the server has agreed.
class HelpBoardPresenter final : public Presenter {
 public:
  HelpBoardPresenter(IGuildHelpManager& help, player::IUserInfoService& users,
                     IRKCommandDispatcher& dispatcher, ads::IAdManager& ads)
      : _help(help), _users(users), _dispatcher(dispatcher), _ads(ads) {}
  void ShowWindow();

 private:
  void UpdateCarousel();
  void InitHelpDataView(HelpDataView& view, const GuildHelpRequest& request);
  double SkipTimeByAd(const std::string& hkey);

  Vector3 ClickPositionOf(const GuildHelpRequest& request) const;
  void HelpAll(const Vector3& position);
  void AdsClick(const GuildHelpRequest& request);
  void HardClick(const GuildHelpRequest& request);
  void Help(const std::string& hkey, DealHelpType deal, Vector3 position,
            const PriceContainer* price = nullptr);
  void PlayReward(DealHelpType deal, const Vector3& position);

  IGuildHelpManager& _help;
  player::IUserInfoService& _users;
  IRKCommandDispatcher& _dispatcher;
  ads::IAdManager& _ads;

  Ref<HelpBoardWindow> _window;
  Carousel<GuildHelpRequest, HelpDataView> _rows;
  std::map<std::string, std::shared_ptr<ads::AdActionGuildHelpRequest>>
      _adActions;  // the offered ads, by the request's `hkey`
  std::set<int64_t> _askedUsers;
  std::set<std::string> _suggested;  // requests whose ad offer was reported to the statistics
};

// Asks the player before he spends gems to help a guild mate. The window closes when the request ends.
class HardHelpWindowPresenter final : public Presenter {
 public:
  explicit HardHelpWindowPresenter(IGuildHelpManager& help) : _help(help) {}
  // `onBuy` gets the price that was shown when the player agreed.
  void ShowWindow(const GuildHelpRequest& request, Delegate<const PriceContainer&> onBuy);

 private:
  IGuildHelpManager& _help;
  Ref<HardHelpWindow> _window;
};

}  // namespace guild_gui
