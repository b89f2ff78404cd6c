// The audience's light sticks: each sways about its hand, one way a beat, in a glow that the second pass lays round it. Vertices carry how far from the hand they are, and when it moves.
// beats a second
float _AnimationSpeed = 2.1
// beats
float _AnimationOffset = 0
// when the motion began
float _AnimationBegin = 0
// 0 idles, 1 goes up and down, 2 sways, 3 goes round
float _AnimationType = 2
// a motion as a picture in place of these: from left to right who is ahead, from the top down the time; red says how far the sticks lean, green how high they are held
keyword _VERTEX_ANIMATION
texture _AnimTex = black
// how many beats it lasts
float _AnimLength = 2
// beats by which one stick is ahead of the others
instance float _AnimationDT = 0
color _GlobalColor = #FFFFFF
color _GlowColor = #FFFFFF
// all in one colour
keyword _GLOBAL_COLOR
queue 2900
cull back
--- vertex
void bend(inout vec3 point, inout vec3 normal) {
    float far = color.a, beats = (eyeAt.w - _AnimationBegin) * _AnimationSpeed + _AnimationOffset + _AnimationDT;
#ifdef _VERTEX_ANIMATION
    vec2 pose = textureLod(_AnimTex, vec2(uv.x, fract(beats / _AnimLength)), 0.0).rg;
    float swing = pose.r * 2.0 - 1.0, lift = pose.g;
#else
    float turn = 3.1416 * beats + uv.x * 1.6;
    bool sways = _AnimationType > 1.5, leaps = _AnimationType > 2.5 || _AnimationType > 0.5 && !sways;
    float swing = (sways ? 0.42 : 0.08) * sin(turn) + (uv.x - 0.5) * 0.9, lift = leaps ? abs(cos(turn)) : 0.0;
#endif
#if PASS == 1
    point += normal * 0.035;
#endif
    point.x += swing * far * 0.19;
    point.y += 0.07 * lift - swing * swing * far * 0.08;
}
--- blend none
vec4 paint() {
#ifdef _GLOBAL_COLOR
    vec3 own = _GlobalColor.rgb;
#else
    vec3 own = tone.rgb;
#endif
    return vec4(toPicture(mix(own, vec3(1.0), 0.1)), 1.0);
}
--- blend add
vec4 paint() {
#ifdef _GLOBAL_COLOR
    vec3 own = _GlowColor.rgb;
#else
    vec3 own = tone.rgb;
#endif
    float facing = max(dot(normalize(normal), normalize(eyeAt.xyz - world)), 0.0);
    return vec4(toPicture(own), 0.38 * facing * facing);
}
