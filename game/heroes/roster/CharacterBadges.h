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

// The key of the badge for a character who has reached the level cap.
std::string LevelCapBadgeOf(const Character& character);

// Remembers for each character at which level the badge for the level cap was last shown. Stored on the
// device, for all accounts together.
class CharacterManagerSavedCapsNotifications {
 public:
  CharacterManagerSavedCapsNotifications();

  bool HasNotification(const std::string& heroId, int32_t level) const;
  void ReportCapNotification(const std::string& heroId, int32_t level);

 private:
  OrderedMap<std::string, int32_t> _savedCapsNotifications;
};

// Shows badges for characters at the level cap, for heroes with an empty perk slot, and for the boot camp if
// it can raise the cap for somebody. CharacterManager owns this object.
class CharacterBadges final : public Tracked {
 public:
  CharacterBadges(const ICharacterManager& roster, IRKCommandDispatcher& dispatcher,
                  town::ITownBuildingsService& buildings);

  void OnCharacterLevelCap(const Character& character);
  void TryRefreshBootCampCapNotification();
  void SyncHeroPerkNotifications(const Hero& hero);
  // Dispose removes the badges of a dismissed hero. Restore brings them back if the server refuses.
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
