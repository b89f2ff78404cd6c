/*
 * Sets performers, robots and enemies into a `Diorama` and returns it, so that calls can be
 * chained. For a person or a robot, `Body.Apply` turns the pose into joint rotations and a place
 * for the hips, `Posed` bends the meshes by them, and `Add` copies the result into the place.
 * Enemies have no joints to pose here and take only a mood. `Posed` and `Show` change the mesh
 * they are given, so it must not be one that others still use. A deserted place is returned
 * unchanged.
 */
namespace Pictures;

/// <summary>Performers, the robot and enemies as toys in a place, in a pose. A metre is eight units.</summary>
static class Figurines
{
    const float Metre = 8;

    /// <summary>Adds a performer in the first pose of a gesture, which `docs/figures.md` lists. `mood` is the blend shape of her face.</summary>
    public static Diorama Person(
        this Diorama place,
        int id,
        string gesture,
        string mood,
        float x,
        float z,
        float turn = 0,
        float size = 1,
        float y = 0
    ) =>
        place.Person(
            Performer.Shapes(id, Cast.Looks[id]).Take(3),
            Catalogue.Find(gesture)!.Keys[0].Pose,
            mood,
            Placed(x, y, z, turn, size)
        );

    /// <summary>
    /// `placed` has to bring the scale from metres to units, as the matrix from `Placed` does.
    /// </summary>
    public static Diorama Person(this Diorama place, IEnumerable<Model> files, Pose pose, string mood, Matrix4x4 placed)
    {
        if (place.IsDeserted)
            return place;
        var turns = new Dictionary<string, Quaternion>();
        // Fills `turns` and returns the hips, so it must run before `Posed`. One result serves all
        // the meshes, which keeps them together.
        var hips = Performer.Body.Apply(pose, turns);
        foreach (var (_, mesh) in files.SelectMany(model => model.Meshes))
            place.Add(Posed(mesh, Performer.Body, turns, hips, mood), placed);
        return place;
    }

    /// <summary>Where dots sit round the robot's shell, in metres; the next row is a little further round.</summary>
    static readonly (float X, float Z)[] s_Dots =
    [
        (-.15f, .17f),
        (0, .17f),
        (.15f, .17f),
        (-.22f, 0),
        (.22f, 0),
        (-.09f, -.17f),
        (.09f, -.17f),
    ];

    /// <summary>The pattern in which every robot begins.</summary>
    static IEnumerable<Part> Dots =>
        from row in Enumerable.Range(0, 3)
        from dot in s_Dots
        let x = dot.X + (row % 2 == 0 ? .03f : -.04f) * MathF.Sign(dot.Z)
        select new Part(
            Shape
                .Box(.2225f, .1995f, .1715f, .094f)
                .At(0, .5f, 0)
                .Within(Shape.Ball(.028f).At(x, .45f + .07f * row, dot.Z))
                .On("j_spine02"),
            new Paint(0xF2B21B, .3f),
            2
        );

    public static Diorama Robot(
        this Diorama place,
        Pose pose,
        float x,
        float z,
        float turn = 0,
        float size = 1,
        float y = 0
    )
    {
        if (place.IsDeserted)
            return place;
        var turns = new Dictionary<string, Quaternion>();
        var body = Figures.Robot.Body;
        var hips = body.Apply(pose, turns);
        Part[] trunk = [.. RobotGear.Trunks[0], .. Dots, .. RobotGear.Hands[0], .. Figures.Robot.Boots],
            head = Figures.Robot.BoxHead,
            key = Figures.Robot.WindUpKey;
        // The trunk bends by the weights of its own vertices; head and key each follow a single
        // joint as rigid pieces.
        foreach (
            var (parts, joint) in ((Part[], string?)[])[(trunk, null), (head, "Accessories01"), (key, "Accessories04")]
        )
            place.Add(Posed(Part.Build(parts), body, turns, hips, "", joint), Placed(x, y, z, turn, size));
        var eyes = RobotGear.Eyes[0];
        // The eyes are a separate mesh and must follow the same joint as the head, or they would
        // leave it when it turns.
        return place.Add(
            Posed(
                Figures.Robot.Eyes(eyes.Width, eyes.Height, eyes.Bend, eyes.Around),
                body,
                turns,
                hips,
                "",
                "Accessories01"
            ),
            Placed(x, y, z, turn, size)
        );
    }

