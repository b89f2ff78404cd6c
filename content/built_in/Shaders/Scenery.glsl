// The engine's shader of that name, for walls and set pieces that can be seen through from behind.
instance color _Color = #FFFFFF
instance float _Transparency = 1
// 1 while somebody sings: then only what is near the middle of the stage is lit
float _Darkness = 0
fades BREVANT_TRANSPARENCY _Transparency
queue 2400
---
vec4 paint() {
    float far = _Darkness * smoothstep(1.0, 2.4, length(world.xz)) * (1.0 - uv.y);
    return seen(lit(tone.rgb * _Color.rgb, uv.x, uv.y, tone.a) * mix(vec3(1.0), vec3(0.34, 0.36, 0.58), far), 1.0);
}
