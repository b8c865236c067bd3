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

// In this window, the player gives the chosen hero a name, and pays for him.
class ConfirmBuyingCharacterWindow final : public GUIDialog {
 public:
  Event<const std::string&> BuyForSoft, BuyForHard;  // the argument is the hero's name

  void Init(bool isFemale);
  // `heroIndex` says how many heroes of this class the player already has. The price in soft currency depends
  // on it. `unmet` is the requirement that the player must meet before he can pay in soft currency, or null.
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
