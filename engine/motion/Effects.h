#pragma once

#include <vector>

#include "engine/Math.h"
#include "engine/scene/Component.h"

namespace engine {

class SparkGraphic;

// Shows a burst of sparks, or a steady stream of sparks if `_loops` is set. If the object is below a canvas,
// the sparks are drawn on the canvas, and SparkGraphic enlarges their sizes and distances.
class ParticleSystem : public Component {
 public:
  struct Particle {
    Vector3 velocity;
    Vector4 customData;
  };

  // What a particle looks like in the current frame.
  struct Spark {
    Vector3 place;  // relative to the object
    float size, turn;
    Color color;
  };

  // `withChildren` includes the particle systems below the object.
  void Play(bool withChildren = true);
  void Stop(bool withChildren = true);
  void Clear(bool withChildren = true);
  void Emit(int count);  // an extra burst, even if the system isn't playing

  bool isPlaying() const;
  float time() const;  // seconds since the start of the current loop
  float duration() const { return _duration; }
  // The particles that Emit has made. They stay in the list after fading, until the next Emit or Clear.
  std::vector<Particle>& particles() { return _particles; }
  std::vector<Spark> sparks() const;

 protected:
  void Enabled() override;
  void Disabled() override { Stop(false); }
  void LateFrame() override;

 private:
  // Calls `call` for this system and, with `withChildren`, for the particle systems below its object.
  template <class Call>
  void ForEach(bool withChildren, const Call& call);
  Spark SparkAt(int number, float age, float life) const;
  float sinceEmitted() const;
  void ShowInScene(const std::vector<Spark>& sparks) const;

  SETTING(float, _duration, 1);
  SETTING(bool, _loops, false);
  SETTING(bool, _autoPlay, true);  // plays whenever the object is switched on
  SETTING(int, _count, 18);
  // New sparks get these colours in turn.
  SETTING(std::vector<Color>, _colors, Color{1, 0.82f, 0.25f}, Color{1, 0.97f, 0.78f});
  SETTING(float, _size, 0.22f);
  SETTING(float, _life, 0.9f);   // the longest time that a spark is visible, in seconds
  SETTING(float, _reach, 1.3f);  // the longest distance that a spark flies from the centre
  SETTING(float, _rise, 0);      // how far a spark rises until it disappears; a negative number lets it fall

  bool _playing = false;
  double _startedAt = 0;
  float _playedFor = 0;  // what `time()` was when the system was stopped
  std::vector<Particle> _particles;
  double _emittedAt = 0;
  int _emitted = 0;
  Ref<SparkGraphic> _graphic;
};

// A glowing line through `points` of the world. Its colour is the mean of `startColor` and `endColor`.
class LineRenderer : public Component {
 public:
  std::vector<Vector3> points;
  SETTING(Color, startColor);
  SETTING(Color, endColor);
  SETTING(float, width, 0.1f);

 protected:
  void LateFrame() override;
};

// The trail of a shot: a glowing line from its object to the latest point. It gets thinner and disappears.
class TrailRenderer : public Component {
 public:
  void AddPoint(const Vector3& point);
  void Clear() { _points.clear(); }
  const std::vector<Vector3>& points() const { return _points; }

 protected:
  void LateFrame() override;

 private:
  SETTING(Color, _color);
  SETTING(float, _width, 0.1f);
  SETTING(float, _time, 0.25f);  // seconds until the trail has disappeared
  double _addedAt = 0;
  std::vector<Vector3> _points;
};

}  // namespace engine
