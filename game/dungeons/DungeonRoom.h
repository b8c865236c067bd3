#pragma once

#include <memory>

#include "game/buffs/IModifyAgent.h"
#include "game/data/dungeons/DungeonTemplate.h"
#include "game/dungeons/ReagenDropContainer.h"
#include "game/economy/values/ModValue.h"

namespace payloads {
struct RKDungeonRun;
}

namespace dungeons {

class DropModifiers;

// A room of a dungeon, to which heroes are sent. Its easy, normal and hard variant are separate objects with
// the same `group()`. Rooms of different dungeons may have the same ident.
class DungeonRoom final : public buffs::IModifyAgent {
 public:
  DungeonRoom(std::string dungeon, const DungeonRoomTemplate& template_,
              std::shared_ptr<const DropModifiers> dropModifiers);
  DungeonRoom(const DungeonRoom&) = delete;

  const DungeonRoomTemplate& template_() const { return _template; }
  const std::string& ident() const { return _template.roomName; }
  const std::string& dungeon() const { return _dungeon; }
  const std::string& group() const { return _template.client.group; }
  const std::string& icon() const { return _template.client.icon; }
  // Whether this reagent is in the list of the room's possible loot.
  bool ContainItem(std::string_view item) const;

  LockStatus status() const { return _status; }
  void SetStatus(LockStatus status) { _status = status; }
  bool favorite() const { return _favorite; }
  void SetFavoriteStatus(bool favorite) { _favorite = favorite; }
  void ToggleFavorite() { _favorite = !_favorite; }

  // How many seconds each member of the team must rest after a run.
  const economy::IModValue<double>& restDuration() const { return _restDuration; }
  // The experience that each member of the team gains in a run.
  const economy::IModValue<int32_t>& characterExp() const { return _characterExp; }

  // ---- the run that the server offers in this room. Without an offer, GetCurrentRunData returns null.

  const std::shared_ptr<RKDungeonRun>& GetCurrentRunData() const { return _offer; }
  void SetOffer(std::shared_ptr<RKDungeonRun> run) { _offer = std::move(run); }
  double GetDuration() const;
  // The first reagent that heroes can find at this check, and how much of it. `item` may be empty.
  ReagenDropContainer GetPossibleDropForStatCheck(int32_t index) const;

  ModTargetType modTargetType() const override { return ModTargetType::dungeon_room; }
  void ModifySelf(ModFunction function, int32_t value, const Args& args) override;
  void ModifyBuff(ModFunction function, const buffs::BuffDataSum& sum) override;
  void ModFunctionUpdated(ModFunction function) override;

 private:
  const DungeonRoomTemplate& _template;
  const std::string _dungeon;
  const std::shared_ptr<const DropModifiers> _dropModifiers;
  LockStatus _status;
  bool _favorite = false;
  std::shared_ptr<RKDungeonRun> _offer;
  economy::LazyModValue<double> _restDuration;
  economy::ModValue<int32_t> _characterExp;
};

}  // namespace dungeons
