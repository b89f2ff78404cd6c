using Quorix.Pelloma.Media;

namespace Brevant;

/// The caller's handle on one sound. It is valid while the sound loads or plays; after that every call on it does nothing.
public class PlayAudioContext : ISoundPlayContext
{
    /// What a play that was refused or impossible returns: it was never valid.
    public static readonly PlayAudioContext Empty = new();

    public bool IsLoadedAndPlaying => false;
    public bool Pause { get; set; }
    public float Length => -1;
    public float PlayTime => 0;
    public float Pitch { get; set; } = 1;
    public float Pan { get; set; }
    public float OutPutVol => 0;
    public bool IsValid() => false;
    public void Seek(float time) { }
    public void Stop() { }
    public void FadeOut(float time) { }
    public void SetEasing(Func<float, float>? easing) { }
    public void Fade(float target, float time) { }
    public void Fade(float start, float target, float time) { }
    public void FadeIn(float time) { }
    public void FadeIn(float target, float time) { }
    public void SetVolume(float value) { }
}
