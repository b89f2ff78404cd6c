// A name that hangs over a thing in the town: no house before it cuts letters off.
texture _MainTex = white
queue 3000
blend premultiplied
cull none
test nothing
write color
---
vec4 paint() {
    return vec4(color.rgb * color.a, color.a) * texture(_MainTex, uv).r;
}
