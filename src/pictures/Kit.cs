/*
 * Makes parts from a colour, sizes and a place, and moves, scales, groups and repaints them. The
 * named shapes hand `Form` the same shape twice, as a `Solid` that knows distances and as a
 * `Mould` from `Moulds` that builds the mesh directly. Later moves go through `Placed`, which
 * keeps the two in step. They return new parts and work about the origin, so their order matters:
 * turn a part first and then put it in its place.
 */
namespace Pictures;

/// <summary>Short names for what most things are made of. A thing is about two units wide, stands upright and faces +z; places are middles, sizes half sizes.</summary>
static class Kit
{
    /// <summary>
    /// Written as 0xRRGGBB: the first byte of `Red` is its largest, the last that of `Blue`. `Pale`
    /// mixes towards `White` and `Deep` towards `Ink`, so a change to either shifts their results
    /// too.
    /// </summary>
    public const uint White = 0xFFF9EE,
        Cream = 0xFFE9C7,
        Red = 0xF0523F,
        Orange = 0xF58A2C,
        Yellow = 0xFFC629,
        Green = 0x58BF8A,
        Leaf = 0x3F9E5C,
        Blue = 0x2F86E0,
        Sky = 0x9CCBF2,
        Violet = 0x8C6BD1,
        Pink = 0xF7A1B5,
        Ink = 0x28264A,
        Grey = 0xB9B6C9,
        Wood = 0xC98F5A,
        Dark = 0x8A5A38,
        Straw = 0xE9C98B,
        Gold = 0xF2B21B,
        Pastry = 0xEDB65F;

    public static uint Pale(uint colour) => new Paint(colour).Towards(new(White), .5f).Colour;

    public static uint Deep(uint colour) => new Paint(colour).Towards(new(Ink), .2f).Colour;

    /// <summary>
    /// One number fills all three radii, so a ball can share the mould of the egg.
    /// </summary>
    public static Part Ball(uint colour, float radius, float x = 0, float y = 0, float z = 0) =>
        Form(colour, Shape.Ball(radius), Moulds.Egg(new(radius))).At(x, y, z);

    public static Part Egg(
        uint colour,
        float width,
        float height,
        float depth,
        float x = 0,
        float y = 0,
        float z = 0
    ) => Form(colour, Shape.Ellipsoid(width, height, depth), Moulds.Egg(new(width, height, depth))).At(x, y, z);

    public static Part Box(
        uint colour,
        float width,
        float height,
        float depth,
        float x = 0,
        float y = 0,
        float z = 0,
        float round = .05f
    )
    {
        // At most nine tenths of the smallest half size, so something is left of each flat face: a
        // depth of .02 turns the usual .05 into .018.
        round = MathF.Min(round, .9f * MathF.Min(width, MathF.Min(height, depth)));
        return Form(colour, Shape.Box(width, height, depth, round), Moulds.Box(new(width, height, depth), round))
            .At(x, y, z);
    }

    public static Part Can(uint colour, float radius, float height, float x = 0, float y = 0, float z = 0) =>
        Cone(colour, radius, radius, height, x, y, z);

    public static Part Cone(uint colour, float low, float high, float height, float x = 0, float y = 0, float z = 0)
    {
        // Follows the smallest measure, at most .036. A pointed cone with `high` 0 gets 0, so its
        // tip isn't rounded off.
        var round = .6f * MathF.Min(.06f, MathF.Min(height, MathF.Min(low, high)));
        return Form(colour, Shape.Cone(low, high, height, round), Moulds.Cone(low, high, height, round)).At(x, y, z);
    }

    /// <summary>A ring that faces the viewer.</summary>
    public static Part Ring(uint colour, float radius, float tube, float x = 0, float y = 0, float z = 0) =>
        Hoop(colour, radius, tube).Turn(x: 90).At(x, y, z);

    /// <summary>A ring that lies flat.</summary>
    public static Part Hoop(uint colour, float radius, float tube, float x = 0, float y = 0, float z = 0) =>
        Form(colour, Shape.Torus(radius, tube), Moulds.Ring(radius, tube)).At(x, y, z);

    /// <summary>Half a hollow ball, open below.</summary>
    public static Part Bowl(uint colour, float radius, float wall) =>
        Form(
            colour,
            Shape.Ball(radius).Cut(Shape.Ball(radius - wall)).Within(Shape.Above(0)),
            Moulds.Bowl(radius, wall)
        );

    /// <summary>A disc that faces the viewer.</summary>
    public static Part Disc(uint colour, float radius, float depth, float x = 0, float y = 0, float z = 0) =>
        Form(
                colour,
                Shape.Cylinder(radius, depth, MathF.Min(.03f, depth * .6f)),
                Moulds.Cone(radius, radius, depth, MathF.Min(.03f, depth * .6f))
            )
            .Turn(x: 90)
            .At(x, y, z);

    public static Part Rod(uint colour, float radius, float x, float y, float z, float toX, float toY, float toZ) =>
        Form(
            colour,
            Shape.Capsule(new(x, y, z), new(toX, toY, toZ), radius, radius),
            Moulds.Tube(radius, new(x, y, z), new(toX, toY, toZ))
        );

