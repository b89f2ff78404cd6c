// Floors and walls of rooms: the pattern is found by the place on the model, 2 m to a tile. Walls fade, but their foot stays, so that one sees where the room ends.
color _Color = #FFFFFF
texture _MainTex = white
instance float _Transparency = 1
keyword BREVANT_TRANSPARENCY
queue 2400
--- vertex
out vec3 rest;
void bend(inout vec3 point, inout vec3 normal) { rest = point; }
---
in vec3 rest;

const float FOOT = 0.08;

void cut() {
#ifdef BREVANT_TRANSPARENCY
    vec2 at = mod(floor(gl_FragCoord.xy), 2.0);
    if (rest.y > FOOT && _Transparency < 0.2 + 0.5 * mod(at.x + at.y, 2.0) + 0.25 * at.x) discard;
#endif
}

vec4 paint() {
    cut();
    bool floorLike = rest.y < 0.001 && normal.y > 0.5;
    vec2 place = floorLike ? rest.xz * 0.5 + 0.5 : vec2(0.5 - rest.x * 0.5, rest.y * 0.4);
    vec3 base = toLight(texture(_MainTex, place).rgb) * _Color.rgb;
    if (!floorLike && (rest.y < FOOT || normal.y > 0.5)) base = vec3(0.93);
    return seen(lit(base, 0.0, 0.0, 1.0), 1.0);
}
