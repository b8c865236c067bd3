#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/payloads/town/TownEnums.h"
#include "core/container/LazyInjection.h"
#include "engine/ui/Sprite.h"
#include "gui/hud/sidebar/BaseSidebarElement.h"
#include "gui/hud/sidebar/SideBarCommands.h"
#include "gui/towndefence/SiegeGuiForward.h"
#include "libs/base/Event.h"

namespace commands {
class IServerTimeModel;
}

namespace towndefence_gui {

// Shows the effect of a siege and how long it lasts. In the side bar, this is the effect on trade; in a
// building's window, the one on the building.
class DefenceBuffWidget final : public BaseSidebarElement {
 public:
  // The building's ident; empty for an effect on trade.
  Event<const std::string&> onClick;
  Event<> onTryShow;

  SideBarControllerElementType type() const override {
    return SideBarControllerElementType::DefenceBuffWidget;
  }

  void Init(std::string buildingIdent, bool isBuff, double timeLeft);
  void Show() override;
  void Hide() override;

 private:
  void Created() override;
  void Frame() override;
  void OnInitiallyEnableVisibility() override;
  void OnVisibilityChanged(bool isVisible) override {
    if (isVisible)
      onTryShow.Raise();
    else
      Hide();
  }
  void ShowTime(double timeLeft);

  AUTHORED(Image, _buffIcon);
  AUTHORED(Text, _timeText);
  AUTHORED(ButtonProxy, _button);
  SETTING(Ref<Sprite>, _buffSprite);
  SETTING(Ref<Sprite>, _debuffSprite);
  SETTING(Color, _buffColor);
  SETTING(Color, _debuffColor);
  SETTING(bool, _isGlobal, false);

  LazyInjection<IServerTimeModel> _serverTime;
  std::string _buildingIdent;
  double _endsAt = 0;
  int64_t _lastSecond = 0;
};

// Updates the DefenceBuffWidget in the side bar. When the player taps any DefenceBuffWidget, opens a popup
// that explains the siege's effect.
class DefenceBuffWidgetPresenter final : public BaseRKCommandSubscriber {
 public:
  DefenceBuffWidgetPresenter(IRKCommandDispatcher& dispatcher, ITownDefenceMetaManager& metaManager);
  static void BindHandlers(Handlers& on);

 private:
  void BindWidget(const BindDefenceBuffWidgetCommand& command);
  void RefreshGlobalWidget();

  ITownDefenceMetaManager& _metaManager;
  Ref<DefenceBuffWidget> _globalWidget;
};

}  // namespace towndefence_gui
