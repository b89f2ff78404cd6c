// Figures and things from `src/figures`: the vertices carry colour, openness, gloss and glow.
instance color _Color = #FFFFFF
---
vec4 paint() { return seen(lit(tone.rgb * _Color.rgb, uv.x, uv.y, tone.a), 1.0); }
