#pragma once

#include "gui/core/Presenter.h"
#include "gui/guild/ladder/LadderWindows.h"
#include "gui/widgets/lists/Carousel.h"

namespace guild_gui {

// Shows who leads each ranking of the guild's members, for example by prestige. A tap opens the ranking.
class GuildLadderPresenter final : public Presenter {
 public:
  explicit GuildLadderPresenter(IGuildLadderManager& ladder) : _ladder(ladder) {}
  void ShowTopWindow();

 private:
  void OnRefreshFinished();
  void ShowRating(GuildRatingType type);

  IGuildLadderManager& _ladder;
  Ref<GuildLadderTopWindow> _topWindow;
  // The rows of the list that was opened last.
  std::optional<Carousel<GuildLadderListItem::Model, GuildLadderListItem>> _rows;
  bool _awaitRefresh = true;
};

}  // namespace guild_gui
