// Lit surfaces of one colour, without a texture: the cheapest.
instance color _Color = #FFFFFF
---
vec4 paint() { return seen(lit(tone.rgb * _Color.rgb, 0.0, 0.0, 1.0), 1.0); }
