using Figures;
using static Pictures.Kit;

namespace Pictures;

/// What is told before the great games of a live, beside the pictures of the opening's film.
static class Comics
{
    const float Metre = 40;

    /// They have heard the music, and found the door.
    public static void AtTheDoor(Diorama place)
    {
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

    /// Nobody is there, and it smells good.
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
        Floor(place);
        place.Figure("hole", 0, 0, -50, Metre * .9f).Figure("mouse1", 0, -2.4f, -50, Metre);
    }

    public static void Guard(Diorama place)
    {
        Indoors.Stage(place, 1);
        place.Spot(0xFFF0A8, 7, -66, 5, 2.6f).Person(1, "aim", "Joy", -2, -72, 24, 2.1f);
    }

    public static void Carry(Diorama place)
    {
        Floor(place);
        place.Figure("mouse1", -4, 0, -52, Metre).Figure("mouse1", 9, 0, -72, Metre);
        Piece(place, -4, 12.9f, -51, 24);
        Piece(place, 9, 12.9f, -71, -30);
    }

    public static void Caught(Diorama place)
    {
        Floor(place);
        place.Spot(0xFFF0A8, 0, -52, 11, 8).Figure("mouse1", -2, 0, -54, Metre).Light(0, 26, -48, 0xFFE28A, 40, 1.6f);
        Piece(place, 6.5f, 0, -50, 40);
    }

    /// A piece of cheese.
    static void Piece(Diorama place, float x, float y, float z, float turn) =>
        place.Toy(x, y, z, toy => toy.Roof(5.4f, 3.6f, 5.4f, .2f, 0, 4.2f, new(Yellow, .3f)), turn);

    /// The stage by night, seen by somebody who is small.
    static void Floor(Diorama place)
    {
        Indoors.Stage(place, 1);
        place.Ground(0xC4E8B8);
        for (var k = -6; k < 7; k++)
            place.Ground(0xB2DCA8, k * 12 - 3, k * 12 + 3, 8, 90, .05f);
    }
}
