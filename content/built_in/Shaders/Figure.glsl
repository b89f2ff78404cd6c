// The engine's shader of that name, for figures and things that can be seen through.
instance color _Color = #FFFFFF
// lights up or dims what it wears
instance color _MulColor = #FFFFFF
instance float _Transparency = 1
fades BREVANT_TRANSPARENCY _Transparency
---
vec4 paint() {
    return seen(lit(tone.rgb * _Color.rgb * _MulColor.rgb, uv.x, uv.y, tone.a), 1.0);
}
