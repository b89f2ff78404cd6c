// Light before all that stands behind it.
texture _MainTex = white
queue 3000
blend premultiplied
cull none
test nothing
---
vec4 paint() { return mainPicture(uv) * vec4(color.rgb * color.a, color.a); }
