/*
 * Builds robots from their parameters and checks their parts, colours and movements, and that the
 * resources named by the tables exist. Building and loading finish only as the game steps on, so
 * Build and ColorOf start the work and let the player wait for it before they use the result. The
 * other helpers read a finished robot's renderers, or make paths from the tables.
 */
using Brevant;
using Brevant.Net;

namespace Tests.Game.Maps;

public sealed class RobotTests : PlayedTests
{
    /// <summary>
    /// xUnit makes a new object for each test, so each one starts in a freshly entered room, with
    /// the user and the master data that the tests read.
    /// </summary>
    public RobotTests() => player.EnterRoom();

    [Fact]
    public void The_users_robot_stands_there_in_the_users_colours()
    {
        // Has to come before the parameters are made from the user. The six different values show
        // which place colours what: the first (7) the accessory, the second (8) the body and the
        // last (12) the legs.
        UserManager.I.UserCharacter!.Colors = [7, 8, 9, 10, 11, 12];
        var robot = Build(UserManager.I.GetUserRoboParam());

        Assert.Equal("Root", robot.Object.Name);
        Assert.Equal("LowerParts", robot.GetPartsInfo(EquipmentType.Leg)!.PartsModel!.Parent!.Name);
        Assert.Equal(ColorOf(ColorType.Color7), ValueOf(robot, EquipmentType.Accessory, "_Color1"));
        Assert.Equal(ColorOf(ColorType.Color12), ValueOf(robot, EquipmentType.Leg, "_MulColor"));
        // Here the colour is read from the material itself, while ValueOf asks the renderer for
        // its values.
        Assert.Equal(
            ColorOf(ColorType.Color8),
            robot.GetPartsInfo(EquipmentType.Body)!.Renderers![0].Material!.Values.GetColor("_Color2")
        );
        player.AssertNoErrors();
    }

    [Fact]
    public void A_robot_without_colours_has_those_of_its_pattern_and_a_backpack_hides_the_mark()
    {
        int[]? colors = null;
        // The answer comes through a callback, so the wait goes by the variable that it fills.
        // Both robots below have this same pattern.
        RoboBuilder.LoadPatternDefaultColor(7000003, found => colors = found);
        player.WaitFor(() => colors is not null, "the colours of the pattern");

        var plain = Build(
            RoboBuildParam.CreateRoboBuildParam(
                1000002,
                2000001,
                0,
                0,
                0,
                0,
                7000003,
                (ColorType[]?)null,
                TextureType.Matte
            )
        );
        // Differs from the plain robot only in the backpack, so any difference between the two
        // comes from that.
        var packed = Build(
            RoboBuildParam.CreateRoboBuildParam(
                1000002,
                2000001,
                0,
                0,
                0,
                6000001,
                7000003,
                (ColorType[]?)null,
                TextureType.Matte
            )
        );

        Assert.Equal(colors, RoboBuildParam.ConvertColorTypeToInt(plain.ColorTypes));
        // One thing hangs on each back: the mark on the plain robot, the bag on the other. Were
        // the mark still there beneath the bag, the second count would be 2.
        Assert.Equal((1, 1), (ShownOn(plain), ShownOn(packed)));
        Assert.Null(plain.GetPartsInfo(EquipmentType.Backpack)!.PartsModel);
        Assert.NotNull(packed.GetPartsInfo(EquipmentType.Backpack)!.PartsModel);

        // Two different materials are borrowed from the robots, so that it can be told which one
        // comes back. Color9 has an entry of its own and gets it, while Color8 has none and gets
        // the usual pattern.
        var (usual, dark) = (plain.PatternData.Pattern, packed.GetPartsInfo(EquipmentType.Leg)!.Renderers![0].Material);
        var pattern = new RoboCustomPattern
        {
            Pattern = usual,
            ColorTypeMaterials = [new() { ColorType = ColorType.Color9, Material = dark }],
        };
        Assert.Same(dark, pattern.GetPattern(ColorType.Color9));
        Assert.Same(usual, pattern.GetPattern(ColorType.Color8));
    }

