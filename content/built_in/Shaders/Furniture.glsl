// Furniture: as a figure, but one can see through it while another piece is moved.
instance color _Color = #FFFFFF
instance float _Transparency = 1
keyword BREVANT_TRANSPARENCY
---
void cut() {
#ifdef BREVANT_TRANSPARENCY
    vec2 at = mod(floor(gl_FragCoord.xy), 2.0);
    if (_Transparency < 0.2 + 0.5 * mod(at.x + at.y, 2.0) + 0.25 * at.x) discard;
#endif
}

vec4 paint() {
    cut();
    return seen(lit(tone.rgb * _Color.rgb, uv.x, uv.y, tone.a), 1.0);
}
