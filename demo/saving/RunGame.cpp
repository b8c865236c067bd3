#include "demo/saving/PlayerStateReport.h"
#include "game/rungame/IRunGameFacadeManager.h"
#include "game/rungame/IRunGameMetaManager.h"

namespace saving {
namespace {

// The outposts that the client shows as reached. The player already has the rewards for reaching them.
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
