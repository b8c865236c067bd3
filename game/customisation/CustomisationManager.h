/*
 * Keeps what the player's avatar owns and wears on the client, and answers questions about
 * wardrobes and colours for the other kinds of characters. State arrives from the server through
 * SyncCustomisation and SyncPlayerAvatar, and local changes come in through the
 * ICustomisationManager methods. Listeners learn of changes through the events inherited from that
 * interface. _boughtItems and _avatarItems are the player's state, while the two caches hold item
 * lists per kind of character and per palette.
 */
#pragma once

#include <map>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/container/LazyInjection.h"
#include "game/customisation/ICustomisationManager.h"

namespace commands {
class IRKCommandServer;
}
namespace data {
class ICustomisationItemsLibrary;
class ICustomisationLibrary;
struct CustomisationTemplate;
}  // namespace data
namespace economy {
class IPriceService;
}
namespace payloads {
struct RKSyncCustomisation;
struct RKSyncPlayerAvatar;
}  // namespace payloads

namespace customisation {

class CustomisationManager final : public ICustomisationManager, public BaseRKCommandSubscriber {
 public:
  CustomisationManager(IRKCommandServer& commandServer, IRKCommandDispatcher& dispatcher,
                       ICustomisationItemsLibrary& itemsLibrary, ICustomisationLibrary& customisationLibrary)
      : _commandServer(commandServer),
        _dispatcher(dispatcher),
        _customisationItemsLibrary(itemsLibrary),
        _customisationLibrary(customisationLibrary) {}

  static void BindHandlers(Handlers& on);
  void OnReConnect() override;

  const CustomisationItems& avatarItems() const override { return _avatarItems; }
  CustomisationItems boughtItems() const override;
  // Looks only in _boughtItems; being worn in _avatarItems plays no part in the answer.
  bool IsItemBought(std::string_view ident) const override { return _boughtItems.Contains(ident); }
  void BuyCustomisationItems(const std::vector<std::string>& items) override;
  void AddCustomisationItemToAvailable(const std::string& itemIdent) override;
  // Takes the list by value, so a caller can pass avatarItems() itself: the argument is a separate
  // list by the time _avatarItems changes.
  void SetCustomisationItems(CustomisationItems items) override;
  void SendCustomisationItems(const OrderedMap<std::string, CustomisationItemPtr>& meta) override;
  CustomisationItems ConvertPartsToCustomisationItems(
      const std::vector<RKSyncCustomisatonPartItem>& parts) const override;

  const CustomisationItems& GetCustomizationFor(CustomizationObjectType objectType) override;
  CustomisationItemPtr GetCustomizationFor(CustomizationObjectType objectType,
                                           std::string_view ident) override;
  // The default for `peferbGender` exists only in ICustomisationManager. Calls through this class
  // must pass the argument, because C++ takes defaults from the static type.
  CustomisationItems GetRandomCustomisationFor(CustomizationObjectType objectType,
                                               std::string_view peferbGender) override;

  CustomisationItems GetColorsForPalette(const std::string& paletteName) override;
  CustomisationItemPtr GetColor(std::string_view ident) override;
  const scene::ReColorPaletteColor* GetRandomColorFor(CustomizationObjectType objectType) override;

 private:
  void SyncCustomisation(const RKSyncCustomisation& command);
  void SyncPlayerAvatar(const RKSyncPlayerAvatar& command);
  // If the game's data has no such item, logs an error and returns null.
  CustomisationItemPtr NewItem(std::string_view ident) const;
  const CustomisationTemplate* WardrobeOf(CustomizationObjectType objectType) const;
  void TakeOffOrRecolor(const CustomisationItems& wanted);

  IRKCommandServer& _commandServer;
  IRKCommandDispatcher& _dispatcher;
  ICustomisationItemsLibrary& _customisationItemsLibrary;
  ICustomisationLibrary& _customisationLibrary;
  LazyInjection<economy::IPriceService> _priceService;

  // Keyed by ident, which IsItemBought relies on. boughtItems returns a vector of its own and not
  // a reference to this map.
  OrderedMap<std::string, CustomisationItemPtr> _boughtItems;
  CustomisationItems _avatarItems;
  // In a std::map, a reference to one list stays valid when lists for other kinds are added.
  std::map<CustomizationObjectType, CustomisationItems> _cashedCustomisation;
  OrderedMap<std::string, CustomisationItems> _colorCache;  // by palette
};

}  // namespace customisation
