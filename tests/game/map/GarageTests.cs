/*
 * Plays the change of a robot's parts through the game's own screens, and compares what the screen
 * reads, what the user's data holds and what the robot's model shows. The first test is one long
 * visit to the garage, so its order matters: SpendPoints, ChangePattern and TakeOffMouth expect
 * the open garage and leave it open for the next step. The second test skips the garage and raises
 * the dialog for won parts by an event. A change may reach the data and the model some frames
 * after the tap, so the steps wait for a list to close or a model to appear before they check.
 */
using Brevant;
using Brevant.Net;
using Desktop;

namespace Tests.Game.Maps;

/// <summary>A player changes his robot where it stands.</summary>
public sealed class GarageTests : PlayedTests
{
    static MapPlayerManager Robot => Map.PlayerManager;
    /// <summary>
    /// What the user's data says he wears. The model can differ from it for a while, so the tests
    /// check both.
    /// </summary>
    static UserCharacter Worn => UserManager.I.UserCharacter!;
    static UserParameter Skills => UserManager.I.UserDataSet!.UserParameter!;

    /// <summary>
    /// The leg on the robot itself, as a model number: Leg-6 shows as 2000006, as Eye-3 shows as
    /// 4000003.
    /// </summary>
    static int ShownLeg => Robot.Robot!.GetPartsInfo(EquipmentType.Leg)!.ModelId;

