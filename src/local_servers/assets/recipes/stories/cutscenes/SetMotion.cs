using System.Globalization;
using System.Text;

namespace LocalServers.Assets.Recipes.Stories.CutScenes;

/// <summary>One long motion of all that stands in a cut-scene: camera, light and things.</summary>
static class SetMotion
{
    const float Step = 1 / 12f;

    /// <summary>Tints over the picture: colour and strength.</summary>
    static readonly Dictionary<string, string> Lights = new()
    {
        [""] = "0 0 0 0",
        ["gold"] = "1 .78 .35 .06",
        ["warm"] = "1 .62 .35 .13",
        ["dusk"] = "0 0 0 0",
        ["white"] = "1 1 1 1",
        ["night"] = ".08 .08 .3 .12",
        ["dim"] = ".1 .08 .25 .42",
    };

    public static string Key(float time, params float[] values) =>
        string.Join(' ', values.Prepend(time).Select(value => value.ToString("0.###", CultureInfo.InvariantCulture)));

    /// <summary>A shot goes on as long as the rows name the same one in the same place.</summary>
    static List<(float From, float Until, CutSceneCamera.Shot Shot)> Shots(
        CutScene scene,
        Func<StoryPerson, Vector3> placeOf
    )
    {
        var shots = new List<(float From, float Until, CutSceneCamera.Shot Shot)>();
        foreach (var (i, row) in scene.Rows.Index())
            if (i > 0 && scene.Rows[i - 1] is var before && before.Shot == row.Shot && before.Place == row.Place)
                shots[^1] = shots[^1] with { Until = row.Until };
            else
                shots.Add((row.At, row.Until, CutSceneCamera.Of(scene, row, placeOf, shots.Count)));
        return shots;
    }

    /// <summary>The lamps come on at dusk, when the story says so.</summary>
    static string Lamps(CutScene scene) =>
        scene.Rows.FirstOrDefault(row => row.Act == "post office lights up") is { } row
            ? $"0 0, {Key(row.At, 0)}, {Key(row.At + .3f, 1)}"
        : scene.Rows[0].Light == "night" ? "0 1"
        : "0 0";

    public static string Write(CutScene scene, Func<StoryPerson, Vector3> placeOf)
    {
        var text = new StringBuilder(
            $"<States>\n  <State name=\"Set\" seconds=\"{Key(scene.Length)}\" loops=\"false\">\n"
        );
        void Move(string what, string keys) => text.Append($"    <Move what=\"{what}\" keys=\"{keys}\"/>\n");

        var (places, angles) = CutSceneCamera.Keys(Shots(scene, placeOf));
        Move("Camera/Transform.LocalPosition", places);
        Move("Camera/Transform.LocalAngles", angles);
        Move(
            "Words/Light/Image.Color",
            string.Join(
                ", ",
                scene.Rows.Select(row =>
                    $"{Key(row.At)} {Lights[row.Light]}, {Key(row.Until - .4f)} {Lights[row.Light]}"
                )
            )
        );
        Move("Lights/TownLights.Glow", Lamps(scene));
        Add("Top", CutSceneThings.TopAt);
        Add("Bouquet", CutSceneThings.BouquetAt);
        for (var i = 0; i < CutSceneThings.PetalCount; i++)
        {
            var petal = i;
            Add($"Petal{petal}", (act, time) => CutSceneThings.PetalAt(petal, act, time));
        }
        foreach (var enemy in scene.Enemies)
        {
            List<string> at = [],
                turns = [],
                sizes = [];
            for (var time = 0f; time < scene.Length; time += Step)
            {
                var pose = enemy.At(time);
                at.Add(Key(time, pose.Place.X, pose.Place.Y, pose.Place.Z));
                turns.Add(Key(time, pose.Turn.X, pose.Turn.Y, pose.Turn.Z));
                sizes.Add(Key(time, pose.Size, pose.Size, pose.Size));
            }
            Move($"{enemy.Object}/Transform.LocalPosition", string.Join(", ", at));
            Move($"{enemy.Object}/Transform.LocalAngles", string.Join(", ", turns));
            Move($"{enemy.Object}/Transform.LocalScale", string.Join(", ", sizes));
        }
        return text.Append("  </State>\n</States>\n").ToString();

        void Add(string name, Func<string, float, CutSceneThings.Pose> course)
        {
            List<string> at = [],
                turns = [],
                sizes = [];
            float? hidden = null;
            foreach (var (from, until, act) in scene.Acts())
                for (var time = from; time < until - .001f; time += Step)
                {
                    var pose = course(act, time - from);
                    if (pose.Size == 0 && sizes.Count > 0 && sizes[^1].EndsWith(" 0 0 0"))
                    {
                        hidden = time;
                        continue;
                    }
                    if (hidden is { } last)
                    {
                        at.Add(Key(last, pose.Place.X, pose.Place.Y, pose.Place.Z));
                        turns.Add(Key(last, pose.Turn.X, pose.Turn.Y, pose.Turn.Z));
                        sizes.Add(Key(last, 0, 0, 0));
                        hidden = null;
                    }
                    at.Add(Key(time, pose.Place.X, pose.Place.Y, pose.Place.Z));
                    turns.Add(Key(time, pose.Turn.X, pose.Turn.Y, pose.Turn.Z));
                    sizes.Add(Key(time, pose.Size, pose.Size, pose.Size));
                }
            Move($"{name}/Transform.LocalPosition", string.Join(", ", at));
            Move($"{name}/Transform.LocalAngles", string.Join(", ", turns));
            Move($"{name}/Transform.LocalScale", string.Join(", ", sizes));
        }
    }
}
