/*
 * Runs a voice server inside the test process and lets people talk over real web sockets. Ann is
 * the game itself, through the static VoiceChat; the others are separate VoiceClients made by
 * Talker. Server and sockets work in real time on other threads, so each wait goes through Until,
 * which steps the engine between looks. VoiceChat outlives a single test object, so each test ends
 * with Abort.
 */
using System.Net;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Brevant.DesktopPhone;
using LocalServers.Voice;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.Logging;
using Parlo;
using Quorix.VoIP;
using Tests.Engine;

namespace Tests.Game.Realtime.Voice;

[Collection("engine")]
public sealed class VoiceChatTests : IDisposable
{
    const string Channel = "stage";

    readonly BareEngine engine = new();
    readonly VoiceServer server = new();
    readonly WebApplication web;

    public VoiceChatTests()
    {
        PhoneClasses.Register();
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        // Port 0 lets the system choose a free one; web.Urls names it once the server has started.
        builder.WebHost.ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, 0));
        web = builder.Build();
        web.UseWebSockets();
        server.Start(web);
        // The constructor can't await, so it blocks until the server listens. Task.Run keeps the
        // continuations away from the caller's synchronization context, which is blocked
        // meanwhile.
        Task.Run(() => web.StartAsync()).GetAwaiter().GetResult();
    }

    [Fact]
    public void One_talks_and_the_others_see_and_hear_it()
    {
        var played = 0;
        // The audio callback may come on another thread, hence Interlocked here and Volatile in
        // the condition.
        var channel = Listen(samples => Interlocked.Add(ref played, samples.Length));
        var ben = Talker("ben");
        // A packet without sound is no reason to stop listening.
        ben.Send([3, 0]);
        // Each look feeds one more frame, so Ben goes on talking for as long as the wait lasts.
        Until(() =>
        {
            ben.Feed(Tone);
            return Find(channel, "ben") is { IsSpeaking: true, Energy: > 0.2f } && Volatile.Read(ref played) > 0;
        });
        Assert.True(Find(channel, "ann")!.IsSelf);
        // Nothing is fed any more, and the silence alone must end his speaking.
        Until(() => Find(channel, "ben") is { IsSpeaking: false });

        ben.Uninitialize();
        Until(() => Find(channel, "ben") is null);
        var ending = VoiceChat.Abort();
        Until(() => ending.Completed);
        engine.Step();
        Assert.Null(SceneObject.FindByName("VoiceChat"));
    }

    [Fact]
    public void Who_is_muted_is_heard_again_when_he_comes_back()
    {
        const int longSilence = 60;
        var (loudest, silence) = (0, 0);
        // Keeps the peak of the latest block only. The cast to int matters: Math.Abs of the short
        // -32768 would throw.
        var channel = Listen(samples => Volatile.Write(ref loudest, samples.Max(sample => Math.Abs((int)sample))));
        var ben = Talker("ben");
        Until(() => Hears());

        Find(channel, "ben")!.Mute = true;
        // Sound that was under way when he was muted may still be played, so each sound sets the
        // count back to 0 and only 61 silent looks in a row are enough.
        Until(() => (silence = Hears() ? 0 : silence + 1) > longSilence);
        ben.Uninitialize();
        Until(() => Find(channel, "ben") is null);
        // The same name with a new client: the mute belonged to the earlier stay and must not
        // carry over.
        ben = Talker("ben");
        Until(() => Hears());
        VoiceChat.Abort();

        // Feeds a frame and takes the peak away, so that no sound is counted twice. The tone's
        // peak is 0.07 * 32767, about 2290, well above the limit of 1000.
        bool Hears()
        {
            ben.Feed(Tone);
            return Interlocked.Exchange(ref loudest, 0) > 1000;
        }
    }

    [Fact]
    public void Nobody_enters_without_the_channels_token()
    {
        // The login is valid, but the token for joining belongs to another channel.
        VoiceChat.Initialize(Config(server.Admit(Channel).Login, server.Admit("elsewhere").Join));
        // Joining before the login fails at once, without a wait. The second attempt gets as far
        // as the server, and its error arrives later.
        Assert.Equal("Call Login first.", VoiceChat.Join(ParloInterface.ChannelInfo(Channel, false)).Error?.Message);
        VoiceChat.Login(ParloInterface.LoginInfo("eve", null, ParticipantPropertyUpdateFrequency.TenPerSecond));
        var joining = VoiceChat.Join(ParloInterface.ChannelInfo(Channel, false));
        Until(() => joining.Completed);
        Assert.IsType<UnauthorizedAccessException>(joining.Error);
        VoiceChat.Abort();
    }

    public void Dispose()
    {
        engine.Dispose();
        Task.Run(async () => await web.DisposeAsync()).GetAwaiter().GetResult();
        server.Dispose();
    }

    /// <summary>A tone as loud as people speak.</summary>
    static readonly float[] Tone =
    [
        .. Enumerable
            .Range(0, VoiceFormat.FrameSize)
            .Select(i => 0.07f * MathF.Sin(i * MathF.Tau * 5 / VoiceFormat.FrameSize)),
    ];

    /// <summary>Joins the channel as Ann, and hands over all that is played to her.</summary>
    IVoiceChannel Listen(Action<short[]> hear)
    {
        var (login, join) = server.Admit(Channel);
        VoiceChat.Initialize(
            Config(login, join).SetAudioCallback((bytes, _, _) => hear([.. MemoryMarshal.Cast<byte, short>(bytes)]))
        );
        // The join waits for the login.
        VoiceChat.Login(ParloInterface.LoginInfo("ann", "Ann", ParticipantPropertyUpdateFrequency.TenPerSecond));
        var joining = VoiceChat.Join(ParloInterface.ChannelInfo(Channel, is3D: false));
        Until(() => joining.Completed);
        Assert.Null(joining.Error);
        return joining.Value;
    }

    /// <summary>
    /// Reads the server's address, so it can be used only after the server has started. Both tokens
    /// are handed over as futures that are already complete.
    /// </summary>
    IVoiceChatConfig Config(string login, string join) =>
        ParloInterface.Config(
            new Uri(web.Urls.Single() + VoiceServer.Address),
            VoiceServer.Issuer,
            VoiceServer.Domain,
            () => FutureHelper.Succeeded(login),
            () => FutureHelper.Succeeded(join)
        );

    /// <summary>Joins as somebody on another device.</summary>
    VoiceClient Talker(string name)
    {
        var client = new VoiceClient();
        client.Initialize(new SceneObject(name), new VoiceClientConfig());
        var (login, join) = server.Admit(Channel);
        var session = client.GetLoginSession(new AccountId(VoiceServer.Issuer, name, VoiceServer.Domain));
        var entering = Enter();
        // Entering may need engine steps, so it is polled rather than blocked on. GetResult then
        // throws whatever went wrong in it.
        Until(() => entering.IsCompleted);
        entering.GetAwaiter().GetResult();
        return client;

        async Task Enter()
        {
            await session.Login(new Uri(web.Urls.Single() + VoiceServer.Address), login);
            await session
                .GetChannelSession(new ChannelId(VoiceServer.Issuer, Channel, VoiceServer.Domain, false))
                .Connect(join);
        }
    }

    /// <summary>
    /// Null means that nobody of this name is in the channel, which is how the tests see somebody
    /// leave.
    /// </summary>
    static IParticipant? Find(IVoiceChannel channel, string name) =>
        channel.TryGetParticipant(ParloInterface.Participant(name), out var found) ? found : null;

    /// <summary>
    /// The compiler passes the condition's source text as what, so a timeout says which wait
    /// failed.
    /// </summary>
    void Until(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (var patience = new Patience(); !condition(); Thread.Sleep(5))
        {
            Assert.False(patience.IsOver, $"it didn't come: {what}");
            engine.Step();
        }
    }
}
