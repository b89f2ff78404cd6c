// Furniture: as a figure, but one can see through it while another piece is moved, or while a camera is too close.
instance color _Color = #FFFFFF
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
    return seen(lit(tone.rgb * _Color.rgb, uv.x, uv.y, tone.a), 1.0);
}
