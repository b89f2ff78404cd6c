// What stands out on the map, such as enemies and signs: as a figure, but rare enemies are painted in other colours, a hit one can be seen through, and a freed one becomes light.
instance color _Color1 = #FFFFFF00
instance color _Color2 = #FFFFFF00
instance color _Color3 = #FFFFFF00
instance float _Transparency = 1
// towards white from the rim inwards
instance float _RimWidth = 0
color _RimColor = #FFFFFF
float _RimPower = 3
// of the line round those that have one, as `MatCapOutline` draws it; its width is a share of the robot's height
color _OutLineColor = #28264A
float _OutLineSize = 0
// how much the town's lamps are lit: a pale edge keeps violet apart from a violet evening
float _Night = 0
keyword RAINBOW
fades BREVANT_TRANSPARENCY _Transparency
--- vertex
out vec3 rest;
void bend(inout vec3 point, inout vec3 normal) { rest = point; }
void finish() {
#if PASS == 1
    gl_Position = eyeView * vec4(world + normalize(normal) * _OutLineSize * 3.5, 1.0);
#endif
}
---
in vec3 rest;

vec4 paint() {
    int entry = int(extra.x + 0.5);
    vec4 mine = entry == 1 ? _Color1 : entry == 2 ? _Color2 : entry == 3 ? _Color3 : vec4(0.0);
    vec3 base = mix(tone.rgb, mine.rgb, mine.a);
#ifdef RAINBOW
    if (entry > 0) base = (0.45 + 0.40 * cos(6.2832 * (rest.y * 1.1 + rest.x * 0.25 + vec3(0.0, 0.33, 0.67)))) * (entry == 1 ? 0.9 : entry == 2 ? 0.5 : 1.2);
#endif
    float rim = 1.0 - max(dot(normalize(normal), normalize(eyeAt.xyz - world)), 0.0);
    float white = clamp(_RimWidth * (1.0 + pow(rim, max(_RimPower, 0.1))) , 0.0, 1.0) * step(0.0001, _RimWidth);
    vec3 shown = lit(base, uv.x, uv.y, tone.a) + _Night * pow(rim, 2.5) * vec3(0.42, 0.34, 0.62);
    return seen(mix(shown, min(_RimColor.rgb, vec3(1.0)), white), 1.0);
}
