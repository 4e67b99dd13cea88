#pragma once

#include <algorithm>
#include <cmath>

namespace demo::car {

inline constexpr float Turn = 6.2831853f, Degree = Turn / 360; // in radians

// Metres; x points forward, y to the car's left, z up. The ground is z = 0.
struct Vec3 {
    float x = 0, y = 0, z = 0;

    friend Vec3 operator+(Vec3 a, Vec3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
    friend Vec3 operator-(Vec3 a, Vec3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
    friend Vec3 operator*(Vec3 a, Vec3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
    friend Vec3 operator*(Vec3 a, float k) { return {a.x * k, a.y * k, a.z * k}; }
    friend Vec3 operator*(float k, Vec3 a) { return a * k; }
    friend Vec3 operator/(Vec3 a, float k) { return a * (1 / k); }
    Vec3 operator-() const { return {-x, -y, -z}; }
    Vec3 &operator+=(Vec3 b) { return *this = *this + b; }
};

inline float dot(Vec3 a, Vec3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
inline Vec3 cross(Vec3 a, Vec3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
inline float length(Vec3 a) { return std::sqrt(dot(a, a)); }
inline Vec3 normalized(Vec3 a) { return a * (1 / std::max(length(a), 1e-12f)); }
inline Vec3 reflected(Vec3 ray, Vec3 normal) { return ray - normal * (2 * dot(ray, normal)); }

// Much faster than std::hypot, and nothing here is large enough to need that.
inline float norm(float x, float y) { return std::sqrt(x * x + y * y); }

inline float clamp01(float v) { return std::clamp(v, 0.0f, 1.0f); }
inline float mix(float a, float b, float t) { return a + (b - a) * t; }
inline Vec3 mix(Vec3 a, Vec3 b, float t) { return a + (b - a) * t; }

// 0 below from, 1 above to, smooth between.
inline float smoothstep(float from, float to, float v) {
    const float t = clamp01((v - from) / (to - from));
    return t * t * (3 - 2 * t);
}

// The larger (smaller) of two distances with the edge between them rounded over about radius.
inline float roundMax(float a, float b, float radius) {
    const float h = std::max(radius - std::abs(a - b), 0.0f) / radius;
    return std::max(a, b) + h * h * h * radius / 6;
}
inline float roundMin(float a, float b, float radius) { return -roundMax(-a, -b, radius); }

// 0 for v << 0, v for v >> 0; softness is the width of the bend.
inline float ramp(float v, float softness) { return 0.5f * (v + std::sqrt(v * v + softness * softness)); }

} // namespace demo::car
