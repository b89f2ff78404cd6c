using System.Diagnostics;
using System.Net;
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
        builder.WebHost.ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, 0));
        web = builder.Build();
        web.UseWebSockets();
        server.Start(web);
        Task.Run(() => web.StartAsync()).GetAwaiter().GetResult();
    }

    [Fact]
    public void OneTalksAndTheOthersSeeAndHearIt()
    {
        var played = 0;
        var (login, join) = server.Admit(Channel);
        VoiceChat.Initialize(
            Config(login, join)
                .SetAudioCallback((samples, rate, channels) => Interlocked.Add(ref played, samples.Length))
        );
        // The join waits for the login.
        VoiceChat.Login(ParloInterface.LoginInfo("ann", "Ann", ParticipantPropertyUpdateFrequency.TenPerSecond));
        var joining = VoiceChat.Join(ParloInterface.ChannelInfo(Channel, is3D: false));
        Until(() => joining.Completed);
        Assert.Null(joining.Error);

        var ben = Talker("ben");
        // No sound, and no reason to stop listening.
        ben.Send([3, 0]);
        var tone = new float[VoiceFormat.FrameSize];
        for (var i = 0; i < tone.Length; i++)
            tone[i] = 0.5f * MathF.Sin(i * MathF.Tau * 5 / tone.Length);
        Until(() =>
        {
            ben.Feed(tone);
            return Find(joining.Value, "ben") is { IsSpeaking: true, Energy: > 0.1f } && Volatile.Read(ref played) > 0;
        });
        Assert.True(Find(joining.Value, "ann")!.IsSelf);
        Until(() => Find(joining.Value, "ben") is { IsSpeaking: false });

        ben.Uninitialize();
        Until(() => Find(joining.Value, "ben") == null);
        var ending = VoiceChat.Abort();
        Until(() => ending.Completed);
        engine.Step();
        Assert.Null(SceneObject.FindByName("VoiceChat"));
    }

    [Fact]
    public void NobodyEntersWithoutTheChannelsToken()
    {
        VoiceChat.Initialize(Config(server.Admit(Channel).Login, server.Admit("elsewhere").Join));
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

    IVoiceChatConfig Config(string login, string join) =>
        ParloInterface.Config(
            new Uri(web.Urls.Single() + VoiceServer.Address),
            VoiceServer.Issuer,
            VoiceServer.Domain,
            () => FutureHelper.Succeeded(login),
            () => FutureHelper.Succeeded(join)
        );

    /// Somebody on another device.
    VoiceClient Talker(string name)
    {
        var client = new VoiceClient();
        client.Initialize(new SceneObject(name), new VoiceClientConfig());
        var (login, join) = server.Admit(Channel);
        var session = client.GetLoginSession(new AccountId(VoiceServer.Issuer, name, VoiceServer.Domain));
        var entering = Enter();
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

    static IParticipant? Find(IVoiceChannel channel, string name) =>
        channel.TryGetParticipant(ParloInterface.Participant(name), out var found) ? found : null;

    void Until(Func<bool> condition)
    {
        for (var time = Stopwatch.StartNew(); !condition(); Thread.Sleep(5))
        {
            Assert.True(time.Elapsed < TimeSpan.FromSeconds(20), "it never came");
            engine.Step();
        }
    }
}