    [Fact]
    public void A_tap_on_the_robot_opens_the_garage_where_it_gets_other_legs_and_colours_and_keeps_them()
    {
        var servers = player.Servers.Game;
        var user = player.Id;
        // Taken away before it is given, so that the leg arrives as something new: the check for
        // news further down expects a dot at the legs and nowhere else.
        servers.Store.Remove<UserEquipmentSet>(user, "Leg-6");
        player.Give(CommonItem.Of(CommonItemType.Leg, 6, 2));
        player.GoToTown();
        player.WaitFor(() => Robot.Chara!.EventCollider.Enabled, "the robot out of its gate");
        player.Step(30);
        var camera = Map.MainCamera;
        // Kept as an offset from the robot, not as a place, so that the comparison at the end
        // still holds if the robot has walked on.
        var behind = camera.Transform.Position - Robot.PlayerPos;
        var slow = Robot.MoveInput!.LegEquipment!.SpeedForRoad;

        // Aims one unit above the robot's position, and turns that point into the fractions of the
        // screen that a touch takes.
        var place = camera.WorldToViewport(Robot.PlayerPos + Vector3.UnitY);
        player.Touch(new Vector2(place.X, place.Y));
        player.WaitFor<UIMapCustomMenu>();
        player.Step(60);
        album.Shoot(player, "garage");
        player.AssertReads<UIMapCustomMenu>("はやさ", "D", "身のこなし", "C", "のぼる力", "E", "レーダー", "D", "+0");
        Assert.Equal([EquipmentType.Leg], PlacesWithNews());
        SpendPoints();
        // The camera comes back from a part whose list he is refused.
        player.MakeTrouble("""{"path": "/api/equipment/list", "error": 1, "times": 1}""");
        // This first try meets the refusal, which is armed for one time only. Taking the error out
        // below keeps it from failing the check for no errors at the end, and the second try gets
        // the list.
        Open("あし");
        player.Tap("OK");
        Assert.Single(player.TakeErrors());
        player.Step(60);
        Open("あし");
        player.WaitFor<UIMapCustomListLeg>();
        player.Step(60);
        Choose("Leg-6");
        // The legs are already on the model while they are only tried on. Waiting until the change
        // is over keeps a half-changed robot out of the picture that is compared next.
        player.WaitFor(
            () => ShownLeg == 2000006 && !Robot.Robot!.IsChanging(EquipmentType.Leg),
            "the wheels on the robot"
        );
        album.Shoot(player, "wheels");
        player.AssertScreen<UIMapCustomListLeg>("town-legs");
        player.Tap("これにする");
        player.WaitFor(() => SceneObject.FindAny<UIMapCustomListLeg>() is null, "the garage again");
        // The places are looked up anew at each call, so the wait sees the dot disappear.
        player.WaitFor(() => !PlacesWithNews().Any(), "the garage without news");
        Assert.Equal("Leg-6", Worn.UserLegId);
        player.WaitFor(() => Robot.MoveInput.LegEquipment.SpeedForRoad > slow, "the speed of wheels");

        // A radar that sees further also lets him reach further.
        var sight = Robot.RadarRadius;
        player.Step(60);
        Open("目");
        player.WaitFor<UIMapCustomPartsList>();
        player.Step(60);
        Choose("Eye-3");
        player.AssertReads<UIMapCustomPartsList>("望遠鏡の目", "D", "S");
        player.Tap("これにする");
        player.WaitFor(() => SceneObject.FindAny<UIMapCustomPartsList>() is null, "the garage again");

        // The town's buttons are unseen here, and a finger on the robot doesn't meet them.
        Assert.False(Reach.CanPress(SceneObject.FindByName("m_HelpButton")!.Get<Button>()!));
        // What is tried on and taken back leaves no trace.
        player.Step(60);
        Open("目");
        player.WaitFor<UIMapCustomPartsList>();
        player.Step(60);
        // The garage's menu still exists beneath the list, so its close button can be found; what
        // matters is that no finger can reach it.
        var wayOut = SceneObject.FindAny<UIMapCustomMenu>()!.Object.Find("m_CloseButton")!.Get<Button>()!;
        Assert.False(Reach.CanPress(wayOut), "the garage's unseen way out leaves the list");
        Choose("Eye-1");
        player.Tap("もどす");
        player.Tap("はい");
        player.WaitFor(() => SceneObject.FindAny<UIMapCustomPartsList>() is null, "the garage again");
        // Taking back has to restore both sides: the eye on record, and below it the one on the
        // model, which had been swapped for the trial.
        Assert.Equal("Eye-3", Worn.UserEyeId);
        Assert.Equal(4000003, Robot.Robot!.GetPartsInfo(EquipmentType.Eye)!.ModelId);
        player.Step(60);
        Open("もよう");
        player.WaitFor<UIMapCustomListPattern>();
        player.Step(60);
        Assert.Single(SceneObject.FindAll<UIMapCustomColorEntry>(), static entry => entry.IsSelected);
        player.TapNamed("search");
        player.WaitFor<UIMapCustomZoomUp>();
        player.Step(60);
        album.Shoot(player, "large");
        AssertTurnsWithFinger(camera.Transform);
        player.GoBack(() => SceneObject.FindAny<UIMapCustomZoomUp>() is null, "the colours again");
        player.Step(60);
        // A copy, because a change made inside the same array would otherwise show up on both
        // sides of the comparison below.
        var colours = (int[])Worn.Colors.Clone();
        // Cells count from zero and colours from one, so the cell at 14 gives colour 15. It is in
        // the user's data at once, before anything is confirmed, which is why taking it back must
        // be checked.
        player.Tap(SceneObject.FindAll<UIMapCustomColorCell>().ElementAt(14).Object.GetInChildren<Control>()!);
        Assert.Equal(15, Worn.Colors[0]);
        player.Tap("もどす");
        player.Tap("はい");
        player.WaitFor(() => SceneObject.FindAny<UIMapCustomListPattern>() is null, "the garage again");
        Assert.Equal(colours, Worn.Colors);
        ChangePattern();
        TakeOffMouth();

        player.Step(60);
        // Sets the finish right in the garage's menu, without a list to confirm. It is checked as
        // Matte after the return to town.
        player.Tap("さらさら");
        player.GoBack(() => SceneObject.FindAny<UIMapCustomMenu>() is null, "the town again");
        player.Step(90);
        album.Shoot(player, "town");
        var wear = SceneObject.FindAny<UIMapDurabilityMain>()!.Object.GetAllInChildren<Image>();
        Assert.InRange(wear.Where(image => image.Shape == ImageShape.Filled).Max(image => image.FillAmount), .9f, 1);
        var back = camera.Transform.Position - Robot.PlayerPos;
        Assert.True(Vector3.Distance(behind, back) < 0.5f, $"the camera stood at {behind}, now at {back}");
        // The place's sign may still come: the robot walks on meanwhile.
        Assert.True(Robot.IsWalking, ScreenText.Read());
        // The old sight was measured with the wheels already on, so the new legs have no part in
        // the gain.
        Assert.True(Robot.RadarRadius > 1.5f * sight, $"it saw {sight} units far, now {Robot.RadarRadius}");
        Assert.Equal((int)TextureType.Matte, Worn.TextureType);
        // The text is put together afresh whenever it is asked for, so it tells the state of that
        // moment. Whatever else should outlast a return to town belongs into it.
        player.AssertStays(
            () =>
                $"leg {ShownLeg}, colours {string.Join(' ', Worn.Colors)}, finish {Worn.TextureType}, pattern {Painted}, {Skills.FuelEfficiency} points for thrift, {Skills.UnusedSkillPoint} left",
            player.GoToTown
        );
        player.AssertHeard(SoundId.SE.MapChangePartsLeg, SoundId.SE.MapChangePartsAccesory);
        player.AssertNoErrors();
    }

