namespace Figures;

// What outfits for single evenings are made of besides: sleeves, coats, collars, and what is sewn onto them.
static partial class Wardrobe
{
    static Solid Sleeve(float upper, float wrist) =>
        Shape
            .Capsule(new(.095f, .895f, 0), new(.268f, .895f, 0), .050f, upper)
            .On("bone_arm_l")
            .Join(Shape.Capsule(new(.268f, .895f, 0), new(.375f, .895f, 0), upper, wrist).On("bone_forearm_l"), .005f);

    /// <summary>A top with puffed sleeves, up to the belt of a skirt or of trousers.</summary>
    public static Part[] Bodice(uint colour, uint trim) =>
        [
            new(Trunk, new(colour, .2f)),
            .. Pair(Shape.Ellipsoid(.058f, .060f, .060f).At(.132f, .897f, 0).On("bone_arm_l"), new(colour, .2f)),
            Lathe.Ring(.042f, .012f, new(trim, .35f), "bone_spine02", new(0, .926f, .004f), x: 10, segments: 12),
            .. Rings(.031f, .012f, trim, "bone_forearm", .402f, .895f, 90),
        ];

    /// <summary>A top with long sleeves, up to the belt.</summary>
    public static Part[] Pullover(uint colour, uint trim, float cuff = .044f)
    {
        var cloth = Trunk.Join(Sleeve(.043f, cuff).Both(), .03f);
        return
        [
            new(cloth, new(colour, .15f), 1.5f, .07f) { Covers = true },
            Lathe.Ring(.046f, .014f, new(trim, .25f), "bone_spine02", new(0, .928f, .004f), x: 10, segments: 14),
            .. Rings(cuff - .006f, .012f, trim, "bone_forearm", .382f, .895f, 90),
        ];
    }

    /// <summary>A coat with a belt, wide enough for the legs of trousers.</summary>
    public static Part[] Coat(uint colour, uint trim, uint belt, float hem, float width, float round = 1.9f)
    {
        var skirt = Skirt(colour, colour, trim, hem, width, round);
        return [.. Pullover(colour, trim, .050f), skirt[0], Belt(belt)];
    }

    /// <summary>Bands down from the neck; they cross when they end on the other side.</summary>
    public static IEnumerable<Part> Lapels(Part cloth, uint colour, float end, float half = .013f)
    {
        foreach (var side in (float[])[1, -1])
        {
            var line = Enumerable
                .Range(0, 7)
                .Select(i => i / 6f)
                .Select(t => new Vector3(side * float.Lerp(.050f, end, t), float.Lerp(.918f, .700f, t), .1f))
                .Select(near => cloth.Solid.Pull(near, 12))
                .Select(place => (place + cloth.Solid.Normal(place) * (side > 0 ? .005f : .003f), half))
                .ToArray();
            yield return Band.Of(new(colour, .2f), Vector3.UnitX, .003f, line) with
            {
                Steps = 1,
                Follow = cloth.WeightsAt,
            };
        }
    }

    /// <summary>A vest with an open neck, over a blouse or a pullover.</summary>
    public static Part Vest(uint colour)
    {
        var trunk = Trunk;
        var cloth = new Solid(point => trunk.Distance(point) - .007f, trunk.Bounds.Grow(.007f), trunk.Limbs)
            .Cut(Shape.Ellipsoid(.040f, .110f, .080f).At(0, .930f, .075f), .006f)
            .Cut(Shape.Ellipsoid(.050f, .062f, .110f).At(.152f, .895f, 0).Both(), .006f)
            .Within(Shape.Above(.690f), .01f);
        return new(cloth, new(colour, .25f), 1.6f);
    }

    /// <summary>A round skirt, drawn in at its hem.</summary>
    public static Part[] Balloon(uint colour, uint belt)
    {
        Paint cloth = new(colour, .4f);
        return
        [
            Bell(
                new(.072f, .685f, cloth),
                new(.138f, .655f, cloth),
                new(.186f, .600f, cloth),
                new(.204f, .530f, cloth),
                new(.192f, .462f, cloth),
                new(.158f, .418f, cloth)
            ),
            Belt(belt),
        ];
    }

    /// <summary>A scarf lies round the neck; one end hangs down in front.</summary>
    public static Part[] Scarf(uint colour, uint stripe)
    {
        Paint wool = new(colour, .05f);
        var end = Shape.Box(.030f, .085f, .013f, .012f).Turn(x: -4, z: 6).At(.052f, .815f, .100f).On("bone_spine02");
        Part hanging = new(end, wool, .8f);
        return
        [
            Lathe.Ring(.052f, .027f, wool, "bone_spine02", new(0, .922f, .006f), x: 10, segments: 18),
            hanging,
            Patch.Box(hanging, stripe, new(.058f, .762f, .115f), .025f, .007f),
            Patch.Box(hanging, stripe, new(.056f, .785f, .115f), .025f, .005f),
        ];
    }

