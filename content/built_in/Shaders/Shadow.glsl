// Presses a figure on the floor, along the sun's way or, where there is none, straight down.
float _Floor = 0
blend alpha
cull none
test nearer
write depth
queue 2450
--- vertex
// The floor's depth in the picture, by column and row: the same for all that fall on one pixel, of which only the first counts then.
flat out vec3 floorDepth;

void finish() {
    vec2 lean = sunWay.xz / max(sunWay.y, 0.5);
    vec3 point = vec3(world.x, _Floor, world.z) - vec3(lean.x, 0.0, lean.y) * max(world.y - _Floor, 0.0);
    gl_Position = eyeView * vec4(point, 1.0);
    vec4 plane = vec4(0.0, 1.0, 0.0, -_Floor - 0.004) * inverse(eyeView);
    vec3 depth = -plane.xyw / plane.z;
    floorDepth = vec3(depth.xy / eyeSize.xy, (1.0 + depth.z - depth.x - depth.y) * 0.5);
}
---
flat in vec3 floorDepth;

vec4 paint() {
    gl_FragDepth = dot(floorDepth, vec3(gl_FragCoord.xy, 1.0));
    return vec4(toPicture(vec3(0.02, 0.015, 0.06)), 0.35);
}
