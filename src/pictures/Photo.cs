/*
 * Renders solids to bitmaps by marching parallel rays through their distance functions, and
 * encodes, shrinks or crops the results. The public Take methods build a Scene and choose a View,
 * by a rough search or round a given place; the private Take then looks once through each pixel
 * and again, more finely, where neighbours differ. Scene finds what a ray hits and lights it, or
 * else gives the shadow on the ground. Colours stay linear and premultiplied with alpha until the
 * private Take writes bytes. Whoever gets a bitmap from Take has to dispose it.
 */
using SkiaSharp;

namespace Pictures;

/// <summary>Takes a picture of solids as they are: light from the upper left, soft shadows, nothing behind them. The things fill the picture.</summary>
public static class Photo
{
    /// <summary>Photos are cached under this number: raise it when the same things would look different.</summary>
    public const int Style = 1;

    const int Samples = 3,
        Steps = 48;
    const float Margin = .08f,
        Hit = .0015f,
        Fine = .02f,
        Lean = 20,
        Turned = -28;

    /// <summary>
    /// Points from the scene towards the light: shadow rays go along it, and a positive dot product
    /// with a normal means a lit face.
    /// </summary>
    static readonly Vector3 Sun = Vector3.Normalize(new(-.45f, .85f, .65f));
    static readonly Vector3 Shade = new(.021f, .019f, .069f);

    public static byte[] Png(IReadOnlyList<Part> things, int size)
    {
        using var bitmap = Take(things, size);
        return Png(bitmap);
    }

    public static byte[] Png(SKBitmap bitmap)
    {
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    /// <summary>A smaller picture of the same.</summary>
    public static byte[] Small(byte[] png, int size)
    {
        // The result is always square, so a picture that is not square would be distorted.
        using var bitmap = SKBitmap.Decode(png);
        using var small = bitmap.Resize(
            new SKImageInfo(size, size),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)
        );
        return Png(small);
    }

    /// <summary>Cuts out of an upright scene the part in which its people stand, 16 by 9.</summary>
    public static byte[] Wide(byte[] scene)
    {
        using var bitmap = SKBitmap.Decode(scene);
        // The strip's middle lies at 60 percent of the height: a scene of 720 by 1280 gives 405
        // rows from row 566 on. A scene that is too low has no room for the strip.
        var height = bitmap.Width * 9 / 16;
        using var part = new SKBitmap();
        // The subset shares the pixels of the bitmap, which therefore has to live until the part
        // is encoded.
        bitmap.ExtractSubset(part, SKRectI.Create(0, (int)(bitmap.Height * .6f) - height / 2, bitmap.Width, height));
        using var data = part.Encode(SKEncodedImageFormat.Jpeg, 90);
        return data.ToArray();
    }

    public static SKBitmap Take(IReadOnlyList<Part> things, int size)
    {
        var scene = new Scene(things);
        // Half the diagonal of the box is enough to hold the things from whatever side they are
        // seen; Frame then narrows this loose view.
        return Take(scene, Frame(scene, new View(Vector2.Zero, scene.Bounds.Size.Length() / 2)), size);
    }

    /// <summary>Takes a picture of what lies round a place, `half` to each side.</summary>
    public static SKBitmap Take(IReadOnlyList<Part> things, int size, Vector3 middle, float half)
    {
        var scene = new Scene(things);
        return Take(scene, new View(scene.Seen(middle), half), size);
    }

    static SKBitmap Take(Scene scene, View view, int size)
    {
        // The first pass is kept whole, because IsEdge also needs the pixels to the right and
        // below.
        var once = new Vector4[size, size];
        for (var y = 0; y < size; y++)
        for (var x = 0; x < size; x++)
            once[x, y] = scene.Look(view, (x + .5f) / size, (y + .5f) / size);

        var pixels = new byte[size * size * 4];
        for (var y = 0; y < size; y++)
        for (var x = 0; x < size; x++)
        {
            var light = IsEdge(once, x, y) ? Average(scene, view, x, y, size) : once[x, y];
            var at = (y * size + x) * 4;
            // The bitmap is declared Unpremul, so the alpha is divided out, and that before
            // Encode, as the curve is not linear. Alpha itself stays linear. Empty pixels would
            // divide by zero and become black instead.
            for (var channel = 0; channel < 3; channel++)
                pixels[at + channel] = Encode(light.W > 0 ? light[channel] / light.W : 0);
            pixels[at + 3] = (byte)(light.W * 255 + .5f);
        }
        var bitmap = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        System.Runtime.InteropServices.Marshal.Copy(pixels, 0, bitmap.GetPixels(), pixels.Length);
        return bitmap;
    }

    /// <summary>True when an edge runs through the pixel: only then it needs more than one sample.</summary>
    static bool IsEdge(Vector4[,] looks, int x, int y)
    {
        // At the border a pixel is compared with itself, which never counts as a difference.
        var last = looks.GetLength(0) - 1;
        var here = looks[x, y];
        return Differs(looks[Math.Max(x - 1, 0), y])
            || Differs(looks[Math.Min(x + 1, last), y])
            || Differs(looks[x, Math.Max(y - 1, 0)])
            || Differs(looks[x, Math.Min(y + 1, last)]);

        bool Differs(Vector4 other)
        {
            var way = Vector4.Abs(other - here);
            return way.X + way.Y + way.Z + way.W > .12f;
        }
    }

