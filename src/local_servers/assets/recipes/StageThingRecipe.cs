using System.Globalization;
using LocalServers.Assets.Recipes.Stories;
using LocalServers.Performers;
using Pictures;
using Pictures.Things;

namespace LocalServers.Assets.Recipes;

/// <summary>Things of the stage that would be long to write by hand.</summary>
sealed class StageThingRecipe : IRecipe
{
    const string Folder = "Live/Track/Objects/",
        Places = "Story/Places/";

    /// <summary>The house opposite has 24 windows. The first one here, on the third floor, is the last to go dark.</summary>
    static readonly int[] Windows =
    [
        .. (int[])[7, 8],
        .. Enumerable.Range(0, 24).Except([7, 8]).OrderBy(window => window * 7 % 24),
    ];
    const int Columns = 6;

    /// <summary>Where a thing of the story lies, since its origin is its middle.</summary>
    const string OnPalm = "0 0.08 0";

    /// <summary>Seconds between two windows.</summary>
    const float Pause = .25f;

    /// <summary>Its states: from which second on so many windows are lit.</summary>
    static readonly (string State, (float At, int Lit)[] Steps)[] Evening =
    [
        ("24", [(0, 24)]),
        ("19", [(0, 24), (1, 19), (4, 15)]),
        ("7", [(0, 15), (1, 7)]),
        ("1", [(0, 7), (1, 1)]),
        ("0", [(0, 1), (1, 0)]),
        ("2", [(0, 0), (1, 2)]),
        ("Evening", [(0, 0), (0, 24)]),
    ];

    /// <summary>Where an easel hides no face: behind two, or in front of three, beside who stands in the middle.</summary>
    const string BehindTwo = "0 0 -0.45",
        BesideTheMiddle = "-0.4 -0.25 0.7";

    /// <summary>What performers have painted.</summary>
    static readonly (string Name, string Place)[] Paintings =
    [
        ("HeldStill", BesideTheMiddle),
        ("SixLegs", BesideTheMiddle),
        ("FourLegs", BehindTwo),
        ("MapOfDots", BehindTwo),
    ];

    /// <summary>The colours of drawn balls, after their numbers.</summary>
    static readonly string[] s_Balls = ["Red", "Blue", "Yellow", "Green"];

    static readonly IReadOnlyDictionary<string, string> Templates = StoryPlaces
        .All()
        .Select(place => (Name: $"Screen/{place.Path[Places.Length..]}", Text: Screen(place.Path)))
        .Concat(
            Props.All.Values.Select(thing => (Name: thing.File, Text: InHand(StoryThings.PathOf(thing.File), OnPalm)))
        )
        .Concat(
            HandThings.Models.Keys.Select(thing =>
                (Name: thing, Text: InHand($"{Folder}{GameThingRecipe.Held}{thing}", "0 0 0"))
            )
        )
        .Concat(Paintings.Select(one => (Name: $"Painting/{one.Name}", Text: Easel(one.Name, one.Place))))
        .Concat(
            Enumerable
                .Range(1, BingoHost.Highest)
                .Select(number => (Name: BingoHost.BallOf(number), Text: Ball(number)))
        )
        .Append((Name: "Windows", Text: House))
        .ToDictionary(one => one.Name, one => one.Text);

    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        Templates.Select(one => ContentFile.Text($"{Folder}{one.Key}.xml", one.Value));

    /// <summary>The text of a thing that has no file; empty for a mere model, null when there is none.</summary>
    public static string? TemplateOf(string thing) =>
        Templates.GetValueOrDefault(thing) ?? (Games.Models.ContainsKey(thing) ? "" : null);

    /// <summary>A place of the story on the round screen of the theatre.</summary>
    static string Screen(string picture) =>
        $"""
            <Transform>
             <Canvas Kind="World" LocalPosition="0 1.3 -1.25" LocalAngles="0 180 0" LocalScale="0.00307 0.00307 0.00307" layer="LiveStage">
              <Image with="Mask" at="0 292 750 750" hold="" Sprite="Pieces/mask-round">
               <Image at="0 -360 750 1334" hold="" Sprite="{picture}"/>
              </Image>
             </Canvas>
            </Transform>
            """;

