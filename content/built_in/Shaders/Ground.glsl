// The country's ground. The mask tells how far inside a road, anything paved and the water a place lies, and which green grows there.
texture _Mask = black
color _Lawn = #B6E3AC
color _Park = #A5DD9A
color _Forest = #8CCF93
color _Field = #D6E98F
color _Pavement = #FFF6E4
color _Road = #D9D3DF
color _Marking = #FFFFFF
color _Rail = #8F8AA8
color _Water = #7CC4F2
queue 2300
---
vec4 paint() {
    vec4 m = texture(_Mask, uv);
    // as sharp as one dot of the screen allows
    float dot = 512.0 * max(length(dFdx(uv)), length(dFdy(uv)));
    vec3 inside = clamp((m.rga - 0.5) * 6.0 / dot + 0.5, 0.0, 1.0);
    float marked = clamp((m.b - 0.5) / (0.85 * dot) + 0.5, 0.0, 1.0), kind = m.b * 3.0;
    vec3 c = mix(_Lawn.rgb, _Park.rgb, clamp(kind * 3.0 - 1.0, 0.0, 1.0));
    c = mix(c, _Forest.rgb, clamp(kind * 3.0 - 4.0, 0.0, 1.0));
    // from young green to what is ripe
    vec3 crop = _Field.rgb * mix(vec3(0.66, 0.95, 0.78), vec3(1.14, 0.86, 0.5), clamp((3.0 - kind) * 3.0, 0.0, 1.0));
    c = mix(c, crop, clamp(kind * 3.0 - 7.0, 0.0, 1.0));
    c = mix(c, mix(_Pavement.rgb, _Rail.rgb, marked), inside.y);
    c = mix(c, mix(_Road.rgb, _Marking.rgb, marked), inside.x);
    c = mix(c, _Water.rgb, inside.z);
    return seen(lit(c, 0.0, 0.0, 1.0), 1.0);
}
