/*
 * Implements what the different consumables do, behind the common steps in ConsumptionAction::Use.
 * When Execute returns true, Use takes one item; false leaves the player's items alone. Actions on
 * characters send a request of their own, while those for runs and perks hand the consumable to
 * the run or command that the caller passed in and send nothing themselves. The factory at the end
 * chooses the class and narrows the list of consumables to those that it accepts.
 */
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/heroes/DungeonPayloads.h"
#include "core/commands/payloads/heroes/HeroActionPayloads.h"
#include "game/buffs/SkillEffect.h"
#include "game/data/heroes/ISkillLibrary.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/heroes/Character.h"
#include "game/heroes/ICharacterManager.h"
#include "game/inventory/consumables/ConsumptionAction.h"
#include "game/inventory/misc/IMiscItemsManager.h"
#include "gui/core/GUITriggers.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace inventory {
namespace {

using Target = ConsumptionTarget;

// Returns the target as a T, or an empty T if the target has another type.
template <class T>
T As(const Target& target) {
  // For the types used here an empty T is a null pointer or reference, so callers treat a target
  // of the wrong type and a null one alike.
  const T* value = std::get_if<T>(&target);
  return value ? *value : T();
}

// In the data, a number may also be written as a text.
int32_t NumberIn(const Json& value) {
  // The text "250" gives 250, and a text that can't be parsed gives 0.
  return value.isText() ? ParseNumber<int32_t>(value.AsText()).value_or(0) : ToInt32(double(value.AsWhole()));
}

// ---- consumables for characters: each use is sent at once

class CharacterAction : public ConsumptionAction {
 public:
  using ConsumptionAction::ConsumptionAction;

 protected:
  static std::shared_ptr<heroes::Character> CharacterIn(const Target& target) {
    auto character = As<std::shared_ptr<heroes::Character>>(target);
    if (!character) CustomLog::LogError("target is null or not a character");
    return character;
  }
  void OnCancel(const ConsumableWrapper&, const Target&) override {
    CustomLog::LogError("Heal is permanent");
  }
  // If the server refuses the healing, the player gets the item back.
  template <class Request>
  void SendHealing(const ConsumableWrapper& item, Request request, const Delegate<>& undo) {
    // The item is captured by value because this may run long after Execute has returned. It is
    // passed as the refund, while the rollback reverses the healing itself, so a refusal restores
    // both.
    auto giveBack = [item] {
      LazyInjection<IMiscItemsManager>()->AddItems(*item.template_, 1, ItemSource::Used);
    };
    _purchases->Send("healing", giveBack, std::move(request),
                     {.onRollback = [undo](const Request&) { undo(); }});
  }

  LazyInjection<heroes::ICharacterManager> _characters;
  LazyInjection<IRKCommandServer> _server;
  LazyInjection<economy::PendingPurchases> _purchases;
};

class SingleHealConsumptionAction final : public CharacterAction {
  using CharacterAction::CharacterAction;

  bool Execute(const ConsumableWrapper& item, const Target& target) override {
    std::shared_ptr<heroes::Character> character = CharacterIn(target);
    // The healing takes effect locally before the request is sent, and the returned delegate
    // reverses it. An empty delegate means that nothing was healed: then no request goes out and
    // Use keeps the item with the player.
    const Delegate<> undo =
        character ? _characters->SkipRestForSingleCharacterUnpaid(*character) : Delegate<>();
    if (!undo) return false;
    RKHealCharacterCommand command;
    command.Init(character->uid(), character->characterType(), DealType::deal_consumable, item.ident());
    SendHealing(item, std::move(command), undo);
    return true;
  }
};

class HealAllConsumptionAction final : public CharacterAction {
  using CharacterAction::CharacterAction;

  bool Execute(const ConsumableWrapper& item, const Target&) override {
    // The target is ignored. As with a single character, an empty delegate means that there was
    // nothing to heal.
    const Delegate<> undo = _characters->SkipRestForAllCharactersUnpaid();
    if (!undo) return false;
    RKHealAllCharactersCommand command;
    command.Init(DealType::deal_consumable, item.ident());
    SendHealing(item, std::move(command), undo);
    return true;
  }
};

class AddCharacterExperienceAction final : public CharacterAction {
  using CharacterAction::CharacterAction;

