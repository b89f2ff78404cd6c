/*
 * Composes one picture per game in which a pointing hand acts on something borrowed from the
 * games' own tables. An entry is a function, so the solids are made when it is called, and a name
 * missing from Games throws only then. Tap, Drag, Pull and Write each lay the thing down first and
 * then put Hand in front of it at a greater z. Hand has its fingertip at the origin, so scaling
 * leaves the tip alone and At takes it straight to the target. Keys are case-sensitive, and one of
 * them starts with a small letter.
 */
using static Pictures.Kit;

namespace Pictures.Things;

/// <summary>What the player's hand does in each game, beside the words of its rules.</summary>
static class GameRules
{
    /// <summary>By the names of the games' signs.</summary>
    public static readonly IReadOnlyDictionary<string, Func<Part[]>> Pictures = new Dictionary<string, Func<Part[]>>
    {
        ["Icon_Janken"] = () => Tap(Games.Pictures["HandScissors"](), .3f, .1f),
        ["Icon_Quiz"] = () => Tap(Games.Signs["Icon_Quiz"]().Sized(1.3f), .7f, .1f),
        ["Icon_Itan"] = () => Tap(Games.Signs["Icon_Itan"](), .1f, .45f),
        ["Icon_Highlow"] = () => Tap([.. Arrow(Red, 0).At(-.65f, 0), .. Arrow(Blue, 180).At(.65f, 0)], .65f, 0),
        ["Icon_Jack"] = () => Tap(Games.Signs["Icon_Jack"](), .5f, .85f),
        ["Icon_Bingo"] = () => Tap(Games.Signs["Icon_Bingo"](), -.5f, -.3f),
        ["Icon_StopWatch"] = () => Tap(Games.Signs["Icon_StopWatch"](), 0, .8f),
        ["Icon_Dokkan"] = () => Tap(Games.Signs["Icon_Dokkan"](), -.35f, .1f),
        ["Icon_Burger"] = () => Tap(Many(3, i => Dish(3 - i).At(.85f - .85f * i, .5f * i - .5f)), -.85f, .5f),
        ["Icon_Shinobi"] = () => Tap(Games.Signs["Icon_Shinobi"](), .35f, -.1f),
        ["Icon_UFO"] = () =>
            Tap(
                [
                    .. Games.Pictures["UFO"]().At(-.5f, .9f),
                    .. Games.Pictures["UFO"]().At(.5f, 0, .3f),
                    .. Games.Pictures["Cow"]().Sized(.5f).At(.2f, -.8f, .4f),
                ],
                .7f,
                0
            ),
        ["Icon_Rocket"] = () =>
            [.. Tap(Games.Pictures["Rocket"]().Sized(.8f), 0, -.1f), .. Arrow(Yellow, 90).Sized(.7f).At(-1, .3f)],
        ["Icon_Meteo"] = () => Drag(Games.Pictures["Catcher"]()),
        ["Icon_Cheese"] = () => Drag(Games.Pictures["Mouse"]()),
        ["Icon_Penguin"] = () => Pull(Duels.Signs["Icon_Penguin"]()),
        ["Icon_Bird"] = () => Pull(Duels.Signs["Icon_Bird"]()),
        ["Icon_Dovodiva2"] = () => Pull(Duels.Signs["Icon_Dovodiva2"]()),
        ["icon_FieldBattle"] = () => Drag(SnowFight.Signs["icon_FieldBattle"]()),
        ["Icon_Hutsuota"] = () =>
            [.. Write("Icon_Letter"), .. Games.Signs["Icon_Hutsuota"]().Sized(.4f).At(-.8f, .9f, .3f)],
        ["Icon_Otaboke"] = () => Write("Icon_Otaboke"),
        ["Icon_Letter"] = () => Write("Icon_Letter"),
        ["Icon_Lpg"] = () => Tap(Games.Signs["Icon_Lpg"](), 0, 0),
    };

    /// <summary>A finger that points to the upper left, with its tip at the origin.</summary>
    static Part[] Hand =>
        [
            Rod(White, .17f, .1f, -.12f, 0, .42f, -.68f, 0),
            Egg(White, .42f, .38f, .28f, .68f, -.98f),
            Rod(White, .15f, .72f, -.62f, .1f, .78f, -.86f, .2f),
            Rod(White, .15f, .98f, -.74f, .08f, .98f, -.96f, .2f),
            Rod(White, .15f, .26f, -1.02f, .12f, .56f, -1.12f, .2f),
            Can(Blue, .36f, .13f).Turn(z: 30).At(.95f, -1.42f),
        ];

    /// <summary>Rings spread from where the finger taps.</summary>
    static Part[] Tap(Part[] thing, float x, float y) =>
        [
            .. thing,
            Ring(Yellow, .24f, .05f, x, y, .95f).Glowing(.4f),
            Ring(Yellow, .42f, .04f, x, y, .9f).Glowing(.4f),
            .. Hand.At(x, y, 1.2f),
        ];

    /// <summary>The finger moves a knob to both sides, and the thing above goes along.</summary>
    static Part[] Drag(Part[] thing) =>
        [
            .. thing.At(0, .9f),
            .. Arrow(Yellow, 90).Sized(.8f).At(-.85f, -.6f),
            .. Arrow(Yellow, -90).Sized(.8f).At(.85f, -.6f),
            Ball(Red, .34f, 0, -.6f),
            .. Hand.Sized(.9f).At(0, -.6f, .6f),
        ];

    /// <summary>The finger pulls a knob back, and lets it go.</summary>
    static Part[] Pull(Part[] thing) =>
        [
            .. thing.At(-.3f, .9f),
            Rod(Wood, .08f, -.2f, 0, .4f, .2f, -.7f, .8f),
            Ball(Red, .3f, .2f, -.7f, .8f),
            .. Arrow(Yellow, 210).Sized(.8f).At(-.5f, -.6f, .6f),
            .. Hand.Sized(.9f).At(.2f, -.7f, 1.2f),
        ];

    /// <summary>
    /// Shows writing on a sheet; `paper` must be a key of Games.Signs, or the lookup throws. Both
    /// names passed here, Icon_Letter and Icon_Otaboke, stand for a flat sheet whose front is at z
    /// = .06, and the pencil is placed for that. Its dark point, of radius .08 at z = .28, stays in
    /// front of what is drawn on the sheet. The pencil leans away to z = .8, and at the height of
    /// the fingertip, y = .12, its front is near .55. The finger is .17 thick around z = .75 and so
    /// reaches back to .58, just clear of the pencil. A much thicker sheet would swallow the point.
    /// </summary>
    static Part[] Write(string paper) =>
        [
            .. Games.Signs[paper](),
            Rod(Yellow, .08f, -.25f, -.2f, .3f, .3f, .75f, .8f),
            Ball(Ink, .08f, -.28f, -.25f, .28f),
            .. Hand.At(0, .12f, .75f),
        ];

    /// <summary>A burger with its number in dots.</summary>
    static Part[] Dish(int number) =>
        [
            .. Games.Pictures["Burger"]().Sized(.4f),
            .. Row(number, i => Ball(Red, .08f, .2f * i - .1f * (number - 1), .55f, .2f)),
        ];

    /// <summary>Points up; `turn` degrees further to the left.</summary>
    static Part[] Arrow(uint colour, float turn) =>
        [
            Plate(
                    colour,
                    .1f,
                    (0, .6f),
                    (.5f, .08f),
                    (.2f, .08f),
                    (.2f, -.55f),
                    (-.2f, -.55f),
                    (-.2f, .08f),
                    (-.5f, .08f)
                )
                .Turn(z: turn),
        ];
}
