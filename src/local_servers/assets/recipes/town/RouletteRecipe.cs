/*
 * Makes the roulette's layout with its animations, and the models of bowl, hub and ball which that
 * layout copies by path. Wheel writes the slots from the casino's rules and asks Stop for one
 * state per pattern. Stop samples the path of RouletteBall at even times and turns slots and
 * shares of the radius into degrees and world units. The object names in Wheel and the animation
 * paths in Stop must agree, as must the model names in Files and the copies in Wheel.
 */
using System.Globalization;
using System.Text;
using Brevant.Net;
using Figures;
using LocalServers.Game;

namespace LocalServers.Assets.Recipes;

/// <summary>The roulette's wheel with the twelve ways in which its ball may come to rest, and the camera that sees it.</summary>
sealed class RouletteRecipe : IRecipe
{
    const string Folder = "Map/MiniGame/";

    /// <summary>Keys of the ball's way, each second.</summary>
    const int KeysPerSecond = 20;

    /// <summary>World units: the wheel's radius, and how much the ball rises towards the rim.</summary>
    const float Radius = 2.3f,
        Floor = .13f,
        Rise = 1.2f;

    /// <summary>A picture's point in world units.</summary>
    const string Scale = "0.01 0.01 0.01";

    static readonly Paint Wood = new(0x8A4B2A, .4f),
        Gold = new(0xFFC629, .6f),
        Ivory = new(0xFFF9EE, .6f);

    public IEnumerable<ContentFile> Files(ContentFolder content)
    {
        var text = Wheel();
        return
        [
            ContentFile.Text($"{Folder}Casino.bundle/MapMiniGameCasinoRoulette.xml", text),
            Model("RouletteBowl", toy =>
                toy.Turned(48, Wood, (2.4f, -.4f), (2.76f, -.1f), (2.76f, .4f), (2.6f, .46f), (2.42f, .36f), (2.26f, 0))
            ),
            Model("RouletteHub", toy =>
            {
                toy.Turned(32, Wood, (1.27f, 0), (1.2f, .12f), (.4f, .26f), (.3f, .3f))
                    .Turned(16, Gold, (.26f, .3f), (.16f, .6f), (.26f, .72f), (.2f, .88f), (0, .94f));
                // Four arms, a quarter turn apart. Sine and cosine put each knob at .86 from the
                // middle, just past the arm's end at .8; for i = 1 that is x = .86, z = 0.
                for (var i = 0; i < 4; i++)
                    toy.At(0, 0, 0, 90 * i)
                        .Bar(new(0, .55f, .1f), new(0, .55f, .8f), .06f, Gold, 8)
                        .At(MathF.Sin(i * MathF.PI / 2) * .86f, .55f, MathF.Cos(i * MathF.PI / 2) * .86f)
                        .Turned(10, Gold, (0, -.12f), (.1f, -.06f), (.1f, .06f), (0, .12f))
                        .At();
            }),
            Model("RouletteBall", toy =>
                toy.Turned(12, Ivory, (0, -.13f), (.09f, -.09f), (.13f, 0), (.09f, .09f), (0, .13f))
            ),
        ];
    }

    /// <summary>
    /// The path is the one that Wheel's copies name, only with .glb added. The toy is new on each
    /// call of the function, so no shape carries over from one model to another.
    /// </summary>
    static ContentFile Model(string name, Action<Toy> build) =>
        ContentFile.Made(
            $"{Folder}{name}.glb",
            typeof(RouletteRecipe),
            () =>
            {
                var toy = new Toy(trifle: .02f);
                build(toy);
                return GlbWriter.Bytes(new Model(name, new()) { Shader = "Furniture" }.With("piece", toy.Build()));
            },
            second: typeof(Toy)
        );

