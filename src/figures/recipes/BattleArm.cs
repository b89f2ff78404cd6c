namespace Figures;

/// <summary>The models of a battle: the robot's right arm as a gun, the marbles of light that it shoots, and what they set free.</summary>
static class BattleArm
{
    static readonly Paint Hole = new(Palette.Ink, .2f),
        Mint = new(0x9CF5E6, .4f, .7f),
        Light = new(0xFFF2A0, .3f, 1),
        Wrapping = new(Palette.Yellow, .4f),
        Ribbon = new(Palette.Red, .4f);

    /// <summary>The arm points forward; the marbles leave it .8 m ahead of its middle.</summary>
    public static IEnumerable<Model> Files()
    {
        yield return new Model("Map/Shooting/Arm", new()) { Shader = "Robot" }.With(
            "Arm",
            Part.Build([
                new(Shape.Cylinder(.170f, .46f, .05f).Turn(x: 90).At(0, 0, -.12f), Robot.Shell, 2),
                new(Shape.Torus(.175f, .046f).Turn(x: 90).At(0, 0, .36f), Robot.Trim, 2),
                new(Shape.Cylinder(.150f, .16f, .05f).Turn(x: 90).At(0, 0, .53f), Robot.Hand, 2),
                new(Shape.Torus(.135f, .052f).Turn(x: 90).At(0, 0, .72f), Robot.Hand, 2),
                new(Shape.Cylinder(.120f, .01f, .004f).Turn(x: 90).At(0, 0, .725f), Hole, 2),
                .. Enumerable
                    .Range(0, 3)
                    .Select(i => new Part(Shape.Ball(.034f).At(-.075f, .150f, .16f - .16f * i), Mint, .7f)),
            ])
        );
        yield return new Model("Map/Shooting/Marble", new()).With(
            "Marble",
            Part.Build([new(Shape.Ball(.12f), Light, .5f)])
        );
        // What a freed enemy leaves, and what flies into the robot then: a bit of a gift, with its ribbon.
        yield return new Model("Map/Shooting/Piece", new()).With(
            "Piece",
            Part.Build([
                new(Shape.Box(.100f, .080f, .100f, .016f), Wrapping, .6f),
                new(Shape.Box(.104f, .084f, .022f, .008f), Ribbon, .6f),
                new(Shape.Box(.022f, .084f, .104f, .008f), Ribbon, .6f),
                new(Shape.Torus(.030f, .012f).Turn(x: 90, y: 25).At(-.032f, .105f, 0), Ribbon, .6f),
                new(Shape.Torus(.030f, .012f).Turn(x: 90, y: -25).At(.032f, .105f, 0), Ribbon, .6f),
            ])
        );
    }
}
