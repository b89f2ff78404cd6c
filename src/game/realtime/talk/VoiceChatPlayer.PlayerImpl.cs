/*
 * Buffers one talker's encoded frames and decodes them only when the sound output asks for
 * samples. Add drops late frames, sets up decoder and player again when the format changes, and
 * queues the rest. OnRead empties the queue through the decoder into the output buffer. Queue,
 * decoder and decoded samples are shared by both sides and guarded by m_Lock.
 */
using Brevant.Vantu;
using Quorix.AudioStream;

namespace Brevant.Realtime;

public sealed partial class VoiceChatPlayer
{
    /// <summary>One talker's voice.</summary>
    sealed class PlayerImpl : IDisposable
    {
        const int MaxWaiting = 26,
            RebufferCount = 5,
            WrapBorder = 32768;

        /// <summary>Main thread and sound thread both play with the decoder.</summary>
        readonly Lock m_Lock = new();
        readonly Queue<VoiceData> m_Queue = [];
        readonly AudioStreamPlayer m_Player = new();
        readonly SceneObject m_Obj;
        readonly AudioSource m_AudioSource;
        int m_SamplingRate,
            m_Channel,
            m_InputSize,
            m_InputOffset,
            m_LastSeq;
        OpusDecoder? m_Decoder;
        float[] m_Input = [];
        bool m_Buffering;

        public PlayerImpl(string id, SceneObject parent, MixerGroup? mixerGroup)
        {
            m_Obj = new SceneObject(id, parent);
            m_AudioSource = m_Obj.Add<AudioSource>();
            m_AudioSource.Group = mixerGroup;
            m_Player.Init(m_AudioSource, observeOutputSamplingRate: true);
        }

        public void Add(VoiceData frame)
        {
            if (!CheckSeq(frame.Seq))
                return;
            // Rate and channel count are 0 until the first Init.
            if (!frame.IsOf(m_SamplingRate, m_Channel))
                Init(frame);
            lock (m_Lock)
            {
                // Caps the delay: with 26 frames waiting, the oldest makes room for the new one.
                if (m_Queue.Count >= MaxWaiting)
                    m_Queue.Dequeue();
                m_Queue.Enqueue(frame);
            }
        }

        void Init(VoiceData frame)
        {
            var info = new AudioInfo
            {
                SamplingRate = (SamplingRate)frame.SamplingRate,
                Channel = (Channel)frame.Channel,
            };
            lock (m_Lock)
            {
                // Waiting frames have the old format, which the new decoder isn't made for.
                m_Queue.Clear();
                m_SamplingRate = frame.SamplingRate;
                m_Channel = frame.Channel;
                m_Decoder?.Dispose();
                m_Decoder = new OpusDecoder(info.SamplingRate, info.Channel, VoiceFrames.Milliseconds, useFEC: false);
                m_Input = VoiceFrames.NewBuffer(m_SamplingRate, m_Channel);
                // Marks the decoded samples as used up, so that the next read begins with a new
                // frame.
                m_InputSize = m_InputOffset = 0;
            }
            m_Player.Setup(info, OnRead);
            m_Player.Play();
        }

        /// <summary>After silence it waits until there is enough to go on without another gap.</summary>
        int OnRead(float[] buffer, int size)
        {
            lock (m_Lock)
            {
                // m_Buffering is set when the queue runs dry, so playback resumes with five frames
                // waiting, not with the first one. Before the first gap it doesn't wait.
                if (m_Buffering && m_Queue.Count < RebufferCount)
                    return 0;
                m_Buffering = false;
                for (var i = 0; i < size; i++)
                {
                    // A loop, not a single test, because a frame may decode to no samples. What is
                    // left of a frame stays for the next call: if frames give 480 samples and 1024
                    // are asked for, the third is used up to 64.
                    while (m_InputOffset >= m_InputSize)
                    {
                        if (m_Decoder is null || !m_Queue.TryDequeue(out var frame))
                        {
                            m_Buffering = true;
                            // Tells how many samples were really filled in: with a single frame of
                            // 480, that is 480 of 1024.
                            return i;
                        }
                        m_InputSize = m_Decoder.Decode(frame.Data, ref m_Input);
                        m_InputOffset = 0;
                    }
                    buffer[i] = m_Input[m_InputOffset++];
                }
                return size;
            }
        }

        /// <summary>Older frames than the last one come too late, unless the count has gone round.</summary>
        bool CheckSeq(int seq)
        {
            // After 10, 9 is refused, while 10 and 12 pass, so gaps are allowed. After 2147483647,
            // -2147483648 passes as the count going round.
            if (seq < m_LastSeq && !(m_LastSeq >= WrapBorder && seq < -WrapBorder))
                return false;
            m_LastSeq = seq;
            return true;
        }

        public void Update() => m_Player.Update();

        public void Dispose()
        {
            m_Player.Stop();
            m_Player.Dispose();
            lock (m_Lock)
            {
                m_Decoder?.Dispose();
                // A read that still comes in finds no decoder and returns without touching the
                // disposed one.
                m_Decoder = null;
            }
            m_Obj.Destroy();
        }
    }
}
