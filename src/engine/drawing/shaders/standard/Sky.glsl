// A sky of two colours that meet at the horizon: those of the hour, unless a material has its own. They are numbers of the picture, not of light.
vector _SkyTop
vector _SkyLow
cull none
write color
--- vertex
void finish() { gl_Position.z = gl_Position.w; }
---
vec4 paint() {
    vec3 way = world - eyeAt.xyz;
    return vec4(mix(_SkyLow.rgb, _SkyTop.rgb, clamp(way.y * inversesqrt(dot(way, way)) * 1.6, 0.0, 1.0)), 1.0);
}
