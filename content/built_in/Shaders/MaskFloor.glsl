// Leaves only depth: what lies behind it isn't seen, and the camera's picture stays.
write depth
queue 1000
---
vec4 paint() {
    return vec4(0.0);
}
