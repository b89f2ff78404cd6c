// The engine's shader of that name, for surfaces that can be seen through.
instance color _Color = #FFFFFF
instance float _Transparency = 1
texture _MainTex = white
float _Gloss = 0
float _Glow = 0
fades BREVANT_TRANSPARENCY _Transparency
---
vec4 paint() {
    vec4 base = texture(_MainTex, uv);
    return seen(lit(toLight(base.rgb) * tone.rgb * _Color.rgb, _Gloss, _Glow, 1.0), base.a * tone.a * _Color.a);
}
