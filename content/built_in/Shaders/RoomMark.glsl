// Flat marks on floors and walls: a tint, with lines between its cells and a frame that a sign may take the place of.
instance color _Color = #FFFFFF80
color _LineColor = #FFFFFF
// cells to a metre
float _Cells = 4
// in metres
float _Line = 0.012
// 1 a plus, 2 a minus, 0 none
float _Sign = 0
blend alpha
cull none
queue 2600
write color
--- vertex
out vec3 rest;
void bend(inout vec3 point, inout vec3 normal) { rest = point; }
---
in vec3 rest;

float stroke(vec2 at, vec2 reach) { return step(abs(at.x), reach.x) * step(abs(at.y), reach.y); }

vec4 paint() {
    vec2 toLine = abs(fract(rest.xz * _Cells + 0.5) - 0.5) / _Cells;
    float line = step(min(toLine.x, toLine.y), _Line) * step(0.5, _Cells);
    float mark = max(stroke(rest.xz, vec2(0.38, 0.09)) * step(0.5, _Sign), stroke(rest.xz, vec2(0.09, 0.38)) * step(0.5, _Sign) * step(_Sign, 1.5));
    float white = max(line * _LineColor.a, mark);
    return vec4(mix(toPicture(_Color.rgb), toPicture(_LineColor.rgb), white), max(_Color.a, white));
}
