/*
 * Builds a visitor's looks when the model is created and answers questions about his deal from the
 * server's record. The constructor takes the saved looks for this ident if there are any, then
 * fills in what is missing or must be new. The deal methods only look up maps in the record, and a
 * missing entry gives a neutral answer such as 1, 0, false or no value. Changes to the looks stay
 * in _looks until SyncStorage writes them to the device, which SavePositionToPersistentStorage
 * does by itself and ReplaceGear doesn't.
 */
#include "game/customers/models/Visitor.h"

#include <algorithm>

#include "core/container/LazyInjection.h"
#include "game/customers/looks/IGearService.h"
#include "game/customers/looks/UserPersistentCustomerDataStorage.h"
#include "game/customisation/CustomisationItem.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/data/heroes/IHeroClassLibrary.h"
#include "game/data/items/IInventoryLibrary.h"
#include "game/inventory/goods/InventoryFilter.h"
#include "game/pathfinder/PathfinderHelpers.h"
#include "game/scene/render/ReColorPalette.h"

namespace customers {
namespace {

// The product starts at 1, so an empty map changes nothing. Factors of 1.2 and 0.5 give 0.6.
double ProductOf(const OrderedMap<CustomerModSource, FloatContainer>& modifiers) {
  double product = 1;
  for (const auto& [source, factor] : modifiers) product *= factor.value();
  return product;
}

}  // namespace

// Gamblers wear no gear, and get new random looks whenever their model is created.
Visitor::Visitor(RKCustomerData record) : CustomerModel(std::move(record)) {
  bool isGambler = type() == CustomerType::gambler;
  const UserPersistentCustomerData* kept =
      LazyInjection<UserPersistentCustomerDataStorage>()->GetData(ident());
  if (kept) _looks = *kept;
  // This must come after the saved looks are copied. Later saves change _looks.position but not
  // _startPosition.
  if (const auto& place = _looks.position) _startPosition = Vector3(place->x, place->y, place->z);
  if (isGambler)
    _looks.gear.clear();
  else if (!kept)
    _looks.gear = LazyInjection<IGearService>()->CreateGear(class_(), level());
  // Saved customisation is kept for visitors other than gamblers, so that they look the same after
  // a restart.
  if (isGambler || !kept) CreateCustomisation();
}

// ---- the visitor's deal

std::optional<CustomerItem> Visitor::chosenItem() const {
  return _record.item ? std::optional(CustomerItem::From(_record.item)) : std::nullopt;
}

double Visitor::totalServerItemPriceModifier() const { return ProductOf(_record.amount_modifiers); }

double Visitor::PriceModifierFrom(ModSource source) const {
  const FloatContainer* factor = _record.amount_modifiers.Find(source);
  return factor ? factor->value() : 1;
}

double Visitor::GetTotalModifierFor(CustomerModType modType) const {
  const auto* modifiers = _record.modifiers.Find(modType);
  return modifiers ? ProductOf(*modifiers) : 1;
}

int32_t Visitor::GetEnergyCancelPrice(Action action) const {
  const int32_t* energy = _record.energy.Find(action);
  return energy ? *energy : 0;
}

int64_t Visitor::serverCancelActionEnergyPriceAccumulator() const {
  int64_t sum = 0;
  // The sum keeps the signs: with -10 for roll_energy, 4 for gambling and 20 for change_item, the
  // result is -6.
  for (const auto& [action, energy] : _record.energy)
    if (action != Action::change_item) sum += energy;
  return sum;
}

bool Visitor::Prepared(Action action) const {
  const bool* succeeds = _record.prepared.Find(action);
  // An action without an entry counts as failed.
  return succeeds && *succeeds;
}

std::optional<float> Visitor::TryGetServerThrow(CustomerThrowsType throwsType) const {
  const int32_t* hundredths = _record.prepared_throws.Find(throwsType);
  // The server sends whole hundredths, so 250 becomes 2.5. An entry of 0 is still a result, unlike
  // a missing entry.
  return hundredths ? std::optional(float(*hundredths) / 100) : std::nullopt;
}

// ---- the visitor's looks

void Visitor::CreateCustomisation() {
  using enum customisation::CustomizationObjectType;
  LazyInjection<customisation::ICustomisationManager> wardrobes;
  // Clearing first matters for gamblers, whose saved customisation would otherwise stay in the
  // list beside the new one.
  _looks.customisation.clear();
  for (const auto& item :
       wardrobes->GetRandomCustomisationFor(type() == CustomerType::gambler ? gambler : customers))
    _looks.customisation.push_back({item->slot(), std::string(item->ident())});
  const scene::ReColorPaletteColor* color = wardrobes->GetRandomColorFor(customers);
  _looks.mainColor = color ? color->name : "";
}

void Visitor::ReplaceGear(const std::string& item, Rarity rarity) {
  const InventoryItemTemplate* good = LazyInjection<IInventoryLibrary>()->GetEntryByName(item);
  const HeroClassTemplate* heroClass = LazyInjection<IHeroClassLibrary>()->GetEntryByName(class_());
  if (!heroClass) return;

  std::string oldItem;
  // An unknown item skips the loop, so the gear stays as it is, but the event below is still
  // raised with an empty old item.
  for (int32_t slot = 0; good && slot < int32_t(heroClass->gear.size()); ++slot) {
    if (!inventory::InventoryFilter(heroClass->gear[size_t(slot)].filter).FitsAllFilters(*good)) continue;
    if (auto worn = std::ranges::find(_looks.gear, slot, &CustomerGear::slot); worn != _looks.gear.end())
      oldItem = std::exchange(worn->item, item);
    else
      _looks.gear.push_back({slot, item});
    // Stopping at the first slot that fits keeps the item from being worn twice when several slots
    // accept it.
    break;
  }
  itemChanged.Raise(oldItem, item, rarity);
}

void Visitor::SavePositionToPersistentStorage(const Vector3& position) {
  using pathfinder::PathfinderHelpers;
  // Converting to a cell and back snaps the position to the grid. Both calls get the same empty
  // origin, so the origin doesn't shift the result.
  Vector3 middle = PathfinderHelpers::GetWorldPosition(PathfinderHelpers::GetGridPosition(position, {}), {});
  _looks.position = {middle.x, middle.y, middle.z};
  SyncStorage();
}

void Visitor::SyncStorage() { LazyInjection<UserPersistentCustomerDataStorage>()->SetData(ident(), _looks); }

}  // namespace customers
