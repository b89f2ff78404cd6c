// Pictures on canvases and in the world, in the numbers that the screen has.
texture _MainTex = white
instance color _Color = #FFFFFF
queue 3000
blend alpha
cull none
---
vec4 paint() { return texture(_MainTex, uv) * color * vec4(toPicture(_Color.rgb), _Color.a); }
