using Brevant.Realtime;
using Brevant.Vantu;
using Brevant.VoIP;
using Engine;
using LocalServers.Performers;
using Parlo;
using Quorix.FutureEx;
using Quorix.VoIP;
using Sounds;
using FutureHelper = Brevant.FutureHelper;
using VoiceChatPeer = Quorix.Pelloma.Media.VoiceChatPeer;

namespace LocalServers.Partner;

/// <summary>A partner's voice in the room of her game: who talks with her hears it by the voice service, and who only listens by the room.</summary>
sealed class PartnerVoice : Component
{
    const double Loudness = -20;
    const int MostAhead = VoiceFormat.Rate / 10;

    readonly Queue<float> said = [];
    readonly VoiceSender listeners = new();
    readonly float[] now = new float[MostAhead];
    IVoiceChannel? channel;
    VoiceCapture? mouth;
    int pellomaId;

    public bool IsTalking
    {
        get
        {
            lock (said)
                return said.Count > 0;
        }
    }

    /// <summary>Somebody who is in the call speaks.</summary>
    public bool HearsSomebody =>
        channel?.Participants.Any(other => other is { IsSelf: false, IsSpeaking: true }) == true;

    /// <summary>The participants of the call, in the form in which the live records them.</summary>
    public VoiceChatPeer[] Peers =>
        [
            .. (channel?.Participants ?? []).Select(one => new VoiceChatPeer
            {
                ID = one.Identifier,
                IsTalking = one.IsSpeaking,
                Volume = one.Energy,
            }),
        ];
    public bool HasCompany => channel?.Participants.Any(other => !other.IsSelf) == true;

    public async void Join(PartnerTask task, string account)
    {
        pellomaId = task.PellomaId;
        var tokens = task.Voice;
        await Quorix.VoIP.VoiceChat.Initialize(
            ParloInterface
                .Config(
                    new Uri(tokens.EndPointUri),
                    tokens.TokenIssuer,
                    tokens.TokenDomain,
                    () => FutureHelper.Success(tokens.LoginToken),
                    () => FutureHelper.Success(tokens.JoinToken)
                )
                .SetupConfig(config =>
                {
                    config.EnableDtx = false;
                    config.BeforeCaptureSent = ParloMicCallbackReceiver.RegisterSent(
                        (samples, rate, channels, silent) =>
                            listeners.Add(samples, silent, rate, channels, VoiceDataType.AfterFilter)
                    );
                })
        );
        await Quorix.VoIP.VoiceChat.Login(
            ParloInterface.LoginInfo(account, null, ParticipantPropertyUpdateFrequency.TenPerSecond)
        );
        channel = await Quorix.VoIP.VoiceChat.Join(ParloInterface.ChannelInfo(task.Room, is3D: false));
        mouth = SceneObject.FindAny<VoiceCapture>();
    }

    /// <summary>Says words, given as they are pronounced. They are heard a moment later, when the voice has been made.</summary>
    public void Say(string reading) =>
        Task.Run(() =>
        {
            var voice = Master.Voice(Speech.Say(SongBook.VoiceOf(pellomaId), reading).Sound, Loudness);
            lock (said)
                for (var i = 0; i < voice.Length; i++)
                    said.Enqueue((voice.Left[i] + voice.Right[i]) / 2);
        });

    /// <summary>Sends as much sound as a microphone would have recorded since the last frame; pauses are silence.</summary>
    protected override void OnFrame()
    {
        listeners.Update();
        if (!mouth.Exists())
            return;
        var count = Math.Min(now.Length, (int)(Clock.RealDelta * VoiceFormat.Rate));
        lock (said)
            for (var i = 0; i < count; i++)
                now[i] = said.TryDequeue(out var sample) ? sample : 0;
        mouth.Take(now.AsSpan(0, count));
    }

    protected override void OnDestroyed()
    {
        listeners.Dispose();
        Quorix.VoIP.VoiceChat.Abort();
    }
}
