// What stands in the country: as a figure, but each may have a colour of its own for the roof and one for the walls, at night windows and lamps glow, and shops fade that hide the robot.
instance color _Color1 = #FFFFFF00
instance color _Color2 = #FFFFFF00
// 0 where all have gone to bed
instance float _Awake = 1
// from 0 by day to 1 at night, set for all at once
float _Night = 0
// how far down from a height of 500 snow lies, set for all at once
float _Snow = 0
float _Transparency = 1
fades BREVANT_TRANSPARENCY _Transparency
---
// How much wall parts a long pane of glass here: a fifth of it, which far away is no longer seen by itself.
float walled() {
    float off = abs(fract(extra.y) - 0.5), dot = fwidth(extra.y);
    return mix(clamp((0.1 - off) / max(dot, 0.001) + 0.5, 0.0, 1.0), 0.2, clamp(dot * 3.0 - 1.0, 0.0, 1.0));
}

vec4 paint() {
    int entry = int(extra.x + 0.5);
    bool glass = entry == 3 || entry == 4;
    float wall = glass ? walled() : 0.0;
    vec4 mine = entry == 1 ? _Color1 : entry == 2 ? _Color2 : vec4(0.0);
    vec3 base = mix(tone.rgb, mine.rgb, mine.a);
    // behind each window burns another lamp, and the first ones at sunset
    float late = fract(floor(extra.y + 0.5) * 0.618 + _Color1.r + _Color2.b);
    float lamp = (entry == 4 ? _Awake : step(2.5, extra.x))
        * (glass ? (1.0 - wall) * clamp((_Night * 1.25 - late) * 5.0, 0.0, 1.0) : _Night);
    base = mix(base, entry == 3 ? vec3(1.0, 0.72, 0.30) : vec3(1.0, 0.82, 0.48), entry < 5 ? lamp : 0.0);
    base = mix(base, mix(vec3(0.98, 0.95, 0.88), _Color2.rgb, _Color2.a), wall);
    float snow = clamp((world.y + _Snow - 500.0) / 12.0, 0.0, 1.0) * smoothstep(0.3, 0.6, normalize(normal).y);
    base = mix(base, vec3(0.90, 0.94, 1.0), entry < 3 ? snow : 0.0);
    // signs keep their colours, but white ones would outshine the windows
    base *= entry == 5 ? mix(vec3(1.0), vec3(1.0, 0.85, 0.6), lamp) : vec3(1.0);
    return seen(lit(base, uv.x * (1.0 - wall), max(uv.y, lamp), tone.a), 1.0);
}
