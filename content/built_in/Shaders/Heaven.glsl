// Clouds, moon and stars: far behind all haze, and lost in the sky towards the horizon.
instance color _Color = #FFFFFF
queue 2460
---
vec4 paint() {
    vec3 way = world - eyeAt.xyz;
    float high = smoothstep(0.02, 0.16, way.y * inversesqrt(dot(way, way)));
    return vec4(toPicture(mix(fogLight.rgb, lit(tone.rgb * _Color.rgb, 0.0, uv.y, tone.a), high)), 1.0);
}