    [Fact]
    public void On_any_legs_it_goes_as_fast_as_it_must_and_opens_treasure()
    {
        foreach (var leg in MasterDataManager.I.EquipmentLegList!)
        {
            var robot = Build(
                RoboBuildParam.CreateRoboBuildParam(
                    1000001,
                    leg.ModelId,
                    0,
                    0,
                    0,
                    0,
                    7000001,
                    (ColorType[]?)null,
                    TextureType.Matte
                )
            );
            // Each pair of legs has its own controller, named by the model's id in at least seven
            // digits, as in MapPlayerAnim_2000001.
            var loading = ResourceManager
                .I.Load<AnimatorController>($"Map/Player/Animator/MapPlayerAnim_{leg.ModelId:D7}")
                .ToFuture();
            player.WaitFor(() => loading.Completed, "its movements");
            var animator = robot.Object.Get<Animator>()!;
            animator.Override = null;
            animator.Controller = loading.Value;

            // The values stay set from one check to the next, so the order matters. Climb must win
            // although Speed is still 10, and standing still must win over both Speed and Slope.
            animator.SetBool("Move", true);
            Assert.Equal("Run", StateIn(animator, 0.5f));
            animator.SetFloat("Speed", 10);
            Assert.Equal("Dash", StateIn(animator, 0.5f));
            animator.SetFloat("Slope", 12);
            Assert.Equal("Climb", StateIn(animator, 0.5f));
            animator.SetBool("Move", false);
            Assert.Equal("HumanoidIdle", StateIn(animator, 0.5f));
            animator.SetTrigger("Treasure");
            Assert.Equal("Treasure", StateIn(animator, 0.5f));
        }
        player.AssertNoErrors();

        static string StateIn(Animator animator, float seconds)
        {
            // Half a second passes in steps of a tenth, so that changes from one state to the next
            // can run their course.
            for (float time = 0; time < seconds; time += 0.1f)
                animator.Advance(0.1f);
            return animator.Current().Name;
        }
    }

    [Fact]
    public void Whatever_the_tables_have_can_be_built()
    {
        var master = MasterDataManager.I;
        // Each body needs a second resource for its default eyes, and legs need a data file beside
        // the model. Accessories, eyes, mouths and backpacks share one path format.
        string[] paths =
        [
            .. Paths(master.EquipmentBodyList, RoboBuilder.MODEL_PATH_FORMAT_BODY),
            .. Paths(master.EquipmentBodyList, RoboBuilder.MODEL_PATH_FORMAT_BODY + RoboBuilder.EYE_DEFAULT_ADD_NAME),
            .. Paths(master.EquipmentLegList, RoboBuilder.MODEL_PATH_FORMAT_LEG),
            .. Paths(master.EquipmentLegList, RoboBuilder.MODEL_PATH_FORMAT_LEGDATA),
            .. Paths(
                [
                    .. master.EquipmentAccessoryList!,
                    .. master.EquipmentEyeList!,
                    .. master.EquipmentMouthList!,
                    .. master.EquipmentBackpackList!,
                ],
                RoboBuilder.MODEL_PATH_FORMAT_ACCESSORY
            ),
            .. Paths(master.EquipmentPatternList, RoboBuilder.MODEL_PATH_FORMAT_PATTERN),
        ];
        // Assert.All goes through the whole list before it fails, so one run names every missing
        // path.
        Assert.All(paths, path => Assert.True(ResourceManager.I.IsListed(path), path));
    }

    /// <summary>
    /// Each robot gets a scene object of its own, so several can stand side by side in one test.
    /// </summary>
    RoboController Build(RoboBuildParam param)
    {
        var robot = RoboBuilder.Create(param, new SceneObject("Robot").Transform, false);
        player.WaitFor(() => robot.Completed, "the robot");
        return robot.Value;
    }

    /// <summary>How many things hang on its back.</summary>
    static int ShownOn(RoboController robot) =>
        robot.Object.Find(RoboBuilder.BACKPACK_LOCATOR_PATH)!.GetAllInChildren<Renderer>().Count;

    static Color ValueOf(RoboController robot, EquipmentType type, string name)
    {
        var values = new ShaderValues();
        // Reads the values for the first material of the part's first renderer. A part without a
        // model has nothing to read here.
        robot.GetPartsInfo(type)!.Renderers![0].GetValues(values, 0);
        return values.GetColor(name);
    }

    Color ColorOf(ColorType type)
    {
        var box = ResourceManager.I.Load<CustomColorData>(CustomColorData.AssetPath).ToFuture();
        player.WaitFor(() => box.Completed, "the paint box");
        // A colour missing from the paint box fails here, rather than as a puzzling mismatch in
        // the test that asked for it.
        Assert.True(box.Value.TryGetValue(type, out var color, false));
        return color;
    }

    /// <summary>
    /// A table that wasn't loaded is null and throws, so it can't pass for an empty one.
    /// </summary>
    static IEnumerable<string> Paths(Equipment[]? parts, string format) =>
        parts!.Select(part => string.Format(format, part.ModelId));
}
