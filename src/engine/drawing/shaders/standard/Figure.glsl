// Figures and things from `src/figures`: the vertices carry colour, openness, gloss and glow, and which of the player's colours takes the place of theirs.
instance color _Color = #FFFFFF
array _Paints[7]
---
vec4 paint() {
    int entry = int(extra.x + 0.5);
    vec3 base = entry > 0 && _Paints[entry].a > 0.0 ? _Paints[entry].rgb : tone.rgb;
    return seen(lit(base * _Color.rgb, uv.x, uv.y, tone.a), 1.0);
}
