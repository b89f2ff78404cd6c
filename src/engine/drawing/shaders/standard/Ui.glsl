// Pictures on canvases and in the world, in the numbers that the screen has.
texture _MainTex = white
instance color _Color = #FFFFFF
queue 3000
blend premultiplied
cull none
---
vec4 paint() {
    vec4 tint = color * vec4(toPicture(_Color.rgb), _Color.a);
    return mainPicture(uv) * vec4(tint.rgb * tint.a, tint.a);
}
