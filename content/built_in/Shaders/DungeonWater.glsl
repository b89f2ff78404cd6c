// Water in dungeons: ripples run over it, and the light lies on it as a path towards the eye.
instance color _Color = #FFFFFF
instance float _Transparency = 1
// where the light comes from, set for all at once
vector _DungeonWaterLight = 0 0 0 0
fades BREVANT_TRANSPARENCY _Transparency
---
vec4 paint() {
    vec2 at = world.xz * 1.3;
    float time = eyeAt.w * 0.7;
    float wave = sin(at.x + 1.9 * sin(at.y * 0.6 + time)) + sin(at.y * 1.2 + 1.7 * sin(at.x * 0.6 - time));
    vec3 ripples = mix(tone.rgb * _Color.rgb, vec3(1.0), 0.45 * smoothstep(1.6, 1.8, wave));
    vec3 mirrored = normalize(eyeAt.xyz - world) * vec3(1.0, -1.0, 1.0) * _DungeonWaterLight.xyz;
    float gleam = pow(max(mirrored.x + mirrored.y + mirrored.z, 0.0), 30.0) * smoothstep(-0.6, 1.6, wave);
    return seen(lit(ripples, uv.x, uv.y, tone.a) + 0.35 * gleam * vec3(1.0, 0.96, 0.86), 1.0);
}