    static string Wheel()
    {
        var slots = CasinoRules.Numbers;
        // Degrees from one slot to the next, in the order of the rules' numbers; 37 slots would
        // give about 9.73. The same step turns the slots, the lights and the ball, so they stay in
        // line.
        var step = 360f / slots.Length;
        // Invariant text keeps the point in broken angles whatever the machine's language; a
        // decimal comma would spoil them.
        string Each(Func<CasinoRouletteNumberInfo, int, FormattableString> write) =>
            string.Concat(slots.Select((slot, i) => FormattableString.Invariant(write(slot, i))));
        // Patterns count from 0 here and in RouletteBall, but from 1 in the state names and the
        // StopPattern parameter. Pattern 0 is thus StopPattern_1, and a parameter of 0 starts none
        // of them.
        var patterns = Enumerable.Range(0, RouletteBall.Patterns).ToArray();
        // The ball hangs under RotatePanel and turns with it, so its own angles are relative to
        // the slots and hold however far the wheel has turned. The wheel has an Animator of its
        // own, and its turning goes on while the outer one changes between ball states.
        return FormattableString.Invariant(
            $"""
            <!-- It stands far below the town, like the racing machine's road. -->
            <Transform LocalPosition="0 -3000 0">
              <Camera LocalPosition="0 6.7 -4.3" LocalAngles="58 0 0" FieldOfView="41" Near="1" Far="20" Target="1120 1040" Layers="1" Clears="Color" Background="#124A36" Daytime="Day"/>
              <Transform object="RouletteBody" with="Animator AnimEventReceiver">
                <Copy of="{Folder}RouletteBowl"/>
                <Transform object="RotateAnimRoot" with="Animator">
                  <Transform object="RotatePanel">
                    <Canvas Kind="World" LocalPosition="0 0.03 0" LocalAngles="90 0 0" LocalScale="{Scale}">
                      {Each(
                (slot, i) =>
                    $"""<Box at="145 437 460 460" LocalAngles="0 0 {-i * step}"><Image Sprite="Pieces/roulette-slot" Color="{ColorOf(slot)}"/><Text at="200 18 60 44" style="Row" Color="White" Align="Middle" Value="{slot.Number}"/></Box>"""
            )}
                    </Canvas>
                    <Canvas object="LightPanels" Kind="World" SortingOrder="1" LocalPosition="0 0.03 0" LocalAngles="90 0 0" LocalScale="{Scale}">
                      {Each(
                (_, i) =>
                    $"""<Image active="false" at="145 437 460 460" LocalAngles="0 0 {-i * step}" Sprite="Pieces/roulette-light" Color="Sun"/>"""
            )}
                    </Canvas>
                    <Copy of="{Folder}RouletteHub"/>
                    <Transform object="BallAnimRoot">
                      <Transform object="Way"><Copy of="{Folder}RouletteBall" object="Ball" active="false"/></Transform>
                    </Transform>
                  </Transform>
                  <States><State name="Turn" seconds="12" loops="true"><Move what="RotatePanel/Transform.LocalAngles.Y" keys="0 0, 12 -360"/></State></States>
                </Transform>
                <States>
                  <Parameter name="StopPattern" kind="Int"/>
                  <State name="Idle"/>
                  {string.Concat(patterns.Select(pattern => Stop(pattern, step)))}
                  {string.Concat(
                patterns.Select(pattern =>
                    $"""<Go from="*" to="StopPattern_{pattern + 1}" when="Play, StopPattern = {pattern + 1}"/>"""
                )
            )}
                  <Go from="*" to="Idle" when="Reset"/>
                </States>
              </Transform>
            </Transform>
            """
        );
    }

    /// <summary>
    /// A slot that is neither red nor black gets the third colour instead of an error.
    /// </summary>
    static string ColorOf(CasinoRouletteNumberInfo slot) =>
        slot.Color switch
        {
            CasinoRouletteNumberColor.Red => "Tomato",
            CasinoRouletteNumberColor.Black => "Ink",
            _ => "Leaf",
        };

    /// <summary>The ball rolls, falls and hops until it lies in the slot to which its root points.</summary>
    static string Stop(int pattern, float step)
    {
        // Counted from RouletteBody, whose Animator plays these states.
        const string ball = "RotateAnimRoot/RotatePanel/BallAnimRoot/Way";
        var path = RouletteBall.Of(pattern);
        StringBuilder turns = new(),
            places = new(),
            heights = new();
        // Rounded up so that the keys reach the end of the path. Pattern 0 lasts about 4.741
        // seconds, which gives 95 steps and 96 keys; the last would fall at 4.75 and is drawn back
        // to 4.741, where the ball lies in slot 0.
        var count = (int)MathF.Ceiling(path.Seconds * KeysPerSecond);
        for (var i = 0; i <= count; i++)
        {
            // The cast matters: whole-number division would give only full seconds.
            var time = MathF.Min(path.Seconds, (float)i / KeysPerSecond);
            var (slot, share) = path.At(time);
            var comma = i == 0 ? "" : ", ";
            // The angle isn't brought back below 360. The ball starts some 95 slots before its
            // first bounce, and a wrapped angle would make it spin backwards between two keys.
            turns.Append(CultureInfo.InvariantCulture, $"{comma}{time:0.###} {slot * step:0.##}");
            places.Append(CultureInfo.InvariantCulture, $"{comma}{time:0.###} {share * Radius:0.###}");
            // On the rim the share is 1 and the height .13 + .34 × 1.2 = .538; in a slot the share
            // is .66 and the height just Floor.
            heights.Append(
                CultureInfo.InvariantCulture,
                $"{comma}{time:0.###} {Floor + (share - RouletteBall.Slot) * Rise:0.###}"
            );
        }
        // One event for each strike, the last at the very end of the state. The force is not
        // passed on; it only shapes the hops in the path.
        var bounces = string.Concat(
            path.Bounces.Select(bounce =>
                FormattableString.Invariant($"""<Event at="{bounce.Time:0.###}" name="bounce"/>""")
            )
        );
        // The ball is inactive in the layout, so each state must first switch it on.
        return FormattableString.Invariant(
            $"""
            <State name="StopPattern_{pattern + 1}" seconds="{path.Seconds:0.###}">
              <Move what="{ball}/Ball/Object.ActiveSelf" keys="0 1"/>
              <Move what="{ball}/Transform.LocalAngles.Y" keys="{turns}"/>
              <Move what="{ball}/Ball/Transform.LocalPosition.Z" keys="{places}"/>
              <Move what="{ball}/Ball/Transform.LocalPosition.Y" keys="{heights}"/>
              {bounces}
            </State>
            """
        );
    }
}
