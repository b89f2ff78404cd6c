/*
 * Turns living particles into entries of a draw list for one camera. AddTo takes one of two ways:
 * a recipe with a usable mesh is drawn as many instances, with a matrix and a colour for each
 * particle; everything else becomes quads in one mesh that is refilled at each call. On both ways
 * age divided by lifetime, from 0 to 1, drives size and colour. The buffers are kept between
 * calls.
 */
using System.Numerics;

namespace Engine;

/// <summary>Turns particles into quads or meshes as one camera sees them.</summary>
internal sealed class ParticlePainter : IDisposable
{
    /// <summary>How much longer a stretched particle gets by each unit of its speed.</summary>
    const float Stretch = .1f;

    static readonly NameId ColorName = "_Color";

    readonly QuadMesh quads = new();
    readonly ShaderValues values = new();
    /// <summary>
    /// The arrays grow together and share their index with the particles; they may be longer than
    /// the number in use.
    /// </summary>
    Matrix4x4[] places = [];
    int[] chosen = [];
    Vector4[] colors = [];

    public void AddTo(
        DrawList list,
        Camera camera,
        Particles source,
        ReadOnlySpan<Particle> particles,
        in Matrix4x4 home,
        ulong group
    )
    {
        var layer = SortingLayers.Find(source.SortingLayer);
        var material = source.Material ?? StandardMaterials.Sprite;
        // Without a usable mesh, the shape Mesh falls through to quads that face the camera.
        if (source.Recipe is { Shape: ParticleShape.Mesh, Mesh: { IsDestroyed: false } mesh })
            AddMeshes(list, source, mesh, material, particles, home, layer, group);
        else if (BuildQuads(camera, source.Recipe, particles, home))
            list.Add(
                quads.Mesh,
                0,
                material,
                source.ValuesOf(0),
                Matrix4x4.Identity,
                source.Bounds.Center,
                layer,
                source.SortingOrder,
                group: group
            );
    }

    /// <summary>
    /// Corners are computed in world space, which is why AddTo passes the identity matrix. False
    /// means that no quad was left to draw.
    /// </summary>
    bool BuildQuads(Camera camera, ParticleRecipe recipe, ReadOnlySpan<Particle> particles, in Matrix4x4 home)
    {
        quads.Begin();
        // The length of the first row is the scale along x, and it is used for the whole quad.
        var scale = new Vector3(home.M11, home.M12, home.M13).Length();
        Vector3 eye = camera.Transform.Position,
            right = camera.Transform.Right,
            up = camera.Transform.Up;
        foreach (ref readonly var particle in particles)
        {
            var age = particle.Age / particle.Lifetime;
            var size = particle.Size * scale * (recipe.SizeOverLife?.At(age) ?? 1);
            var place = Vector3.Transform(particle.Position, home);
            // With a clearance of 2, a particle at distance 3 gets half its size, one at 4 or
            // beyond all of it, and one at 2 or nearer gets 0 and is skipped below.
            if (recipe.Clearance > 0)
                size *= Math.Clamp(Vector3.Distance(place, eye) / recipe.Clearance - 1, 0, 1);
            if (size <= 0)
                continue;
            var (x, y) = recipe.Shape switch
            {
                ParticleShape.Flat => (Vector3.UnitX, Vector3.UnitZ),
                ParticleShape.Upright => (Vector3.Cross(Vector3.UnitY, place - eye).Unit(), Vector3.UnitY),
                ParticleShape.Stretched => Along(Vector3.TransformNormal(particle.Velocity, home), place - eye, up),
                _ => (right, up),
            };
            // A stretched particle must stay in line with its flight, so its angle is ignored.
            if (recipe.Shape != ParticleShape.Stretched)
                (x, y) = Turned(x, y, particle.Angle);
            AddQuad(place, x * (size / 2), y * (size / 2), PictureAt(recipe, age), ColorOf(recipe, particle, age));
        }
        return quads.End();
    }

