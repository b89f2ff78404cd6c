/*
 * Collects microphone sound into clips by polling. Start opens an SDL stream that queues what is
 * heard and adds a Recording to a list; Update must then be called again and again, since nothing
 * else moves the queued samples into the clips. The device's name, or null for the usual
 * microphone, is the key by which Position, IsRecording and Stop find their recording. Start stops
 * an earlier recording under the same key, so a key has one at most.
 */
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Records into clips. Only a program with a window has any; several may record at once.</summary>
public static unsafe class Microphone
{
    /// <summary>
    /// Names and Ids run in parallel: one index means the same device in both. Look fills them
    /// anew.
    /// </summary>
    static readonly List<string> Names = [];
    static readonly List<SDL_AudioDeviceID> Ids = [];
    static readonly List<Recording> Recordings = [];
    /// <summary>
    /// Shared by the recordings, which works because Take copies each piece into its clip before it
    /// fetches the next.
    /// </summary>
    static readonly float[] Heard = new float[4096];

    public static Listing<string> Devices
    {
        get
        {
            Look();
            return new Listing<string>(Names);
        }
    }

    /// <summary>A clip that fills while it records, in a loop if asked; null when there is no such microphone. No name means the usual one.</summary>
    public static AudioClip? Start(string? device, bool loops, int seconds, int rate)
    {
        // Keeps the key unique, which Find and the loop in Update rely on.
        Stop(device);
        Look();
        var index = device is null ? 0 : Names.IndexOf(device);
        // Catches an unknown name, which gives -1, and also null with no device at all, where
        // index 0 lies beyond the empty list.
        if (index < 0 || index >= Ids.Count)
            return null;
        var format = new SDL_AudioSpec
        {
            format = SDL_AUDIO_F32,
            channels = 1,
            freq = rate,
        };
        var stream = SDL_OpenAudioDeviceStream(
            device is null ? SDL_AUDIO_DEVICE_DEFAULT_RECORDING : Ids[index],
            &format,
            null,
            0
        );
        if (stream is null)
            return null;
        // SDL opens the device paused, so nothing would be heard without this.
        SDL_ResumeAudioStreamDevice(stream);
        var recording = new Recording(
            device,
            AudioClip.Create(Names[index], seconds * rate, 1, rate),
            loops,
            (nint)stream
        );
        Recordings.Add(recording);
        return recording.Clip;
    }

    /// <summary>The sample of the clip that is written next.</summary>
    public static int Position(string? device) => Find(device)?.Position ?? 0;

    /// <summary>
    /// Turns false by itself in the Update that fills a clip without a loop; Position gives 0 from
    /// then on.
    /// </summary>
    public static bool IsRecording(string? device) => Find(device) is not null;

    /// <summary>What was recorded stays in the clip.</summary>
    public static void Stop(string? device)
    {
        if (Find(device) is not { } recording)
            return;
        Recordings.Remove(recording);
        // Also closes the device, which SDL opened together with the stream.
        SDL_DestroyAudioStream((SDL_AudioStream*)recording.Stream);
    }

    internal static void Update()
    {
        // Backwards, because Stop removes the entry from the list.
        for (var i = Recordings.Count - 1; i >= 0; i--)
            if (!Take(Recordings[i]))
                Stop(Recordings[i].Device);
    }

    internal static void StopAll()
    {
        while (Recordings.Count > 0)
            Stop(Recordings[^1].Device);
    }

    static Recording? Find(string? device) => Recordings.Find(recording => recording.Device == device);

    static void Look()
    {
        Names.Clear();
        Ids.Clear();
        // Without the audio subsystem both lists stay empty, and Start returns null.
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) == 0)
            return;
        int count;
        var devices = SDL_GetAudioRecordingDevices(&count);
        for (var i = 0; devices is not null && i < count; i++)
        {
            Ids.Add(devices[i]);
            Names.Add(SDL_GetAudioDeviceName(devices[i]) ?? $"microphone {i + 1}");
        }
        SDL_free((nint)devices);
    }

    /// <summary>False when the clip is full.</summary>
    static bool Take(Recording recording)
    {
        while (true)
        {
            // A clip without a loop takes no more than still fits: at position 46,000 of 48,000
            // that is 2,000 samples, and the next round finds no room and ends the recording.
            int room = recording.Loops
                    ? Heard.Length
                    : Math.Min(Heard.Length, recording.Clip.SampleCount - recording.Position),
                bytes;
            if (room <= 0)
                return false;
            fixed (float* heard = Heard)
                bytes = SDL_GetAudioStreamData((SDL_AudioStream*)recording.Stream, (nint)heard, room * sizeof(float));
            // Nothing is waiting, or the stream failed; either way the recording stays in the list
            // for the next Update.
            if (bytes <= 0)
                return true;
            var length = bytes / sizeof(float);
            recording.Clip.Write(Heard.AsSpan(0, length), recording.Position);
            recording.Position += length;
            // Write has wrapped already, so the position follows: 4,096 samples written at 46,000
            // of 48,000 leave it at 2,096.
            if (recording.Loops)
                recording.Position %= recording.Clip.SampleCount;
        }
    }

    /// <summary>
    /// The stream is kept as a number because a record can't have a pointer as a field.
    /// </summary>
    sealed record Recording(string? Device, AudioClip Clip, bool Loops, nint Stream)
    {
        public int Position { get; set; }
    }
}
