/*
 * Keeps the props for a performer's hand as builder functions under string names. The table is
 * filled once, when the class is first used, but no prop is built until its function is called. A
 * caller therefore looks up a name, calls what it finds, and gets parts whose origin is the hand,
 * ready to be moved along with it.
 */
using static Pictures.Kit;

namespace Pictures.Things;

/// <summary>What performers hold in shows, in metres from the hand. It hangs or stands upright there.</summary>
static class HandThings
{
    /// <summary>
    /// Names match by exact case, and reading a missing one through the indexer throws
    /// KeyNotFoundException. These entries are set by index, so a repeated name would silently
    /// replace the earlier prop instead of failing. The Trumpet is laid out straight along z, from
    /// -.12 at the mouth to the bell near .3, and then the whole array is turned by -162 degrees
    /// and raised by .06; new pieces belong inside the array, in the straight layout. Its bell is
    /// hollowed before it is turned, so that the hollow turns with it. The Lantern's bars stand at
    /// .066, just outside the light's radius of .062.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Func<Part[]>> Models = new Dictionary<string, Func<Part[]>>
    {
        ["Lantern"] = () =>
            [
                Line(Ink, .008f, (-.06f, -.12f, 0), (0, -.02f, 0), (.06f, -.12f, 0)),
                Can(Ink, .075f, .012f, 0, -.13f),
                Can(Yellow, .062f, .075f, 0, -.22f).Glowing(),
                .. Round(4, _ => Rod(Ink, .007f, .066f, -.3f, 0, .066f, -.14f, 0)),
                Can(Ink, .08f, .014f, 0, -.31f),
            ],
        // It points where its player looks: the hand that holds it before the mouth is turned in by so much.
        ["Trumpet"] = () => new[]
            {
                Rod(Gold, .016f, 0, 0, -.12f, 0, 0, .26f).Shiny(),
                // The bell is open, and dark inside.
                Cone(Gold, .02f, .09f, .07f)
                    .Cut(Cone(Gold, .008f, .078f, .07f, 0, .008f))
                    .Turn(x: 90)
                    .At(0, 0, .3f)
                    .Shiny(),
                Disc(Deep(Wood), .045f, .006f, 0, 0, .305f),
                Line(Gold, .012f, (0, 0, -.02f), (0, -.08f, 0), (0, -.08f, .14f), (0, 0, .17f)).Shiny(),
                Can(White, .012f, .03f, 0, .035f, .03f),
                Can(White, .012f, .03f, 0, .035f, .075f),
                Can(White, .012f, .03f, 0, .035f, .12f),
            }.Turn(y: -162).At(0, .06f),
        ["Sock"] = () => StageThings.Sock(Green),
        ["BluePlate"] = () =>
            [
                Can(Sky, .14f, .01f, 0, .03f),
                Box(Dark, .065f, .016f, .06f, 0, .055f),
                Box(Straw, .055f, .018f, .05f, 0, .056f),
                Box(Yellow, .018f, .008f, .018f, 0, .08f),
            ],
        ["FryingPan"] = () =>
            [
                Can(Ink, .13f, .015f, 0, .03f, .12f),
                Rod(Ink, .014f, 0, .03f, -.12f, 0, .03f, .02f),
                Egg(White, .1f, .01f, .085f, 0, .05f, .12f),
                Ball(Yellow, .032f, .02f, .05f, .13f),
            ],
        ["Handkerchief"] = () =>
            [Plate(White, .006f, (0, 0), (.1f, -.12f), (0, -.22f), (-.1f, -.12f)), Heart(Pink, .025f, .008f, 0, -.12f)],
        ["WateringCan"] = () =>
            [
                Can(Sky, .085f, .07f, 0, -.08f),
                Rod(Sky, .014f, .07f, -.12f, 0, .2f, .02f, 0),
                Cone(Sky, .014f, .04f, .02f).Turn(z: -50).At(.215f, .035f),
                Line(Blue, .01f, (-.08f, -.12f, 0), (-.14f, -.06f, 0), (-.1f, .01f, 0), (0, .02f, 0), (.06f, -.01f, 0)),
            ],
        ["Candy"] = () =>
            [
                Ball(Orange, .05f, 0, .05f).Shiny(),
                Plate(Yellow, .01f, (.04f, .05f), (.1f, .09f), (.1f, .01f)),
                Plate(Yellow, .01f, (-.04f, .05f), (-.1f, .01f), (-.1f, .09f)),
            ],
    };
}
