using System.Runtime.InteropServices;
using Parlo;

namespace Quorix.VoIP
{
    /// <summary>Passes on the other participants' voices as they are played, on the audio thread.</summary>
    public static class ParloCallbackReceiver
    {
        const int Stereo = 2;
        static volatile Action<byte[], int, int>? s_OnAudio;

        /// <summary>Returns the function for the voice client to call. It doesn't pass silent buffers on to the callback.</summary>
        public static VoiceBufferCallback Register(Action<byte[], int, int> callback)
        {
            s_OnAudio = callback;
            return OnAudio;
        }

        public static void Unregister() => s_OnAudio = null;

        static void OnAudio(Span<short> samples, int frameCount, int samplingRate, int channels, bool silent)
        {
            if (channels == Stereo && !silent)
                s_OnAudio?.Invoke(
                    MemoryMarshal.AsBytes(samples[..(frameCount * Stereo)]).ToArray(),
                    samplingRate,
                    Stereo
                );
        }
    }
}

namespace Brevant.VoIP
{
    public delegate void MicReadCallback(short[] samples, int samplingRate, int channels);
    public delegate void MicSentCallback(short[] samples, int samplingRate, int channels, bool silent);

    /// <summary>
    /// Hands on what the microphone hears: as it was read, and as it is sent. What a callback leaves in the array is what the voice client goes on with.
    /// They run on the capturing thread.
    /// </summary>
    public static class ParloMicCallbackReceiver
    {
        static volatile MicReadCallback? s_OnAudioRead;
        static volatile MicSentCallback? s_OnAudioSent;

        public static VoiceBufferCallback RegisterRead(MicReadCallback callback)
        {
            s_OnAudioRead = callback;
            return OnAudioRead;
        }

        public static VoiceBufferCallback RegisterSent(MicSentCallback callback)
        {
            s_OnAudioSent = callback;
            return OnAudioSent;
        }

        static void OnAudioRead(Span<short> samples, int frameCount, int samplingRate, int channels, bool silent)
        {
            if (s_OnAudioRead is not { } callback)
                return;
            var copy = samples[..(frameCount * channels)].ToArray();
            callback(copy, samplingRate, channels);
            copy.CopyTo(samples);
        }

        static void OnAudioSent(Span<short> samples, int frameCount, int samplingRate, int channels, bool silent)
        {
            if (s_OnAudioSent is not { } callback)
                return;
            var copy = samples[..(frameCount * channels)].ToArray();
            callback(copy, samplingRate, channels, silent);
            copy.CopyTo(samples);
        }
    }
}
