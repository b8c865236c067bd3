/*
 * Checks how the container fills a constructor's parameters (by reference, by Ref, lazily and with
 * the container itself) and what it calls on the object afterwards.
 */
#include <doctest/doctest.h>

#include "core/IClassFactory.h"
#include "core/IoC.h"
#include "core/IoCUtility.h"
#include "core/LazyInjection.h"
#include "core/TheGame.h"
#include "core/UnresolvedDependencyError.h"
#include "libs/base/Console.h"
#include "libs/base/MainThread.h"
#include "libs/base/PerRun.h"

namespace core {
namespace {

struct IClock {
  virtual ~IClock() = default;
};
struct IPrices {
  virtual ~IPrices() = default;
};
struct IShop {
  virtual ~IShop() = default;
};
// Shop takes a Ref to it although nothing registers it, and must get an empty one instead of an
// error.
struct IGuild;  // only declared

struct Clock : IClock {};
struct Prices : IPrices {
  explicit Prices(IClock& clock) : clock(clock) {}
  IClock& clock;
};
struct Shop : IShop, IIoCContextReceiver, ICreationListener {
  Shop(const IPrices& prices, Ref<IGuild> guild, LazyInjection<IShop> self, IIoC& ioc,
       const Ref<IClock>& clock)
      : prices(prices), guild(guild), self(self), ioc(ioc), clock(clock) {}
  void SetIoCContext(IIoC& ioc) override { context = &ioc; }
  // Becomes true only if the container already returns this very shop, so it must be stored before
  // OnCreated is called.
  void OnCreated(IIoC& ioc) override { complete = ioc.GetClass<IShop>() == this; }

  const IPrices& prices;
  Ref<IGuild> guild;
  LazyInjection<IShop> self;
  IIoC& ioc;
  Ref<IClock> clock;
  IIoC* context = nullptr;
  bool complete = false;
};

TEST_CASE("a constructor gets what it asks for") {
  IoC ioc;
  // Shop is registered before the things it needs, so they must be looked up at Require, not here.
  ioc.Register<IShop, Shop>();
  ioc.Register<IPrices, Prices>();
  ioc.Register<IClock, Clock>();
  auto& shop = dynamic_cast<Shop&>(ioc.Require<IShop>());
  CHECK(&shop.prices == &ioc.Require<IPrices>());
  CHECK(&dynamic_cast<const Prices&>(shop.prices).clock == shop.clock.get());
  CHECK(!shop.guild);
  CHECK(shop.self.instance() == &shop);
  CHECK(&shop.ioc == &ioc);
  CHECK(shop.context == &ioc);
  CHECK(shop.complete);
}

}  // namespace
}  // namespace core
