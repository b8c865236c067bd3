/*
 * Holds what differs between the kinds of customer, and the factory that picks the class by the
 * record's type. The constructors check that the record has the target its kind needs. Buyers and
 * gamblers only log a missing one and go on, while a quest giver can't exist without its deal and
 * throws.
 */
#include "game/customers/models/CustomerModels.h"

#include "core/commands/payloads/quests/IOwnedGoods.h"
#include "core/commands/payloads/quests/QuestDealWrapper.h"
#include "core/container/IoCUtility.h"
#include "core/container/TheGame.h"
#include "core/localisation/ILocalization.h"
#include "game/data/items/IInventoryLibrary.h"
#include "libs/logging/CustomLog.h"

namespace customers {

BuyerCustomerModel::BuyerCustomerModel(RKCustomerData record, bool ignoreTarget)
    : Visitor(std::move(record)) {
  if (ignoreTarget) return;
  // Reads `_record`, because the parameter was moved into the base class.
  if (const auto* target = _record.target.As<RKCustomerData::BuyerTarget>())
    _targetFilters = target->item.filters;
  else
    CustomLog::LogError("target not found");
}

void BuyerCustomerModel::AddStaminaByCharge() {
  // With stamina 2, an extra value of 3 and one charge, this gives stamina 5 and no charges. The
  // charge is used up even if the record has no stamina.
  if (_record.stamina) *_record.stamina += int32_t(_record.stamina_retry.extra_stamina_value);
  --_record.stamina_retry.charge;
}

GamblerCustomerModel::GamblerCustomerModel(RKCustomerData record) : Visitor(std::move(record)) {
  const auto* target = _record.target.As<RKCustomerData::SellerTarget>();
  if (!target || target->item.ident.empty()) CustomLog::Log("unexpected -- gambler without item");
}

bool GamblerCustomerModel::IsCustomerDestroyedOnServer() const {
  // Replaces the base rule: a gambler is finished by playing or leaving, and buying or selling
  // doesn't count here.
  return ActionAlreadyDone(Action::cancel) || ActionAlreadyDone(Action::gambling) ||
         ActionAlreadyDone(Action::leave);
}

GamblerCustomerModel::WinResult GamblerCustomerModel::winResult() const {
  // Until the gambling action is recorded the result stays unknown, even if the server's outcome
  // is already present.
  if (!ActionAlreadyDone(Action::gambling)) return WinResult::unknown;
  return ServerSlotMachineGameResult() ? WinResult::win : WinResult::loose;
}

QuestGiverModel::QuestGiverModel(RKCustomerData record) : CustomerModel(std::move(record)) {
  const auto* target = _record.target.As<RKCustomerData::QuestDealTarget>();
  if (!target) throw ArgumentError("A quest's customer needs its deal", "record");
  // The wrapper gets its own copy of the target; the container supplies its other dependencies.
  _wrapper = IoCUtility::InstantiateWithDependencies<QuestDealWrapper>(
      TheGame::ioc(), RKCustomerData::QuestDealTarget(*target));
}

std::shared_ptr<CustomerModel> CustomerModelFactory::Create(RKCustomerData record) {
  // clang-format off
  switch (record.type) {
    case CustomerType::buyer: return std::make_shared<BuyerCustomerModel>(std::move(record));
    case CustomerType::seller: return std::make_shared<SellerCustomerModel>(std::move(record));
    case CustomerType::quest: return std::make_shared<QuestGiverModel>(std::move(record));
    case CustomerType::gambler: return std::make_shared<GamblerCustomerModel>(std::move(record));
    // Throws rather than returning null, so callers needn't test the result.
    default: throw OutOfRangeError("type");
  }
  // clang-format on
}

}  // namespace customers
