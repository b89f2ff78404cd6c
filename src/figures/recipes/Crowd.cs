/*
 * Makes one mesh for each seat, at the moment the caller asks for the next. Guest models the
 * figure from a turned body and balls around the middle of its head, and Guests then moves it to
 * its place. The seat's number picks the colours, the hairdo and whether a hand goes up. Face and
 * hair pass through LookUp, so they lean together.
 */
namespace Figures;

/// <summary>The audience for whoever looks down at it from the stage: with faces, and hands that hold up the lights. In lives it is only seen from behind, and far away.</summary>
static class Crowd
{
    static readonly uint[] hairs = [0x4A3A6B, 0x7A4A5C, 0x3A4686, 0x9A6A5A, 0x5A4A8C],
        skins = [0xE8B8B0, 0xD9A49C, 0xB98088],
        coats = [0x4F62B4, 0xA8486C, 0x3F7F92, 0x8A5FB0];

    static readonly Matrix4x4 Lean = Matrix4x4.CreateRotationX(35 * MathF.PI / 180);

    static readonly Paint Ink = new(Palette.Ink, .3f),
        Lips = new(0x8C2F4C, .1f);

    public static IEnumerable<Mesh> Guests(IEnumerable<(Vector3 Place, int Number)> seats)
    {
        foreach (var (place, number) in seats)
        {
            var guest = Guest(number);
            for (var i = 0; i < guest.Points.Count; i++)
                guest.Points[i] += place;
            yield return guest;
        }
    }

    /// <summary>Round the middle of the head, looking to -z.</summary>
    static Mesh Guest(int number)
    {
        // No factor shares a divisor with the length of its list, so following numbers differ in
        // each colour: 7 takes hair 21 % 5 = 1, skin 35 % 3 = 2 and coat 49 % 4 = 1. Keep this
        // when a list grows. A negative number would give a negative index.
        Paint hair = new(hairs[number * 3 % hairs.Length], .15f),
            skin = new(skins[number * 5 % skins.Length], .1f),
            coat = new(coats[number * 7 % coats.Length], .1f);
        var toy = new Toy().Turned(12, coat, (.15f, -.5f), (.13f, -.2f), (.1f, -.125f), (.05f, -.1f));
        Ball(toy, skin, .1f, default, 14);
        // Lies up and back from the middle, so the larger ball leaves the face free.
        Ball(toy, hair, .105f, LookUp(0, .022f, .026f), 16);
        Ball(toy, Lips, .018f, LookUp(0, -.048f, -.080f), 6);
        foreach (var side in (int[])[-1, 1])
        {
            Ball(toy, Ink, .015f, LookUp(side * .038f, -.008f, -.089f), 6);
            if (number % 3 == 1)
                Ball(toy, hair, .04f, LookUp(side * .108f, -.01f, .03f), 8);
        }
        if (number % 3 == 0)
            Ball(toy, hair, .042f, LookUp(0, .13f, .06f), 8);
        if (Places.HoldsUp(number))
        {
            var hand = Places.Hand(number);
            toy.At().Bar(new(hand.X * .8f, -.17f, -.02f), hand, .034f, coat, 8, .026f);
            Ball(toy, skin, .03f, hand, 8);
        }
        return toy.Plain();
    }

    /// <summary>The stage is high: all heads lean back.</summary>
    static Vector3 LookUp(float x, float y, float z) => Vector3.Transform(new(x, y, z), Lean);

    static void Ball(Toy toy, Paint paint, float radius, Vector3 at, int corners)
    {
        // Steps from pole to pole: 6 corners give 3, with radii 0, .87, .87 and 0 times the full
        // one. The poles are set to 0 because the sine of a rounded pi isn't quite 0. Fewer than 2
        // corners would divide by zero.
        var rings = corners / 2;
        toy.At(at.X, at.Y, at.Z)
            .Turned(
                corners,
                paint,
                [
                    .. Enumerable
                        .Range(0, rings + 1)
                        .Select(ring =>
                            (
                                ring % rings == 0 ? 0 : MathF.Sin(ring * MathF.PI / rings) * radius,
                                -MathF.Cos(ring * MathF.PI / rings) * radius
                            )
                        ),
                ]
            );
    }
}
