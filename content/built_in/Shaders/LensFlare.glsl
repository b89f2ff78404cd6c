// Spots of light in the lens, each a quarter of the picture, as high as a share of the screen. What stands before the sky hides them.
instance vector _UVAndSize = 0 0 0.5 0
instance color _Color = #FFFFFF
texture _MainTex = white
float _Brightness = 1
queue 3000
blend add
cull none
--- vertex
void finish() {
    uv = a_uv * 0.5 + _UVAndSize.xy;
    gl_Position = eyeView * vec4(i_row0.w, i_row1.w, i_row2.w, 1.0);
    gl_Position.xy += a_point.xy * 2.0 * _UVAndSize.z * vec2(eyeSize.y / eyeSize.x, 1.0) * gl_Position.w;
}
---
vec4 paint() { return vec4(mainPicture(uv).rgb * _Color.rgb * _Brightness, 1.0); }
