/*
 * Declares a window that displays a ready-made description of one effect, and the presenter that
 * obtains it. The presenter calls Init before the window is shown and UpdateTimer once a second
 * afterwards; the window answers through its two restore events. An empty building ident stands
 * for trade in both classes.
 */
#pragma once

#include <optional>

#include "engine/ui/Sprite.h"
#include "game/data/PriceContainer.h"
#include "game/data/ResourceType.h"
#include "game/data/town/TownBuildingTemplate.h"
#include "gui/core/GUIDialog.h"
#include "gui/core/Presenter.h"
#include "gui/towndefence/SiegeGuiForward.h"

namespace towndefence_gui {

// Explains the effect of a siege on a building or on trade. The player can pay here to repair damage.
class BuffPopupWindow final : public GUIDialog {
 public:
  // The presenter fills this by position, so a change in the order of the fields must be repeated
  // there. The defaults describe a buff on trade without prices, and InitAmountBuff relies on
  // them.
  struct Effect {
    bool isBuff = true;
    double timeLeft = 0;
    std::string buildingIdent;  // empty for an effect on trade
    TownBuildingTemplate::Type buildingType = TownBuildingTemplate::Type::factory;
    std::vector<ResourceType> resources;
    // Only the size is shown; the sign follows isBuff.
    int32_t percent = 0;
    // Read only for a debuff, since a buff hides both pay buttons.
    std::optional<PriceContainer> softPrice, hardPrice;
  };

  Event<> onRestoreSoft, onRestoreHard;

  TopBarMode uiTopBarMode() const override {
    return TopBarMode::hard | TopBarMode::soft | TopBarMode::playerLevel;
  }

  void Init(const Effect& effect);
  // With the default building type, the single resource takes the ordinary path and appears in the
  // first slot. A percent of 20 is shown as "+20%".
  void InitAmountBuff(double timeLeft, int32_t percent) {
    Init({.timeLeft = timeLeft, .resources = {ResourceType::soft}, .percent = percent});
  }
  void UpdateTimer(double timeLeft);

 private:
  void OnCreated() override;
  void ShowIcons(const Effect& effect);

  AUTHORED(Image, _titleIcon);
  SETTING(Ref<Sprite>, _buffSprite);
  SETTING(Ref<Sprite>, _debuffSprite);
  SETTING(Ref<Sprite>, _tradeBuffSprite);
  AUTHORED(Text, _title);
  AUTHORED(Text, _message);
  AUTHORED(Text, _valueText);
  AUTHORED(Text, _descriptionText);
  AUTHORED_LIST(Image, _resourceIcons, 2);
  AUTHORED_LIST(Image, _effectIcons, 2);
  SETTING(Ref<Sprite>, _positiveEffect);
  SETTING(Ref<Sprite>, _negativeEffect);
  AUTHORED(BuyButton, _restoreSoft);
  AUTHORED(BuyButton, _restoreHard);
  AUTHORED(ButtonProxy, _cancelButton);

  // Remembered from Init because later calls of UpdateTimer bring only the time, and the title
  // depends on it.
  bool _isBuff = true;
};

class BuffPopupWindowPresenter final : public Presenter {
 public:
  BuffPopupWindowPresenter(player::IIndustriesService& industries, ITownDefenceMetaManager& metaManager,
                           ITownBuildingsLibrary& buildings)
      : _industries(industries), _metaManager(metaManager), _buildings(buildings) {}

  void Show(const std::string& ident);  // the building; empty for an effect on trade

 private:
  void ShowTradeBuff();
  void ShowAndCount();
  void CountDown();

  player::IIndustriesService& _industries;
  ITownDefenceMetaManager& _metaManager;
  ITownBuildingsLibrary& _buildings;
  Ref<BuffPopupWindow> _window;
  std::string _ident;
};

}  // namespace towndefence_gui
