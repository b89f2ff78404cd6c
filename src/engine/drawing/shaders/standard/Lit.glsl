// Surfaces in the light of the world: a colour, the mesh's own colours and a texture.
instance color _Color = #FFFFFF
texture _MainTex = white
float _Gloss = 0
float _Glow = 0
---
vec4 paint() {
    vec4 base = texture(_MainTex, uv);
    return seen(lit(toLight(base.rgb) * tone.rgb * _Color.rgb, _Gloss, _Glow, 1.0), base.a * tone.a * _Color.a);
}