  bool Execute(const ConsumableWrapper& item, const Target& target) override {
    std::shared_ptr<heroes::Character> character = CharacterIn(target);
    if (!character) return false;
    // Checked before anything is sent, so a character whose level is due costs the player no item,
    // only a warning.
    if (character->isLevelDue()) {
      LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
          gui::ShowWarningTrigger::Of(gui::ButtonLockReasons::character_in_dungeon));
      return false;
    }
    // Unlike healing, this passes no undo for the experience added below. A refusal is answered
    // with a new connection instead.
    _server->SendTransactionToServer(
        RKAddCharacterExperienceCommand{.uid = character->uid(),
                                        .consumable = item.ident(),
                                        .character_type = character->characterType()},
        {.ifRefused = IfRefused::connectAnew});
    // The amount is the value of the first argument, whatever its name. Without arguments the
    // request is still sent, but no experience is added locally.
    if (!item.extras().args.empty())
      _characters->AddExperience(character->uid(), character->characterType(),
                                 NumberIn(item.extras().args.front().value), true);
    return true;
  }
  void OnCancel(const ConsumableWrapper&, const Target&) override {
    CustomLog::LogError("Gained experience can't be cancelled");
  }
};

// Can't be used: IRepairItemManager repairs gear without consumables.
class RepairGearConsumptionAction final : public ConsumptionAction {
  using ConsumptionAction::ConsumptionAction;

  // False makes Use stop before it takes the item or creates a handle, so OnCancel is never
  // reached.
  bool Execute(const ConsumableWrapper&, const Target&) override { return false; }
  void OnCancel(const ConsumableWrapper&, const Target&) override {}
};

// ---- consumables whose use is sent with another request, for example to enter a dungeon

class RunConsumptionAction final : public ConsumptionAction {
  using ConsumptionAction::ConsumptionAction;

  bool Execute(const ConsumableWrapper& item, const Target& target) override {
    Ref<IConsumableRun> run = As<Ref<IConsumableRun>>(target);
    IConsumableRun::Effect effect = EffectOf(item);
    // Only consumables of type deactivate_hazzards may go without an effect; for others a null
    // effect means that their data is unusable or of another type. SetConsumable must stay last,
    // because it changes the run and may still say no.
    return run && (effect || item.extras().type == ConsumableType::deactivate_hazzards) &&
           run->SetConsumable(item, effect);
  }
  void OnCancel(const ConsumableWrapper& item, const Target& target) override {
    if (Ref<IConsumableRun> run = As<Ref<IConsumableRun>>(target))
      run->RemoveConsumable(item, EffectOf(item));
  }

  // Returns the same object for the same item: RemoveConsumable finds the effect by its address.
  IConsumableRun::Effect EffectOf(const ConsumableWrapper& item) {
    if (item.extras().type != ConsumableType::spawn_skill) return nullptr;
    if (const auto* known = _effectCache.Find(item.ident())) return *known;

    const Json *name = item.extras().args.Find("item"), *level = item.extras().args.Find("level");
    const SkillTemplate* skill = name ? _skills->GetEntryByName(name->AsText()) : nullptr;
    // Each lookup depends on the one before, so a missing name, skill or level ends in null here.
    // A level written as "2" or as 2 finds the same entry.
    const SkillEffectArgs* args = skill && level ? skill->levels.Find(NumberIn(*level)) : nullptr;
    if (!args) {
      CustomLog::LogError(Format("Consumable {0} has no valid skill level", item.ident()));
      return nullptr;
    }
    // Only valid effects are cached. A consumable with bad data is looked up again, and the error
    // logged again, at each use.
    return _effectCache[item.ident()] = std::make_shared<buffs::SkillEffect>(
               buffs::SkillSource{.scope = SkillScope::Run}, skill->scope, skill->fn, *args);
  }

  LazyInjection<ISkillLibrary> _skills;
  OrderedMap<std::string, IConsumableRun::Effect> _effectCache;
};

class FreeSkipForRunAction final : public ConsumptionAction {
  using ConsumptionAction::ConsumptionAction;

