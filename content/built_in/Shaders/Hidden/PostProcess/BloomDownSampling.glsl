// What is brighter than a threshold, with a soft knee below it.
texture _MainTex = white
// from, where the knee begins, its width, its steepness
vector _Threshold
blend none
cull none
---
vec4 paint() {
    vec3 c = texture(_MainTex, uv).rgb;
    float bright = max(c.r, max(c.g, c.b));
    float knee = clamp(bright - _Threshold.y, 0.0, _Threshold.z);
    float over = max(knee * knee * _Threshold.w, bright - _Threshold.x);
    return vec4(c * max(over, 0.0) / max(bright, 0.0001), 1.0);
}
