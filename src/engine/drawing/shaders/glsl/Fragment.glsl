in vec3 world, normal;
in vec2 uv;
in vec4 color, tone, extra;
layout(location = 0) out vec4 picture;

uniform sampler2DShadow shadowMap;

/// 0 in the sun's shadow, 1 in the open.
float openToSun(vec3 n) {
    if (sunWay.w <= 0.0) return 1.0;
    vec3 at = (shadowView * vec4(world + n * 0.012, 1.0)).xyz;
    if (at.x <= 0.0 || at.y <= 0.0 || at.x >= 1.0 || at.y >= 1.0) return 1.0;
    float open = 0.5 * (texture(shadowMap, at + vec3(-0.0006, 0.0003, 0.0)) + texture(shadowMap, at + vec3(0.0006, -0.0003, 0.0)));
    return mix(1.0, open, sunWay.w);
}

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

/// `base` in linear numbers under sun, sky and lamps, as linear light. Gloss shines, glow needs no light, openness is how much of the sky the place sees.
vec3 lit(vec3 base, float gloss, float glow, float openness) {
    vec3 n = normalize(gl_FrontFacing ? normal : -normal);
    float open = openToSun(n);
    float facing = clamp((dot(n, sunWay.xyz) + 0.18) / 1.18, 0.0, 1.0);
    vec3 around = mix(horizonLight.rgb, n.y > 0.0 ? skyLight.rgb : groundLight.rgb, abs(n.y));
    vec3 light = around * openness + sunLight.rgb * (facing * open) + lampsOn(n);
    vec3 c = base * mix(light, vec3(1.02, 0.97, 0.94), glow);
    if (gloss > 0.0) {
        vec3 v = normalize(eyeAt.xyz - world);
        float shine = max(dot(n, normalize(sunWay.xyz + v)), 0.0), rim = 1.0 - max(dot(n, v), 0.0);
        shine *= shine; shine *= shine; shine *= shine; shine *= shine; shine *= shine;
        rim *= rim; rim *= rim;
        c += (shine * open * 0.5 + rim * 0.25 * openness) * gloss;
    }
    if (lampCount.y > 0.0) return c;
    vec3 over = max(c - 0.8, 0.0);
    return min(c, 0.8) + over / (1.0 + over * 5.0);          // whites bend softly towards 1
}

vec3 fogged(vec3 light) {
    if (fogLight.w == 0.0) return light;
    float far = 1.0 / gl_FragCoord.w;
    float haze = fogLight.w == 1.0 ? clamp((far - fogReach.x) * fogReach.y, 0.0, 1.0) : 1.0 - exp2(-far * fogReach.z);
    return mix(light, fogLight.rgb, haze);
}

/// What a pass gives back: light as a picture holds it.
vec4 seen(vec3 light, float alpha) {
    light = fogged(light);
    vec3 c = toPicture(light);
    return vec4(lampCount.y > 0.0 ? mix(c, sqrt(light), step(1.0, light)) : c, alpha);
}
