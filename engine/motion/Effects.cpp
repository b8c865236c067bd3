/*
 * Draws sparks, lines and trails anew in each frame. A particle system keeps start times and
 * counts; `sparks` computes from them where each spark is now, for the latest burst from Emit and
 * for the stream that runs between Play and Stop. LateFrame hands the result to a graphic on a
 * child object if the system is below a Canvas, or else draws meshes in the scene. LineRenderer
 * and TrailRenderer share DrawBeam, which stretches a box between two points.
 */
#include "engine/motion/Effects.h"

#include <algorithm>

#include "engine/render/FrameRenderer.h"
#include "engine/render/Mesh.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Decorations.h"
#include "libs/base/Clock.h"

namespace engine {
namespace {

// Limits the burst and the stream separately, so one system can show up to 400 sparks.
constexpr int MaxSparks = 200;

// A number from 0 to below 1 that looks random, but is always the same for a spark (`number`) and `step`.
// Each property of sparks uses another `step`; otherwise all big sparks might fly far.
float Scatter(int number, double step) { return float(std::fmod(number * step, 1)); }

}  // namespace

template <class Call>
void ParticleSystem::ForEach(bool withChildren, const Call& call) {
  call(*this);
  if (!withChildren) return;
  for (const Ref<ParticleSystem>& system : object().GetAllInChildren<ParticleSystem>())
    if (system != this) call(*system);
}

void ParticleSystem::Play(bool withChildren) {
  ForEach(withChildren, [](ParticleSystem& system) {
    // A running system keeps its start time. One that doesn't loop and has reached its duration
    // counts as not playing, so it starts again.
    if (system.isPlaying()) return;
    system._playing = true;
    system._startedAt = TheClock().time();
  });
}

void ParticleSystem::Stop(bool withChildren) {
  ForEach(withChildren, [](ParticleSystem& system) {
    // Must come before `_playing` is cleared, because time() returns the old `_playedFor` once it
    // is false.
    system._playedFor = system.time();
    system._playing = false;
  });
}

void ParticleSystem::Clear(bool withChildren) {
  // Ends the burst only. The sparks of a playing stream follow from `_startedAt` and go on.
  ForEach(withChildren, [](ParticleSystem& system) {
    system._particles.clear();
    system._emitted = 0;
  });
}

void ParticleSystem::Emit(int count) {
  if (count <= 0) return;
  // `_particles` grows while bursts follow each other within one life. Drawing uses `_emitted` and
  // `_emittedAt`, which describe just the latest burst.
  if (sinceEmitted() >= _life) _particles.clear();
  _particles.resize(_particles.size() + size_t(count));
  _emitted = count;
  _emittedAt = TheClock().time();
}

// Subtracts as double and narrows afterwards, so that small steps aren't lost when the clock's
// time is large.
float ParticleSystem::sinceEmitted() const { return float(TheClock().time() - _emittedAt); }

bool ParticleSystem::isPlaying() const { return _playing && (_loops || time() < _duration); }

float ParticleSystem::time() const {
  if (!_playing) return _playedFor;
  auto played = float(TheClock().time() - _startedAt);
  return _loops ? Repeat(played, _duration) : std::min(played, _duration);
}

void ParticleSystem::Enabled() {
  if (_autoPlay) Play(false);
}

// ---- drawing. The position of a spark isn't stored: it is computed from the spark's number and the time.

std::vector<ParticleSystem::Spark> ParticleSystem::sparks() const {
  std::vector<Spark> all;
  auto add = [&](int number, float age, float life) {
    if (age >= 0 && age < life) all.push_back(SparkAt(number, age, life));
  };
  // Comes before the check of isPlaying: a burst is shown even if the system is stopped.
  if (float age = sinceEmitted(); age < _life)
    for (int i = 0; i < std::min(_emitted, MaxSparks); ++i) add(i, age, _life);
  if (!isPlaying() || _life <= 0) return all;
  double played = TheClock().time() - _startedAt;
  for (int i = 0, count = std::min(_count, MaxSparks); i < count; ++i) {
    // How many lives this spark has had. Each spark starts i / count of a life late, which spreads
    // the stream evenly. With 10 sparks of 2 seconds, spark 5 has had 2 - 0.5 = 1.5 lives after 4
    // seconds: it gets number 15 and age 1. A negative result means that it hasn't started yet.
    // The new number in each life gives it another path; numbers repeat after 64 lives.
    double lives = played / _life - double(i) / count;
    if (!_loops)
      add(i, float(played), std::min(_life, _duration) * (1 - 0.3f * Scatter(i, 0.3178)));
    else if (lives >= 0)
      add(i + count * int(std::fmod(lives, 64)), float(std::fmod(lives, 1)) * _life, _life);
  }
  return all;
}

ParticleSystem::Spark ParticleSystem::SparkAt(int number, float age, float life) const {
  // Fast at first, then slower: at half its life a spark has covered 0.875 of its distance.
  float part = age / life, slowing = 1 - (1 - part) * (1 - part) * (1 - part);
  // Tilts the direction out of the xy plane by up to 70 degrees, then turns it around the z axis
  // by any angle.
  Vector3 way = Quaternion::FromEuler(0, 0, 360 * Scatter(number, 0.618034)) *
                (Quaternion::FromEuler(0, 140 * Scatter(number, 0.4142) - 70, 0) * Vector3::Right());
  float far = _reach * (0.45f + 0.55f * Scatter(number, 0.7549)) * slowing;
  // Grows to full size in the first eighth of the life, then shrinks to 0 at its end.
  float swell = std::min(part * 8, 1.0f) * (1 - part * part * part);
  return {.place = way * far + Vector3::Up() * (_rise * part * part),
          .size = _size * (0.6f + 0.6f * Scatter(number, 0.5698)) * swell,
          .turn = 360 * Scatter(number, 0.2361) + 160 * age,
          .color = _colors.empty() ? Color() : _colors[size_t(number) % _colors.size()]};
}

void ParticleSystem::LateFrame() {
  if (!TheFrameRenderer().isShown()) return;
  std::vector<Spark> now = sparks();
  // The graphic is made when there are first sparks to show, so a system that stays quiet adds no
  // child object.
  if (!now.empty() && !_graphic) {
    if (!object().GetInParents<Canvas>()) return ShowInScene(now);
    constexpr const char* name = "~sparks";  // this child exists already if the object was copied
    Ref<SceneObject> holder = object().Find(name);
    _graphic = (holder ? holder : SceneObject::Create(name, &object()))->GetOrAdd<SparkGraphic>();
  }
  // Also called with an empty list, or else the last sparks would stay on the canvas.
  if (_graphic) _graphic->Show(std::move(now));
}

void ParticleSystem::ShowInScene(const std::vector<Spark>& sparks) const {
  Ref<Mesh> mesh = Mesh::Sculpted("ball #FFFFFF 1 at 0 0 0 sides 6 glows");
  ShaderValues look;
  for (const Spark& spark : sparks) {
    // A spark's place is relative to this object, so moving the object moves its living sparks
    // too.
    Matrix place =
        transform().toWorld() * Matrix::Placing(spark.place, Quaternion::FromEuler(spark.turn, spark.turn, 0),
                                                Vector3::One() * spark.size);
    look.SetColor("_Color", spark.color);
    TheFrameRenderer().DrawMesh(mesh, 0, {}, {&place, 1}, look, object().layer());
  }
}

// ---- LineRenderer and TrailRenderer

namespace {

void DrawBeam(const Vector3& from, const Vector3& to, float width, const Color& color, int layer) {
  // Two equal points give no direction to look in.
  if (from == to || !TheFrameRenderer().isShown()) return;
  // Only the z axis is stretched by the distance. For a beam of length 4, the box's centre at z
  // 0.5 lands at 2, the middle.
  Matrix place = Matrix::Placing(from, Quaternion::Looking(to - from), {width, width, Distance(from, to)});
  ShaderValues look;
  look.SetColor("_Color", color);
  TheFrameRenderer().DrawMesh(Mesh::Sculpted("box #FFFFFF 1 at 0 0 0.5 round 0 glows"), 0, {}, {&place, 1},
                              look, layer);
}

}  // namespace

void LineRenderer::LateFrame() {
  // Starts at 1 because each beam needs a point before it; with fewer than two points nothing is
  // drawn.
  for (size_t i = 1; i < points.size(); ++i)
    DrawBeam(points[i - 1], points[i], width, Lerp(startColor, endColor, 0.5f), object().layer());
}

void TrailRenderer::AddPoint(const Vector3& point) {
  _points.push_back(point);
  _addedAt = TheClock().time();
}

void TrailRenderer::LateFrame() {
  auto age = float(TheClock().time() - _addedAt);
  // One beam, from the object to the latest point, which gets thinner: with `_time` 0.5 and age
  // 0.2 it has 60% of its width. If `_time` is 0, `age < _time` fails before the division.
  if (!_points.empty() && age < _time)
    DrawBeam(transform().position(), _points.back(), _width * (1 - age / _time), _color, object().layer());
}

}  // namespace engine
