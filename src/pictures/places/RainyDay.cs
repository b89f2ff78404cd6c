/*
 * Furnishes four places of a rainy evening, which the story's list takes as its build functions:
 * each method only adds to the diorama that it is handed. Door and Umbrella start from Empty,
 * which sets the stage door and then its rain, and add one thing in front; Guest stays indoors
 * among the seats.
 */
using Pictures.Things;

namespace Pictures;

/// <summary>What is left in three memories of one rainy evening.</summary>
static class RainyDay
{
    const uint Red = 0xE85D4E,
        Drop = 0xCFE3FA;

    const int Dancer = 4;

    /// <summary>Nobody is there yet.</summary>
    public static void Empty(Diorama place)
    {
        Outdoors.StageDoor(place);
        Rain(place);
    }

    public static void Door(Diorama place)
    {
        Empty(place);
        place.Person(Dancer, "hello", "Joy", 8, -78, -16, 1.5f);
    }

    /// <summary>Nobody else has come.</summary>
    public static void Guest(Diorama place)
    {
        Indoors.Seats(place);
        place
            .Things(Townsfolk.Of(3), 0, 9, -70, size: 7)
            .Toy(0, 0, -70, toy => toy.Box(2.8f, 1.6f, 0, 13, new(0xFFC629, .1f), 1.2f))
            .Things(Props.Umbrella(Red), 12, 8, -64, 20, 6)
            .Light(0, 34, -56, 0xFFE0B0, 40, 1.4f);
    }

    public static void Umbrella(Diorama place)
    {
        Empty(place);
        place.Things(Props.Umbrella(Red), 1, 10, -56, -14, 8);
    }

    static void Rain(Diorama place)
    {
        // The fixed seed repeats the same numbers, so each wet picture gets the same drops.
        var chance = new Random(5);
        for (var k = 0; k < 400; k++)
        {
            var (x, y, z) = (chance.Next(-60, 60), chance.Next(2, 80), chance.Next(-100, -46));
            place.Things([Kit.Line(Drop, .09f, (0, 0, 0), (.7f, 4.5f, 0))], x, y, z);
        }
    }
}
