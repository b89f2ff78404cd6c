// A gift that is still in pieces: violet shards of all tones, with light in the gaps between them.
float _Shards = 8
--- vertex
out vec3 rest;
void bend(inout vec3 point, inout vec3 normal) { rest = point; }
---
in vec3 rest;

vec4 paint() {
    vec3 place = rest * _Shards + 0.35 * sin(rest.yzx * _Shards * 1.7);
    vec3 cell = floor(place);
    vec3 inside = abs(fract(place) - 0.5);
    float gap = smoothstep(0.44, 0.5, max(inside.x, max(inside.y, inside.z)));
    float shade = fract(sin(dot(cell, vec3(12.9898, 78.233, 37.719))) * 43758.5453);
    vec3 shard = mix(vec3(0.19, 0.11, 0.60), vec3(0.46, 0.35, 0.92), shade);
    return seen(mix(lit(shard, 0.6, 0.0, 1.0), vec3(1.0, 0.85, 0.45), gap * 0.8), 1.0);
}
