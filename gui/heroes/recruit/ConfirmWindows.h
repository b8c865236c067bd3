#pragma once

#include <optional>

#include "gui/controls/input/InputFieldValidator.h"
#include "gui/core/GUIDialog.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"
#include "gui/heroes/widgets/WidgetForward.h"

namespace data {
struct HeroClassTemplate;
struct Requirement;
}  // namespace data
namespace gui {
class BuyButton;
}

namespace heroes_gui {

class CharacterMiniWidget;

// Here the player names the chosen hero and pays for him.
class ConfirmBuyingCharacterWindow final : public GUIDialog {
 public:
  Event<const std::string&> BuyForSoft, BuyForHard;  // the argument is the hero's name

  void Init(bool isFemale);
  // `heroIndex`, the number of heroes of this class that the player has, determines the soft price. `unmet`
  // is the requirement that locks this price, or null.
  void ShowPrices(const HeroClassTemplate& selectedHeroTemplate, const Requirement* unmet, int32_t heroIndex);
  static TopBarMode ConstructTopBar(bool hasSoftPrice, bool hasHardPrice);
  TopBarMode uiTopBarMode() const override { return _topBarMode; }

 private:
  void OnCreated() override;
  void GenerateRandomName();
  void OnInputStateChanged(ValidationState state);

  AUTHORED(InputField, _characterName);
  AUTHORED(ButtonProxy, _generateRandomName);
  AUTHORED(BuyButton, _buyForSoft);
  AUTHORED(BuyButton, _buyForHard);

  std::optional<InputFieldValidator> _inputFieldValidator;
  TopBarMode _topBarMode = ConstructTopBar(true, true);
  bool _isFemale = false;
};

class ConfirmRemoveCharacterWindow final : public GUIDialog {
 public:
  Event<> onRemove;
  void Init(const CharacterPtr& character);

 private:
  void OnCreated() override;

  AUTHORED(CharacterMiniWidget, _characterMiniWidget);
  AUTHORED(Text, _characterName);
  AUTHORED(ButtonProxy, _remove);
  AUTHORED(ButtonProxy, _cancel);
};

}  // namespace heroes_gui
