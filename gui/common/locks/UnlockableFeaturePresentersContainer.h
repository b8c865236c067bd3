/*
 * Declares the owner of all feature presenters. Others see a presenter only as
 * IUnlockableFeaturePresenter, which can be read and listened to, while the setter stays inside
 * this class. The manager is the source of the status, and a presenter holds just the last value
 * it was given.
 */
#pragma once

#include <map>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/payloads/views/BindingCommands.h"
#include "gui/common/locks/IUnlockableFeaturePresenter.h"

namespace player {
class IFeatureManager;
struct Feature;
}  // namespace player

namespace gui {

// Creates the presenter of a feature when an object first asks for it (see BindUnlockableTargetCommand). The
// presenters survive a reconnect.
class UnlockableFeaturePresentersContainer final : public BaseRKCommandSubscriber {
 public:
  UnlockableFeaturePresentersContainer(IRKCommandDispatcher& commandDispatcher,
                                       player::IFeatureManager& featureManager);
  static void BindHandlers(Handlers& on);

 private:
  class UnlockableFeaturePresenter final : public IUnlockableFeaturePresenter {
   public:
    explicit UnlockableFeaturePresenter(FeatureType feature) : _feature(feature) {}
    FeatureType feature() const override { return _feature; }
    bool status() const override { return _status; }
    void SetStatus(bool status);

   private:
    FeatureType _feature;
    // A new presenter starts as locked, so the first refresh of a locked feature raises no event.
    bool _status = false;
  };

  void BindUnlockableTarget(const BindUnlockableTargetCommand& command);
  // Returns the presenter with its status up to date, and creates it if the feature has none yet.
  UnlockableFeaturePresenter& Refreshed(FeatureType type);
  void OnStateChanged(const player::Feature& feature);
  void RefreshAll();

  player::IFeatureManager& _featureManager;
  // Listeners hold on to the presenters' events. A std::map doesn't move its entries when others
  // are added, so references to them stay valid.
  std::map<FeatureType, UnlockableFeaturePresenter> _presenters;
};

}  // namespace gui
