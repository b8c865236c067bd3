#pragma once

#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "game/data/PriceContainer.h"
#include "gui/core/GUIDialog.h"
#include "gui/core/Presenter.h"
#include "gui/dungeons/DungeonForward.h"
#include "gui/heroes/cells/Countdown.h"
#include "gui/hud/TopBarMode.h"
namespace ads {
class AdActionDungeonRunTime;
}
namespace heroes_gui {
class DungeonCharacterMiniWidget;
}

namespace dungeons_gui {

struct SkipRunData {
  std::vector<CharacterPtr> characters;  // null for a character who no longer exists
  OrderedMap<uint32_t, int32_t> characterExp;
  std::function<PriceContainer()> price;  // returns the present price, which falls with each second
  double startRun = 0, endRun = 0;
  std::optional<ClientPayload> clientPayload;
};

// Shows a dungeon run that hasn't ended: the team, the expected rewards, and the price for ending it now.
class SkipRunWindow final : public GUIDialog {
 public:
  Event<> OnSkip, onAdvertisementSkip, OnAdsButtonShown;

  TopBarMode uiTopBarMode() const override { return TopBarMode::hard; }

  void Init(const SkipRunData& data);
  // A video makes the run end earlier. `getSkipTime` returns by how many seconds, and is called every second.
  // If it is empty, no video is offered.
  void SetAdvertisementSkipFunc(std::function<double()> getSkipTime);

 private:
  void OnCreated() override;
  void UpdatePrice();
  void UpdateAdvertisementButton();

  AUTHORED_LIST(heroes_gui::DungeonCharacterMiniWidget, _smallCharacterWidgets, 5);
  AUTHORED(BuyButton, _skipButton);
  AUTHORED(BuyButton, _adButton);
  AUTHORED(CustomProgressBar, _timerProgress);
  AUTHORED(SceneObject, _loot);
  AUTHORED(Image, _lootIcon);
  AUTHORED(Text, _lootCount);

  heroes_gui::Countdown _countdown;
  std::function<PriceContainer()> _getPrice;
  std::function<double()> _getSkipTimeFunc;
};

// Shows SkipRunWindow, and closes it when the run has ended for any reason.
class SkipRunWindowPresenter final : public Presenter {
 public:
  SkipRunWindowPresenter(IDungeonManager& dungeons, heroes::ICharacterManager& characters)
      : _dungeons(dungeons), _characters(characters) {}

  void ShowWindow(uint32_t runIdent);

 private:
  void InitWindow();
  void Skip();
  void OnAddSkip();

  IDungeonManager& _dungeons;
  heroes::ICharacterManager& _characters;
  Ref<SkipRunWindow> _window;
  std::shared_ptr<RKDungeonRun> _run;
  std::shared_ptr<ads::AdActionDungeonRunTime> _adAction;
};

}  // namespace dungeons_gui
