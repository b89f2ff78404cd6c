// As `Figure`, for floors, walls and whatever else stands behind things: it comes after them, so that nothing is painted twice.
instance color _Color = #FFFFFF
queue 2400
---
vec4 paint() { return seen(lit(tone.rgb * _Color.rgb, uv.x, uv.y, tone.a), 1.0); }
