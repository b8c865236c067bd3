/*
 * Checks the container that makes services on demand, passes them to constructors, and disposes
 * and destroys them. The sample services form a chain: Shop needs Prices, which needs Clock. Some
 * of them append to the shared text events, so that one comparison shows what happened and in
 * which order. Destruction is deferred, so the cases that check it call MainThread::RunPosted()
 * first. The last cases use containers of TheGame, which are filled by the functions given to
 * SetContent().
 */
#include "core/container/IoC.h"

#include <doctest/doctest.h>

#include <string>

#include "core/container/IClassFactory.h"
#include "core/container/IoCUtility.h"
#include "core/container/LazyInjection.h"
#include "core/container/TheGame.h"
#include "core/container/UnresolvedDependencyError.h"
#include "libs/base/Console.h"
#include "libs/base/MainThread.h"

using namespace core;

namespace {

struct Missing;  // neither registered nor defined

struct IClock {
  virtual ~IClock() = default;
};
struct IPrices {
  virtual ~IPrices() = default;
};
struct IShop {
  virtual ~IShop() = default;
};
struct IGuild {
  virtual ~IGuild() = default;
};

std::string events;

// Dispose() adds the name and the destructor adds it with a ~, so the two stages can be told
// apart.
struct Clock : IClock, IDisposable {
  ~Clock() override { events += "~clock "; }
  void Dispose() override { events += "clock "; }
};
struct Prices : IPrices, IDisposable {
  explicit Prices(IClock& clock) : clock(clock) {}
  ~Prices() override { events += "~prices "; }
  void Dispose() override { events += "prices "; }
  IClock& clock;
};
// Its constructor asks for services by reference, by Ref and lazily, and for the container itself.
// LazyInjection lets it ask for IShop, its own interface, without a cycle, since the look-up waits
// until the object is used.
struct Shop : IShop, IIoCContextReceiver, ICreationListener {
  Shop(const IPrices& prices, Ref<Missing> missing, LazyInjection<IShop> self, IIoC& ioc,
       const Ref<IClock>& clock)
      : prices(prices), missing(missing), self(self), ioc(ioc), clock(clock) {}
  void SetIoCContext(IIoC& ioc) override { context = &ioc; }
  // True only if the context was set before this call and the container already returns this
  // object for IShop, not a second one.
  void OnCreated(IIoC& ioc) override { complete = context && ioc.GetClass<IShop>() == this; }

