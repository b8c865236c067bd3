#pragma once

#include <vector>

#include "engine/Math.h"
#include "engine/scene/Component.h"

namespace engine {

class SparkGraphic;

// A burst of sparks, or a steady stream of them when it loops. If its object lies below a canvas, the sparks
// are drawn on that canvas, and a unit is about a finger's width.
class ParticleSystem : public Component {
 public:
  struct Particle {
    Vector3 velocity;
    Vector4 customData;
  };

  // A particle as it looks now.
  struct Spark {
    Vector3 place;  // relative to the object
    float size, turn;
    Color color;
  };

  // By default these functions include the particle systems below the object.
  void Play(bool withChildren = true);
  void Stop(bool withChildren = true);
  void Clear(bool withChildren = true);
  void Emit(int count);  // an extra burst, also while the system isn't playing

  bool isPlaying() const;
  float time() const;  // how many seconds it has played, at most the duration
  float duration() const { return _duration; }
  // The particles that Emit has made. They are kept until the next burst after they have faded.
  std::vector<Particle>& particles() { return _particles; }
  std::vector<Spark> sparks() const;

 protected:
  void Enabled() override;
  void Disabled() override { Stop(false); }
  void LateFrame() override;

 private:
  // Calls a function for this system and, if wanted, for those below its object.
  template <class Call>
  void ForEach(bool withChildren, const Call& call);
  Spark SparkAt(int number, float age, float life) const;
  float sinceEmitted() const;
  void ShowInScene(const std::vector<Spark>& sparks) const;

  SETTING(float, _duration, 1);
  SETTING(bool, _loops, false);
  SETTING(bool, _autoPlay, true);  // plays whenever the object is switched on
  SETTING(int, _count, 18);
  SETTING(std::vector<Color>, _colors, Color{1, 0.82f, 0.25f}, Color{1, 0.97f, 0.78f});  // in turn
  SETTING(float, _size, 0.22f);
  SETTING(float, _life, 0.9f);   // seconds that each spark lives; a burst is over within the duration
  SETTING(float, _reach, 1.3f);  // how far the sparks fly to all sides
  SETTING(float, _rise, 0);      // how far the sparks rise in the end; below 0 they fall

  bool _playing = false;
  double _startedAt = 0;
  float _playedFor = 0;  // how long it had played when it was stopped
  std::vector<Particle> _particles;
  double _emittedAt = 0;
  int _emitted = 0;
  Ref<SparkGraphic> _graphic;
};

// A glowing line through points of the world. Its colour is the mean of the two colours.
class LineRenderer : public Component {
 public:
  std::vector<Vector3> points;
  SETTING(Color, startColor);
  SETTING(Color, endColor);
  SETTING(float, width, 0.1f);

 protected:
  void LateFrame() override;
};

// The trail of a projectile: a glowing line from its object to the latest point, which gets thinner and
// disappears.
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
