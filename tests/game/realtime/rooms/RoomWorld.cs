using System.Diagnostics;
using System.Runtime.CompilerServices;
using Brevant.Vantu;
using LocalServers.Relay;
using Tests.Engine;

namespace Tests.Game.Realtime.Rooms;

/// <summary>A room on real relays, with several participants in one engine. Frames are stepped by hand; the time they take is the test's choice.</summary>
sealed class RoomWorld : IDisposable
{
    public const int LiveId = 7;

    public BareEngine Engine { get; } = new();
    public Relays Relays { get; } = new();

    /// <summary>The networks between the relays and those who join from now on; without any, datagrams travel directly.</summary>
    public BadRoad[] Roads { get; private set; } = [];

    public RoomWorld()
    {
        Relays.Start();
        PH.Hash = [Relays.Fingerprint];
    }

    public void BuildRoads() =>
        Roads = [
            .. Relays.Servers.Select(relay => new BadRoad(relay.Admit(new(LiveId, "", 0, "")).Connection.UdpAddress)),
        ];

    /// <summary>Joins the room with a new participant, who shares its objects.</summary>
    public Participant Join(string name, Role role = Role.User)
    {
        var client = new SceneObject(name).Add<MultiPathVantuClient>();
        var places = Relays.Invite(LiveId, name, RoleUtil.ToString(role));
        foreach (var (place, road) in places.Zip(Roads))
            place.Connection.UdpAddress = road.Address;
        var connecting = client.Connect(places, LiveId, role);
        Until(() => connecting.IsCompleted);
        connecting.GetAwaiter().GetResult();
        return new Participant(client);
    }

    /// <summary>The relay that carries the room for this participant now.</summary>
    public RelayServer RelayOf(Participant participant) =>
        Relays.Servers.Single(relay =>
            relay.Admit(new(LiveId, "", 0, "")).IsSameAddress(participant.Client.GetMainConnection()!.AuthInfo)
        );

    /// <summary>Steps frames that take hardly any game time, until the condition holds.</summary>
    public void Until(
        Func<bool> condition,
        float seconds = 0.001f,
        [CallerArgumentExpression(nameof(condition))] string what = ""
    ) => Engine.StepUntil(condition, seconds, what);

    /// <summary>Steps frames in real time, for this long.</summary>
    public void For(TimeSpan time, Action eachFrame)
    {
        var watch = Stopwatch.StartNew();
        for (var last = watch.Elapsed; last < time; )
        {
            Thread.Sleep(5);
            var now = watch.Elapsed;
            Engine.Step(1, (float)(now - last).TotalSeconds);
            last = now;
            eachFrame();
        }
    }

    /// <summary>Lets game time pass, in steps of a quarter of a second, while the sockets go on as fast as they can.</summary>
    public void Pass(float seconds)
    {
        for (var left = seconds; left > 0; left -= 0.25f)
        {
            Engine.Step(1, 0.25f);
            Thread.Sleep(2);
        }
    }

    public void Dispose()
    {
        Engine.Dispose();
        foreach (var road in Roads)
            road.Dispose();
        Relays.Dispose();
    }
}
