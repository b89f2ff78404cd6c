namespace LocalServers.Assets.Recipes.Stories.CutScenes;

/// <summary>Where the one camera of a cut-scene stands. It cuts with each shot, or travels to it, and comes a little nearer while the shot lasts.</summary>
static class CutSceneCamera
{
    public readonly record struct Shot(Vector3 Target, float Away, float Side, float Height)
    {
        /// <summary>The camera sees people from the front: they look to +z.</summary>
        public Vector3 Place
        {
            get
            {
                var side = Side * MathF.PI / 180;
                return Target + new Vector3(MathF.Sin(side), Height, MathF.Cos(side)) * Away;
            }
        }

        /// <summary>On the way from one shot to another the camera goes round what it looks at.</summary>
        public Shot To(Shot other, float share) =>
            new(
                Vector3.Lerp(Target, other.Target, share),
                float.Lerp(Away, other.Away, share),
                float.Lerp(Side, other.Side, share),
                float.Lerp(Height, other.Height, share)
            );
    }

    public const float FieldOfView = 34;

    const float Nearer = .07f,
        /// <summary>Degrees to which a swaying picture leans, and seconds of each swing.</summary>
        Lean = 1.7f,
        Swing = 1.9f,
        Step = 1 / 6f;

    /// <summary>Places and angles by time, as motions write them.</summary>
    public static (string Places, string Angles) Keys(CutScene scene)
    {
        List<string> places = [],
            angles = [];
        Shot last = default;
        var (number, yaw) = (-1, 0f);
        foreach (var (from, until, rows) in scene.Shots())
        {
            var (view, before) = (rows[0].View, last);
            number++;
            // The next shot's first key comes just after this one's last.
            var end = until - .001f;
            for (var time = from; ; time = MathF.Min(end, time + Step))
            {
                var share = (time - from) / (end - from);
                last = view.Find(scene, time, number);
                last =
                    view.Travels && from > 0
                        ? before.To(last, share * share * (3 - 2 * share))
                        : last with
                        {
                            Away = last.Away * (1 - Nearer * share),
                        };
                Add(time, last, view.Sways ? Lean * MathF.Sin(MathF.Tau * (time - from) / Swing) : 0);
                if (time >= end)
                    break;
            }
        }
        return (string.Join(", ", places), string.Join(", ", angles));

        void Add(float time, Shot shot, float lean)
        {
            var at = shot.Place;
            var way = shot.Target - at;
            // The short way round from one key to the next.
            yaw += MathF.IEEERemainder(MathF.Atan2(way.X, way.Z) * 180 / MathF.PI - yaw, 360);
            var pitch = -MathF.Atan2(way.Y, MathF.Sqrt(way.X * way.X + way.Z * way.Z)) * 180 / MathF.PI;
            places.Add(SetMotion.Key(time, at.X, at.Y, at.Z));
            angles.Add(SetMotion.Key(time, pitch, yaw, lean));
        }
    }
}