  const IPrices& prices;
  Ref<Missing> missing;
  LazyInjection<IShop> self;
  IIoC& ioc;
  Ref<IClock> clock;
  IIoC* context = nullptr;
  bool complete = false;
};

struct Fixture {
  Fixture() {
    events.clear();
    // Dependents come first here, which shows that the order of registration doesn't matter.
    ioc.Register<IShop, Shop>();
    ioc.Register<IPrices, Prices>();
    ioc.Register<IClock, Clock>();
  }
  IoC ioc;
};

TEST_CASE_FIXTURE(Fixture, "a constructor gets the services that it asks for") {
  int complaints = 0;
  Subscription listening = TheConsole().onLine.Add([&](const ConsoleLine&) { ++complaints; });
  auto& shop = dynamic_cast<Shop&>(ioc.Require<IShop>());
  CHECK(&shop.prices == &ioc.Require<IPrices>());
  CHECK(&dynamic_cast<const Prices&>(shop.prices).clock == shop.clock.get());
  CHECK_FALSE(shop.missing);
  CHECK(shop.self.instance() == &shop);
  CHECK(&shop.ioc == &ioc);
  CHECK(shop.context == &ioc);
  CHECK(shop.complete);
  CHECK(complaints == 0);  // an optional service that nobody has registered is no error
}

// Services that can't be made.
struct Guild : IGuild {
  // IPrices can be made, so the error has to come from the second parameter.
  Guild(IPrices&, Missing&) {}
};
struct Chicken : IShop {
  explicit Chicken(IGuild&) {}
};
struct Egg : IGuild {
  explicit Egg(IShop&) {}
};
// Accepts an empty guild, so it is made although the guild's failure is still reported.
struct Hopeful : IShop {
  explicit Hopeful(Ref<IGuild> guild) : guild(guild) {}
  Ref<IGuild> guild;
};

TEST_CASE("a service that can't be made is empty, and one error names the whole chain") {
  IoC ioc;
  ioc.Register<IPrices, Prices>();
  ioc.Register<IClock, Clock>();
  std::string error;
  bool isMade = false;
  SUBCASE("not registered") { error = "IShop"; }
  SUBCASE("it requires a service that isn't registered") {
    ioc.Register<IShop, Chicken>();
    ioc.Register<IGuild, Guild>();
    error = "Missing, needed by IGuild, needed by IShop";
  }
  SUBCASE("two services require each other") {
    ioc.Register<IShop, Chicken>();
    ioc.Register<IGuild, Egg>();
    // Chicken needs IGuild, Egg needs IShop, and that is already being made. The chain is read
    // from the innermost service outwards.
    error = "IShop, which needs itself, needed by IGuild, needed by IShop";
  }
  SUBCASE("a Ref may stay empty") {
    ioc.Register<IShop, Hopeful>();
    ioc.Register<IGuild, Guild>();
    error = "Missing, needed by IGuild, needed by IShop";
    isMade = true;
  }

  std::vector<std::string> lines;
  Subscription listening =
      TheConsole().onLine.Add([&](const ConsoleLine& line) { lines.push_back(line.text); });
  Ref<IShop> shop = ioc.GetClass<IShop>();
  CHECK(bool(shop) == isMade);
  // A chain of failures gives one line in total, not one for each service in it.
  REQUIRE(lines.size() == 1);
  CHECK(lines[0].ends_with("::" + error));
  if (!isMade) CHECK_THROWS_AS(ioc.Require<IShop>(), UnresolvedDependencyError);
}

TEST_CASE("a service that is registered under two interfaces is made once") {
  events.clear();
  struct Both : IClock, IGuild, ICreationListener, IDisposable {
    void OnCreated(IIoC&) override { events += "created "; }
    void Dispose() override { events += "disposed "; }
  };
  IoC ioc;
  // RegisterAs ties an interface to the service Both, so the three types lead to the same object.
  ioc.Register<Both, Both>();
  ioc.RegisterAs<IClock, Both>();
  ioc.RegisterAs<IGuild, Both>();
  CHECK(&ioc.Require<IClock>() == &ioc.Require<Both>());
  Ref<IGuild> guild = ioc.GetClass<IGuild>();
  CHECK(guild == &ioc.Require<Both>());
  ioc.ForAll<IGuild>([](IGuild&) { events += "told "; });
  // Removing it under one interface removes the shared object: the Ref obtained under another
  // becomes empty, and Dispose() runs once.
  ioc.Remove<IClock>();
  CHECK_FALSE(guild);
  CHECK(events == "created told disposed ");
}

TEST_CASE("a failed look-up is remembered, a failed constructor isn't") {
  IoC ioc;
  // This look-up comes before the registration, and its empty result still holds afterwards.
  CHECK_FALSE(ioc.GetClass(ServiceType::Of<IClock>(), true));
  ioc.Register<IClock, Clock>();
  CHECK_FALSE(ioc.GetClass<IClock>());

  // Static because a local class can't use the function's automatic variables; assigned separately
  // so that it is true at each run.
  static bool fails;
  fails = true;
  struct Moody : IGuild {
    Moody() {
      if (fails) throw IoError("not now");
    }
  };
  ioc.Register<IGuild, Moody>();
  CHECK_THROWS_AS(ioc.GetClass<IGuild>(), IoError);
  fails = false;
  CHECK(ioc.GetClass<IGuild>());
}

TEST_CASE_FIXTURE(Fixture,
                  "cleared services are disposed at once, no longer found, and destroyed a frame later") {
  Ref<IPrices> prices = ioc.GetClass<IPrices>();
  // One is used before the container is cleared and one isn't; both have to be empty afterwards.
  LazyInjection<IPrices> lazy(ioc), unused(ioc);
  CHECK(lazy.instance() == prices);
  ioc.ClearInstances();
  CHECK(events == "clock prices ");  // disposed in the order in which they were made
  CHECK_FALSE(prices);
  CHECK_FALSE(lazy);
  CHECK_FALSE(unused);  // an old injection doesn't make the service again
  MainThread::RunPosted();
  CHECK(events == "clock prices ~prices ~clock ");  // a service is destroyed before those that it refers to

  events.clear();
  LazyInjection<IClock> clock(ioc);
  ioc.GetClass<IPrices>();
  CHECK(clock);
  ioc.Remove<IClock>();
  MainThread::RunPosted();
  CHECK(events == "clock ");  // the clock isn't destroyed while the prices refer to it
  CHECK_FALSE(clock);
  // Remove() drops the object but not the registration, so a new clock is made.
  CHECK(ioc.GetClass<IClock>());
}

TEST_CASE_FIXTURE(Fixture, "Instantiate makes a new object at each call") {
  CHECK(ioc.CreateClass<IClock>() != ioc.CreateClass<IClock>());
  ioc.Register<ISmartFactory<IPrices>, SmartFactory<IPrices, Prices>>();
  auto& factory = ioc.Require<ISmartFactory<IPrices>>();
  CHECK(factory.Create() != factory.Create());
}

TEST_CASE_FIXTURE(Fixture, "all services of an interface are found in the order in which they were made") {
  struct ISpecialClock : IClock {};
  struct SpecialClock : ISpecialClock {};
  // Registered as ISpecialClock alone, it is still found as an IClock. It is made first; the shop
  // then brings in the ordinary clock.
  ioc.Register<ISpecialClock, SpecialClock>();
  ioc.GetClass<ISpecialClock>();
  ioc.GetClass<IShop>();
  std::vector<IClock*> clocks;
  ioc.ForAll<IClock>([&](IClock& clock) { clocks.push_back(&clock); });
  CHECK(clocks == std::vector<IClock*>{&ioc.Require<ISpecialClock>(), &ioc.Require<IClock>()});
}

struct View : Tracked {};
struct OtherView : Tracked {};
struct Presenter {
  Presenter(IClock& clock, View& view, Ref<OtherView> other) : clock(clock), view(view), other(other) {}
  IClock& clock;
  View& view;
  Ref<OtherView> other;
};

TEST_CASE_FIXTURE(Fixture, "a presenter gets services, and its additional arguments in order") {
  View view;
  OtherView other;
  Ref<View> reference(&view);
  // The additional arguments fill the parameters in order: the Ref serves as View&, the object as
  // a Ref to OtherView, and the surplus events is ignored. If the second is left out, its Ref
  // stays empty; in the wrong order the call throws.
  auto presenter = IoCUtility::InstantiateWithDependencies<Presenter>(ioc, reference, other, events);
  CHECK(&presenter->clock == &ioc.Require<IClock>());
  CHECK(&presenter->view == &view);
  CHECK(presenter->other == &other);
  CHECK_FALSE(IoCUtility::InstantiateWithDependencies<Presenter>(ioc, view)->other);
  CHECK_THROWS_WITH(IoCUtility::InstantiateWithDependencies<Presenter>(ioc, other, view),
                    "'View' not IsInstanceOfType");
}

TEST_CASE("the outpost's container lasts until it is released") {
  TheGame::SetContent({.outpost = [](IIoC& ioc) { ioc.Register<IClock, Clock>(); }});
  CHECK_FALSE(TheGame::IsOutpostExists());
  Ref<IClock> clock = TheGame::outpostIoC().GetClass<IClock>();
  CHECK(clock);
  LazyInjection<IClock> lazy(TheGame::outpostIoC());
  TheGame::ReleaseOutpost();
  MainThread::RunPosted();
  CHECK_FALSE(clock);
  CHECK_FALSE(lazy);
  CHECK_FALSE(TheGame::IsOutpostExists());
  // After a release, the next call makes and fills a new container.
  CHECK(TheGame::outpostIoC().GetClass<IClock>());
}

TEST_CASE("services of a visited shop or outpost may be missing, and others may keep only a Ref to them") {
  auto fill = [](IIoC& ioc) {
    ioc.Register<IClock, Clock>();
    ioc.Register<IPrices, Prices>();
  };
  TheGame::SetContent({.temporary = fill, .outpost = fill});
  struct Careful {
    explicit Careful(Ref<IPrices> prices) : prices(prices) {}
    Ref<IPrices> prices;
  };
  int complaints = 0;
  Subscription listening = TheConsole().onLine.Add([&](const ConsoleLine&) { ++complaints; });
  for (IIoC* ioc : {&TheGame::temporaryIoC(), &TheGame::outpostIoC()}) {
    CHECK_FALSE(ioc->GetClass<IGuild>());
    CHECK(complaints == 0);
    CHECK(IoCUtility::InstantiateWithDependencies<Careful>(*ioc)->prices);
    // Prices keeps an IClock& that can't tell when the clock is gone, so making one outside the
    // container is refused. Careful holds a Ref, which becomes empty instead.
    CHECK_THROWS_AS(IoCUtility::InstantiateWithDependencies<Prices>(*ioc), InvalidOperationError);
    CHECK_THROWS_AS(ioc->CreateClass<IPrices>(), InvalidOperationError);
  }
}

}  // namespace
