using System.Globalization;
using Figures;

namespace LocalServers.Assets.Recipes;

/// <summary>Models of the bare room: a floor tile, the walls beside it, and the flat marks on both. Their shaders derive pattern and lines from the position on the model.</summary>
sealed class RoomRecipe : IRecipe
{
    const string Folder = "MyRoom/Floor/",
        Models = Folder + "Model/";

    /// <summary>Metres: half a floor tile, a wall, half a cell, and half of the mark under furniture, which blend shapes enlarge.</summary>
    const float Half = 1,
        Height = 2.5f,
        Thick = .08f,
        HalfCell = .125f,
        HalfMark = .25f;

    /// <summary>Only a mesh that hangs on a joint can have blend shapes.</summary>
    const string Joint = "mark";

    /// <summary>Blend shapes are weighted in percent, so a shape's offset is a hundred times a metre.</summary>
    const float Whole = 100;

    static readonly Weights Still = new([("", 1f)]);
    static readonly Paint White = new(0xFFFFFF);

    public IEnumerable<ContentFile> Files(ContentFolder content) =>
        [
            Model("Tile", () => Flat(Half, Half)),
            Model("WallMark", () => Flat(Half, Height / 2)),
            Model("Cell", () => Flat(HalfCell, HalfCell)),
            Model("Mark", GrowingMark, new Skeleton().Add(Joint, null, 0, 0, 0)),
            Text(
                "Tile",
                """<Transform with="BoxCollider" BoxCollider.Size="2 0.02 2" BoxCollider.Center="0 -0.01 0">""",
                "Tile"
            ),
            .. from ends in Enumerable.Range(0, 4)
            select Model($"Wall{ends}", () => Wall((ends & 1) != 0, (ends & 2) != 0)),
            // The number says how each end meets the next wall. Only at an outer corner is the wall longer, to close the gap.
            .. from shape in Enumerable.Range(0, 9)
            let ends = (shape / 3 == 2 ? 1 : 0) + (shape % 3 == 2 ? 2 : 0)
            select Text(
                $"Wall{shape + 1:D2}",
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"""<Transform with="BoxCollider" BoxCollider.Size="{2 * Half} {Height} {Thick}" BoxCollider.Center="0 {Height / 2} {-Thick / 2}">"""
                ),
                $"Wall{ends}"
            ),
        ];

    static ContentFile Model(string name, Func<Mesh> build, Skeleton? skeleton = null) =>
        ContentFile.Made(
            $"{Models}{name}.glb",
            typeof(RoomRecipe),
            () => GlbWriter.Bytes(new Figures.Model(Models + name, skeleton ?? new()).With("piece", build())),
            isBuiltIn: true
        );

    static ContentFile Text(string name, string root, string model)
    {
        var text = $"{root}<Copy of=\"{Models}{model}\"/></Transform>";
        return ContentFile.Text($"{Folder}{name}.xml", text);
    }

    static Mesh Flat(float x, float z, Weights? weights = null)
    {
        var mesh = new Mesh();
        mesh.AddQuad(new(-x, 0, z), new(x, 0, z), new(x, 0, -z), new(-x, 0, -z), White, weights ?? Still);
        return mesh;
    }

    /// <summary>A flat mark with the blend shapes `wide` and `deep`, each of which moves the edge at the low end of its axis. Models are mirrored in x when they are loaded, so the low end of x is the high one here.</summary>
    static Mesh GrowingMark()
    {
        var mesh = Flat(HalfMark, HalfMark, new([(Joint, 1f)]));
        mesh.Shapes["wide"] = [.. mesh.Points.Select(point => point.X > 0 ? new Vector3(Whole, 0, 0) : default)];
        mesh.Shapes["deep"] = [.. mesh.Points.Select(point => point.Z < 0 ? new Vector3(0, 0, -Whole) : default)];
        return mesh;
    }

    /// <summary>A wall that faces +z, into the room. Left and right are as seen from there.</summary>
    static Mesh Wall(bool isLeftLonger, bool isRightLonger)
    {
        float left = -Half - (isLeftLonger ? Thick : 0),
            right = Half + (isRightLonger ? Thick : 0);
        var mesh = new Mesh();
        Face(new(left, 0, 0), new(right, 0, 0), new(right, Height, 0), new(left, Height, 0));
        Face(new(right, 0, -Thick), new(left, 0, -Thick), new(left, Height, -Thick), new(right, Height, -Thick));
        Face(new(left, Height, 0), new(right, Height, 0), new(right, Height, -Thick), new(left, Height, -Thick));
        Face(new(left, 0, -Thick), new(left, 0, 0), new(left, Height, 0), new(left, Height, -Thick));
        Face(new(right, 0, 0), new(right, 0, -Thick), new(right, Height, -Thick), new(right, Height, 0));
        return mesh;

        void Face(Vector3 a, Vector3 b, Vector3 c, Vector3 d) => mesh.AddQuad(a, b, c, d, White, Still);
    }
}
