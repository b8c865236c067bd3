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
  // Whether the game uses the consumable by itself, for example when the player hires a hero.
  bool autoApply() const { return extras().args.Contains("autoapply"); }
  bool operator==(const ConsumableWrapper&) const = default;
};

// A dungeon run that the player prepares. It can have one consumable.
class IConsumableRun {
 public:
  using Effect = std::shared_ptr<const buffs::SkillEffect>;  // null if the consumable triggers no skill

  // Returns false if the dungeon run already has a consumable, or if `consumable` would have no effect.
  virtual bool SetConsumable(const ConsumableWrapper& consumable, const Effect& effect) = 0;
  virtual void RemoveConsumable(const ConsumableWrapper& consumable, const Effect& effect) = 0;

 protected:
  ~IConsumableRun() = default;
};

// What a consumable is used on. If this is a command, Use writes the consumable's ident into the command, and
// the caller must send the command. After that, don't call ConsumptionHandle::Cancel.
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

// Criteria for GetItemsFor. Some actions ignore them.
struct ActionArgs {
  bool IsAutoApply = false;               // whether the game uses the consumables by itself
  std::optional<std::string> TargetName;  // the dungeon in which the consumable is to be used
};

// A way of using consumables, for example to heal a hero:
//
//   auto healing = consumables.GetConsumptionActionContext(ConsumptionActionType::SingleHeal);
//   auto handle = healing->Use(item, hero);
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

  // Uses one item of this kind, and takes it from the player. If it can't be used, returns null and takes
  // nothing.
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
  // `consumables` may also contain items that the action can't use. Returns null if the type is unknown.
  static std::unique_ptr<ConsumptionAction> Create(ConsumptionActionType actionType,
                                                   ConsumptionAction::Consumables consumables);
};

}  // namespace inventory
