// Furniture: as a figure, but one can see through it while another piece is moved, or while a camera is too close.
instance color _Color = #FFFFFF
instance float _Transparency = 1
fades BREVANT_TRANSPARENCY _Transparency
---
vec4 paint() {
    return seen(lit(tone.rgb * _Color.rgb, uv.x, uv.y, tone.a), 1.0);
}
