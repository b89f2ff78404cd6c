// Lines of the folding map, with round ends. They are as wide on the screen as they were drawn, from any height: `InkMesh` says what the vertices hold.
color _Color = #FFFFFF
// how much of its width a line has at this scale
float _Thin = 1
blend alpha
cull none
test nothing
write color
queue 3000
--- vertex
// Canvas units of a screen's height; the map looks straight down with half a right angle to each side.
const float CanvasHeight = 1334.0;
out vec4 stroke;
out float dashed;
void bend(inout vec3 point, inout vec3 normal) {
    float perUnit = 2.0 * eyeAt.y / CanvasHeight / length(vec3(i_row0.x, i_row1.x, i_row2.x));
    float reach = max(extra.z * _Thin * perUnit, normal.x) * 0.5, way = extra.w;
    point.xz += extra.xy * (uv.y * reach) + vec2(extra.y, -extra.x) * (uv.x * reach);
    // across, along from the start, where the end is: in half widths; then the half width in pixels
    stroke = vec4(uv.x, uv.y < 0.0 ? -1.0 : way / reach + 1.0, way / reach, reach / perUnit * eyeSize.y / CanvasHeight);
    dashed = normal.y;
    normal = vec3(0.0, 1.0, 0.0);
}
---
in vec4 stroke;
in float dashed;
vec4 paint() {
    float beyond = max(max(-stroke.y, stroke.y - stroke.z), 0.0);
    float dash = dashed > 0.5 ? step(fract(stroke.y / 8.0), 0.5) : 1.0;
    float cover = clamp((1.0 - length(vec2(stroke.x, beyond))) * stroke.w + 0.5, 0.0, 1.0);
    return vec4(color.rgb * toPicture(_Color.rgb), color.a * cover * dash);
}
