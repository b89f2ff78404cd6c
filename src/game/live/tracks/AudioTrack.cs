/*
 * Plays the live's audio stream through an AudioSource on this object. OnInitialize finds the
 * source, sets the mixer group and adds one AudioTrackPlayer; OnSync then builds a decoder and an
 * output player for it whenever the stream's format changes. With UseTimer the player gets the
 * track's tick, and playback is set up during initialisation already. Mute and Unmute come as
 * events from the dispatcher, which stays bound until disposal.
 */
using Quorix.AudioStream;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The live's sound. The whole live may follow it.</summary>
public class AudioTrack : TrackBase<AudioTrackInfo>, IRequireDispatcher
{
    const int DefaultFrameSize = 20;

    AudioTrackPlayer? m_Player;
    /// <summary>
    /// The data last synced, null before the first; OnSync compares against it to see what changed.
    /// </summary>
    AudioTrackInfo? m_Info;
    AudioSource m_Source;
    IDispatcher? m_Dispatcher;

    public enum ReceiveEvent
    {
        Mute = 0,
        Unmute = 1,
    }

    public void SetDispatcher(IDispatcher? dispatcher)
    {
        m_Dispatcher = dispatcher;
        dispatcher?.Bind(this);
    }

    protected override void OnInitialize(AudioTrackInfo info)
    {
        m_Source = Object.GetOrAdd<AudioSource>();
        ChangeMixer(info.Mixer);
        if (m_Player is null)
        {
            m_Player = Manage(AddPlayer<AudioTrackPlayer>(info));
            m_Player.OnError += error => Comm?.Disconnection(error);
            if (info.UseTimer)
                m_Player.UseTimer(info.Tick);
        }
        // Sets m_Info too, so a later sync with the same format doesn't build the player again.
        if (info.UseTimer)
            OnSync(info);
    }

    protected override void OnSync(AudioTrackInfo info)
    {
        if (
            m_Info is null
            || m_Info.Channel != info.Channel
            || m_Info.FrameSize != info.FrameSize
            || m_Info.ForwardErrorCorrection != info.ForwardErrorCorrection
        )
            CreatePlayer(info);
        // Skipped on the first sync, since OnInitialize has set the mixer.
        if (m_Info is not null && m_Info.Mixer != info.Mixer)
            ChangeMixer(info.Mixer);
        m_Info = info;
    }

    protected override void OnDispose()
    {
        m_Dispatcher?.Unbind(this);
        m_Dispatcher = null;
    }

    [EventHandler(ReceiveEvent.Mute)]
    void Mute() => m_Source.Muted = true;

    [EventHandler(ReceiveEvent.Unmute)]
    void Unmute() => m_Source.Muted = false;

    void ChangeMixer(MixerType mixer) =>
        m_Source.Group = SoundManager.I.Mixer?.GetMixerGroup(
            mixer switch
            {
                MixerType.VoiceSinger => MainMixer.Group.VOICE_SINGER,
                MixerType.VoiceUser => MainMixer.Group.VOICE_USER,
                _ => MainMixer.Group.VOICE,
            }
        );

    /// <summary>
    /// Needs m_Player and m_Source, which OnInitialize sets. An output at 48000 makes the decoder
    /// run at 48000, one at 44100 leaves it at info.SamplingRate.
    /// </summary>
    void CreatePlayer(AudioTrackInfo info)
    {
        // A size of 0 means the default, 20, which gives an OffsetLatency of 0.02.
        var frameSize = info.FrameSize == 0 ? DefaultFrameSize : info.FrameSize;
        // Opus speaks the output's own rate, if it is one of these
        var rate = AudioOutput.Rate is 8000 or 12000 or 16000 or 24000 or 48000 ? AudioOutput.Rate : info.SamplingRate;
        var player = new AudioStreamPlayer { OffsetLatency = frameSize / 1000f };
        player.Init(m_Source, observeOutputSamplingRate: true);
        m_Player!.Setup(
            new AudioInfo
            {
                SamplingRate = (SamplingRate)rate,
                Channel = (Channel)info.Channel,
                FrameSize = frameSize,
                ForwardErrorCorrection = info.ForwardErrorCorrection,
            },
            player,
            AudioCodecProvider.Decoder(rate, info.Channel, frameSize, info.ForwardErrorCorrection),
            info.UseTimer
        );
        m_Player.Play();
    }
}
