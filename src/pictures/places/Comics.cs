/*
 * Fills a `Diorama` with one small scene per public method; drawing it is left to the caller. A
 * scene lays its stage or floor first and then sets figures on it, by chained calls that each
 * return the place. `Hole`, `Carry` and `Caught` share the striped `Floor` and the one `Mouse`,
 * whose parts are made once, and the cheese comes from `Piece` wherever it appears.
 */
using Figures;
using static Pictures.Kit;

namespace Pictures;

/// <summary>What is told before the great games of a live, beside the pictures of the opening's film.</summary>
static class Comics
{
    /// <summary>They have heard the music, and found the door.</summary>
    public static void AtTheDoor(Diorama place)
    {
        // A figure faces the camera at turn 0, so the turns from 160 to 196 show three backs,
        // while the 30 leaves the last one facing us.
        Outdoors.StageDoor(place);
        foreach (
            var (kind, x, z, turn, size) in ((Kind, float, float, float, float)[])
                [
                    (new Parcel(), -7, -84, 168, 1.7f),
                    (new Komarin(), 5, -74, 196, 1.7f),
                    (new Yakanmuri(), -9, -62, 160, 1.6f),
                    (new Karaburin(), 11, -60, 30, 1.5f),
                ]
        )
            place.Enemy(kind, x, z, turn, size);
    }

    /// <summary>Nobody is there, and it smells good.</summary>
    public static void Cheese(Diorama place)
    {
        Indoors.Stage(place, 1);
        foreach (
            var (x, y, z, turn) in ((float, float, float, float)[])
                [(-6, 0, -70, 30), (5, 0, -72, -50), (0, 0, -66, 8), (-1, 4, -71, 70)]
        )
            Piece(place, x, y, z, turn);
    }

    public static void Hole(Diorama place)
    {
        // The floor isn't opened. The mouse is put 2.4 below it, so the depth buffer hides what is
        // beneath and the rest seems to climb out.
        Floor(place);
        place
            .Toy(0, 0, -50, toy =>
                toy.Turned(48, new(Red, .3f), (12, 0), (11.2f, .9f), (9.4f, .9f))
                    .At(0, 1)
                    .Turned(48, new(Ink, .4f), (9.2f, 0), (9, .07f))
            )
            .Things(Mouse, 0, -2.4f, -50, size: 2);
    }

    public static void Guard(Diorama place)
    {
        Indoors.Stage(place, 1);
        // The disc covers x from 2 to 12, and a turn of 24 leads from the camera towards +x, so
        // she faces it. `Spot` lays down colour but no light.
        place.Spot(0xFFF0A8, 7, -66, 5, 2.6f).Person(1, "aim", "Joy", -2, -72, 24, 2.1f);
    }

    public static void Carry(Diorama place)
    {
        Floor(place);
        // At size 2 the head ends at (4.6 + 1.75) * 2 = 12.7, so cheese at 12.9 rests just above
        // it, between the ears.
        place.Things(Mouse, -4, 0, -52, size: 2).Things(Mouse, 9, 0, -72, size: 2);
        Piece(place, -4, 12.9f, -51, 24);
        Piece(place, 9, 12.9f, -71, -30);
    }

    public static void Caught(Diorama place)
    {
        Floor(place);
        // The brightness comes from `Light`: on the floor 26 below, (1 - 26/40)² * 1.6 leaves
        // about .2 of its colour.
        place.Spot(0xFFF0A8, 0, -52, 11, 8).Things(Mouse, -2, 0, -54, size: 2).Light(0, 26, -48, 0xFFE28A, 40, 1.6f);
        Piece(place, 6.5f, 0, -50, 40);
    }

    /// <summary>The thief, drawn anew: at this size the game's own model would show its corners.</summary>
    static Part[] Mouse { get; } =
        Array.ConvertAll<Part, Part>(
            [
                Egg(Grey, 2.2f, 2.1f, 2.1f, 0, 2),
                Ball(Grey, 1.75f, 0, 4.6f, .8f),
                Ball(Grey, 1.05f, -1.4f, 6, .5f),
                Ball(Grey, 1.05f, 1.4f, 6, .5f),
                Ball(Pink, .75f, -1.4f, 6, .95f),
                Ball(Pink, .75f, 1.4f, 6, .95f),
                Ball(Ink, .28f, -.62f, 4.9f, 2.36f),
                Ball(Ink, .28f, .62f, 4.9f, 2.36f),
                Ball(Pink, .28f, 0, 4.35f, 2.5f),
                Line(Pink, .16f, (0, .5f, -2), (.9f, 1.3f, -3.8f)),
            ],
            part => part is Moulded form ? form with { Corners = 3 } : part
        );

    /// <summary>A piece of cheese.</summary>
    static void Piece(Diorama place, float x, float y, float z, float turn) =>
        place.Toy(x, y, z, toy => toy.Roof(5.4f, 3.6f, 5.4f, .2f, 0, 4.2f, new(Yellow, .3f)), turn);

    /// <summary>The stage by night, seen by somebody who is small.</summary>
    static void Floor(Diorama place)
    {
        Indoors.Stage(place, 1);
        place.Ground(0xC4E8B8);
        // Strips 6 wide with gaps of 6: k = 0 covers -3 to 3, k = 1 covers 9 to 15. They lie .05
        // higher than the ground, since at equal depth the piece added first would win.
        for (var k = -6; k < 7; k++)
            place.Ground(0xB2DCA8, k * 12 - 3, k * 12 + 3, 8, 90, .05f);
    }
}