    /// <summary>Two pointed leaves of cloth under the chin.</summary>
    public static IEnumerable<Part> Collar(Part cloth, uint colour, float size = 1)
    {
        Vector2[] left = [new(-.034f, .030f), new(-.012f, -.034f), new(.040f, .004f), new(.030f, .030f)];
        foreach (var side in (float[])[1, -1])
            yield return new Patch(
                cloth,
                new(colour, .2f),
                new(side * .042f * size, .882f, .085f),
                [.. (side > 0 ? left : left.Reverse()).Select(corner => new Vector2(corner.X * side, corner.Y) * size)]
            )
            {
                Lift = .007f,
            };
    }

    /// <summary>A bow tie, or one for the back of a belt.</summary>
    public static Part[] Bow(uint colour, Vector3 at, float size = 1, string joint = "bone_spine02")
    {
        Paint silk = new(colour, .4f);
        Part Wing(float side) =>
            new(
                Shape
                    .Ellipsoid(.040f * size, .027f * size, .015f * size)
                    .Turn(z: side * 14)
                    .At(at + new Vector3(side * .040f * size, 0, 0))
                    .On(joint),
                silk,
                .8f
            );
        return [Wing(1), Wing(-1), new(Shape.Ball(.016f * size).At(at.X, at.Y, at.Z + .006f).On(joint), silk, .8f)];
    }

    /// <summary>What lies on the shoulders of a uniform.</summary>
    public static IEnumerable<Part> Epaulettes(uint colour) =>
        Pair(
            Shape.Ellipsoid(.046f, .014f, .050f).Turn(z: -8).At(.136f, .942f, 0).On("bone_arm_l"),
            new(colour, .5f),
            .6f
        );

    /// <summary>Gold braids across the chest, with a button at both ends.</summary>
    public static IEnumerable<Part> Braids(Part jacket, uint colour, params float[] heights)
    {
        foreach (var height in heights)
        {
            var half = .030f + (height - .72f) * .16f;
            yield return Patch.Box(jacket, colour, new(0, height, .1f), half, .0065f, .5f) with
            {
                Lift = .0055f,
            };
            foreach (var side in (float[])[1, -1])
                yield return Patch.Round(jacket, colour, new(side * half, height, .09f), .011f, .011f, 6) with
                {
                    Lift = .0085f,
                };
        }
    }

    /// <summary>Buttons in one row, or in two.</summary>
    public static IEnumerable<Part> Buttons(Part jacket, uint colour, float apart, params float[] heights) =>
        from height in heights
        from side in apart > 0 ? (float[])[1, -1] : [0]
        select Patch.Round(jacket, colour, new(side * apart, height, .095f), .0105f, .0105f, 8) with
        {
            Lift = .0065f,
        };

    /// <summary>The same piece all round a skirt, at a height, so many degrees from the front.</summary>
    public static IEnumerable<Part> Round(int count, float height, Func<Vector3, int, Part> piece, float from = 0) =>
        Round(count, height, (at, i) => (Part[])[piece(at, i)], from);

    public static IEnumerable<Part> Round(int count, float height, Func<Vector3, int, Part[]> piece, float from = 0) =>
        Enumerable
            .Range(0, count)
            .SelectMany(i =>
            {
                var (sin, cos) = MathF.SinCos((from + 360f * i / count) * MathF.PI / 180);
                return piece(new(sin * .15f, height, cos * .15f), i);
            });

    /// <summary>Stripes down the outside of both legs.</summary>
    public static IEnumerable<Part> Stripes(Part[] trousers, uint colour)
    {
        foreach (var side in (float[])[1, -1])
        {
            var leg = trousers[side > 0 ? 1 : 2];
            var line = Enumerable
                .Range(0, 9)
                .Select(i => leg.Solid.Pull(new(side * .135f, .560f - .054f * i, .004f), 12))
                .Select(place => (place + new Vector3(side * .003f, 0, 0), .011f))
                .ToArray();
            yield return Band.Of(new(colour, .2f), Vector3.UnitZ, .003f, line) with
            {
                Steps = 1,
                Follow = leg.WeightsAt,
            };
        }
    }

    /// <summary>Rings round both shins, as of a long sock.</summary>
    public static IEnumerable<Part> Ringed(uint colour, float radius, params float[] heights) =>
        heights.SelectMany(height => Rings(radius, .009f, colour, "bone_shin", .059f, height));
}
