// The engine's shader of that name, for walls and set pieces that can be seen through from behind.
instance color _Color = #FFFFFF
instance float _Transparency = 1
keyword BREVANT_TRANSPARENCY
queue 2400
---
#ifdef BREVANT_TRANSPARENCY
void cut() { thin(_Transparency); }
#else
void cut() { }
#endif

vec4 paint() {
    cut();
    return seen(lit(tone.rgb * _Color.rgb, uv.x, uv.y, tone.a), 1.0);
}
