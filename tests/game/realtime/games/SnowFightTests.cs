/*
 * Plays a snowball fight in a live room from the view of a viewer whom the performer has called to
 * fight. Begin carries each test from the room into a running fight: a PerformerDevice takes the
 * performer's part, the viewer and two neighbours are made known to it, and the fight's scene is
 * pushed. The tests then step the game frame by frame and check health, camera, header, result and
 * throws. Conditions given to WaitFor often act as well as look, so that a blow or a move is tried
 * again until it counts.
 */
using Brevant;
using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Realtime.FieldBattle;
using LocalServers.Partner;

namespace Tests.Game.Realtime.Games;

/// <summary>
/// Classes of one xunit collection never run in parallel. These tests need that, because scene,
/// camera and user are reached through statics.
/// </summary>
[Collection("engine")]
public sealed class SnowFightTests : IDisposable
{
    /// <summary>
    /// The tests that measure damage step through 60 * 3 = 180 frames after Begin before the first
    /// blow.
    /// </summary>
    const int LiveId = 1,
        Sora = 4,
        Raincoat = 43002,
        ProtectedFrames = 60 * 3;

    /// <summary>The damage of a push, in thousandths of her strength. Everything that is thrown does more.</summary>
    const int PushDamage = 14;

    readonly Album album = new();
    readonly Player player;

    /// <summary>
    /// Xunit makes a new instance for each test, so each gets a player of its own, which Dispose
    /// ends.
    /// </summary>
    public SnowFightTests() => player = new Player();

    [Fact]
    public void A_called_viewer_fights_beside_two_neighbours()
    {
        using var partner = Begin();
        player.Step(ProtectedFrames);
        album.Shoot(player, "fight");
        var own = Fighters.Find(fighter => fighter.PlayerCamera is not null)!;
        // Taken before the first blow, because a hit shakes the names. The last wait compares with
        // this.
        var places = Places();
        ThrowPast(own, 50);
        // 50 thousandths leave 0.95. If the passing ball counted in both of its frames, 0.90 would
        // be left and the range would fail.
        Assert.InRange(own.GetHpRate(), 0.94f, 0.96f);
        // His own 0.95 is above the limit, so this needs damage beyond the ball that the test
        // threw.
        player.WaitFor(() => Fighters.Any(fighter => fighter.GetHpRate() is > 0 and < 0.9f), "a hit");
        album.Shoot(player, "hit");
        var houses = FieldBattleUtil.FindTransform(SceneObject.FindAny<Field>()!.Transform, "Buildings")!.Object;
        // Each try puts him back before the house and throws again, until he has fallen and at
        // least one part of a house is hidden.
        player.WaitFor(
            () =>
            {
                // A house is at his back, between him and the view.
                var house = houses.Children[0].Transform;
                // He takes over the house's rotation and stands 3.6 before it, so he looks away
                // from it and a camera behind him has the house in its way.
                own.Transform.Place(house.Position + house.Forward * 3.6f, house.Rotation);
                ThrowPast(own, 1000);
                return own.IsDead() && !AreSeen();
            },
            "the player's end"
        );
        player.WaitFor(
            () => SceneObject.FindAll<UIFieldBattle_InGameHeader_PlayerState>().Exists(entry => entry.IsCameraSelected),
            "a view of somebody else"
        );
        // The view has moved on to another fighter by now, so whatever was hidden for his sake
        // must be drawn again.
        player.WaitFor(AreSeen, "the house");
        // Comparing both sides for equality catches a fallen fighter without the mark as well as a
        // standing one with it.
        player.WaitFor(
            () =>
                SceneObject
                    .FindAll<UIFieldBattle_InGameHeader_PlayerState>()
                    .TrueForAll(entry =>
                        entry.IsDead()
                        == entry.Object.GetAllInChildren<Image>().Exists(mark => mark.Object.Name == "m_imgDeathMark")
                    ),
            "a mark on who has fallen, and on nobody else"
        );
        // The name of somebody who was hit shakes for a moment.
        player.WaitFor(() => Places() == places, "everybody's name where it was");
        player.AssertNoErrors();

        // Local positions without decimals, joined in the order of the search: a remainder of the
        // shaking below half a unit does not count.
        static string Places() =>
            string.Join(
                ' ',
                SceneObject
                    .FindAll<UIFieldBattle_InGameHeader_PlayerState>()
                    .Select(entry => $"{entry.Transform.LocalPosition:0}")
            );

        // One disabled renderer is enough to make this false, so its negation means "something is
        // hidden", not "all is hidden".
        bool AreSeen() => houses.GetAllInChildren<MeshRenderer>().TrueForAll(part => part.Enabled);
    }

