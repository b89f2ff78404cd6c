// Tracing paper over what the robot hasn't explored: cells with pale edges. x of the place in a cell is 0 in its middle and 1 at its edge.
color _Color = #FFFCF396
color _Edge = #FFFFFFD8
// canvas units
float _Width = 3
blend alpha
cull none
test nothing
write color
queue 3200
---
vec4 paint() {
    float pixels = (1.0 - uv.x) / max(fwidth(uv.x), 0.00001) * 1334.0 / eyeSize.y;
    float edge = 1.0 - clamp(pixels - _Width, 0.0, 1.0);
    return vec4(mix(toPicture(_Color.rgb), toPicture(_Edge.rgb), edge), mix(_Color.a, _Edge.a, edge));
}
