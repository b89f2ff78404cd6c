// The country's ground. The mask tells how far inside a road, anything paved and the water a place lies, and which green grows there.
texture _Mask = black
color _Lawn = #B6E3AC
color _Park = #A5DD9A
color _Forest = #8CCF93
color _Field = #D6E98F
color _Pavement = #FFF6E4
color _Road = #D9D3DF
color _Marking = #FFFFFF
color _Rail = #8F8AA8
color _Water = #7CC4F2
color _Foam = #F4FBFF
// the shallows, and the shade that the shore throws on them: how wide it is and how much it darkens
color _WaterGroundColor = #A6DDEB
color _WaterShadowColor = #5FA3D2
float _WaterShadowF0 = 0.49
float _WaterShadowPower = 0.4
// the water's colour far from the eye, with the distances between which it turns to it
color _WaterFarColor = #8FC4E0
float _WaterFarDistMin = 60
float _WaterFarDistMax = 500
// where the light comes from that gleams on the water, set for all at once, and how narrow its path is
vector _MapWaterLight = 0 0 0 0
color _WaterSpecularColor = #FFF6DC
float _HorizonPow = 30
float _HorizonRampRate = 1
// what the shadows of things turn into, and how much of it, and what lies away from the sun
color _ShadowColor = #FFFFFF
float _ShadowIntensity = 1
color _ShadeColor = #FFFFFF
// on where some of the ground lies under water
keyword WATER
// from 0 by day to 1 at night, set for all at once
float _Night = 0
// how far down from a height of 500 snow lies, set for all at once
float _Snow = 0
queue 2300
---
// Slow waves on the water, and still ones where grass grows. Whole numbers of them fit into a tile, so that they go on in the next one.
float waves(float deep) {
    vec2 at = uv * 6.283185;
    vec4 many = vec4(12.0, 8.0, 14.0, 10.0);
    float time = 0.0;
#ifdef WATER
    if (deep > 0.5) { many = vec4(31.0, 17.0, 37.0, 19.0); time = eyeAt.w * 0.7; }
#endif
    return sin(at.x * many.x + 1.9 * sin(at.y * many.y + time)) + sin(at.y * many.z + 1.7 * sin(at.x * many.w - time));
}

// How dark a place is on slabs of four units. Their joints are lost farther away.
float slabs(float dot) {
    vec2 at = uv * 128.0, off = abs(fract(at) - 0.5) * 4.0;
    float joint = clamp((max(off.x, off.y) - 1.91) / dot + 0.5, 0.0, 1.0) * clamp(1.6 - dot * 5.0, 0.0, 1.0);
    at = floor(at * 0.5);
    return 0.05 * mod(at.x + at.y, 2.0) + 0.16 * joint;
}

vec3 shadowed(vec3 light) {
    float away = clamp(0.5 - 1.5 * dot(normalize(normal), sunWay.xyz), 0.0, 0.5);
    return light * mix(vec3(1.0), _ShadowColor.rgb, _ShadowIntensity * (1.0 - openToSun())) * mix(vec3(1.0), _ShadeColor.rgb, away);
}

vec4 paint() {
    vec4 m = texture(_Mask, uv);
    // as sharp as one dot of the screen allows
    float dot = 512.0 * max(length(dFdx(uv)), length(dFdy(uv)));
    vec3 inside = clamp((m.rga - 0.5) * 6.0 / dot + 0.5, 0.0, 1.0);
    float marked = clamp((m.b - 0.5) / (0.85 * dot) + 0.5, 0.0, 1.0), kind = m.b * 3.0;
    vec3 c = mix(_Lawn.rgb, _Park.rgb, clamp(kind * 3.0 - 1.0, 0.0, 1.0));
    c = mix(c, _Forest.rgb, clamp(kind * 3.0 - 4.0, 0.0, 1.0));
    // from young green to what is ripe
    vec3 crop = _Field.rgb * mix(vec3(0.66, 0.95, 0.78), vec3(1.14, 0.86, 0.5), clamp((3.0 - kind) * 3.0, 0.0, 1.0));
    c = mix(c, crop, clamp(kind * 3.0 - 7.0, 0.0, 1.0));
    // deep on whatever grows, thin where people walk, and none in the streets
    float snow = clamp((world.y + _Snow - 500.0) / 12.0, 0.0, 1.0);
    vec3 white = vec3(0.88, 0.93, 1.0);
    c = mix(c, white, 0.92 * snow);
    // lawns and woods grow in wide patches of two tones
    float wave = waves(m.a);
    c *= 1.0 - 0.09 * clamp(wave * 2.0 / max(dot, 0.25) + 0.5, 0.0, 1.0);
    c = mix(c, mix(mix(_Pavement.rgb, white, 0.6 * snow) * (1.0 - slabs(dot)), _Rail.rgb, marked), inside.y);
    // the pavement's edge throws a narrow shadow on the road
    float kerb = clamp((0.58 - (m.r - 0.5) * 6.0) / dot + 0.5, 0.0, 1.0) * clamp(2.2 - dot * 2.0, 0.0, 1.0);
    c = mix(c, mix(_Road.rgb * (1.0 - 0.22 * kerb), _Marking.rgb, marked), inside.x);
#ifdef WATER
    float far = 1.0 / gl_FragCoord.w, deep = 2.0 * m.a - 1.0;
    vec3 water = mix(_WaterGroundColor.rgb, _Water.rgb, clamp(deep * 1.5, 0.0, 1.0));
    water = mix(water, _WaterShadowColor.rgb, _WaterShadowPower * clamp((_WaterShadowF0 - abs(deep - _WaterShadowF0)) * 4.0, 0.0, 1.0));
    water = mix(water, _WaterFarColor.rgb, clamp((far - _WaterFarDistMin) / (_WaterFarDistMax - _WaterFarDistMin), 0.0, 1.0));
    // a seam of foam breathes along the shore
    float foam = clamp((0.68 + 0.1 * sin(eyeAt.w * 1.3 + (uv.x + uv.y) * 125.6637) - m.a) * 6.0 / dot + 0.5, 0.0, 1.0);
    float glint = smoothstep(1.62, 1.72 + 0.2 * dot, wave) * clamp(2.0 - dot, 0.0, 1.0);
    // at night it lies darker than the streets
    water = mix(water, _Foam.rgb, max(foam * 0.8, 0.45 * glint)) * (1.0 - 0.5 * _Night);
    c = mix(c, water, inside.z);
    // the light lies on the water as a path towards the eye, broken by the waves
    vec3 mirrored = normalize(eyeAt.xyz - world) * vec3(1.0, -1.0, 1.0) * _MapWaterLight.xyz;
    float gleam = pow(max(mirrored.x + mirrored.y + mirrored.z, 0.0), _HorizonPow) * smoothstep(-0.6, 1.6, wave) * inside.z;
    // out on the open sea the water takes the colour of the sky: the rate falls from 1 at the shore to 0
    float open = inside.z * (1.0 - _HorizonRampRate) * 0.7 * smoothstep(15.0, 170.0, far);
    return seen(mix(shadowed(lit(c, inside.z, 0.0, 1.0)), fogLight.rgb, open) + 0.35 * gleam * _WaterSpecularColor.rgb, 1.0);
#else
    return seen(shadowed(lit(c, 0.0, 0.0, 1.0)), 1.0);
#endif
}
