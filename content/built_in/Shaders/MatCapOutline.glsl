// As `MatCap`, with a line round the whole thing: its inside, seen from behind and a little larger.
like MatCap
--- cull front
vec4 paint() { return seen(mix(_OutLineColor.rgb, min(_RimColor.rgb, vec3(1.0)), clamp(_RimWidth, 0.0, 1.0)), 1.0); }
