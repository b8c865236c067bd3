/*
 * Checks single tweens, sequences of them, and the shortcuts that move, colour or type things.
 * Building a tween or a sequence only registers it: the frame loop advances it, and the returned
 * object is a handle to it. Most tests step the loop by chosen times and compare a Thing's value,
 * or the words in a Log, with what the time played should give. Long frames matter as much as
 * short ones, since callbacks must keep their order when many fall into one frame.
 */
#include "engine/motion/Tweens.h"

#include <doctest/doctest.h>

#include <string>

#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "libs/base/Clock.h"
#include "libs/base/Console.h"
#include "libs/base/Errors.h"
#include "tests/support/ExpectErrors.h"

using namespace engine;

namespace {

void Step(double seconds, int frames = 1) { TheFrameLoop().Step(seconds, frames); }

// Records which callbacks were called.
struct Log {
  std::string text;
  // The returned function keeps a pointer to this log, so the log has to outlive the tweens that
  // call it.
  auto Note(const char* word) {
    return [this, word] { text += (text.empty() ? "" : " ") + std::string(word); };
  }
};

// Being Tracked lets a tween notice that its target is destroyed.
struct Thing : Tracked {
  float value = 0;
  // The value is read through a function and not passed in, so the tween can pick up its start
  // value late. The linear ease keeps the expected numbers simple shares of the way.
  Tween To(float goal, float seconds) {
    return TweenValue(
               this, [this] { return value; }, goal, seconds, [this](float now) { value = now; })
        .SetEase(Ease::linear);
  }
};

}  // namespace

TEST_CASE("a tween begins at the value that it finds after its delay") {
  Thing thing;
  Log log;
  Tween tween = thing.To(10, 2).SetDelay(1).OnStart(log.Note("start")).OnComplete(log.Note("end"));
  Step(0.5);
  // Changes the value during the delay. The tween must start from this 6: two seconds after it was
  // built, half of its way to 10 is done, which gives 8.
  thing.value = 6;
  CHECK(log.text == "");
  Step(1.5);
  CHECK(thing.value == doctest::Approx(8));
  CHECK(log.text == "start");
  CHECK(tween.isPlaying());
  Step(7);
  CHECK(thing.value == 10);
  CHECK(log.text == "start end");
  // A tween that isn't kept is dropped when it completes, and its handle becomes inactive.
  CHECK_FALSE(tween.isActive());

  // A tween that is over ignores further calls.
  tween.Restart();
  tween.Complete();
  tween.Kill();
  Step(1);
  CHECK(log.text == "start end");
}

TEST_CASE("the frame in which a tween is built doesn't count") {
  Thing thing;
  // Builds the tween in the middle of a frame. If the 5 seconds of that frame counted, the tween
  // would be over at once.
  Subscription build = TheFrameLoop().at(FramePhase::home).Add([&] { thing.To(10, 1); });
  Step(5);
  // Otherwise each further frame would add another tween.
  build.End();
  CHECK(thing.value == 0);
  Step(0.5);
  CHECK(thing.value == doctest::Approx(5));
}

TEST_CASE("tweens move, scale and turn an object") {
  Ref<SceneObject> object = SceneObject::Create("card");
  Transform& transform = object->transform();
  transform.SetLocalPosition({1, 2, 3});

  TweenLocalMove(object, Axis::z, 9, 1);
  TweenScale(object, 3, 1).From(1).SetEase(Ease::linear);
  SUBCASE("turning the shortest way") {
    // From 0 to 350 degrees the shortest way is 10 degrees backwards, so the middle is 355 and not
    // 175.
    TweenLocalRotate(object, {0, 350, 0}, 1).SetEase(Ease::linear);
    Step(0.5);
    CHECK(transform.localEuler() == Vector3(0, 355, 0));
  }
  SUBCASE("turning by whole turns") {
    // Here the angles are taken as they are: a quarter of 720 degrees is 180.
    TweenLocalAngles(object, {0, 0, 720}, 1).SetEase(Ease::linear);
    Step(0.25);
    CHECK(transform.localEuler().z == doctest::Approx(180));
    // Brings this case to 0.5 seconds like the other one, for the check of the scale below:
    // halfway from 1 to 3 is 2.
    Step(0.25);
  }
  CHECK(transform.localScale() == Vector3(2, 2, 2));
  Step(1);
  CHECK(transform.localPosition() == Vector3(1, 2, 9));
  CHECK(transform.localScale() == Vector3(3, 3, 3));
}