    [Fact]
    public void What_was_won_is_put_on_one_after_the_other_a_pattern_in_the_colours_of_its_picture()
    {
        var flowers = CommonItem.Of(CommonItemType.Pattern, 5);
        var bulb = CommonItem.Of(CommonItemType.Accessory, 3);
        player.Give(flowers, bulb);
        player.GoToTown();
        PutOn(bulb, "電球のあたま");
        // PutOn returns right after its tap, so the caller waits for the part and then for the
        // dialog to go, before the next one is raised.
        player.WaitFor(() => Worn.UserAccessoryId == "Accessory-3", "the bulb on the robot");
        player.WaitFor(() => SceneObject.FindAny<UIMapRewardPartsConfirm>() is null, "the town again");
        int[]? own = null;
        // The colours come through a callback, perhaps some frames later, hence the wait. Only
        // those before LEG_COLOR_NO are compared.
        RoboBuilder.LoadPatternDefaultColor(7000005, colours => own = colours[..RoboBuilder.LEG_COLOR_NO]);
        player.WaitFor(() => own is not null, "the colours of the pattern");
        // If he wore these colours already, the equality after putting on the flowers would prove
        // nothing.
        Assert.NotEqual(own, Worn.Colors[..RoboBuilder.LEG_COLOR_NO]);
        PutOn(flowers, "はなのもよう");
        player.WaitFor(() => Painted.EndsWith("7000005"), "the flowers on the robot");
        Assert.Equal(("Accessory-3", "Pattern-5"), (Worn.UserAccessoryId, Worn.UserPatternId));
        Assert.Equal(own, Worn.Colors[..RoboBuilder.LEG_COLOR_NO]);
        // The data alone could be right while the robot is painted otherwise, so the colours on
        // the model are compared too.
        Assert.Equal(own, Robot.Robot!.ColorTypes.Take(own!.Length).Select(colour => (int)colour));
        player.AssertNoErrors();
    }

    void PutOn(CommonItem part, string name)
    {
        // Raises the dialog directly, in place of winning the part in a quest. The part must
        // already be the player's, which is why the test gives it first.
        Map.Dispatcher.Dispatch(
            UIMapQuestResult.Event.ShowRewardPartsConfirm,
            new ShowRewardDialogParam { RewardItem = part }
        );
        player.AssertReads<UIMapRewardPartsConfirm>(name);
        player.Tap("つける");
    }

    /// <summary>The robot stands still, so the camera goes the other way than the finger; two fingers bring it nearer.</summary>
    void AssertTurnsWithFinger(Transform camera)
    {
        // Both are noted before the pull, since the transform moves with the camera: the way is
        // measured along what was right at the start, and a negative result means it went left.
        var (place, right) = (camera.Position, camera.Right);
        player.Pull(new Vector2(.5f, .5f), new Vector2(.1f, 0), 10);
        var way = Vector3.Dot(camera.Position - place, right);
        Assert.True(way < -.1f, $"the camera went {way} to the right");
        // Leaves out the height, so that only nearness over the ground counts. From 10 units away
        // the camera has to come nearer than 9.5.
        float Away() => ((camera.Position - Robot.PlayerPos) with { Y = 0 }).Length();
        var far = Away();
        player.PullWithTwo(new Vector2(.5f, .5f), .2f, .4f);
        player.Step(30);
        Assert.True(Away() < .95f * far, $"the fingers brought it from {far} to {Away()}");
    }

    /// <summary>Gives the robot another pattern, and goes back to its own colours.</summary>
    void ChangePattern()
    {
        player.Step(60);
        Open("もよう");
        player.WaitFor<UIMapCustomListPattern>();
        player.Step(30);
        player.Tap("もよう");
        player.AssertScreen<UIMapCustomListPattern>("town-patterns");
        // Who is faster than the stripes doesn't leave without them.
        RowOf("Pattern-2").Click();
        // Clicked directly and without a frame in between, so the decision comes while the stripes
        // may still be loading. The list must stay open, as the colours are chosen in it next.
        SceneObject.FindByName("m_DecideButton")!.Get<Button>()!.Click();
        player.WaitFor(() => Painted.EndsWith("7000002"), "the stripes on the robot");
        player.Tap("いろ");
        var own = Worn.Colors[0];
        // Colour own sits in the cell at own - 1, so the cell at own is the next colour: from 7 it
        // goes to 8. This needs a first colour that isn't the last in the list.
        player.Tap(SceneObject.FindAll<UIMapCustomColorCell>().ElementAt(own).Object.GetInChildren<Control>()!);
        Assert.Equal(own + 1, Worn.Colors[0]);
        player.Tap("もとの色");
        Assert.Equal(own, Worn.Colors[0]);
        player.Tap("これにする");
        player.WaitFor(() => SceneObject.FindAny<UIMapCustomListPattern>() is null, "the garage again");
        Assert.Equal("Pattern-2", Worn.UserPatternId);
    }

