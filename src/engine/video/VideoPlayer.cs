/*
 * Loads a film in the background and shows the picture that belongs to the current time. `Play`
 * and `Prepare` start `Load`, which on success sets film, clip and projector together and calls
 * `Begin` if playing is still wanted. `OnFrame` then moves the time on, taking it from the sound
 * while that plays, and `ShowPicture` asks the projector for the picture. A new `Source` stops and
 * frees what was loaded; by the `Pending` in `preparing` a running `Load` sees whether it is still
 * the current one.
 */
using System.Collections;

namespace Engine;

/// <summary>Plays a film into a texture: an AVI file with JPEG pictures and PCM sound.</summary>
public sealed class VideoPlayer : Component
{
    Film? film;
    FilmProjector? projector;
    AudioClip? clip;
    Pending? preparing;
    double time;
    /// <summary>
    /// -1 until a picture was shown, so that picture 0 counts as new.
    /// </summary>
    int shown = -1;
    bool isWanted;

    /// <summary>A path in the content, a file or an http address.</summary>
    public string Source
    {
        get;
        set
        {
            if (field == value)
                return;
            Stop();
            field = value;
            FreeOwn();
        }
    } = "";

    /// <summary>Null: the `Picture` beside it shows the film.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>Plays the film's sound, and the pictures follow it.</summary>
    public AudioSource? Sound { get; set; }
    public bool Loops { get; set; }
    public bool PlaysAtOnce { get; set; }
    public float Speed { get; set; } = 1;
    public double Time
    {
        get => time;
        set
        {
            // Before the film is loaded `Length` is 0, so the time stays 0.
            time = Math.Clamp(value, 0, Length);
            // The sound has to move too, or the next `OnFrame` would take its old time back.
            if (HasSound)
                Sound!.Time = (float)time;
            ShowPicture();
        }
    }
    public double Length => film?.Length ?? 0;
    public bool IsReady => film is not null;

    /// <summary>True also while the film is still being loaded.</summary>
    public bool IsPlaying => isWanted && !IsPaused;
    bool IsPaused { get; set; }
    bool HasSound => clip is not null && Sound.Exists();

    public event Action? Ended;

    protected override void OnEnabled()
    {
        if (PlaysAtOnce)
            Play();
    }

    protected override void OnDisabled() => Stop();

    protected override void OnFrame()
    {
        if (!IsPlaying || !IsReady)
            return;
        time = HasSound && Sound!.IsPlaying ? Sound.Time : time + Clock.Delta * Speed;
        // With sound, the film ends when the sound does: 10 seconds of pictures with 8 of sound
        // end after 8.
        if (time < Length && (!HasSound || Sound!.IsPlaying))
            ShowPicture();
        else if (Loops)
            Begin();
        else
        {
            // Cleared before the event, so that a handler can call `Play` again.
            isWanted = false;
            Ended?.Invoke();
        }
    }

    public Pending Prepare()
    {
        // Callers share one `Pending` and one load. It stays after success; `Fail` and `FreeOwn`
        // clear it, so that the next call loads anew.
        if (preparing is null)
        {
            preparing = new Pending();
            Run(Load(preparing));
        }
        return preparing;
    }

    public void Play()
    {
        isWanted = true;
        IsPaused = false;
        if (IsReady)
            Begin();
        else
            Prepare();
    }

    public void Pause()
    {
        if (!IsPlaying)
            return;
        IsPaused = true;
        if (HasSound)
            Sound!.Pause();
    }

    /// <summary>Goes on only if it is paused.</summary>
    public void Resume()
    {
        if (!IsPaused)
            return;
        IsPaused = false;
        if (HasSound)
            Sound!.Resume();
    }

    public void Stop()
    {
        isWanted = IsPaused = false;
        time = 0;
        if (HasSound)
            Sound!.Stop();
    }

    void Begin()
    {
        time = 0;
        ShowPicture();
        if (!HasSound)
            return;
        Sound!.Clip = clip;
        Sound.Pitch = Speed;
        Sound.Play();
    }

    IEnumerator Load(Pending pending)
    {
        // so that the callers of `Play` and `Prepare` can still listen
        yield return null;
        var source = Source;
        ReadOnlyMemory<byte>? answer = null;
        if (Uri.TryCreate(source, UriKind.Absolute, out var address) && address.Scheme is "http" or "https")
        {
            using var call = new WebCall(source).Send();
            yield return call;
            if (call.Error is not null)
            {
                Fail(pending, new IOException(call.Error));
                yield break;
            }
            answer = call.Answer;
        }
        AudioClip? sound = null;
        var reading = Background.Run<Film>(LogKind.Warning, () =>
        {
            var read = answer is { } bytes
                ? Film.Read(bytes)
                : (Film?)BuiltIn.Load(source, typeof(Film)) ?? Film.Read(File.ReadAllBytes(source));
            sound = read.Sound(source);
            return () => read;
        });
        yield return reading;
        if (reading.Error is not null)
        {
            Fail(pending, reading.Error);
            yield break;
        }
        // another one may be wanted by now
        if (preparing != pending)
        {
            // This sound is not in `clip`, so `FreeOwn` wouldn't release it.
            sound?.Free();
            yield break;
        }
        film = reading.Result!;
        clip = sound;
        projector = new FilmProjector(film);
        pending.Finish();
        if (IsPlaying)
            Begin();
    }

    void Fail(Pending pending, Exception error)
    {
        // An outdated load must not stop its successor, but its own `Pending` still ends with the
        // error.
        if (preparing == pending)
        {
            Stop();
            preparing = null;
        }
        pending.Finish(error);
    }

    void ShowPicture()
    {
        if (film is null || projector is null)
            return;
        // With 250 pictures of 0.04 seconds, time 0.5 gives 12; time 10, the very end, would give
        // 250 and is held at 249.
        var index = Math.Min((int)(time / film.PictureSeconds), film.PictureCount - 1);
        // While the picture is still being read `Show` answers false; `shown` then stays as it is,
        // so a later call asks again.
        if (index == shown || !projector.Show(index))
            return;
        shown = index;
        if (Target is not null)
            Drawing.Copy(projector.Screen, Target);
        else if (Object.Get<Picture>() is { } beside)
            beside.Texture = projector.Screen;
    }

    internal override void FreeOwn()
    {
        projector?.Screen.Free();
        clip?.Free();
        film = null;
        projector = null;
        clip = null;
        // A `Load` that is still running finds its `Pending` gone from here and drops its result.
        preparing = null;
        shown = -1;
    }
}