TEST_CASE("punches and shakes end at the start value") {
  Ref<SceneObject> object = SceneObject::Create("card");
  Transform& transform = object->transform();
  transform.SetLocalPosition({1, 2, 3});
  TweenPunchScale(object, {0.5f, 0.5f, 0.5f}, 0.5f);
  TweenShake(object, {5, 5, 0}, 0.5f);
  Step(0.1);
  CHECK(transform.localScale().x > 1.3f);
  CHECK(Distance(transform.localPosition(), {1, 2, 3}) > 2);
  // The shake has no strength along z, so z must not change at all.
  CHECK(transform.localPosition().z == 3);
  Step(1);
  CHECK(transform.localScale() == Vector3::One());
  CHECK(transform.localPosition() == Vector3(1, 2, 3));
}

TEST_CASE("a path leads through all its points") {
  Ref<SceneObject> object = SceneObject::Create("star");
  PathType type = PathType::linear;
  SUBCASE("straight") {}
  SUBCASE("curved") { type = PathType::curved; }
  // Three seconds match the 300 frames below, so the last point is reached in the final frame.
  TweenPath(object, {{1, 0}, {1, 1}, {0, 1}}, 3, type).SetEase(Ease::linear);
  float nearest = 9;
  for (int i = 0; i < 300; ++i) {
    Step(0.01);
    // (1, 1) is a point in the middle of the path. Keeping the smallest distance shows whether the
    // object ever came there, and not only that it ended well.
    nearest = std::min(nearest, Distance(object->transform().position(), {1, 1}));
  }
  CHECK(nearest < 0.02f);
  CHECK(object->transform().position() == Vector3(0, 1));
}

TEST_CASE("a sequence keeps its order, whatever the frame rate") {
  double frame = 0;
  SUBCASE("short frames") { frame = 0.05; }
  SUBCASE("a few frames") { frame = 0.7; }
  SUBCASE("one frame") { frame = 100; }

  Log log;
  Thing a, b;
  float seen = 0;
  Sequence sequence(&a);
  // In seconds: `a` runs from 0 to 2 and `b` joins it from 0 to 1. At 2 the callback sets `b` to
  // 100, and from there `b` runs to 0 until 3. The pause ends at 4, where "end" is noted. Insert()
  // takes a time of its own and leaves the end of the sequence where it is.
  sequence.Append(log.Note("begin"))
      .Append(a.To(10, 2).OnComplete(log.Note("a")))
      .Join(b.To(10, 1).OnComplete(log.Note("b")))
      .Append([&] { b.value = 100; })
      .Append(b.To(0, 1).OnComplete(log.Note("b-again")))
      .AppendInterval(1)
      .Append(log.Note("end"))
      .Insert(1.5f, [&] { seen = a.value; })
      .OnComplete(log.Note("complete"));
  CHECK(sequence.duration() == 4);
  CHECK(log.text == "");

  while (sequence) Step(frame);
  CHECK(log.text == "begin b a b-again end complete");
  // At 1.5 of 2 seconds `a` is at 7.5. This holds for a frame of 100 seconds too, so the tweens
  // must be brought to the callback's exact time before it is called.
  CHECK(seen == doctest::Approx(7.5));
  CHECK(a.value == 10);
  CHECK(b.value == 0);
}

