#pragma once

#include "gui/core/Presenter.h"
#include "gui/guild/ladder/LadderWindows.h"
#include "gui/widgets/lists/Carousel.h"

namespace guild_gui {

// Loads the ladder again, and shows the leading member of each rating. A tap opens the whole rating.
class GuildLadderPresenter final : public Presenter {
 public:
  explicit GuildLadderPresenter(IGuildLadderManager& ladder) : _ladder(ladder) {}
  void ShowTopWindow();

 private:
  void OnRefreshFinished();
  void ShowRating(GuildRatingType type);

  IGuildLadderManager& _ladder;
  Ref<GuildLadderTopWindow> _topWindow;
  // The rows of the latest list.
  std::optional<Carousel<GuildLadderListItem::Model, GuildLadderListItem>> _rows;
  bool _awaitRefresh = true;
};

}  // namespace guild_gui