  Consumables GetItemsFor(const ActionArgs& args) const override {
    Consumables items = possibleItems();
    // An item without a dungeon, or with one that isn't a text, fits everywhere. One for "crypt"
    // stays only if TargetName is "crypt", and is dropped if TargetName isn't set.
    std::erase_if(items, [&](const ConsumableWrapper& item) {
      const Json* dungeon = item.extras().args.Find("dungeon");
      return item.autoApply() != args.IsAutoApply ||
             (dungeon && dungeon->isText() && dungeon->AsText() != args.TargetName);
    });
    return items;
  }
  bool Execute(const ConsumableWrapper& item, const Target& target) override {
    auto* request = As<RKStartDungeonRunCommand*>(target);
    if (request) request->AddConsumable(item.ident());
    return request != nullptr;
  }
  void OnCancel(const ConsumableWrapper& item, const Target& target) override {
    // The pointer can't be null: a handle exists only if Execute found a command in this same
    // target. The command itself must still be alive at this point.
    As<RKStartDungeonRunCommand*>(target)->RemoveConsumable(item.ident());
  }
};

// Serves any command with a `consumable` field. The field is simply overwritten, so a command
// carries one consumable, the last one used on it. GetItemsFor looks only at IsAutoApply and
// ignores the dungeon.
template <class Request>
class PerkAction final : public ConsumptionAction {
  using ConsumptionAction::ConsumptionAction;

  Consumables GetItemsFor(const ActionArgs& args) const override {
    Consumables items = possibleItems();
    std::erase_if(items, [&](const ConsumableWrapper& item) { return item.autoApply() != args.IsAutoApply; });
    return items;
  }
  bool Execute(const ConsumableWrapper& item, const Target& target) override {
    auto* request = As<Request*>(target);
    if (request) request->consumable = item.ident();
    return request != nullptr;
  }
  void OnCancel(const ConsumableWrapper&, const Target&) override {
    CustomLog::LogError(Format("We cant cancel {0}Action command", NameOf(actionType())));
  }
};
using GainPerkAction = PerkAction<RKHeroSetPerkCommand>;
using GainPerkSlotAction = PerkAction<RKBuyHeroCommand>;

// Creates an action for the consumables of this type and scope. Nullopt stands for all types or all scopes.
template <class Action>
std::unique_ptr<ConsumptionAction> Make(ConsumptionActionType actionType,
                                        ConsumptionAction::Consumables items,
                                        std::optional<ConsumableType> type,
                                        std::optional<SkillScope> scope = {}) {
  // A criterion that is nullopt is skipped, and the others must all match. SingleHeal and HealAll,
  // for example, share the type heal_character and differ only in scope.
  std::erase_if(items, [&](const ConsumableWrapper& item) {
    return (type && item.extras().type != type) || (scope && item.extras().scope != scope);
  });
  return std::make_unique<Action>(actionType, std::move(items));
}

}  // namespace

// Each case hands Make its own copy of the list to filter. A new action type needs a case here, or
// its action will be null.
std::unique_ptr<ConsumptionAction> ConsumptionActionFactory::Create(ConsumptionActionType actionType,
                                                                    ConsumptionAction::Consumables all) {
  using enum ConsumptionActionType;
  using enum ConsumableType;
  switch (actionType) {
    case SingleHeal:
      return Make<SingleHealConsumptionAction>(actionType, all, heal_character, SkillScope::Character);
    case HealAll:
      return Make<HealAllConsumptionAction>(actionType, all, heal_character, SkillScope::all_characters);
    case UseOnRun:
      // Takes any type with the scope Run; RunConsumptionAction::Execute decides later which of
      // them can really be used.
      return Make<RunConsumptionAction>(actionType, all, std::nullopt, SkillScope::Run);
    case RepairGear:
      return Make<RepairGearConsumptionAction>(actionType, all, repair_gear, SkillScope::Character);
    case FreeSkipForRun:
      // No scope is given, so a consumable of this type with the scope Run belongs to UseOnRun as
      // well.
      return Make<FreeSkipForRunAction>(actionType, all, free_skip_run);
    case AddExperience:
      return Make<AddCharacterExperienceAction>(actionType, all, gain_exp);
    case GainPerk:
      return Make<GainPerkAction>(actionType, all, gain_perk);
    case GainPerkSlot:
      return Make<GainPerkSlotAction>(actionType, all, gain_perk_slot);
  }
  return nullptr;
}

}  // namespace inventory
