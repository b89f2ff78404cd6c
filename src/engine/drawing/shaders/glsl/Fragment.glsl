in vec3 world, normal, shade;
in vec2 uv;
in vec4 color, tone, extra;
layout(location = 0) out vec4 picture;

uniform sampler2DShadow shadowMap;
uniform sampler2D nearMap;

/// 0 in the sun's shadow, 1 in the open, also beyond the edge of the shadow map.
float openToSun() {
#ifdef SHADED
#ifdef SOFT
    // Three, round about: two on a line leave every edge along it a comb, and so do three that are more than a dot of the map apart.
    vec2 grain = 1.0 / vec2(textureSize(shadowMap, 0));
    float open = (texture(shadowMap, shade + vec3(grain * vec2(-0.55, -0.35), 0.0)) + texture(shadowMap, shade + vec3(grain * vec2(0.55, -0.35), 0.0))
        + texture(shadowMap, shade + vec3(grain * vec2(0.0, 0.65), 0.0))) / 3.0;
#else
    float open = texture(shadowMap, shade);
#endif
    return 1.0 - sunWay.w * (1.0 - open);
#else
    return 1.0;
#endif
}

/// 0 in the open, 1 in a corner, below 0 on an edge. What throws its shadow from afar isn't near.
float nearness() {
#ifdef SHADED
    float deeper = (shade.z - 0.5 - texture(nearMap, shade.xy).r) * 30.0;
    // The soft map climbs steeply towards what is far above: else a dark line would run around its shadow.
    float steep = length(vec2(dFdx(deeper), dFdy(deeper)))
        / max(length(vec4(dFdx(shade.xy), dFdy(shade.xy))) * 64.0, 0.0001);
    return 2.0 * deeper / ((1.0 + deeper * deeper) * (1.0 + steep * steep * 4.0));
#else
    return 0.0;
#endif
}

#ifdef LAMPS
vec3 lampsOn(vec3 n) {
    vec3 sum = vec3(0.0);
    for (int i = 0; i < int(lampCount.x); i++) {
        vec3 way = lampAt[i].w > 0.0 ? lampAt[i].xyz - world : -lampWay[i].xyz;
        float far = length(way);
        float fall = lampAt[i].w > 0.0 ? clamp(1.0 - far * lampAt[i].w, 0.0, 1.0) : 1.0;
        way /= max(far, 0.0001);
        float edge = lampWay[i].w;
        float inside = edge > -1.0 ? smoothstep(edge, mix(edge, 1.0, 0.2), dot(-way, lampWay[i].xyz)) : 1.0;
        sum += lampLight[i].rgb * (fall * fall * inside * max(dot(n, way), 0.0));
    }
    return sum;
}
#endif

/// `base` in linear numbers under sun, sky and lamps, as linear light. Gloss shines, glow needs no light, openness is how much of the sky the place sees.
vec3 lit(vec3 base, float gloss, float glow, float openness) {
    vec3 n = normalize(gl_FrontFacing ? normal : -normal);
    float open = openToSun();
#ifdef POOL
    vec3 off = world - poolAt.xyz;
    off -= sunWay.xyz * dot(off, sunWay.xyz);
    open *= 1.0 - 0.85 * smoothstep(0.7, 1.0, length(off) * poolAt.w);
#endif
    float facing = clamp((dot(n, sunWay.xyz) + 0.18) / 1.18, 0.0, 1.0);
    float close = nearness() * open * min(facing * 4.0, 1.0);          // what the sun doesn't see has no such depth
    openness *= 1.0 - close * (close > 0.0 ? 0.45 : 0.1);
    vec3 around = mix(horizonLight.rgb, n.y > 0.0 ? skyLight.rgb : groundLight.rgb, abs(n.y));
    vec3 light = around * openness + sunLight.rgb * (facing * open);
#ifdef LAMPS
    light += lampsOn(n);
#endif
    vec3 c = base * mix(light, vec3(1.02, 0.97, 0.94), glow);
    if (gloss > 0.0) {
        vec3 v = normalize(eyeAt.xyz - world), middle = sunWay.xyz + v;
        float shine = max(dot(n, middle), 0.0), rim = 1.0 - max(dot(n, v), 0.0);
        shine *= shine / dot(middle, middle); shine *= shine; shine *= shine; shine *= shine; shine *= shine;
        rim *= rim; rim *= rim;
        c += (shine * open * 0.5 + rim * 0.25 * openness) * gloss;
    }
#ifdef BRIGHT
    return c;
#else
    vec3 over = max(c - 0.8, 0.0);
    return min(c, 0.8) + over / (1.0 + over * 5.0);          // whites bend softly towards 1
#endif
}

vec3 fogged(vec3 light) {
#ifdef FOG
    float far = 1.0 / gl_FragCoord.w;
    float haze = fogLight.w == 1.0 ? clamp((far - fogReach.x) * fogReach.y, 0.0, 1.0) : 1.0 - exp2(-far * fogReach.z);
    return mix(light, fogLight.rgb, haze);
#else
    return light;
#endif
}

/// What a pass gives back: light as a picture holds it.
vec4 seen(vec3 light, float alpha) {
    light = fogged(light);
#ifdef BRIGHT
    return vec4(mix(toPicture(light), sqrt(light), step(1.0, light)), alpha);
#else
    return vec4(toPicture(light), alpha);
#endif
}
