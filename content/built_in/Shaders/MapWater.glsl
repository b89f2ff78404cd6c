// Sea, lakes and wide rivers of the folding map.
color _Color = #8FD0F4
test nothing
write color
cull none
queue 3000
---
vec4 paint() { return vec4(toPicture(_Color.rgb), 1.0); }
