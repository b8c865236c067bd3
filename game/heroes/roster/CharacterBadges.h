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

// At which level each character's cap was last pointed out. The device keeps it, for all its accounts.
class CharacterManagerSavedCapsNotifications {
 public:
  CharacterManagerSavedCapsNotifications();

  bool HasNotification(const std::string& heroId, int32_t level) const;
  void ReportCapNotification(const std::string& heroId, int32_t level);

 private:
  OrderedMap<std::string, int32_t> _savedCapsNotifications;
};

// The roster's badges: a character can rise no further, the boot camp would help him, a hero has room for a
// perk. A member of the roster.
class CharacterBadges final : public Tracked {
 public:
  CharacterBadges(const ICharacterManager& roster, IRKCommandDispatcher& dispatcher,
                  town::ITownBuildingsService& buildings);

  void OnCharacterLevelCap(const Character& character);
  void TryRefreshBootCampCapNotification();
  void SyncHeroPerkNotifications(const Hero& hero);
  // Call the first when a hero is dismissed, and the second when he is back because the server has refused.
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
