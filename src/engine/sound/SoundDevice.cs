/*
 * Drives the mixer, which makes sound only when asked. With a device, SDL calls Fill on its own
 * thread for as many bytes as it wants. Without one, a background thread asks at the pace of the
 * clock, throws the samples away and keeps trying to open a device, after which it ends and leaves
 * the work to Fill. Both use the same buffer, so they must not run at once; Close therefore joins
 * the thread before anything else is opened.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Asks for samples: the machine's output does, or a clock of our own when there is none.</summary>
internal static unsafe class SoundDevice
{
    const int SilentStep = 10;
    const double SecondsToNextTrial = 2;

    /// <summary>
    /// Interleaved stereo, so it holds half as many moments as floats.
    /// </summary>
    static readonly float[] Samples = new float[Mixing.BlockLength * 8];
    static SDL_AudioStream* output;
    static Thread? silent;
    /// <summary>
    /// Volatile since Close clears it on one thread while the loop in PlaySilently reads it on
    /// another.
    /// </summary>
    static volatile bool isSilent;

    public static bool IsOpen => output is not null;

    public static void Open()
    {
        var hasDriver = (bool)SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (!hasDriver || !FindDevice())
            PlaySilently(hasDriver);
    }

    /// <summary>Any thread may try.</summary>
    static bool FindDevice()
    {
        var format = new SDL_AudioSpec
        {
            format = SDL_AUDIO_F32,
            channels = 2,
            freq = AudioOutput.Rate,
        };
        // From the resume on, Fill may be called on SDL's thread.
        output = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Fill, 0);
        if (output is not null)
            SDL_ResumeAudioStreamDevice(output);
        return output is not null;
    }

    /// <summary>Tries again to open a device, when one was added and there was none.</summary>
    public static void Reopen()
    {
        if (IsOpen)
            return;
        // Ends the silent thread first, or two of them could run side by side.
        Close();
        Open();
    }

    public static void Close()
    {
        // The thread must have ended before `output` is looked at, since it may open a device up
        // to its last moment. The wait covers at most a sleep and the trial or mixing under way.
        isSilent = false;
        silent?.Join();
        silent = null;
        if (output is not null)
            SDL_DestroyAudioStream(output);
        output = null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint user, SDL_AudioStream* stream, int wanted, int total)
    {
        // SDL counts in bytes. A request longer than the buffer is served in pieces: one and a
        // half buffers become a full one and a half one.
        for (var left = wanted / sizeof(float); left > 0; left -= Samples.Length)
        {
            var samples = Samples.AsSpan(0, Math.Min(left, Samples.Length));
            Mixing.Fill(samples);
            fixed (float* start = samples)
                SDL_PutAudioStreamData(stream, (nint)start, samples.Length * sizeof(float));
        }
    }

    /// <summary>Headphones may be announced before they can be opened, and another program may hold the device: so it is tried again and again.</summary>
    static void PlaySilently(bool hasDriver)
    {
        // Set before the thread starts, or its loop would end at once.
        isSilent = true;
        silent = new Thread(() =>
        {
            long start = Stopwatch.GetTimestamp(),
                played = 0;
            var tried = start;
            while (isSilent)
            {
                Thread.Sleep(SilentStep);
                // Without a driver no trial can succeed, so only the clock runs.
                if (hasDriver && Stopwatch.GetElapsedTime(tried).TotalSeconds > SecondsToNextTrial)
                {
                    // The device asks through Fill from now on, and this thread must not touch the
                    // buffer again.
                    if (FindDevice())
                        return;
                    tried = Stopwatch.GetTimestamp();
                }
                // What is due is counted from the start, so late wake-ups add no drift. Whole
                // blocks are mixed: were a block 1,000 samples long and 1,500 due, two would be
                // mixed, and none until more than 2,000 are due.
                for (
                    var due = (long)(Stopwatch.GetElapsedTime(start).TotalSeconds * AudioOutput.Rate);
                    played < due;
                    played += Samples.Length / 2
                )
                    Mixing.Fill(Samples);
            }
        })
        {
            // Doesn't keep the program alive if nobody calls Close.
            IsBackground = true,
            Name = "sound without a device",
        };
        silent.Start();
    }
}
