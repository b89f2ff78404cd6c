// Washing, petals and paint in the colours of a live. The farther below its upper edge, the wider the wind swings a cloth.
color _Color = #FFFFFF
float _Wind = 1
instance float _Transparency = 1
keyword BREVANT_TRANSPARENCY
queue 2390
--- vertex
void bend(inout vec3 point, inout vec3 normal) {
    float turn = 1.7 * eyeAt.w + 1.3 * i_row0.w + 2.0 * point.x, low = _Wind * min(point.y, 0.0);
    point.z += 0.035 * low * sin(turn);
    normal.x += 0.1 * low * cos(turn);
}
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
