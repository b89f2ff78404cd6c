/*
 * A guest in the room of a live who is led by lines of text: Do takes an order, and Tell writes to
 * the console what the guest notices. Enter signs in, connects to the relays, starts the shared
 * objects and then the voice chat, and leaves a Watcher that looks at the ball and the voices.
 * Orders about commands or the ball need what Enter has set up, so they have to wait for
 * "entered".
 */
using Brevant;
using Brevant.Net;
using Brevant.Vantu;
using LocalServers.Voice;
using Parlo;
using Quorix.FutureEx;
using Quorix.Net;
using Quorix.Sync;
using Quorix.VoIP;
using Tests.Game.Realtime.Rooms;
using FutureHelper = Quorix.VoIP.FutureHelper;
using VoiceChat = Quorix.VoIP.VoiceChat;

namespace Tests.Game.Realtime.Games;

/// <summary>What a game does in the room of a live, as its test orders it. It tells what it notices, each thing once.</summary>
sealed class RoomGuest
{
    public const int LiveId = 1;
    public const string Channel = "stage";

    /// <summary>
    /// Shared by the whole process and never emptied, so a state that comes back later isn't told
    /// again.
    /// </summary>
    static readonly HashSet<string> Told = [];

    MultiPathVantuClient client = null!;

    /// <summary>
    /// The first shared object, or null before the objects are initialized and while there is none.
    /// </summary>
    static Identity? Ball => ObjSync.Impl?.Objects.OfType<Identity>().FirstOrDefault();

    /// <summary>
    /// "give" and "move" need a ball that exists. "give" hands it to the first player who is
    /// neither this guest nor the host, and "talk" goes on sending sound from a Watcher of its own.
    /// </summary>
    public void Do(string order)
    {
        // Matches only an order of exactly five parts, so no value may contain a space.
        if (order.Split(' ') is ["enter", var token, var address, var login, var join])
            Enter(token, new Uri(address), login, join);
        else if (order == "command")
            client.Command.Broadcast([1]);
        else if (order == "create")
            ObjSync.Create("ball");
        else if (order == "give")
            ObjSync.Impl!.ReleaseAuthority(
                Ball!,
                client.Peer.GetGamePlayers().First(peer => peer is { IsSelf: false, IsHost: false }).Identifier
            );
        else if (order == "move")
            Ball!.Object.Get<SyncBehaviourExample>()!.Pos = Vector3.UnitX;
        else if (order == "talk")
            Add<Watcher>().Look = Talk;
        else if (order == "quit")
            Device.Quit();
    }

    /// <summary>
    /// Do doesn't wait for this: it returns at the first await, and the end shows only in the line
    /// "entered".
    /// </summary>
    async void Enter(string token, Uri voice, string login, string join)
    {
        // The game begins again as this user.
        NetworkManager.I.SetUserAuthToken(token);
        // The delay comes before the first check, as the title from before the new token could
        // otherwise be taken for the new one.
        do await Task.Delay(100);
        while (!Player.IsIn<TitleScene>() || !NetworkManager.I.Exists());

        client = Add<MultiPathVantuClient>();
        await client.Connect(
            (await Ask(new LiveAuthRoomApi { Param = { LiveId = LiveId } })).AuthInfos,
            LiveId,
            Role.User
        );
        client.Peer.OnAdd += peer => Tell($"{peer.Role} came");
        client.Peer.OnRemove += peer => Tell($"{peer.Role} left");
        client.Command.Handle += command => Tell($"command {command[0]}");
        client.OnVoiceData += (_, _) => Tell("the performer's voice");
        client.OnError += error => Tell(error.Message);
        // The shared objects travel through the client, so it has to be connected first.
        await ObjSync.Initialize(new TestObjects(), new MultiPathVantuTransport(client));

        await VoiceChat.Initialize(
            ParloInterface.Config(
                voice,
                VoiceServer.Issuer,
                VoiceServer.Domain,
                () => FutureHelper.Succeeded(login),
                () => FutureHelper.Succeeded(join)
            )
        );
        // Needs the identifier that the client has after connecting, and has to precede the
        // joining of the channel.
        await VoiceChat.Login(
            ParloInterface.LoginInfo(client.SelfId!, null, ParticipantPropertyUpdateFrequency.TenPerSecond)
        );
        var channel = await VoiceChat.Join(ParloInterface.ChannelInfo(Channel, is3D: false));
        // Looks again and again, but Tell writes only what is new. When "move" has set the place
        // to (1, 0, 0) under Master authority, the line is "ball Master 1".
        Add<Watcher>().Look = () =>
        {
            if (Ball is { } ball)
                Tell($"ball {ball.Authority} {ball.Object.Get<SyncBehaviourExample>()!.Pos.X}");
            // All three conditions must hold, so neither the guest's own tone nor a silent
            // participant counts as a voice.
            if (channel.Participants.Any(other => other is { IsSelf: false, IsSpeaking: true, Energy: > 0 }))
                Tell("a player's voice");
        };
        Tell("entered");
    }

    /// <summary>
    /// Each component gets an object of its own that is kept across scenes, so the client and the
    /// watchers outlive a change of scene.
    /// </summary>
    static T Add<T>()
        where T : Component
    {
        var made = new SceneObject(typeof(T).Name);
        made.KeepAcrossScenes();
        return made.Add<T>();
    }

    /// <summary>
    /// Turns the callback of a request into a task. The handler is attached before the request goes
    /// out, so that no answer is missed, and only a success completes the task.
    /// </summary>
    static Task<T> Ask<TRequest, T>(Api<TRequest, T> api)
        where TRequest : class, new()
        where T : class
    {
        var answer = new TaskCompletionSource<T>();
        api.OnSuccess += answer.SetResult;
        NetworkManager.I.Request(api, isBlockUI: false);
        return answer.Task;
    }

    /// <summary>Sends a tone in place of what a microphone records.</summary>
    static void Talk() =>
        SceneObject
            .FindAny<VoiceCapture>()!
            .Take([.. Enumerable.Range(0, VoiceFormat.Rate / 60).Select(i => 0.5f * MathF.Sin(i * MathF.Tau / 100))]);

    static void Tell(string what)
    {
        if (Told.Add(what))
            Console.WriteLine(what);
    }

    /// <summary>
    /// Look has to be set right after the component is added, because OnFrame calls it without a
    /// check.
    /// </summary>
    sealed class Watcher : Component
    {
        public Action Look = null!;

        protected override void OnFrame() => Look();
    }
}