    static Vector4 Average(Scene scene, View view, int x, int y, int size)
    {
        var sum = Vector4.Zero;
        // Samples lie at 1/6, 1/2 and 5/6 of the pixel in both directions. As they are
        // premultiplied, empty ones lower the alpha without darkening the colour.
        for (var sample = 0; sample < Samples * Samples; sample++)
            sum += scene.Look(
                view,
                (x + (sample % Samples + .5f) / Samples) / size,
                (y + (sample / Samples + .5f) / Samples) / size
            );
        return sum / (Samples * Samples);
    }

    static byte Encode(float light)
    {
        // Lit, glossy or glowing places can exceed 1 and would overflow the byte. The curve is
        // that of sRGB: .5 becomes 188.
        light = Math.Clamp(light, 0, 1);
        return (byte)(255 * (light <= .0031308f ? light * 12.92f : 1.055f * MathF.Pow(light, 1 / 2.4f) - .055f) + .5f);
    }

    /// <summary>The part of the picture that shows something, found by a first pass at a low resolution.</summary>
    static View Frame(Scene scene, View loose)
    {
        const int rough = 56;
        // The limits start crossed over, so that they stay so when no ray hits anything, and the
        // loose view is returned.
        Vector2 min = new(1),
            max = new(0);
        for (var y = 0; y < rough; y++)
        for (var x = 0; x < rough; x++)
            if (scene.Find(loose, (x + .5f) / rough, (y + .5f) / rough) is not null)
            {
                min = Vector2.Min(min, new Vector2(x, y) / rough);
                max = Vector2.Max(max, new Vector2(x + 1, y + 1) / rough);
            }
        if (min.X > max.X)
            return loose;
        // Picture shares run from 0 to 1 with Y downwards, the image plane has Y upwards and is 2
        // * Half wide. Things seen from .25 to .75 both ways give a half of .25 + .04 = .29, so
        // the new view has .58 of the loose one's Half.
        var middle = (min + max) / 2 - new Vector2(.5f);
        var half = MathF.Max(max.X - min.X, max.Y - min.Y) / 2 + Margin / 2;
        return new View(loose.Middle + new Vector2(middle.X, -middle.Y) * 2 * loose.Half, loose.Half * half * 2);
    }

    /// <summary>
    /// Middle is measured on the image plane from the middle of the scene's box, as Seen returns
    /// it; Half is half the side of the square picture.
    /// </summary>
    readonly record struct View(Vector2 Middle, float Half);

    readonly record struct Found(Part Part, Vector3 Place);

    sealed class Scene
    {
        /// <summary>
        /// Static fields are initialised in the order of their text, so Eye has to stay above the
        /// three axes that use it.
        /// </summary>
        static readonly Quaternion Eye = Angles.Turn(0, Turned, 0) * Angles.Turn(-Lean, 0, 0);
        static readonly Vector3 Right = Vector3.Transform(Vector3.UnitX, Eye),
            Up = Vector3.Transform(Vector3.UnitY, Eye),
            Back = Vector3.Transform(Vector3.UnitZ, Eye);

        readonly Part[] parts;
        readonly float floor;

        public Bounds Bounds { get; }

        public Scene(IReadOnlyList<Part> things)
        {
            parts = [.. things];
            // Aggregate throws on an empty sequence: a scene needs at least one part.
            Bounds = parts.Select(part => part.Solid.Bounds).Aggregate((all, next) => all.Join(next));
            floor = Bounds.Min.Y;
        }

        /// <summary>The position of a point on the image plane, from its middle.</summary>
        public Vector2 Seen(Vector3 place) =>
            new(
                Vector3.Dot(place - (Bounds.Min + Bounds.Max) / 2, Right),
                Vector3.Dot(place - (Bounds.Min + Bounds.Max) / 2, Up)
            );

        /// <summary>
        /// Rays start a whole diagonal in front of the box's middle, outside the box, and run
        /// parallel, so size does not depend on distance.
        /// </summary>
        Vector3 Start(View view, float x, float y) =>
            (Bounds.Min + Bounds.Max) / 2
            + Back * Bounds.Size.Length()
            + Right * (view.Middle.X + (2 * x - 1) * view.Half)
            + Up * (view.Middle.Y + (1 - 2 * y) * view.Half);

        public Found? Find(View view, float x, float y) => Along(Start(view, x, y), -Back);

        /// <summary>The linear colour, premultiplied with its alpha.</summary>
        public Vector4 Look(View view, float x, float y)
        {
            var start = Start(view, x, y);
            return Along(start, -Back) is { } found
                ? new Vector4(Light(found), 1)
                : Ground(start) * Inside(x) * Inside(y);
        }

