/*
 * Bakes all movement of a cut-scene into one text of states, as lists of keys for each moved
 * property. Write takes the camera's keys ready-made, derives those of tint and lamps from the
 * rows, and lets Add sample the course of each person and each object of a figure. Its local
 * functions Move and Add write to the same builder, and the paths they use must match the objects
 * that CutSceneTemplate puts into the scene.
 */
using System.Globalization;
using System.Text;

namespace LocalServers.Assets.Recipes.Stories.CutScenes;

/// <summary>One long motion of all that stands in a cut-scene: camera, light and things.</summary>
static class SetMotion
{
    /// <summary>Where a thing is, how far it is turned in degrees, and by how much it is larger than its model.</summary>
    public readonly record struct Pose(Vector3 Place, Vector3 Turn = default, float Size = 1);

    /// <summary>
    /// Seconds between two samples of a course; a smaller step follows quick movement better but
    /// writes more keys.
    /// </summary>
    const float Step = 1 / 12f;
    const string Night = "night",
        Lit = "lamps";

    /// <summary>Tints over the picture: colour and strength.</summary>
    public static readonly Dictionary<string, string> Lights = new()
    {
        [""] = "0 0 0 0",
        ["gold"] = "1 .78 .35 .06",
        ["warm"] = "1 .62 .35 .13",
        ["dusk"] = "0 0 0 0",
        [Lit] = "0 0 0 0",
        ["white"] = "1 1 1 1",
        [Night] = ".08 .08 .3 .12",
        ["dark"] = ".03 .02 .1 .8",
        ["dim"] = ".1 .08 .25 .42",
    };

    /// <summary>
    /// Time comes first, then the values: `Key(2.5f, 1, 0)` gives "2.5 1 0". The invariant culture
    /// matters, since a decimal comma would mix with the commas between keys. Three decimals are
    /// just enough to keep the .002 s by which Add ends a row early.
    /// </summary>
    public static string Key(float time, params float[] values) =>
        string.Join(' ', values.Prepend(time).Select(value => value.ToString("0.###", CultureInfo.InvariantCulture)));

    /// <summary>Lamps come on with the light of their name, and shine at night.</summary>
    static string Lamps(CutScene scene) =>
        string.Join(
            ", ",
            scene
                .Rows.Select(row => (Row: row, Glow: row.Light is Night or Lit ? 1 : 0))
                .SelectMany(one =>
                    new[]
                    {
                        Key(
                            one.Row.At > 0 ? MathF.Min(one.Row.At + .3f, (one.Row.At + one.Row.Until) / 2) : 0,
                            one.Glow
                        ),
                        Key(one.Row.Until, one.Glow),
                    }
                )
        );

    /// <summary>
    /// The light of each row has to be a key of Lights, or the lookup throws.
    /// </summary>
    public static string Write(CutScene scene)
    {
        var text = new StringBuilder(
            $"<States>\n  <State name=\"Set\" seconds=\"{Key(scene.Length)}\" loops=\"false\">\n"
        );
        void Move(string what, string keys) => text.Append($"    <Move what=\"{what}\" keys=\"{keys}\"/>\n");

        var (places, angles) = CutSceneCamera.Keys(scene);
        Move("Camera/Transform.LocalPosition", places);
        Move("Camera/Transform.LocalAngles", angles);
        // Each row holds its tint until .4 s before its end, or until its middle if it is short,
        // which leaves the rest for the change to the next. A row from 2 to 6 has keys at 2 and
        // 5.6, one from 0 to .6 at 0 and .3.
        Move(
            "Words/Light/Image.Color",
            string.Join(
                ", ",
                scene.Rows.Select(row =>
                    $"{Key(row.At)} {Lights[row.Light]}, {Key(MathF.Max((row.At + row.Until) / 2, row.Until - .4f))} {Lights[row.Light]}"
                )
            )
        );
        // Unlike the tint, the glow changes after a row has begun: for a row from 2 to 6 its first
        // key is at 2.3.
        Move("Lights/TownLights.Glow", Lamps(scene));
        foreach (var who in scene.People)
            Add(CutSceneTemplate.PlaceOf(who), time =>
            {
                // Performers walk and turn on their own feet, so those steps are left out here;
                // otherwise they would be moved twice.
                var stand = scene.Ways[who.Name].At(time, scene.PlaceOf, stepsToo: !who.IsPerformer);
                // The stand counts turns to the left, and InScene mirrors x, so the angle changes
                // its sign as well.
                return new(stand.InScene, new(0, -stand.Turn, 0), stand.Size);
            });
        foreach (var figure in scene.Figures)
        foreach (var (copy, name) in figure.Objects.Index())
            Add(name, time => figure.At(scene, copy, time));
        return text.Append("  </State>\n</States>\n").ToString();

        void Add(string name, Func<float, Pose> course)
        {
            // Poses equal to both neighbours are dropped later: of A A A B the first, third and
            // fourth stay, so the rest before a movement keeps its length.
            List<(float Time, Pose Pose)> keys = [];
            foreach (var row in scene.Rows)
            {
                // Sampling starts afresh with each row, so a sudden change of place gets a key at
                // its exact moment. The margin keeps the last sample clear of the closing key: a
                // row from 0 to 1 has samples up to .917, then .998.
                for (var time = row.At; time < row.Until - .01f; time += Step)
                    keys.Add((time, course(time)));
                // Whatever begins with the next row doesn't begin before it.
                keys.Add((row.Until - .002f, course(row.Until - .002f)));
            }
            // What stands still needs only its first and last moment.
            var needed = keys.Where(
                    (key, i) =>
                        i == 0 || i == keys.Count - 1 || key.Pose != keys[i - 1].Pose || key.Pose != keys[i + 1].Pose
                )
                .ToArray();
            // Place, turn and size share the same key times, even where only one of them changes.
            // `is var it` matches whatever comes and only gives the value a name.
            string Line(Func<Pose, Vector3> value) =>
                string.Join(
                    ", ",
                    needed.Select(key => value(key.Pose) is var it ? Key(key.Time, it.X, it.Y, it.Z) : "")
                );
            Move($"{name}/Transform.LocalPosition", Line(pose => pose.Place));
            Move($"{name}/Transform.LocalAngles", Line(pose => pose.Turn));
            Move($"{name}/Transform.LocalScale", Line(pose => new(pose.Size)));
        }
    }
}
