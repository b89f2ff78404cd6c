namespace Quorix.Pelloma.Media;

/// <summary>Plays the sounds of a live. Times are in seconds, except `seekTime`, which is in milliseconds.</summary>
public interface ISoundPlayer
{
    ISoundPlayContext PlaySe(int id, float volume, float pitch, bool loop, float pan);
    void PlayBgm(int id, bool noLoop, float fadeTime, float seekTime);
    void StopBgm(float fadeTime);
    void PauseBgm(float fadeTime);
    void ResumeBgm(float fadeTime);
    void BackBgm(int count, float fadeTime);
}

/// <summary>A requested sound, which is loading, playing or over. When it is over, calls have no effect.</summary>
public interface ISoundPlayContext
{
    bool IsLoadedAndPlaying { get; }
    bool Pause { get; set; }

    /// <summary>Seconds; -1 while nothing plays.</summary>
    float Length { get; }
    float PlayTime { get; }
    float Pitch { get; set; }
    float Pan { get; set; }

    /// <summary>The current loudness, for level meters.</summary>
    float OutPutVol { get; }

    /// <summary>True while the sound plays, or will play once it has loaded.</summary>
    bool IsValid();
    void Seek(float time);
    void Stop();

    /// <summary>Fades the sound out and ends it; from now on its volume can't be changed.</summary>
    void FadeOut(float time);
    void SetEasing(Func<float, float>? easing);
    void Fade(float target, float time);
    void Fade(float start, float target, float time);
    void FadeIn(float time);
    void FadeIn(float target, float time);
    void SetVolume(float value);
}
