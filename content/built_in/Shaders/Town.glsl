// What stands in the country: as a figure, but each may have a colour of its own for the roof and one for the walls, and at night windows and lamps glow.
instance color _Color1 = #FFFFFF00
instance color _Color2 = #FFFFFF00
// 0 where all have gone to bed
instance float _Awake = 1
// from 0 by day to 1 at night, set for all at once
float _Night = 0
---
vec4 paint() {
    int entry = int(extra.x + 0.5);
    vec4 mine = entry == 1 ? _Color1 : entry == 2 ? _Color2 : vec4(0.0);
    vec3 base = mix(tone.rgb, mine.rgb, mine.a);
    float lamp = _Night * (entry == 4 ? _Awake : step(2.5, extra.x));
    base = mix(base, entry == 3 ? vec3(1.0, 0.72, 0.30) : vec3(1.0, 0.82, 0.48), entry < 5 ? lamp : 0.0);
    // signs keep their colours, but white ones would outshine the windows
    base *= entry == 5 ? mix(vec3(1.0), vec3(1.0, 0.85, 0.6), lamp) : vec3(1.0);
    return seen(lit(base, uv.x, max(uv.y, lamp), tone.a), 1.0);
}
