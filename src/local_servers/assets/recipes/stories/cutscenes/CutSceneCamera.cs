namespace LocalServers.Assets.Recipes.Stories.CutScenes;

/// <summary>Where the one camera of a cut-scene stands. It cuts with each shot, and comes a little nearer while the shot lasts.</summary>
static class CutSceneCamera
{
    public readonly record struct Shot(Vector3 Target, float Away, float Side, float Height)
    {
        /// <summary>The camera sees people from the front: they look to +z.</summary>
        public Vector3 At(float nearer)
        {
            var side = Side * MathF.PI / 180;
            return Target + new Vector3(MathF.Sin(side), Height, MathF.Cos(side)) * (Away * (1 - nearer));
        }
    }

    public const float FieldOfView = 34;

    /// <summary>Faces stand in the upper half of the picture, over the words.</summary>
    const float Lower = .3f,
        Nearer = .07f,
        FaceOfPerformer = 1.17f,
        FaceOfRobot = .86f;

    public static Shot Of(CutScene scene, CutSceneRow row, Func<StoryPerson, Vector3> placeOf, int number)
    {
        var side = number % 2 == 0 ? 9 : -11;
        switch (row.Shot.Split(' '))
        {
            // The robot stands beside the top.
            case ["wide"] when row.Act.StartsWith("top "):
                return new(new(.24f, .78f, 0), 6.7f, 0, .06f);
            case ["wide"]:
                return new(new(0, .78f, 0), scene.People.Length > 2 ? 6f : 5.8f, 0, .06f);
            case ["high"]:
                return new(new(-.4f, 1.1f, -1.6f), 7.4f, -8, .2f);
            // The square from afar, with all the sky over its roofs.
            case ["town"]:
                return new(new(0, 6.6f, -8), 30, -4, -.08f);
            // Along the way on which a row comes.
            case ["path"]:
                return new(new(-.2f, 1f, -3.5f), 9.4f, 16, .1f);
            // From the ground up, over the heads of those who stand there.
            case ["up"]:
                return new(new(0, 4.2f, -4), 10.4f, 3, -.36f);
            case ["near", var enemy] when scene.Enemies.FirstOrDefault(one => one.Name == enemy) is { } big:
                var pose = big.At(row.Until - .01f);
                return new(pose.Place - new Vector3(0, .25f * pose.Size, 0), 3.6f * pose.Size, side, .06f);
            // Past the trees before it.
            case ["near", "office"]:
                return new(new(-3.3f, 1.2f, -7.4f), 7.5f, 25, .05f);
            case ["near", var who] when scene.People.FirstOrDefault(one => one.Name == who) is { } person:
                var face = person.IsPerformer ? FaceOfPerformer : FaceOfRobot;
                return new(placeOf(person) + new Vector3(0, face - Lower, 0), 2.9f, side, .03f);
            // The robot at the lower edge, without its legs, since cut-scenes know only the first ones; the place is seen above it.
            case ["close", var who] when scene.People.FirstOrDefault(one => one.Name == who) is { } person:
                return new(placeOf(person) + new Vector3(0, FaceOfRobot + .5f, 0), 3.3f, side, .03f);
            case ["near", var thing] when CutSceneThings.Find(thing) is { } place:
                var (away, lower) = thing switch
                {
                    // whoever holds the petal looks over the words
                    "petal" => (2.3f, .42f),
                    "top" => (4.2f, Lower),
                    _ => (3f, Lower * .6f),
                };
                return new(place - new Vector3(0, lower, 0), away, side, .1f);
            default:
                throw new FormatException($"no camera knows {row.Shot}");
        }
    }

    /// <summary>Places and angles by time, as motions write them.</summary>
    public static (string Places, string Angles) Keys(IReadOnlyList<(float From, float Until, Shot Shot)> shots)
    {
        List<string> places = [],
            angles = [];
        foreach (var (from, until, shot) in shots)
        foreach (var (time, nearer) in ((float, float)[])[(from, 0), (until - .001f, Nearer)])
        {
            var at = shot.At(nearer);
            var way = shot.Target - at;
            var yaw = MathF.Atan2(way.X, way.Z) * 180 / MathF.PI;
            var pitch = -MathF.Atan2(way.Y, MathF.Sqrt(way.X * way.X + way.Z * way.Z)) * 180 / MathF.PI;
            places.Add(SetMotion.Key(time, at.X, at.Y, at.Z));
            angles.Add(SetMotion.Key(time, pitch, (yaw + 360) % 360, 0));
        }
        return (string.Join(", ", places), string.Join(", ", angles));
    }
}
