namespace Figures;

/// <summary>
/// All that stands in the walkable country. Names are those of the map's kinds: House and Gable make Town/HouseGable1, 2, …; each has a far model of the same name with Far.
/// The shader Town gives each its own colours for entry 1 (roof, crown, car) and 2 (walls). At night 3 (windows), 4 (windows of those who stay up) and 5 (lamps, signs) glow.
/// </summary>
static class Town
{
    public static readonly Paint Roof = new(0xF26A55, .25f, 0, 1),
        Wall = new(0xFFF1D6, .12f, 0, 2);
    public static readonly Paint Glass = new(0x8FBCE6, .35f, 0, 3),
        GlassTop = new(0xCFE6F7, .35f, 0, 3),
        Late = new(0x86B4E0, .35f, 0, 4),
        LateTop = new(0xC2DDF3, .35f, 0, 4);
    public static readonly Paint Lamp = new(0xFFE08A, .3f, .35f, 5),
        Sign = new(Palette.White, .2f, .1f, 5);
    public static readonly Paint White = new(0xFFFDF7, .15f),
        Cream = new(0xFFF1D6, .12f),
        Red = new(Palette.Red, .25f),
        Yellow = new(Palette.Yellow, .25f),
        Blue = new(Palette.Blue, .25f),
        Green = new(Palette.Green, .2f);
    public static readonly Paint Ink = new(0x45436A, .25f),
        Grey = new(0xCBC6D6, .2f),
        Stone = new(0xB9B6C6, .1f),
        Wood = new(0xC98F5A, .15f),
        Dark = new(0x9A6B43, .1f),
        Leaf = new(0x4DB57A, .1f),
        Pink = new(0xF7A3B8, .15f),
        Orange = new(0xFF9A4A, .25f);

    static IEnumerable<Model>[] All =>
        [
            .. Homes.All,
            .. Stores.All,
            .. Works.All,
            .. Trees.All,
            .. Crops.All,
            .. Roadside.All,
            .. Traffic.All,
            .. Landmarks.All,
            .. Facilities.All,
            .. Heaven.All,
        ];

    public static IEnumerable<Model> Files() => All.AsParallel().AsOrdered().SelectMany(models => models);

    /// <summary>One thing alone, as it looks from near by.</summary>
    public static Mesh Find(string name) =>
        All.OfType<Pair>().First(pair => pair.Name == name).Build(false).Meshes[0].Mesh;

    /// <summary>A building with the half sizes and the height that it was drawn for; the game stretches it to its plot.</summary>
    /// <param name="size">Makes the whole smaller: what is high must fit under the camera's upper edge.</param>
    public static IEnumerable<Model> Building(
        string name,
        float width,
        float depth,
        float height,
        Action<Toy> build,
        float size = 1
    ) => Make(name, build, 1.7f, new Vector3(width, height, depth) * size, size);

    /// <summary>A thing and half its length, by which the game scales it evenly.</summary>
    public static IEnumerable<Model> Thing(string name, float size, Action<Toy> build) =>
        Make(name, build, MathF.Min(size * .24f, .8f), new(size, 0, 0));

    /// <summary>The same for a thing that is drawn in units of its own.</summary>
    public static IEnumerable<Model> Thing(string name, float half, float size, Action<Toy> build) =>
        Make(name, build, MathF.Min(half * .24f, .8f), new(half * size, 0, 0), size);

    static Pair Make(string name, Action<Toy> build, float trifle, Vector3 corner, float size = 1) => new(name, far =>
        {
            var toy = new Toy(far, trifle, size);
            build(toy);
            var file = far ? name + "Far" : name;
            var places = new Skeleton().Add("Size", null, corner.X, corner.Y, corner.Z);
            foreach (var (place, at) in toy.Places)
                places.Add(place, null, at.X, at.Y, at.Z);
            return new Model($"Town/{file}", places) { Shader = "Town" }.With(file, toy.Build());
        });

    /// <summary>The near and the far model of a thing, built when somebody asks for them.</summary>
    sealed class Pair(string name, Func<bool, Model> build) : IEnumerable<Model>
    {
        public string Name => name;

        public Model Build(bool far) => build(far);

        public IEnumerator<Model> GetEnumerator() => ((bool[])[false, true]).Select(build).GetEnumerator();

        System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => GetEnumerator();
    }

    /// <summary>Rows of windows on a wall, some of which light up later than others. From afar each floor is one band, or each column one strip.</summary>
    public static Toy Windows(
        this Toy toy,
        int side,
        float wall,
        float half,
        float bottom,
        float top,
        int columns,
        int floors,
        float fillX = .62f,
        float fillY = .55f
    )
    {
        if (toy.Far)
            (columns, floors, fillX, fillY) =
                floors > columns ? (columns, 1, fillX * .8f, .88f) : (1, floors, .86f, fillY * .8f);
        float stepX = 2 * half / columns,
            stepY = (top - bottom) / floors;
        for (var floor = 0; floor < floors; floor++)
        for (var column = 0; column < columns; column++)
        {
            var late = (column * 3 + floor * 5 + side * 2) % 7 is 0 or 3 or 5;
            toy.Pane(
                side,
                wall,
                (column + .5f) * stepX - half,
                bottom + (floor + .5f) * stepY,
                stepX * fillX / 2,
                stepY * fillY / 2,
                late ? Late : Glass,
                late ? LateTop : GlassTop,
                true
            );
        }
        return toy;
    }

    /// <summary>One window in a white frame.</summary>
    public static Toy Window(
        this Toy toy,
        int side,
        float wall,
        float x,
        float y,
        float width,
        float height,
        bool late = false
    ) =>
        toy.Pane(side, wall, x, y, width + .28f, height + .28f, White)
            .Pane(side, wall + .05f, x, y, width, height, late ? Late : Glass, late ? LateTop : GlassTop);

    /// <summary>A door with a lamp above it.</summary>
    public static Toy Door(this Toy toy, float wall, float x, float width, float height, Paint paint) =>
        toy.Pane(0, wall, x, height / 2, width, height / 2, paint).Pane(0, wall, x, height + .55f, .45f, .3f, Lamp);

    /// <summary>Gables to the left and to the right.</summary>
    public static Toy Across(
        this Toy toy,
        float width,
        float depth,
        float bottom,
        float top,
        Paint roof,
        Paint wall,
        float soft = 0,
        float x = 0,
        float z = 0
    ) => toy.At(x, 0, z, 90).Gable(depth, width, bottom, top, roof, wall, soft).At();

    /// <summary>A cat that sits and looks: 20 triangles.</summary>
    public static Toy Cat(this Toy toy, float x, float y, float z, float turn, Paint fur) =>
        toy.At(x, y, z, turn)
            .Roof(.42f, .6f, .3f, .3f, 0, 1.1f, fur)
            .At(x, y + 1, z, turn)
            .Roof(.42f, .36f, .5f, .12f, 0, .8f, fur)
            .At();
}
