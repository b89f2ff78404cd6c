using System.Collections;

namespace Engine;

/// Plays a film into a texture: an AVI file with JPEG pictures and PCM sound.
public sealed class VideoPlayer : Component
{
    Film? film;
    Texture? picture;
    AudioClip? clip;
    Pending? preparing;
    double time;
    int shown = -1;
    bool isWanted;

    /// A path in the content, a file or an http address.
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
    /// None: the `Picture` beside it shows the film.
    public RenderTexture? Target { get; set; }
    /// It takes the film's sound, and the pictures follow it.
    public AudioSource? Sound { get; set; }
    public bool Loops { get; set; }
    public bool PlaysAtOnce { get; set; }
    public float Speed { get; set; } = 1;
    public double Time
    {
        get => time;
        set
        {
            time = Math.Clamp(value, 0, Length);
            if (HasSound)
                Sound!.Time = (float)time;
            ShowPicture();
        }
    }
    public double Length => film?.Length ?? 0;
    public bool IsReady => film is not null;
    /// Also while it is still being loaded for it.
    public bool IsPlaying => isWanted && !IsPaused;
    bool IsPaused { get; set; }
    bool HasSound => clip is not null && Sound.Exists();

    public event Action? Ended;
    public event Action<string>? Failed;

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
        if (time < Length && (!HasSound || Sound!.IsPlaying))
            ShowPicture();
        else if (Loops)
            Begin();
        else
        {
            isWanted = false;
            Ended?.Invoke();
        }
    }

    public Pending Prepare()
    {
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

    /// Only if paused.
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
        if (!Uri.TryCreate(Source, UriKind.Absolute, out Uri? address) || address.Scheme is not ("http" or "https"))
        {
            Open(pending, () => (Film?)BuiltIn.Load(Source, typeof(Film)) ?? Film.Read(File.ReadAllBytes(Source)));
            yield break;
        }
        using WebCall call = new WebCall(Source).Send();
        yield return call;
        Open(pending, () => call.Error is null ? Film.Read(call.Answer) : throw new IOException(call.Error));
    }

    void Open(Pending pending, Func<Film> read)
    {
        try
        {
            film = read();
        }
        catch (Exception error) when (error is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Stop();
            preparing = null;
            pending.Finish(error);
            Failed?.Invoke($"{Source}: {error.Message}");
            return;
        }
        picture = Texture.Create(film.Width, film.Height);
        clip = film.Sound(Source);
        pending.Finish();
        if (IsPlaying)
            Begin();
    }

    void ShowPicture()
    {
        if (film is null || picture is null)
            return;
        int index = Math.Min((int)(time / film.PictureSeconds), film.PictureCount - 1);
        if (index == shown)
            return;
        shown = index;
        film.Show(index, picture);
        if (Target is not null)
            Drawing.Copy(picture, Target);
        else if (Object.Get<Picture>() is { } beside)
            beside.Texture = picture;
    }

    internal override void FreeOwn()
    {
        picture?.Free();
        clip?.Free();
        (film, picture, clip, preparing, shown) = (null, null, null, null, -1);
    }
}
