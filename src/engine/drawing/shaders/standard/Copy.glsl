// A texture as it is.
texture _MainTex = white
blend none
cull none
---
vec4 paint() { return texture(_MainTex, uv); }
