#pragma once

#include "gui/offers/elements/BaseOfferElement.h"

namespace commands {
class Timer;
}

namespace offers_gui {

class OfferCountdown;

// Sells the subscription that removes video ads for a number of days.
class AdPremiumOfferNotActivated final : public BaseOfferElement {
 public:
  void Init(const ProductWrapper& product, OfferAction onClick);

 private:
  AUTHORED(ButtonProxy, _button);
  AUTHORED(Text, _durationText);
  AUTHORED(Text, _price);
};

// Shows how long the player's subscription against video ads still lasts.
class AdPremiumOfferActivated final : public BaseOfferElement {
 public:
  void Init(const std::shared_ptr<Timer>& subscriptionTimer);

 private:
  void Created() override;

  AUTHORED(ButtonProxy, _button);
  AUTHORED(OfferCountdown, _countdown);
};

// The bank's element for the premium battle pass. Shows how long the current pass still lasts.
class BattlePassPremiumOffer : public BaseOfferElement {
 public:
  void BaseInit(Delegate<> action);

 protected:
  virtual std::string Wording(const std::string& time) const = 0;

 private:
  AUTHORED(ButtonProxy, _button);
  AUTHORED(OfferCountdown, _countdown);
};

class BattlePassPremiumOfferActivated final : public BattlePassPremiumOffer {
  std::string Wording(const std::string& time) const override;
};

class BattlePassPremiumOfferNotActivated final : public BattlePassPremiumOffer {
 public:
  void Init(const ProductWrapper& product, Delegate<> action);

 private:
  std::string Wording(const std::string& time) const override { return "<sprite name=timer> " + time; }
  AUTHORED(Text, _price);
};

}  // namespace offers_gui
