// Clouds, moon and stars: far behind all haze, and lost in the sky towards the horizon. Some light comes from below, most of it when the sun is low.
instance color _Color = #FFFFFF
instance color _Below = #000000
queue 2460
---
vec4 paint() {
    vec3 way = world - eyeAt.xyz;
    float high = smoothstep(0.02, 0.16, way.y * inversesqrt(dot(way, way)));
    vec3 base = tone.rgb * _Color.rgb;
    vec3 c = lit(base, 0.0, uv.y, tone.a);
    c += (1.0 - c) * base * _Below.rgb * (0.6 - 0.4 * normalize(normal).y);
    return vec4(toPicture(mix(fogLight.rgb, c, high)), 1.0);
}
