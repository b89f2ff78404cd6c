// The engine's shader of that name, for figures and things that can be seen through.
instance color _Color = #FFFFFF
// lights up or dims what it wears
instance color _MulColor = #FFFFFF
instance float _Transparency = 1
keyword BREVANT_TRANSPARENCY
---
#ifdef BREVANT_TRANSPARENCY
void cut() { thin(_Transparency); }
#else
void cut() { }
#endif

vec4 paint() {
    cut();
    return seen(lit(tone.rgb * _Color.rgb * _MulColor.rgb, uv.x, uv.y, tone.a), 1.0);
}
