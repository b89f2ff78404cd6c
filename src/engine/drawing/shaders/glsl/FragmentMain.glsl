void main() {
#ifdef SHADOW
#ifdef CUTS
    cut();
#endif
    picture = vec4(1.0);
#else
    picture = paint();
#endif
}
