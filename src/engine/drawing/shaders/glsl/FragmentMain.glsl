void main() {
#ifdef SHADOW
#ifdef LEFT
    // a thin shadow leaves out single dots
    vec2 at = mod(floor(gl_FragCoord.xy), 2.0);
    if (LEFT < 0.2 + 0.5 * mod(at.x + at.y, 2.0) + 0.25 * at.x) discard;
#endif
    picture = vec4(1.0);
#else
    picture = paint();
#ifdef LEFT
    if (LEFT < 0.01) discard;
    picture.a = LEFT;
#endif
#endif
}
