// The creases of the folding map: paper darkens towards one side of each and shines on its edge.
// how far they lie apart in the world
float _Apart = 300
color _Shade = #584A2C
blend alpha
cull none
test nothing
write color
queue 3500
---
// 1 at a crease, 0 a little beside it; its sign tells which way the paper goes
float crease(float at) {
    float off = fract(at + 0.5) - 0.5, near = max(1.0 - abs(off) * 6.0, 0.0);
    float turn = mod(floor(at + 0.5), 2.0) * 2.0 - 1.0;
    return near * near * sign(off) * turn;
}
vec4 paint() {
    // where the map opens there is no crease
    vec2 at = world.xz / vec2(_Apart, _Apart * 1.25) + vec2(0.37, 0.42);
    float along = crease(at.x), across = crease(at.y) * 0.8;
    float dark = max(along, 0.0) + max(across, 0.0), light = max(-along, 0.0) + max(-across, 0.0);
    return vec4(mix(toPicture(_Shade.rgb), vec3(1.0), step(dark, light)), max(dark * 0.14, light * 0.3));
}