    static (Vector3 X, Vector3 Y) Along(Vector3 velocity, Vector3 sight, Vector3 up)
    {
        // A particle at rest has no direction, so it takes the camera's up. At speed 10 the long
        // side is 1 + 10 * .1 = 2 times the size.
        var way = velocity == default ? up : velocity.Unit();
        return (Vector3.Cross(way, sight).Unit(), way * (1 + velocity.Length() * Stretch));
    }

    static (Vector3 X, Vector3 Y) Turned(Vector3 x, Vector3 y, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return (x * cos + y * sin, y * cos - x * sin);
    }

    /// <summary>The pictures of a sheet begin at its upper left.</summary>
    static Rect PictureAt(ParticleRecipe recipe, float age)
    {
        var (columns, rows, rounds) = recipe.Sheet;
        // On a sheet of 4 columns and 2 rows with one round, age .5 gives picture 4: column 0 of
        // the lower row, so the rectangle starts at (0, 0) and measures .25 by .5. The remainder
        // starts the sheet again for further rounds.
        int count = Math.Max(columns * rows, 1),
            number = (int)(age * rounds * count) % count;
        float width = 1f / Math.Max(columns, 1),
            height = 1f / Math.Max(rows, 1);
        return new Rect(
            number % Math.Max(columns, 1) * width,
            1 - (number / Math.Max(columns, 1) + 1) * height,
            width,
            height
        );
    }

    static Color ColorOf(ParticleRecipe recipe, in Particle particle, float age) =>
        recipe.ColorOverLife is { } over ? particle.Color * over.At(age) : particle.Color;

    void AddQuad(Vector3 place, Vector3 x, Vector3 y, Rect uv, Color color)
    {
        // Read before the corners are added, since the triangles refer to them by their place in
        // the whole mesh.
        var first = quads.CornerCount;
        quads.AddCorner(place - x - y, new Vector2(uv.X, uv.Y), color);
        quads.AddCorner(place - x + y, new Vector2(uv.X, uv.Top), color);
        quads.AddCorner(place + x + y, new Vector2(uv.Right, uv.Top), color);
        quads.AddCorner(place + x - y, new Vector2(uv.Right, uv.Y), color);
        quads.AddQuad(first, first + 1, first + 2, first + 3);
    }

    void AddMeshes(
        DrawList list,
        Particles source,
        Mesh mesh,
        Material material,
        ReadOnlySpan<Particle> particles,
        in Matrix4x4 home,
        int layer,
        ulong group
    )
    {
        // Old contents needn't be copied, as the loop below rewrites what is used. The numbers in
        // `chosen` simply count up from 0, so they change only when the room grows.
        if (places.Length < particles.Length)
        {
            var room = Math.Max(particles.Length, places.Length * 2);
            places = new Matrix4x4[room];
            chosen = [.. Enumerable.Range(0, room)];
            colors = new Vector4[room];
        }
        for (var i = 0; i < particles.Length; i++)
        {
            ref readonly var particle = ref particles[i];
            var age = particle.Age / particle.Lifetime;
            // The leftmost matrix acts first: size, turn, move, then the way into the world. The
            // second angle is two thirds of the first, so 90 degrees of yaw come with 60 of pitch
            // and the mesh tumbles.
            places[i] =
                Matrix4x4.CreateScale(particle.Size * (source.Recipe.SizeOverLife?.At(age) ?? 1))
                * Matrix4x4.CreateFromYawPitchRoll(particle.Angle * MathF.PI / 180, particle.Angle * MathF.PI / 270, 0)
                * Matrix4x4.CreateTranslation(particle.Position)
                * home;
            colors[i] = ColorOf(source.Recipe, particle, age).Linear();
        }
        // The values are shared by all calls, so the last ones must go first. The colours are set
        // after the source's own values, so that copying those can't replace them.
        values.Clear();
        if (source.ValuesOf(0) is { } own)
            values.CopyFrom(own);
        values.SetArray(ColorName, colors.AsSpan(0, particles.Length));
        list.AddMany(
            mesh,
            0,
            material,
            values,
            places,
            chosen,
            particles.Length,
            source.Bounds.Center,
            layer,
            source.SortingOrder,
            group
        );
    }

    public void Dispose() => quads.Dispose();
}
