// Surfaces that look the same in any light.
texture _MainTex = white
instance color _Color = #FFFFFF
---
vec4 paint() {
    vec4 base = texture(_MainTex, uv) * color;
    return vec4(toPicture(fogged(toLight(base.rgb) * _Color.rgb)), base.a * _Color.a);
}
