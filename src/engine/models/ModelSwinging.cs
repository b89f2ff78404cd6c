using System.Numerics;
using System.Text.Json.Nodes;

namespace Engine;

/// <summary>
/// What swings in a model, and what it doesn't swing into, as its file says beside the joints (the "custom properties" of modelling programs):
/// `"swing": { "tip": [0, -0.2, 0], "speed": 2, "damping": 0.3, "hang": 0.5, "limit": 60, "radius": 0.05, "clearOf": "leg" }` and `"bumper": { "tip": [0, -0.2, 0], "radius": 0.05 }`.
/// </summary>
internal static class ModelSwinging
{
    public static void Read(JsonNode? notes, SceneObject joint)
    {
        if (notes is not JsonObject)
            return;
        if (notes["swing"] is { } swing)
        {
            var made = (SwingJoint)joint.Attach(typeof(SwingJoint));
            made.Tip = Tip(swing);
            made.Speed = Number(swing, "speed", made.Speed);
            made.Damping = Number(swing, "damping", made.Damping);
            made.Hang = Number(swing, "hang", made.Hang);
            made.Limit = Number(swing, "limit", made.Limit);
            made.Radius = Number(swing, "radius", made.Radius);
            made.ClearOf = (string?)swing["clearOf"] ?? "";
        }
        if (notes["bumper"] is { } bumper)
        {
            var made = (SwingCollider)joint.Attach(typeof(SwingCollider));
            made.Tip = Tip(bumper);
            made.Radius = Number(bumper, "radius", made.Radius);
        }
    }

    /// <summary>What has a thickness keeps clear of all bumpers, or of those that its file names: hands go past a skirt.</summary>
    public static void Join(SceneObject root)
    {
        SwingCollider[] colliders = [.. root.GetAllInChildren<SwingCollider>(inactiveToo: true)];
        foreach (var joint in root.GetAllInChildren<SwingJoint>(inactiveToo: true))
            if (joint.Radius > 0)
                joint.Colliders = Array.FindAll(colliders, collider =>
                    collider.Object.Name.StartsWith(joint.ClearOf, StringComparison.Ordinal)
                );
    }

    static Vector3 Tip(JsonNode of) =>
        of["tip"] is JsonArray { Count: 3 } tip
            ? ModelFile.Mirrored(new Vector3((float)tip[0]!, (float)tip[1]!, (float)tip[2]!))
            : default;

    static float Number(JsonNode of, string name, float fallback) => (float?)of[name] ?? fallback;
}