TEST_CASE("a sequence inside another one runs all its loops") {
  for (double frame : {0.1, 1.3, 50.0}) {
    CAPTURE(frame);
    Log log;
    Thing thing;
    int updates = 0;
    Sequence blink(&thing);
    // One loop takes 1 second and two take 2. With the pause of 1 the outer sequence lasts 3; its
    // delay isn't part of duration().
    blink.AppendInterval(0.25f)
        .Append(log.Note("on"))
        .AppendInterval(0.75f)
        .Append(log.Note("off"))
        .SetLoops(2);
    Sequence sequence(&thing);
    sequence.AppendInterval(1).Append(blink).Append(log.Note("end")).SetDelay(0.5f).OnUpdate([&] {
      ++updates;
    });
    CHECK(sequence.duration() == 3);
    // Frames that pass while the sequence is paused neither use up its delay nor call OnUpdate().
    sequence.Pause();
    Step(frame, 3);
    CHECK(updates == 0);
    sequence.Play();
    while (sequence) Step(frame);
    CHECK(log.text == "on off on off end");
    CHECK(updates > 0);
  }
}

TEST_CASE("an ease can apply to a whole sequence, and each callback is still called once") {
  Log log;
  Thing thing;
  Sequence sequence(&thing);
  // The ease bends the time of the sequence as a whole. outElastic shoots past the end and swings
  // back, so the value drops by more than 1 from its highest before it settles at 10.
  sequence.Append(thing.To(8, 0.8f))
      .Append(log.Note("late"))
      .Append(thing.To(10, 0.2f))
      .SetEase(Ease::outElastic);
  float highest = 0;
  bool fell = false;
  while (sequence) {
    Step(0.01);
    highest = std::max(highest, thing.value);
    fell = fell || thing.value < highest - 1;
  }
  CHECK(fell);
  CHECK(thing.value == 10);
  CHECK(log.text == "late");
}

TEST_CASE("sequences without duration complete in the next frame") {
  Log log;
  Thing thing;
  // The handle is gone at the end of this statement, but the sequence lives on.
  SUBCASE("an empty one") { Sequence(&thing).OnComplete(log.Note("a b c")); }
  SUBCASE("in order") {
    Sequence(&thing)
        .Append(log.Note("a"))
        .Append(thing.To(5, 0).OnComplete(log.Note("b")))
        .OnComplete(log.Note("c"));
  }
  CHECK(log.text == "");
  // A frame without any time is enough, but nothing is called while the sequence is being built.
  Step(0);
  CHECK(log.text == "a b c");
}

TEST_CASE("after PrependInterval, Join adds a tween that runs during this pause") {
  Log log;
  Thing thing;
  // The pause moves "later" from 0 to 2 seconds. Join() starts with the part added last, which is
  // now the pause, so the tween runs from 0 to 4 and reaches 1 after one second.
  Sequence(&thing).Append(log.Note("later")).PrependInterval(2).Join(thing.To(4, 4));
  Step(1);
  CHECK(thing.value == doctest::Approx(1));
  CHECK(log.text == "");
  Step(1);
  CHECK(log.text == "later");
}

TEST_CASE("a callback may end, pause or complete its own sequence") {
  ExpectErrors expected("broken");
  Log log;
  Thing thing;
  Sequence sequence(&thing);
  // All cases share this beginning: "a" at once, then a second of pause, then the callback that
  // each case adds.
  sequence.Append(log.Note("a"));
  sequence.AppendInterval(1);

  SUBCASE("kill") {
    // "b" falls on the same moment as Kill(), and still it must not be called. The extra frames
    // would show a late call.
    sequence.Append([&] { sequence.Kill(); }).Append(log.Note("b")).OnComplete(log.Note("end"));
    Step(5, 3);
    CHECK(log.text == "a");
    CHECK_FALSE(sequence.isActive());
  }
  SUBCASE("destroy its owner") {
    auto owner = std::make_unique<Thing>();
    // EndWith() ties the sequence to a second owner, which the callback destroys while the
    // sequence is running it.
    sequence.EndWith(owner.get()).Append([&] { owner.reset(); }).Append(log.Note("b"));
    Step(5, 3);
    CHECK(log.text == "a");
  }
  SUBCASE("pause") {
    sequence.Append([&] { sequence.Pause(); }).Append(log.Note("b")).OnComplete(log.Note("end"));
    // The first frame has 4 seconds left when the callback pauses the sequence; they must not
    // carry it on to "b".
    Step(5, 3);
    CHECK(log.text == "a");
    CHECK(sequence.isActive());
    sequence.Play();
    // The sequence goes on right behind the callback that paused it, so a frame without time calls
    // the rest.
    Step(0);
    CHECK(log.text == "a b end");
  }
  SUBCASE("pause after each loop") {
    // The callback is the last step of each loop. The pause holds the sequence between the loops,
    // but after the last loop it doesn't keep "end" from being called.
    sequence.Append([&] { sequence.Pause(); }).SetLoops(2).OnComplete(log.Note("end"));
    Step(5, 3);
    CHECK(log.text == "a");
    sequence.Play();
    Step(5);
    CHECK(log.text == "a a end");
  }
  SUBCASE("complete") {
    // The callbacks that are left are called from within Complete(true), and each of them just
    // once.
    sequence.Append([&] { sequence.Complete(true); }).Append(log.Note("b")).OnComplete(log.Note("end"));
    Step(5, 3);
    CHECK(log.text == "a b end");
  }
  SUBCASE("raise an error") {
    TheConsole().printing = false;
    // The error is reported, but the sequence goes on with its next step.
    sequence.Append([] { throw InvalidOperationError("broken"); }).Append(log.Note("b"));
    Step(5);
    CHECK(log.text == "a b");
  }
}

