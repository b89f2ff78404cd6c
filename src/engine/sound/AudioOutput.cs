namespace Engine;

/// <summary>The device's end of the sound.</summary>
public static class AudioOutput
{
    const int StepLength = 4096;

    static readonly float[] Stepped = new float[StepLength * 2];
    static double owed;

    public static int Rate => 48000;
    public static int BufferSize => Mixing.BlockLength * 4;

    /// <summary>Seconds from the buffer to the ear.</summary>
    public static double Latency => (2.0 * BufferSize + Limiter.Ahead) / Rate;

    /// <summary>Pauses all sound.</summary>
    public static bool Paused
    {
        get => Mixing.Paused;
        set => Mixing.Paused = value;
    }

    /// <summary>Raised when the device or the format changes (true), or its settings alone (false). Sources go on; who made a streamed clip for the old rate makes it again.</summary>
    public static event Action<bool>? Changed;

    internal static void Start(EngineOptions options)
    {
        Mixing.Clear();
        owed = 0;
        Importers.Add(".wav", WavFile.Read, anyThread: true);
        Importers.Add(".opus", OpusFile.Read, anyThread: true);
        Importers.Add(".json", (path, bytes) => new Mixer(DataFiles.Read<MixerFile>(path, bytes)));
        Frame.Join(FrameMoment.EndOfFrame, static _ => Update());
        if (options.Mode == EngineMode.Window)
            SoundDevice.Open();
        else
            Frame.Join(FrameMoment.EndOfFrame, static _ => Step());
    }

    internal static void Stop()
    {
        SoundDevice.Close();
        Microphone.StopAll();
        Mixing.Clear();
    }

    internal static void TellChanged(bool another)
    {
        if (another)
            SoundDevice.Reopen();
        Changed?.Invoke(another);
    }

    static void Update()
    {
        AudioSource.UpdateAll();
        Mixer.UpdateAll(Clock.RealDelta);
        Microphone.Update();
    }

    /// <summary>Makes as many samples as the frame was long.</summary>
    static void Step()
    {
        owed += Clock.RealDelta * (double)Rate;
        while (owed >= 1)
        {
            var length = (int)Math.Min(owed, StepLength);
            Mixing.Fill(Stepped.AsSpan(0, length * 2));
            owed -= length;
        }
    }
}
