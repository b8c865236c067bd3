#pragma once

#include "libs/base/OrderedMap.h"
#include "libs/base/Ref.h"

namespace commands {
class IRKCommandDispatcher;
}  // namespace commands
namespace town {
class ITownBuildingsService;
}  // namespace town

namespace heroes {

class Character;
class Hero;
class ICharacterManager;

// The key of the badge which says that a character can rise no further.
std::string LevelCapBadgeOf(const Character& character);

// For each character, the level at which the player was last told that he can rise no further. Stored on the
// device, for all accounts.
class CharacterManagerSavedCapsNotifications {
 public:
  CharacterManagerSavedCapsNotifications();

  bool HasNotification(const std::string& heroId, int32_t level) const;
  void ReportCapNotification(const std::string& heroId, int32_t level);

 private:
  OrderedMap<std::string, int32_t> _savedCapsNotifications;
};

// The roster's badges: a character can rise no further, the boot camp would help him, a hero has room for a
// perk. CharacterManager owns this object.
class CharacterBadges final : public Tracked {
 public:
  CharacterBadges(const ICharacterManager& roster, IRKCommandDispatcher& dispatcher,
                  town::ITownBuildingsService& buildings);

  void OnCharacterLevelCap(const Character& character);
  void TryRefreshBootCampCapNotification();
  void SyncHeroPerkNotifications(const Hero& hero);
  // Call Dispose when a hero is dismissed, and Restore when he is back because the server has refused.
  void Dispose(const Hero& hero);
  void Restore(const Hero& hero);

 private:
  void OnBuildingChanged(const std::string& buildingId);
  bool IsAnybodyAtCap() const;
  void ShowLevelCap(const Character& character);
  void Dispose(std::string pattern);

  const ICharacterManager& _roster;
  IRKCommandDispatcher& _dispatcher;
  town::ITownBuildingsService& _buildings;
  CharacterManagerSavedCapsNotifications _savedCapsNotifications;
};

}  // namespace heroes
