// The light of a lamp on the floor. It leaves out what lies behind things, as the lamp sees them.
texture _LightDepthTex = white
matrix _LightVP
float _LightFar = 10
blend alpha
---
vec4 paint() {
    vec4 at = _LightVP * vec4(world, 1.0);
    vec2 seen = at.xy / at.w * 0.5 + 0.5, dot = 0.7 / vec2(textureSize(_LightDepthTex, 0));
    float reach = (at.w - 0.06) / _LightFar, open = 0.0;
    for (int i = 0; i < 4; i++)
        open += step(reach, texture(_LightDepthTex, seen + dot * vec2(i % 2 * 2 - 1, i / 2 * 2 - 1)).r);
    return vec4(color.rgb, 0.25 * open);
}
