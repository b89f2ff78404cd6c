// How far everything is from a light, as a share of its reach.
float _LightFar = 10
---
vec4 paint() {
    return vec4(1.0 / (gl_FragCoord.w * _LightFar));
}
