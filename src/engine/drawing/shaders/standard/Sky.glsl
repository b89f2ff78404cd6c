// A sky of two colours that meet at the horizon.
color _Top = #CDE8F8
color _Horizon = #FFF6E4
cull none
write color
--- vertex
void finish() { gl_Position.z = gl_Position.w; }
---
vec4 paint() {
    float height = clamp(normalize(world - eyeAt.xyz).y * 1.6, 0.0, 1.0);
    return vec4(mix(toPicture(_Horizon.rgb), toPicture(_Top.rgb), height), 1.0);
}