    /// <summary>A thing in a hand stays upright, however the arm is held.</summary>
    static string InHand(string model, string place) =>
        $"""
            <Transform>
             <SwingJoint Tip="0 0.2 0" Hang="1" Limit="180"><Copy of="{model}" LocalPosition="{place}"/></SwingJoint>
            </Transform>
            """;

    /// <summary>A painting turns its back to the audience until somebody may see it, or from when on nobody should.</summary>
    static string Easel(string painting, string place) =>
        $"""
            <AnimatorInformation name="Animator" with="Animator">
             <Transform object="Stand" LocalPosition="{place}">
              <Copy of="{Folder}Easel"/>
              <Transform object="Canvas" LocalPosition="0 1.04 0.06"><Copy of="{Folder}{painting}"/></Transform>
             </Transform>
             <States>
              <State name="Secret"><Move what="Stand/Canvas/Transform.LocalAngles" keys="0 0 180 0"/></State>
              <State name="Shown"><Move what="Stand/Canvas/Transform.LocalAngles" keys="0 0 180 0, 0.7 0 360 0" ease="InOutQuad"/></State>
              <State name="Turned"><Move what="Stand/Canvas/Transform.LocalAngles" keys="0 0 0 0, 0.7 0 180 0" ease="InOutQuad"/></State>
             </States>
            </AnimatorInformation>
            """;

    static string Ball(int number) =>
        $"""
            <Transform>
             <SwingJoint Tip="0 0.2 0" Hang="1" Limit="180">
              <Copy of="{Folder}BingoDrawn{s_Balls[number % s_Balls.Length]}"/>
              <Canvas Kind="World" LocalPosition="0 0 0.138" LocalAngles="0 180 0" LocalScale="0.0005 0.0005 0.0005" layer="LiveStage">
               <Text at="175 517 400 300" hold="" style="Dialog" Value="{number}" Size="190" Weight="900" Align="Middle"/>
              </Canvas>
             </SwingJoint>
            </Transform>
            """;

    static string House =>
        $"""
            <AnimatorInformation name="Animator" with="Animator">
             <Canvas Kind="World" LocalPosition="0 1.02 -1.2" LocalAngles="0 180 0" LocalScale="0.002 0.002 0.002" layer="LiveStage">
              <Image at="-215 257 1180 820" hold="" Sprite="Pieces/card" Color="#4A4685"/>
              <Image at="-245 223 1240 60" hold="" Sprite="Pieces/card" Color="Tomato"/>
            {Lines(Windows, window => Window(window, "#28264A"))}
            {Lines(Windows, window => Window(window, window % 3 == 0 ? "Sun" : "SunTint", $" object=\"Lit{window}\""))}
            {Lines(Enumerable.Range(0, Columns), i => $"""  <Image at="{184 * i - 90} 287 8 760" hold="" Color="#4A4685"/>""")}
            {Lines(Enumerable.Range(0, Windows.Length / Columns), i => $"""  <Image at="-195 {182 * i + 384} 1140 8" hold="" Color="#4A4685"/>""")}
             </Canvas>
             <States>
            {Lines(Evening, one => $"""
              <State name="{one.State}">
            {Lines(Windows.Index(), window => $"""   <Move what="Canvas/Lit{window.Item}/Object.ActiveSelf" keys="{Keys(window.Index, one.Steps)}"/>""")}
              </State>
            """)}
             </States>
            </AnimatorInformation>
            """;

    static string Window(int window, string color, string more = "") =>
        $"""  <Image{more} at="{window % Columns * 184 - 142} {window / Columns * 182 + 327} 112 132" hold="" Sprite="Pieces/card" Color="{color}"/>""";

    /// <summary>When the light behind a window is on and off: they change one after the other, in their order.</summary>
    static string Keys(int place, (float At, int Lit)[] steps)
    {
        var lit = steps[0].Lit;
        List<string> keys = [place < lit ? "0 1" : "0 0"];
        foreach (var (at, next) in steps)
        {
            if (place < lit != place < next)
                keys.Add(
                    string.Create(
                        CultureInfo.InvariantCulture,
                        $"{at + Pause * (next < lit ? lit - 1 - place : place - lit)} {(place < next ? 1 : 0)}"
                    )
                );
            lit = next;
        }
        return string.Join(", ", keys);
    }

    static string Lines<T>(IEnumerable<T> all, Func<T, string> line) => string.Join('\n', all.Select(line));
}
