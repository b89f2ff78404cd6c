// What stands behind the performers of a live: lit at its corners alone, which costs a fifth of `Scenery`, without shadows on it.
// Cloths hang from their upper edge, and the wind swings them; a live gives them their colours.
color _Color = #FFFFFF
float _Wind = 0
// 1 while somebody sings; what glows shines on
float _Darkness = 0
instance float _Transparency = 1
fades BREVANT_TRANSPARENCY _Transparency
queue 2410
--- vertex
void bend(inout vec3 point, inout vec3 normal) {
    float turn = 1.7 * eyeAt.w + 1.3 * i_row0.w + 2.0 * point.x, low = _Wind * min(point.y, 0.0);
    point.z += 0.035 * low * sin(turn);
    normal.x += 0.1 * low * cos(turn);
}

void finish() {
    vec3 n = normalize(normal);
    vec3 around = mix(horizonLight.rgb, n.y > 0.0 ? skyLight.rgb : groundLight.rgb, abs(n.y));
    float facing = clamp((dot(n, sunWay.xyz) + 0.18) / 1.18, 0.0, 1.0);
    vec3 light = tone.rgb * _Color.rgb * mix(around * color.a + sunLight.rgb * facing, vec3(1.02, 0.97, 0.94), uv.y);
    vec3 over = max(light - 0.8, 0.0);
    light = min(light, 0.8) + over / (1.0 + over * 5.0);
#ifdef FOG
    light = mix(light, fogLight.rgb, clamp((gl_Position.w - fogReach.x) * fogReach.y, 0.0, 1.0));
#endif
    extra.rgb = toPicture(light * mix(vec3(1.0), vec3(0.34, 0.36, 0.58), _Darkness * (1.0 - uv.y)));
}
---
vec4 paint() {
    return vec4(extra.rgb, 1.0);
}
