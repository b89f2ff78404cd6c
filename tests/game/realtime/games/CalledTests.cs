/*
 * Plays the first turn of three duels as the viewer, against a performer who runs in a process of
 * her own. The test takes the scene, hint, aim and direction of its game from s_Duels. Begin
 * starts the performer, has her admit him and pushes the scene, and is called again if the duel is
 * over before his turn comes. Then the lever is held, and the way the aim moves on the screen is
 * compared with the hint.
 */
using Brevant;
using Brevant.Realtime.Bird;
using Brevant.Realtime.Fruits;
using Brevant.Realtime.OneOnOne;
using Brevant.Realtime.Penguin;
using LocalServers.Partner;

namespace Tests.Game.Realtime.Games;

/// <summary>A viewer whom a performer has called to a duel plays his first turn.</summary>
[Collection("engine")]
public sealed class CalledTests : IDisposable
{
    const int LiveId = 1,
        Performer = 1;

    readonly Album album = new();
    readonly Player player;
    PerformerDevice? partner;

    public CalledTests() => player = new Player();

    /// <summary>
    /// Scene is a function, so each round gets a new parameter and a new main object. Aim gives
    /// null as long as its object isn't in the scene. Way holds the expected sign on each axis, so
    /// that one check serves both the games that follow the lever and the one that goes against it.
    /// </summary>
    static readonly Dictionary<
        string,
        (Func<IRealtimeGameParam> Scene, string Hint, Func<Vector3?> Aim, Vector2 Way)
    > s_Duels = new()
    {
        ["Bird"] = (
            () => new BirdScene.Parameter(LiveId, false, new BirdMain(), Performer, null),
            "レバーをたおした方を、ねらう",
            () => EndOf(SceneObject.FindAny<GuideLine>()),
            Vector2.One
        ),
        ["Penguin"] = (
            () => new PenguinScene.Parameter(LiveId, false, new PenguinMain(), Performer, null),
            "レバーを引くと、はんたいへすべる",
            () => EndOf(SceneObject.FindAny<Arrow>()),
            -Vector2.One
        ),
        ["Fruits"] = (
            () => new FruitsScene.Parameter(LiveId, new FruitsMain(), false, Performer, null),
            "たおしているあいだ、しるしが動く",
            () => SceneObject.FindAny<EndPoint>()?.Transform.Position,
            Vector2.One
        ),
    };

    /// <summary>
    /// A point ahead of the component and not its position, so that a mere turn moves it too. Null
    /// is passed on for callers that wait.
    /// </summary>
    static Vector3? EndOf(Component? aim) => aim is null ? null : aim.Transform.Position + aim.Transform.Forward;

    [Theory]
    [InlineData("Bird")]
    [InlineData("Penguin")]
    [InlineData("Fruits")]
    public void The_lever_leads_where_its_hint_says(string name)
    {
        var (scene, hint, aim, way) = s_Duels[name];
        List<string> slings = [];
        player.EnterRoom();
        // Her first push can throw his penguin off the ice: then they play once more.
        do
        {
            Begin(name, scene());
            player.WaitFor(
                () =>
                {
                    // Runs at each check of the wait and keeps only changes: nothing, red, red,
                    // blue becomes red, blue. The list isn't emptied between rounds.
                    if (Slings() is { Length: > 0 } seen && slings.LastOrDefault() != seen)
                        slings.Add(seen);
                    // Being back in the room ends the wait as well, since a duel that is already
                    // over will never show the hint. The loop then begins another.
                    return player.Sees(hint) || Player.IsIn<MyRoomScene>();
                },
                hint
            );
        } while (!player.Sees(hint));
        // Hers is red, his is blue.
        Assert.Equal(name == "Bird" ? ["m_SlingShotActor", "m_SlingShotPlayer"] : [], slings);
        album.Shoot(player, name);
        // Seen reads the aim's value without a check, so the aim has to exist before the first
        // measurement.
        player.WaitFor(() => aim() is not null, "what it moves");
        player.Step(10);
        var before = Seen();
        player.Hold(SceneObject.FindByName("m_LeverCenter")!.Get<Box>()!, new Vector2(60, 60));
        player.Step(20);
        // Multiplying by the way makes a right movement positive on both axes. In Penguin a
        // movement of (-5, -3) times (-1, -1) gives (5, 3) and passes; no movement on either axis
        // fails.
        var moved = (Seen() - before) * way;
        Assert.True(moved is { X: > 0, Y: > 0 }, $"{moved}");
        if (SceneObject.FindAny<Arrow>() is { } arrow)
            Assert.InRange(arrow.Transform.LocalScale.Z, .5f, 1);
        player.LetGo();
        player.AssertCountsDown<RemainTimeUI>();
        player.Tap("ここ！");
        player.WaitFor(() => player.Sees("つぎの番") || player.Sees("勝ち"), "what came of it");
        // A thrown honey pot never ends the game, so there is time to leave it.
        if (name == "Bird")
        {
            player.GoBack(() => player.Sees("ライブにもどりますか"), "the question");
            player.Tap("はい");
            player.WaitFor(Player.IsIn<MyRoomScene>, "the way back");
        }
        player.AssertNoErrors();

        // Measures on the screen, because the hint speaks of what the player sees. Single demands
        // exactly one camera with GameCamera in its path.
        Vector2 Seen() =>
            SceneObject
                .FindAll<Camera>()
                .Single(camera => camera.Object.Path.Contains("GameCamera"))
                .WorldToScreen(aim()!.Value)
                .AsVector2();
    }

    /// <summary>The slings that stand before the table.</summary>
    static string Slings() =>
        string.Join(
            ' ',
            ((string[])["m_SlingShotActor", "m_SlingShotPlayer"]).Where(name =>
                SceneObject.FindByName(name) is { Active: true }
            )
        );

    /// <summary>Lets a performer call him to this game, and accepts.</summary>
    void Begin(string name, IRealtimeGameParam scene)
    {
        // A later round replaces the performer of the one before, who is closed first because both
        // use the same live.
        partner?.Dispose();
        partner = new PerformerDevice(player.Servers, name, LiveId, Performer, isRehearsal: true);
        // She takes his peer and his data only after asking who is to play. The scene is pushed
        // last, when she already has her answer.
        player.WaitFor(() => partner.Heard("tell who"), "the performer's choice");
        var self = UserManager.I.UserData;
        var peer = player.Servers.Relays.PeerOf(LiveId, self.Id);
        partner.Send($"{PartnerOrder.Admit} {peer}");
        partner.Send(Viewer.Write(self.Id, peer, self.Name, ""));
        partner.Send(PartnerOrder.Answered);
        AppGameSceneManager.Instance!.Push(scene.SceneType, scene);
        // The caller takes being in the room for the end of a duel. Returning before the room is
        // left would make it begin another round at once.
        player.WaitFor(() => !Player.IsIn<MyRoomScene>(), "the duel");
    }

    public void Dispose()
    {
        partner?.Dispose();
        player.Dispose();
    }
}
