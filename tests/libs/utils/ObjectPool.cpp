/*
 * Follows items through a pool by means of a workshop that makes them and logs each call the pool
 * makes to it. The pool hands out references while the workshop keeps the objects, so an item can
 * vanish behind the pool's back. A second case looks pools up by id and item type.
 */
#include "libs/utils/ObjectPool.h"

#include <doctest/doctest.h>

#include "libs/utils/PoolsRepository.h"

namespace utils {
namespace {

struct Lamp : Tracked {
  int number = 0;
};

// Makes lamps, and records the pool's calls.
struct Workshop : IObjectFactory<Lamp>, IObjectDisposer<Lamp>, IPoolObjectInitializer<Lamp> {
  Ref<Lamp> CreateObject() override {
    lamps.push_back(std::make_unique<Lamp>());
    // Numbers start at 1 and follow the size of the list, whose emptied places still count.
    lamps.back()->number = int(lamps.size());
    Note("made", lamps.back().get());
    return lamps.back().get();
  }
  // Only logs; the lamp itself lives on until its place in `lamps` is reset.
  void DisposeItem(Ref<Lamp> lamp) override { Note("disposed", lamp); }
  void UseObject(Ref<Lamp> lamp, bool newlyCreated) override { Note(newlyCreated ? "new" : "used", lamp); }
  void ReleaseObject(Ref<Lamp> lamp) override { Note("released", lamp); }

  void Note(const char* what, Ref<Lamp> lamp) { log += Format("{0} {1}, ", what, lamp->number); }
  std::string TakeLog() { return std::exchange(log, ""); }

  std::vector<std::unique_ptr<Lamp>> lamps;
  std::string log;
};

TEST_CASE("a pool returns the item that came back last, and makes new ones only if it is empty") {
  auto workshop = std::make_shared<Workshop>();
  ObjectPool<Lamp> pool(workshop, workshop, workshop.get());
  pool.SetAvalibleObjectsCount(2);
  // The declarators run from left to right. Lamp 2 was made last, so it comes out first and is
  // `second`; lamp 1 is `first`. The pool is then empty, so lamp 3 is made and reported as new,
  // while the two made in advance are reported as used.
  Ref<Lamp> second = pool.GetItem(), first = pool.GetItem(), third = pool.GetItem();
  CHECK(workshop->TakeLog() == "made 1, made 2, used 2, used 1, made 3, new 3, ");
  pool.PutItem(first);
  pool.PutItem(second);
  pool.PutItem(third);
  // Shrinking takes from the same end as GetItem(): lamps 3 and 2 go, and lamp 1 stays.
  pool.SetAvalibleObjectsCount(1);
  CHECK(workshop->TakeLog() == "released 1, released 2, released 3, disposed 3, disposed 2, ");

  workshop->lamps[0].reset();  // a lamp is destroyed outside the pool
  // The remaining lamp is dead, so it isn't counted and the next request makes number 4.
  CHECK(pool.AvalibleItems() == 0);
  CHECK(pool.GetItem()->number == 4);
  // A reference to a destroyed lamp is treated like a missing argument.
  CHECK_THROWS_AS(pool.PutItem(first), ArgumentMissingError);

  pool.Dispose();
  CHECK_THROWS_WITH_AS(pool.PutItem(second), "Pool is disposed", DisposedError);
  CHECK_THROWS_AS(pool.Dispose(), DisposedError);
  CHECK_THROWS_AS(ObjectPool<Lamp>(workshop, nullptr, nullptr), ArgumentMissingError);
}

TEST_CASE("a repository finds a pool only by its id and the right type") {
  auto workshop = std::make_shared<Workshop>();
  auto pool = std::make_shared<ObjectPool<Lamp>>(workshop, workshop, workshop.get());
  PoolsRepository<std::string> pools;
  pools.AddPool("lamps", pool);
  CHECK(pools.GetPool<Lamp>("lamps") == pool);
  // The item type must match exactly; a base class of Lamp isn't enough.
  CHECK_FALSE(pools.HasInPool<Tracked>("lamps"));
  CHECK_THROWS_WITH_AS(pools.GetPool<Workshop>("lamps"), doctest::Contains("Wrong pool type"),
                       ItemNotFoundExcetion);
  CHECK_THROWS_WITH_AS(pools.AddPool("lamps", pool), "pool with id:lamps already exist",
                       ItemAlreadyExistException);
  pools.RemovePool("lamps");
  CHECK_THROWS_WITH_AS(pools.GetPool<Lamp>("lamps"), "pool with key: lamps not exist", ItemNotFoundExcetion);
  // Removing a pool from the repository doesn't dispose of it.
  CHECK(pool->GetItem());
}

}  // namespace
}  // namespace utils
