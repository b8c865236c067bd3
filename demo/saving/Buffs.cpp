#include "core/commands/payloads/heroes/HeroPayloads.h"
#include "demo/saving/PlayerStateReport.h"
#include "game/buffs/IBuffService.h"
#include "game/data/heroes/BuffTemplate.h"

namespace saving {

// Reports only one source for each buff. The message can't contain more, and the fake servers don't need the
// other sources.
void ReportBuffs(PlayerStateReport& report) {
  RKGameSyncBuffsCommand sync;
  for (const buffs::Buff& buff : report.Get<buffs::IBuffService>().GetBuffs()) {
    // The client joins the two halves again, so it doesn't matter at which underscore the text is split.
    const size_t joint = buff.sourceIdent.rfind('_');
    sync.data.Set(buff.template_->name,
                  {.start_time = buff.expireTime > 0 ? buff.expireTime - buff.template_->duration : 0,
                   .value = buff.value,
                   .source = buff.sourceIdent.substr(0, joint),
                   .parent = joint == std::string::npos ? "" : buff.sourceIdent.substr(joint + 1)});
  }
  report.Add(sync);
}

}  // namespace saving
