#include "demo/saving/PlayerStateReport.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/IRunGameMetaManager.h"

namespace saving {
namespace {

// The outposts that the client knows to be reached: the player has got the rewards for them.
struct Outposts : Command<"town.outposts"> {
  std::vector<std::string> reached;
  FIELDS(reached)
};

}  // namespace

void ReportRunGame(PlayerStateReport& report) {
  Outposts outposts;
  for (const auto& [id, way] : report.Get<rungame::IRunGameFacadeManager>().meta().outpostsProgress())
    if (way.complete) outposts.reached.push_back(id);
  report.Add(outposts);
}

}  // namespace saving
