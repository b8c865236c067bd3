#pragma once

#include <memory>
#include <optional>
#include <variant>
#include <vector>

#include "core/container/LazyInjection.h"
#include "game/data/items/MiscItemTemplate.h"
#include "game/inventory/consumables/ConsumableEnums.h"
#include "libs/base/Event.h"

namespace buffs {
struct SkillEffect;
}
namespace heroes {
class Character;
}
namespace payloads {
struct RKBuyHeroCommand;
struct RKHeroSetPerkCommand;
struct RKStartDungeonRunCommand;
}  // namespace payloads

namespace inventory {

class IMiscItemsManager;

// A consumable. Its template always has `consumableExtra`.
struct ConsumableWrapper {
  const MiscItemTemplate* template_ = nullptr;

  const std::string& ident() const { return template_->ident; }
  const ConsumableExtras& extras() const { return *template_->consumableExtra; }
  // Whether the game uses the consumable by itself, not the player.
  bool autoApply() const { return extras().args.Contains("autoapply"); }
  bool operator==(const ConsumableWrapper&) const = default;
};

// The part of a dungeon run that consumables use while the run is being prepared. A run takes one consumable.
class IConsumableRun {
 public:
  using Effect = std::shared_ptr<const buffs::SkillEffect>;  // null unless the consumable is a skill

  // Returns false if the run already has a consumable, or if `consumable` would have no effect.
  virtual bool SetConsumable(const ConsumableWrapper& consumable, const Effect& effect) = 0;
  virtual void RemoveConsumable(const ConsumableWrapper& consumable, const Effect& effect) = 0;

 protected:
  ~IConsumableRun() = default;
};

// The target of a consumable. The commands are requests that the caller is about to send, and that the
// consumable changes. Once such a request is sent, the use mustn't be cancelled.
using ConsumptionTarget =
    std::variant<std::monostate, std::shared_ptr<heroes::Character>, Ref<IConsumableRun>,
                 RKStartDungeonRunCommand*, RKHeroSetPerkCommand*, RKBuyHeroCommand*>;

// A consumable that was used. Destroying the handle doesn't cancel the use.
class ConsumptionHandle {
 public:
  ConsumptionHandle(std::string ident, Delegate<> cancelCallback)
      : _ident(std::move(ident)), _cancelCallback(std::move(cancelCallback)) {}

  // Gives the consumable back and undoes its effect as far as possible. Does nothing the second time.
  void Cancel();
  void AddCancelHandler(Delegate<const std::string&> handler) {
    _additionalHandlers.push_back(std::move(handler));
  }

 private:
  std::string _ident;
  Delegate<> _cancelCallback;
  std::vector<Delegate<const std::string&>> _additionalHandlers;
};

// Limits the result of GetItemsFor. Only the actions that skip runs or give perks use these values.
struct ActionArgs {
  bool IsAutoApply = false;
  std::optional<std::string> TargetName;  // the dungeon of the run
};

// One way of using consumables, and the consumables for it.
//
//   auto handle = consumables.GetConsumptionActionContext(ConsumptionActionType::SingleHeal)->Use(item,
//   hero);
class ConsumptionAction : public Tracked {
 public:
  using Consumables = std::vector<ConsumableWrapper>;

  ConsumptionAction(ConsumptionActionType actionType, Consumables possibleItems)
      : _actionType(actionType), _possibleItems(std::move(possibleItems)) {}
  virtual ~ConsumptionAction() = default;

  ConsumptionActionType actionType() const { return _actionType; }
  // All consumables for this action, also those that the player doesn't have.
  const Consumables& possibleItems() const { return _possibleItems; }
  virtual Consumables GetItemsFor(const ActionArgs&) const { return _possibleItems; }

  // Uses up one piece of the item. If the item would have no effect, returns null, and the player keeps it.
  std::shared_ptr<ConsumptionHandle> Use(const MiscItemTemplate& item, const ConsumptionTarget& target = {});

 protected:
  virtual bool Execute(const ConsumableWrapper& item, const ConsumptionTarget& target) = 0;
  virtual void OnCancel(const ConsumableWrapper& item, const ConsumptionTarget& target) = 0;

 private:
  ConsumptionActionType _actionType;
  Consumables _possibleItems;
  LazyInjection<IMiscItemsManager> _miscManager;
};

struct ConsumptionActionFactory {
  // Creates the action, and gives it those of the consumables that it can use. Null for an unknown type.
  static std::unique_ptr<ConsumptionAction> Create(ConsumptionActionType actionType,
                                                   ConsumptionAction::Consumables consumables);
};

}  // namespace inventory
