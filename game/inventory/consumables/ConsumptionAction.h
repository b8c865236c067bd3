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

// A consumable that the data describes in full.
struct ConsumableWrapper {
  const MiscItemTemplate* template_ = nullptr;

  const std::string& ident() const { return template_->ident; }
  const ConsumableExtras& extras() const { return *template_->consumableExtra; }
  bool autoApply() const { return extras().args.Contains("autoapply"); }  // the game uses it, not the player
  bool operator==(const ConsumableWrapper&) const = default;
};

// A dungeon run that is being prepared, as far as consumables care. It takes one consumable.
class IConsumableRun {
 public:
  using Effect = std::shared_ptr<const buffs::SkillEffect>;  // null unless the consumable is a skill

  // False when the run has a consumable already, or this one would do nothing.
  virtual bool SetConsumable(const ConsumableWrapper& consumable, const Effect& effect) = 0;
  virtual void RemoveConsumable(const ConsumableWrapper& consumable, const Effect& effect) = 0;

 protected:
  ~IConsumableRun() = default;
};

// What a consumable is used on. The commands are requests that are about to be sent: don't cancel the use of
// the consumable once they were.
using ConsumptionTarget =
    std::variant<std::monostate, std::shared_ptr<heroes::Character>, Ref<IConsumableRun>,
                 RKStartDungeonRunCommand*, RKHeroSetPerkCommand*, RKBuyHeroCommand*>;

// A consumable that was used. Dropping the handle changes nothing.
class ConsumptionHandle {
 public:
  ConsumptionHandle(std::string ident, Delegate<> cancelCallback)
      : _ident(std::move(ident)), _cancelCallback(std::move(cancelCallback)) {}

  // Returns the consumable, once, and undoes what can be undone.
  void Cancel();
  void AddCancelHandler(Delegate<const std::string&> handler) {
    _additionalHandlers.push_back(std::move(handler));
  }

 private:
  std::string _ident;
  Delegate<> _cancelCallback;
  std::vector<Delegate<const std::string&>> _additionalHandlers;
};

// Narrows the consumables of runs and perks down.
struct ActionArgs {
  bool IsAutoApply = false;
  std::optional<std::string> TargetName;  // a dungeon
};

// One way of using consumables, and those that it takes.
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
  // Whether or not the player has them.
  const Consumables& possibleItems() const { return _possibleItems; }
  virtual Consumables GetItemsFor(const ActionArgs&) const { return _possibleItems; }

  // Takes one from the player. Null, and he keeps it, when it has done nothing.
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
  // Makes the action, with those of the consumables that it takes. Null for an unknown type.
  static std::unique_ptr<ConsumptionAction> Create(ConsumptionActionType actionType,
                                                   ConsumptionAction::Consumables consumables);
};

}  // namespace inventory