    /// <summary>
    /// Reads the pattern off the body's material instead of the user's data. The texture's name
    /// ends with the pattern's model number, such as 7000002 for Pattern-2.
    /// </summary>
    static string Painted =>
        Robot
            .Robot!.GetPartsInfo(EquipmentType.Body)!
            .Renderers![0]
            .Material!.Values.GetTexture("_ColorMaskTex")!
            .AssetName;

    void TakeOffMouth()
    {
        player.Step(60);
        Open("口");
        player.WaitFor<UIMapCustomPartsList>();
        player.Step(60);
        // This entry doesn't leave the list: it chooses to wear no mouth, and the choice still has
        // to be confirmed.
        player.TapNamed("close");
        player.Step(10);
        player.Tap("これにする");
        player.WaitFor(() => SceneObject.FindAny<UIMapCustomPartsList>() is null, "the garage again");
        Assert.Equal("", Worn.UserMouthId ?? "");
    }

    /// <summary>Spends two points on thrift, after taking back a third.</summary>
    void SpendPoints()
    {
        var (free, spent) = (Skills.UnusedSkillPoint, Skills.FuelEfficiency);
        player.AssertReads<UIMapCustomMenu>("とくい", $"{free}");
        player.Tap("とくい");
        player.AssertReads<UIUserStatusUp>("のこりのポイント", $"{free}", "スタミナのへり", $"{spent}");
        player.Step(30);
        // One point is spent and then given up by leaving and answering no, so both numbers must
        // be as before.
        player.Tap(Buttons().Last());
        player.Press(Key.Escape);
        player.Tap("いいえ");
        player.WaitFor(() => SceneObject.FindAny<UIUserStatusUp>() is null, "the garage again");
        Assert.Equal((free, spent), (Skills.UnusedSkillPoint, Skills.FuelEfficiency));
        player.Step(30);
        player.Tap("とくい");
        player.AssertReads<UIUserStatusUp>("のこりのポイント", $"{free}", "スタミナのへり", $"{spent}");
        player.Step(30);
        // Looked up again, because the dialog was closed and opened anew since the last tap.
        var (minus, plus) = (Buttons().First(), Buttons().Last());
        // Three up and one down make two: with 5 free and 0 spent, 3 and 2 remain. The player
        // needs at least three free points for this.
        for (var point = 0; point < 3; point++)
            player.Tap(plus);
        player.Tap(minus);
        player.AssertReads<UIUserStatusUp>("のこりのポイント", $"{free - 2}", "スタミナのへり", $"{spent + 2}");
        player.Tap("決める");
        player.WaitFor(() => SceneObject.FindAny<UIUserStatusUp>() is null, "the garage again");
        Assert.Equal((free - 2, spent + 2), (Skills.UnusedSkillPoint, Skills.FuelEfficiency));
        player.AssertReads<UIMapCustomMenu>("とくい", $"{free - 2}");
        player.Step(30);

        // Finds the row by its label and takes the controls beside it. The callers rely on their
        // order: minus first, plus last.
        static List<Control> Buttons() =>
            SceneObject
                .FindAll<Text>()
                .First(text => text.Value == "スタミナのへり")
                .Object.Parent!.GetAllInChildren<Control>();
    }

    /// <summary>The places of parts with a dot for news.</summary>
    static IEnumerable<EquipmentType> PlacesWithNews() =>
        SceneObject
            .FindAll<UIMapCustomMenuParts>()
            .Where(place => ScreenText.Read(place.Object).Contains("badge-dot"))
            .Select(place => place.PartsType);

    /// <summary>
    /// Matches the end of a label, so text before the place's name does no harm. A name that no
    /// place shows throws at once instead of waiting, so the garage must be open already.
    /// </summary>
    void Open(string place) =>
        player.Tap(
            SceneObject
                .FindAll<UIMapCustomMenuParts>()
                .First(part => part.Object.GetAllInChildren<Text>().Any(text => text.Value.EndsWith(place)))
                .Object.GetInChildren<Control>()!
        );

    void Choose(string id) => player.Tap(RowOf(id));

    /// <summary>
    /// Finds a row by the part's id, not by its text. The list must be open and hold the part, or
    /// this throws.
    /// </summary>
    static Button RowOf(string id) =>
        SceneObject.FindAll<UIMapCustomPartsItem>().First(row => row.PartId == id).Object.GetInChildren<Button>()!;
}
