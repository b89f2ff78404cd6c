// Before the round screen of a stage: rays in two near tones turn slowly, and now and then a ring runs outwards. It comes before the scenery, so that nothing is painted twice.
color _Color1 = #5648B8
color _Color2 = #4A3DA6
queue 2390
cull back
--- vertex
const vec2 middle = vec2(0.0, 1.3);
void bend(inout vec3 point, inout vec3 normal) {
    float turn = 0.06 * eyeAt.w, s = sin(turn), c = cos(turn);
    vec2 at = point.xy - middle;
    point.xy = middle + vec2(c * at.x - s * at.y, s * at.x + c * at.y);
    extra.xy = at;
}
---
vec4 paint() {
    float ring = 1.0 - smoothstep(0.0, 0.16, abs(length(extra.xy) - 2.4 * fract(0.11 * eyeAt.w)));
    vec3 own = mix(_Color1.rgb, _Color2.rgb, step(0.005, uv.x));
    return seen(own * (1.0 + 0.35 * ring), 1.0);
}