    /// <summary>A bent bar through places.</summary>
    public static Part Line(uint colour, float radius, params (float X, float Y, float Z)[] places) =>
        Form(
            colour,
            Shape.Tube([.. places.Select(place => (new Vector3(place.X, place.Y, place.Z), radius))]),
            Moulds.Tube(radius, [.. places.Select(place => new Vector3(place.X, place.Y, place.Z))])
        );

    /// <summary>A flat piece with any outline, facing the viewer.</summary>
    public static Part Plate(uint colour, float depth, params (float X, float Y)[] outline) =>
        Plate(colour, [.. outline.Select(point => new Vector2(point.X, point.Y))], depth);

    public static Part Star(
        uint colour,
        float radius,
        float depth,
        float x = 0,
        float y = 0,
        float z = 0,
        int points = 5
    ) => Plate(colour, Outlines.Star(radius, points), depth).At(x, y, z);

    public static Part Heart(uint colour, float radius, float depth, float x = 0, float y = 0, float z = 0) =>
        Plate(colour, Outlines.Heart(radius), depth).At(x, y, z);

    /// <summary>
    /// For an outline that can't be fanned from its middle the mould returns null, and the mesh is
    /// then built from the solid.
    /// </summary>
    static Part Plate(uint colour, Vector2[] outline, float depth) =>
        Form(colour, Outlines.Solid(outline, depth), Moulds.Plate(outline, depth));

    /// <summary>
    /// Without a mould, the mesh has to be found by searching the solid for its surface.
    /// </summary>
    public static Part Form(uint colour, Solid solid) => new(solid, new Paint(colour, .3f));

    /// <summary>
    /// Solid and mould must be the same shape at the origin, as `Moulded.Place` starts as the
    /// identity.
    /// </summary>
    static Moulded Form(uint colour, Solid solid, Mould mould) => new(solid, new Paint(colour, .3f), mould);

    /// <summary>
    /// Degrees, about the origin and not the part's own middle: after `At(1, 0)`, a turn of 90
    /// about z swings the part round to x 0.
    /// </summary>
    public static Part Turn(this Part part, float x = 0, float y = 0, float z = 0) =>
        part.Placed(part.Solid.Turn(x, y, z), Matrix4x4.CreateFromQuaternion(Angles.Turn(x, y, z)));

    public static Part At(this Part part, float x, float y, float z = 0) =>
        part.Placed(part.Solid.At(x, y, z), Matrix4x4.CreateTranslation(x, y, z));

    public static Part Sized(this Part part, float by) => part.Placed(Sized(part.Solid, by), Matrix4x4.CreateScale(by));

    /// <summary>
    /// The new step is multiplied on the right, so it comes after the earlier ones. A plain part
    /// has only its solid to move; a moulded one needs both changed alike, or its mesh would leave
    /// its solid.
    /// </summary>
    static Part Placed(this Part part, Solid solid, Matrix4x4 place) =>
        part is Moulded moulded
            ? moulded with
            {
                Solid = solid,
                Place = moulded.Place * place,
            }
            : part with
            {
                Solid = solid,
            };

    /// <summary>
    /// The result is a plain part, as a mould knows nothing of the hole; it keeps this paint, and
    /// the other's is dropped.
    /// </summary>
    public static Part Cut(this Part part, Part other) => new(part.Solid.Cut(other.Solid), part.Paint);

    /// <summary>
    /// `with` keeps the kind of record, so a moulded part stays moulded.
    /// </summary>
    public static Part Glowing(this Part part, float glow = .8f) =>
        part with
        {
            Paint = part.Paint with { Glow = glow },
        };

    public static Part Shiny(this Part part) => part with { Paint = part.Paint with { Gloss = 1 } };

    /// <summary>
    /// The parts turn about one common origin, so a group keeps its arrangement.
    /// </summary>
    public static Part[] Turn(this Part[] parts, float x = 0, float y = 0, float z = 0) =>
        [.. parts.Select(part => part.Turn(x, y, z))];

    public static Part[] At(this Part[] parts, float x, float y, float z = 0) =>
        [.. parts.Select(part => part.At(x, y, z))];

    public static Part[] Sized(this Part[] parts, float by) => [.. parts.Select(part => part.Sized(by))];

    /// <summary>The same piece several times round the upright axis.</summary>
    public static Part[] Round(int count, Func<int, Part> piece) =>
        [.. Enumerable.Range(0, count).Select(i => piece(i).Turn(y: 360f * i / count))];

    /// <summary>The same piece several times round the axis to the viewer.</summary>
    public static Part[] Wheel(int count, Func<int, Part> piece) =>
        [.. Enumerable.Range(0, count).Select(i => piece(i).Turn(z: 360f * i / count))];

    public static Part[] Row(int count, Func<int, Part> piece) => [.. Enumerable.Range(0, count).Select(piece)];

    public static Part[] Many(int count, Func<int, Part[]> piece) => [.. Enumerable.Range(0, count).SelectMany(piece)];

    /// <summary>
    /// Asks the old solid about the point scaled back, then scales the answer: for a ball of radius
    /// 1 doubled, a point 3 away becomes 1.5, is .5 outside, and so 1 outside. `by` must be above
    /// 0: zero would divide by zero, and a negative one would swap the bounds.
    /// </summary>
    static Solid Sized(Solid solid, float by) =>
        new(point => solid.Distance(point / by) * by, new Bounds(solid.Bounds.Min * by, solid.Bounds.Max * by));
}
