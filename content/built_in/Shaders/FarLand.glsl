// Hills and seas beyond the ground that one can walk on: they come out of the haze and fade into the sky.
color _Hill = #7FA7B8
color _Sea = #8FC4E0
queue 2450
---
vec4 paint() {
    float far = 1.0 / gl_FragCoord.w;
    // seas end in the haze; of mountains an outline stays
    float haze = smoothstep(900.0, 5000.0, far) * mix(0.55, 1.0, color.r);
    float clear = smoothstep(190.0, 620.0, far) * (1.0 - haze);
    vec3 paint = mix(mix(_Hill.rgb, vec3(1.0), color.g), _Sea.rgb, color.r);
    vec3 land = paint * (horizonLight.rgb + 0.5 * sunLight.rgb);
    return vec4(toPicture(mix(fogLight.rgb, land, 0.42 * clear)), 1.0);
}