TEST_CASE("completing a sequence sets all values to their ends") {
  Log log;
  Thing thing;
  Sequence sequence(&thing);
  // Both ways to complete call OnComplete() of the inner tweens and of the sequence. They differ
  // in the callbacks that were appended as steps, which Complete() skips and Complete(true) calls.
  sequence.Append(thing.To(5, 1).OnComplete(log.Note("step")))
      .Append([&] {
        log.Note("inside")();
        // Must have no effect during Complete(true): the second tween still gets to 8.
        sequence.Pause();
      })
      .Append(thing.To(8, 1))
      .OnComplete(log.Note("end"));
  SUBCASE("without the callbacks inside") {
    sequence.Complete();
    CHECK(log.text == "step end");
  }
  SUBCASE("with the callbacks, although one of them pauses the sequence") {
    sequence.Complete(true);
    CHECK(log.text == "step inside end");
  }
  CHECK(thing.value == 8);
  CHECK_FALSE(sequence.isActive());

  Tween endless = thing.To(1, 1).SetLoops(Endless);
  // A tween with endless loops has no end to jump to, so the call changes nothing.
  endless.Complete();
  CHECK(endless.isPlaying());
}

TEST_CASE("an object is no longer moved after it is destroyed or KillTweensOf is called") {
  Log log;
  Thing owner;
  auto thing = std::make_unique<Thing>();
  Tween alone = thing->To(5, 1).OnComplete(log.Note("never"));
  // The sequence belongs to `owner`, so it survives the loss of `thing`. The dead tween keeps its
  // second in the sequence: "next" comes after 1 second and not at once.
  Sequence(&owner)
      .Append(thing->To(5, 1).OnComplete(log.Note("never")))
      .Append(log.Note("next"))
      .OnComplete(log.Note("end"));
  SUBCASE("destroyed") {
    Step(0.5);
    thing.reset();
  }
  SUBCASE("KillTweensOf is called") { KillTweensOf(thing); }
  CHECK_FALSE(alone.isActive());
  // At most 0.6 seconds have passed, so "next" isn't due yet.
  Step(0.1);
  CHECK(log.text == "");
  Step(1);
  CHECK(log.text == "next end");
}

TEST_CASE("each loop of a tween restarts, runs backwards, or continues from the last value") {
  struct Case {
    LoopType type;
    float inSecondLoop, end;
    const char* log;
  };
  // With LoopType::yoyo every second loop runs backwards, without the sequence's callbacks.
  for (Case expected : {Case{LoopType::restart, 2.5f, 10, "turn end turn turn"},
                        Case{LoopType::yoyo, 7.5f, 10, "turn end turn"},
                        Case{LoopType::incremental, 12.5f, 30, "turn end turn turn"}}) {
    CAPTURE(NameOf(expected.type));
    Log log;
    Thing alone, inside;
    // Each loop takes 2 seconds, so 2.5 seconds are a quarter into the second loop: 2.5 when it
    // restarts, 10 - 2.5 = 7.5 backwards, and 10 + 2.5 = 12.5 when it continues.
    alone.To(10, 2).SetLoops(3, expected.type).OnComplete(log.Note("end"));
    Sequence sequence(&inside);
    sequence.Append(inside.To(10, 2)).Append(log.Note("turn")).SetLoops(3, expected.type);
    CHECK(sequence.duration() == 6);
    Step(2.5);
    CHECK(alone.value == doctest::Approx(expected.inSecondLoop));
    CHECK(inside.value == doctest::Approx(expected.inSecondLoop));
    // This one frame finishes both. The tween was built first, so its "end" comes before the
    // remaining turns of the sequence.
    Step(10);
    CHECK(alone.value == doctest::Approx(expected.end));
    CHECK(inside.value == doctest::Approx(expected.end));
    CHECK(log.text == expected.log);
  }
}