    public static Diorama Enemy(
        this Diorama place,
        Kind kind,
        float x,
        float z,
        float turn = 0,
        float size = 1,
        float y = 0,
        string mood = "",
        float air = 1,
        float lean = 0
    )
    {
        if (place.IsDeserted)
            return place;
        var mesh = kind.Build().Meshes[0].Mesh;
        // Must come before `Add`, which copies the points.
        Show(mesh, mood);
        // The lean comes first in the product, so it tips the model about its own origin before it
        // is turned and moved. That origin is raised by half a scaled metre: 6.8 units at size
        // 1.7. Entry 0 keeps `Diorama.Add` from lighting paints with an entry above 2 when lamps
        // burn.
        return place.Add(
            mesh,
            Matrix4x4.CreateRotationZ(lean * MathF.PI / 180) * Placed(x, y + Metre * size * .5f, z, turn, size),
            paint => paint with { Entry = 0 },
            air
        );
    }

    /// <summary>
    /// Vectors are multiplied from the left, so a point is scaled, then turned, then moved; another
    /// order would swing it about the camera or scale its position. A size of 2.1 makes a metre
    /// 16.8 units.
    /// </summary>
    public static Matrix4x4 Placed(float x, float y, float z, float turn, float size) =>
        Matrix4x4.CreateScale(size * Metre)
        * Matrix4x4.CreateRotationY(turn * MathF.PI / 180)
        * Matrix4x4.CreateTranslation(x, y, z);

    /// <summary>Poses a mesh by its joints' rotations. With `joint`, all of it follows that joint.</summary>
    static Mesh Posed(
        Mesh mesh,
        Body body,
        Dictionary<string, Quaternion> turns,
        Vector3 hips,
        string mood,
        string? joint = null
    )
    {
        // The moves belong to the mesh at rest, so they are added before any joint turns.
        Show(mesh, mood);
        var places = new Dictionary<string, (Vector3 At, Quaternion Turn)>();
        // Parents must stand before their children in the list, as a joint looks up its parent's
        // finished place.
        foreach (var bone in body.Skeleton.Joints)
        {
            var (at, turn) = bone.Parent is null ? (Vector3.Zero, Quaternion.Identity) : places[bone.Parent];
            // The pose decides where the hips are; other joints keep their offset from the parent.
            var offset = bone.Name == body.Hips ? hips : body.Skeleton.Offset(bone);
            places[bone.Name] = (
                at + Vector3.Transform(offset, turn),
                turn * turns.GetValueOrDefault(bone.Name, Quaternion.Identity)
            );
        }
        for (var i = 0; i < mesh.Points.Count; i++)
        {
            Vector3 point = default,
                normal = default;
            foreach (var (name, share) in joint is null ? mesh.Weights[i].Shares : [(joint, 1f)])
            {
                // A joint that the skeleton lacks is replaced by `bone_head`, here and for the
                // rest place below, so the two still match.
                if (!places.TryGetValue(name, out var to))
                    to = places["bone_head"];
                var rest = body.Skeleton.Has(name) ? body.Skeleton[name].Place : body.Skeleton["bone_head"].Place;
                // Takes the point relative to the resting joint, turns it and sets it at the posed
                // joint. With several joints the results are mixed by share: .5 and .5 put it
                // midway.
                point += share * (to.At + Vector3.Transform(mesh.Points[i] - rest, to.Turn));
                normal += share * Vector3.Transform(mesh.Normals[i], to.Turn);
            }
            (mesh.Points[i], mesh.Normals[i]) = (point, Vector3.Normalize(normal));
            // Entry 0 stops `Diorama.Add` from treating the paint as a window or lamp.
            mesh.Paints[i] = mesh.Paints[i] with { Entry = 0 };
        }
        return mesh;
    }

    static void Show(Mesh mesh, string mood)
    {
        // A mood for which the mesh has no shape changes nothing. Normals stay as they are.
        if (mesh.Shapes.GetValueOrDefault(mood) is { } moves)
            for (var i = 0; i < moves.Length; i++)
                mesh.Points[i] += moves[i];
    }
}