    /// <summary>Each viewer dresses her on his own device.</summary>
    [Fact]
    public void What_she_has_just_put_on_shines()
    {
        using var partner = Begin();
        player.WaitFor<ModelCombine>();
        SceneObject
            .FindAny<SyncScene>()!
            .Dispatcher.Dispatch(
                OrnamentIdControl.Event.PutOnLocalCostume,
                new OrnamentIdControl.EventParam { pellomaId = Sora, ids = [Raincoat] }
            );
        player.WaitFor<LiveTippingEffect>();
        // Assert.All passes on an empty list. Only the wait before it makes sure that there is an
        // effect to look at.
        Assert.All(SceneObject.FindAll<LiveTippingEffect>(), shine => Assert.Null(shine.Object.Get<PlaneShadow>()));
        player.AssertNoErrors();
    }

    [Fact]
    public void Who_has_nothing_to_throw_pushes_the_performer()
    {
        using var partner = Begin();
        player.Step(ProtectedFrames);
        var own = Fighters.Find(fighter => fighter.PlayerCamera is not null)!;
        var sora = Fighters.Find(fighter => fighter.IsMatchUserID($"performer-{Sora}"))!;
        // Moves along with each try, so that a loss is measured from the try before and not from
        // the start of the fight.
        var before = sora.SyncPlayer!.SyncData!.Hp;
        player.WaitFor(
            () =>
            {
                // Behind her, where nothing hits him.
                own.SetHpRate(1);
                // 0.8 behind her and turned as she is, so that he faces her back when he attacks.
                var behind = sora.Transform.Position - sora.Transform.Forward * 0.8f;
                own.Transform.Place(behind, sora.Transform.Rotation);
                own.Attack();
                var now = sora.SyncPlayer.SyncData.Hp;
                var lost = before - now;
                before = now;
                // Other blows only move the base: if a ball takes her from 1000 to 950, the loss
                // of 50 is passed over, and a push from 950 to 936 gives the 14 that ends the
                // wait.
                return lost is PushDamage or PushDamage + 1;
            },
            "a push"
        );

        // Ends the fight as if that push had decided it.
        Tell(FieldBattleInGameStatus.Playing);
        Tell(FieldBattleInGameStatus.Finish);
        Tell(FieldBattleInGameStatus.Result);
        // The result is told from the performer's side: her Failure is the viewer's victory.
        player.AssertReads<UIFieldBattle_InGame_Result>("あなたの かち！", UserManager.I.UserData.Name);
        // His reward comes with the second message of the result.
        Tell(FieldBattleInGameStatus.Result);
        // The amount is the ItemAmount of 1 that Tell puts into each message.
        player.AssertReads<RewardUI>("×1");
        Tell(FieldBattleInGameStatus.End);
        player.WaitFor(Player.IsIn<MyRoomScene>, "the way back");

        // The partner takes its orders as text, so the serialized command travels as Base64. Each
        // step repeats the same result and reward, and only State differs.
        void Tell(FieldBattleInGameStatus step) =>
            partner.Send(
                $"{PartnerOrder.Show} {Convert.ToBase64String(StaticSerializer.Serialize(new FieldBattleChangeInGameStateSyncCommand
                {
                    State = step,
                    Result = FieldBattleInGameResult.Failure,
                    InGameMissionType = (int)SyncMain.InGameMissionType.Revellion,
                    RewardItem = new() { ItemType = (int)Brevant.Net.CommonItemType.GiftItem, ItemID = 3000029, ItemAmount = 1 },
                }))}"
            );
    }

    /// <summary>He walks where the stick leads. What lies on the ground is his when he comes there. Each throw takes one, which flies where he looks.</summary>
    [Fact]
    public void Who_finds_something_throws_it()
    {
        using var partner = Begin();
        var own = Fighters.Find(fighter => fighter.PlayerCamera is not null)!;
        var pad = SceneObject.FindAny<UiGamepadTpsVertical>()!;
        // Both are kept from before the walk, since the camera may move along with him.
        var (from, ahead) = (own.Transform.Position, Camera.Main!.Transform.Forward);
        player.Hold(pad.stickLeft.Object.Get<Box>()!, new Vector2(0, 60));
        player.Step(40);
        player.LetGo();
        // The dot product counts only the way along the former view: a walk to the side gives
        // about 0 and fails.
        Assert.True(Vector3.Dot(own.Transform.Position - from, ahead) > .5f);
        var clock = SceneObject.FindByName("m_textGameLimmitTime")!.Get<Text>()!;
        var time = clock.Value;
        player.WaitFor(() => clock.Value != time, "another second");
        // The texts are compared by character codes, so a clock that runs down gives a smaller
        // text, as "59" sorts before "60".
        Assert.True(string.CompareOrdinal(clock.Value, time) < 0, $"{clock.Value} follows {time}");
        player.WaitFor(
            () =>
            {
                // Healed at each try, so that the others cannot end his search. While nothing lies
                // on the ground, he stays where he is and the next try looks again.
                own.SetHpRate(1);
                if (Things(Element.ElementType.Weapon).FirstOrDefault() is { } found)
                    own.Transform.Position = found.Transform.Position;
                return pad.rightActionInfoRoot.Active;
            },
            "something in his hand"
        );
        var left = int.Parse(pad.rightActionInfoNum.Value);
        player.Press(Key.Space);
        player.WaitFor(() => pad.rightActionInfoNum.Value == $"{left - 1}", "one less");
        // Others may have balls in the air too, so the thrower's identifier picks his. Single
        // fails if he has none or more than one.
        var thrown = Things(Element.ElementType.Projectile)
            .Single(ball => ball.SyncData!.PlayerRealtimeIdentifier == own.SyncPlayer!.Identifier);
        var before = thrown.Transform.Position;
        player.Step(5);
        Assert.True(Vector3.Dot(thrown.Transform.Position - before, own.Transform.Forward) > 0);
        player.AssertNoErrors();

        // An element without SyncData is left out, as null equals no type.
        static IEnumerable<Element> Things(Element.ElementType type) =>
            SceneObject.FindAll<Element>().Where(thing => thing.SyncData?.ElementType == (int)type);
    }

    /// <summary>On a slow device a ball is before the fighter in one frame, and behind him in the next.</summary>
    void ThrowPast(FieldBattlePlayerController fighter, int damage)
    {
        // Kinematic, so that only this method moves it and no force does. The first of
        // ActionParams is the damage.
        var ball = new SceneObject("Ball");
        ball.Add<Body>().IsKinematic = true;
        ball.Add<Element>().SyncData = new FieldBattleSyncElementInfo
        {
            ElementType = (int)Element.ElementType.Projectile,
            BattleSide = (int)SyncMain.BattleSideType.Justice,
            ActionParams = [damage],
        };
        // From -3 to 3 the ball leaps 6 units between two frames and is never placed at the
        // fighter himself. The offset follows the world's axis, whichever way he looks.
        foreach (var away in (float[])[-3, 3])
        {
            ball.Transform.Position = fighter.Transform.Position + new Vector3(0, 0.7f, away);
            player.Step(1);
        }
        // Gone before the caller goes on, so that one throw cannot hurt anybody later.
        ball.Destroy();
    }

    [Fact]
    public void Who_fights_is_led_back_when_the_performer_is_gone()
    {
        // Without `using`, because disposing of the partner is the event under test.
        var partner = Begin();
        partner.Dispose();
        player.WaitFor(
            () =>
            {
                // Tried again at each look, as the button may come only some frames later.
                player.TryTap("OK");
                return SceneObject.FindAny<SyncScene>() is null;
            },
            "the way back"
        );
    }

    /// <summary>Starts a fight, and waits until everybody can throw.</summary>
    PerformerDevice Begin()
    {
        // The order matters: the partner must have reported that it is choosing before it is told
        // who is admitted, who he is and that he has answered.
        player.EnterRoom();
        var partner = new PerformerDevice(player.Servers, "FieldBattle", LiveId, Sora, isRehearsal: true);
        player.WaitFor(() => partner.Heard("tell who 0"), "the performer's choice");
        var self = UserManager.I.UserData;
        // Only the player has a connection to the relay. The neighbours are written with null in
        // its place.
        var peer = player.Servers.Relays.PeerOf(LiveId, self.Id);
        partner.Send($"{PartnerOrder.Admit} {peer}");
        partner.Send(Viewer.Write(self.Id, peer, self.Name, ""));
        partner.Send($"{PartnerOrder.Answered} {self.Id}");
        var others = player.Servers.Game.Master.Neighbours[..2];
        foreach (var other in others)
            partner.Send(Viewer.Write(other.Id, null, other.Name, ""));
        // Kept in a variable, because the scene gets it as its service and its Status later tells
        // when the fight runs.
        var main = new SyncMain();
        AppGameSceneManager.Instance!.Push<SyncScene>(
            new SyncScene.Parameter
            {
                LiveId = LiveId,
                Service = main,
                Info = new FieldBattleServiceInfo
                {
                    CurrentBattleUserIDList = [self.Id, .. others.Select(other => other.Id)],
                    CurrentBattleTalentPellomaID = [Sora],
                    CurrentBattleTalentUserID = [$"performer-{Sora}"],
                    InGameMissionType = (int)SyncMain.InGameMissionType.Revellion,
                },
            }
        );
        player.AssertReads<UIFieldBattle_InGame_StartingTitle>([
            "ソラチーム",
            "VS",
            self.Name,
            .. others.Select(other => other.Name),
        ]);
        player.WaitFor(() => main.Status == FieldBattleInGameStatus.Playing, "the fight");
        // The player, two neighbours and the performer make 1 + 2 + 1 = 4.
        player.WaitFor(() => Fighters.Count == 4, "the others");
        return partner;
    }

    /// <summary>
    /// Searches the scene anew at each use, so it follows fighters who come or go. Keep the result
    /// if the same fighter is meant later.
    /// </summary>
    static List<FieldBattlePlayerController> Fighters => SceneObject.FindAll<FieldBattlePlayerController>();

    public void Dispose() => player.Dispose();
}