        /// <summary>Fades shadows out towards the edges of the picture.</summary>
        static float Inside(float place) => Math.Clamp(MathF.Min(place, 1 - place) / Margin, 0, 1);

        /// <summary>The shadow that things cast on the ground close to them.</summary>
        Vector4 Ground(Vector3 start)
        {
            // Follows the ray to the height of the floor. This relies on the camera looking down
            // at a slant, as Back.Y is the divisor.
            var place = start - Back * ((start.Y - floor) / Back.Y);
            // The shadow is strongest at contact, .34, and falls with the square: at .15 away it
            // is .34 * .25 = .085.
            float near = Nearest(place, .3f),
                cover = .34f * MathF.Pow(Math.Clamp(1 - near / .3f, 0, 1), 2);
            return new Vector4(Shade * cover, cover);
        }

        Vector3 Light(Found found)
        {
            var (part, place) = found;
            var normal = part.Solid.Normal(place, Fine);
            // Lifted by more than Hit, or the shadow ray would at once hit the surface that it
            // leaves.
            var above = place + normal * .012f;
            var facing = Vector3.Dot(normal, Sun);
            // Cast shadows leave a quarter of the sun, so sun is zero only on faces turned away
            // from it, and only those get the weaker gloss below.
            var sun = facing > 0 ? facing * (Along(above, Sun, any: true) is null ? 1 : .25f) : 0;
            // Probes .16 off the surface: with nothing nearer than that it is fully open, while a
            // neighbour at .08 gives .45 + .55 * .5 = .725.
            var open = .45f + .55f * Math.Clamp(Nearest(place + normal * .16f, .16f) / .16f, 0, 1);
            var colour = part.Paint.Linear;
            // Light that comes back from the ground and the thing itself keeps shadows coloured.
            var ambient = Vector3.Lerp(new(.40f, .36f, .40f), new(.62f, .64f, .70f), normal.Y / 2 + .5f) * open;
            var gloss =
                part.Paint.Gloss * MathF.Pow(Math.Max(0, Vector3.Dot(normal, Vector3.Normalize(Sun + Back))), 40);
            var rim = MathF.Pow(1 - Math.Clamp(Vector3.Dot(normal, Back), 0, 1), 3) * .10f;
            return colour * (ambient + new Vector3(.66f, .62f, .54f) * sun)
                + colour * part.Paint.Glow * .6f
                + new Vector3(gloss * (sun > 0 ? .5f : .1f) + rim * open);
        }

        /// <summary>
        /// Returns a distance from 0 to `most`, never a negative one, since Outside is 0 within a
        /// box. Each nearer part lowers `most`, and so the later boxes are grown less and more
        /// parts are skipped.
        /// </summary>
        float Nearest(Vector3 place, float most)
        {
            foreach (var part in parts)
                if (part.Solid.Bounds.Grow(most).Holds(place))
                    most = MathF.Min(most, MathF.Max(part.Solid.Distance(place), Outside(part.Solid.Bounds, place)));
            return most;
        }

        /// <summary>The distance to a bounding box. It corrects flat ellipsoids, which report too small a distance.</summary>
        static float Outside(Bounds box, Vector3 place) =>
            Vector3.Distance(place, Vector3.Clamp(place, box.Min, box.Max));

        /// <summary>Finds the nearest part along a ray, or with `any` just the first that it hits.</summary>
        Found? Along(Vector3 start, Vector3 way, bool any = false)
        {
            var nearest = float.MaxValue;
            Part? first = null;
            foreach (var part in parts)
            {
                // The box is grown a little so that a surface lying right on its side is still
                // reached.
                if (!Crosses(part.Solid.Bounds.Grow(.01f), start, way, out var from, out var to))
                    continue;
                // Parts behind the best hit so far need not be searched any further.
                to = MathF.Min(to, nearest);
                for (var step = 0; step < Steps && from < to; step++)
                {
                    // Steps forward by the distance itself, which must not be overstated or the
                    // ray could jump through a surface. A ray that uses up its steps counts as a
                    // miss.
                    var distance = part.Solid.Distance(start + way * from);
                    if (distance < Hit)
                    {
                        // Shadows only ask whether anything is in the way, so the place is left
                        // unset.
                        if (any)
                            return new Found(part, default);
                        nearest = from;
                        first = part;
                        break;
                    }
                    from += distance;
                }
            }
            return first is null ? null : new Found(first, start + way * nearest);
        }

        static bool Crosses(Bounds box, Vector3 start, Vector3 way, out float from, out float to)
        {
            Vector3 a = (box.Min - start) / way,
                b = (box.Max - start) / way;
            Vector3 near = Vector3.Min(a, b),
                far = Vector3.Max(a, b);
            // Starting at 0 leaves out boxes behind the ray, whose `to` is negative.
            from = MathF.Max(0, MathF.Max(near.X, MathF.Max(near.Y, near.Z)));
            to = MathF.Min(far.X, MathF.Min(far.Y, far.Z));
            return from < to;
        }
    }
}