TEST_CASE("a tween that is kept can be played again and backwards") {
  Log log;
  Thing thing;
  // SetKept() keeps the tween active after its end, so the same handle can play it again.
  Tween tween = thing.To(10, 1).SetKept().SetDelay(1).OnComplete(log.Note("end"));
  Step(5);
  CHECK((tween.isComplete() && log.text == "end"));
  tween.PlayBackward();
  Step(0.25);
  CHECK(thing.value == doctest::Approx(7.5));
  Step(5);
  // Back at the start the tween stops without calling OnComplete(): the log at the end of the test
  // has one "end" for each time it got to 10.
  CHECK((thing.value == 0 && tween.isActive() && !tween.isPlaying()));
  // The delay isn't waited for again here, so half a second gives 5. Restart() below sets the
  // value back at once and then does wait for it.
  tween.PlayForward();
  Step(0.5);
  CHECK(thing.value == doctest::Approx(5));
  tween.Restart();
  CHECK(thing.value == 0);
  Step(1);
  CHECK(thing.value == 0);
  Step(1);
  CHECK(thing.value == 10);
  CHECK(log.text == "end end");
}

TEST_CASE("the time scale itself can be tweened") {
  Thing thing;
  thing.To(10, 10);
  TheClock().SetTimeScale(0);
  // Without SetUnscaled() the tween would wait for game time, which stands still at a scale of 0.
  // It has no target, so nothing but its end stops it.
  TweenValue(nullptr, 0.0f, 4.0f, 1, [](float scale) { TheClock().SetTimeScale(scale); }).SetUnscaled();
  Step(1);
  CHECK(thing.value == 0);
  // The first frame still ran at a scale of 0 and raised it to 4. This one plays 4 game seconds,
  // so `thing` gets to 4 of 10.
  Step(1);
  CHECK(thing.value == doctest::Approx(4));
}

TEST_CASE("tweens change opacity, colour, position and typed text") {
  // The shortcuts accept this local type, so they need no more than getters and setters with these
  // names on something Tracked.
  struct Label : Tracked {
    float alpha() const { return _alpha; }
    void SetAlpha(float alpha) { _alpha = alpha; }
    Color color() const { return _color; }
    void SetColor(const Color& color) { _color = color; }
    Vector2 anchoredPosition() const { return _position; }
    void SetAnchoredPosition(Vector2 position) { _position = position; }
    float typedPart() const { return _typed; }
    void SetTypedPart(float part) { _typed = part; }

    float _alpha = 1;
    Color _color;
    Vector2 _position{1, 2};
    float _typed = 1;
  } label;
  // `label` lives on the stack, so the Ref points to it without owning it.
  Ref<Label> ref = &label;
  TweenAlpha(ref, 0, 1);
  TweenColor(ref, Color::Black(), 1).SetEase(Ease::linear);
  TweenAnchored(&label, Axis::y, 7, 1);
  TweenTyped(ref, 1);
  // The text has to be hidden at once and not from the first frame on, or it would show in full
  // for a moment.
  CHECK(label._typed == 0);
  Step(0.5);
  CHECK(label._color == Color{0.5f, 0.5f, 0.5f, 1});
  CHECK(label._typed == 0.5f);
  Step(0.5);
  CHECK(label._alpha == 0);
  // A tween of one axis leaves the other as it was.
  CHECK(label._position == Vector2{1, 7});
}
