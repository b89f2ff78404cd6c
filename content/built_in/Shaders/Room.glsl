// Floors and walls of rooms: the pattern is found by the place on the model, 2 m to a tile. Walls fade, but their foot stays, so that one sees where the room ends.
color _Color = #FFFFFF
texture _MainTex = white
instance float _Transparency = 1
fades BREVANT_TRANSPARENCY rest.y > FOOT ? _Transparency : 1.0
queue 2400
--- vertex
out vec3 rest;
void bend(inout vec3 point, inout vec3 normal) { rest = point; }
---
in vec3 rest;

const float FOOT = 0.08;

vec4 paint() {
    bool floorLike = rest.y < 0.001 && normal.y > 0.5;
    vec2 place = floorLike ? rest.xz * 0.5 + 0.5 : vec2(0.5 - rest.x * 0.5, rest.y * 0.4);
    vec3 base = toLight(texture(_MainTex, place).rgb) * _Color.rgb;
    if (!floorLike && (rest.y < FOOT || normal.y > 0.5)) base = vec3(0.93);
    return seen(lit(base, 0.0, 0.0, 1.0), 1.0);
}
