// Light that can be seen in the air: bright where it begins, soft at its sides.
color _GlobalColor = #FFFFFF
// another colour than its own
keyword _GLOBAL_COLOR
blend add
cull back
--- vertex
// Those with a time of their own swing slowly below their lamp.
void bend(inout vec3 point, inout vec3 normal) {
    point.x += step(0.01, uv.x) * (1.0 - color.a) * 0.45 * sin(0.7 * eyeAt.w + 6.2832 * uv.x);
}
---
vec4 paint() {
#ifdef _GLOBAL_COLOR
    vec3 own = toPicture(_GlobalColor.rgb);
#else
    vec3 own = color.rgb;
#endif
    float facing = max(dot(normalize(normal), normalize(eyeAt.xyz - world)), 0.0);
    return vec4(own, 0.3 * facing * facing * color.a);
}
