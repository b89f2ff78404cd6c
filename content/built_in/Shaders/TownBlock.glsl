// The engine's shader of that name, for buildings that are drawn together. The first number of the second texture coordinates is a building's id, from 1 to 256: each can be seen through by itself.
instance color _Color = #FFFFFF
array _Transparencies[64]
fades BREVANT_TRANSPARENCY _Transparencies[(int(extra.x + 0.5) - 1) / 4][(int(extra.x + 0.5) - 1) % 4]
---
vec4 paint() {
    return seen(lit(tone.rgb * _Color.rgb, uv.x, uv.y, tone.a), 1.0);
}
