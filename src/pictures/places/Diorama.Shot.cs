/*
 * Turns the triangles that a `Diorama` has gathered into a bitmap, on the processor. The
 * constructor of `Shot` projects the vertices and runs `Cover` twice, once for the camera and once
 * for the sun. `Develop` then goes through the rows in parallel: `Expose` chooses the samples of a
 * pixel, `Look` finds their light, and `Write` stores it as bytes. The buffers are filled in the
 * constructor and only read later, so the rows need no locks. The place must be complete before a
 * `Shot` is made, because the buffers refer to its lists by index.
 */
using SkiaSharp;

namespace Pictures;

// How the place becomes a picture.
sealed partial class Diorama
{
    /// <summary>The number of samples in each pixel, across and down.</summary>
    const int Fine = 2,
        Wide = Width * Fine,
        High = Height * Fine,
        ShadowSize = 2048;

    /// <summary>What stands nearer to the camera isn't drawn.</summary>
    const float Nearest = 4;

    /// <summary>Renders the place once: a depth buffer, a shadow map, and the light at each sample.</summary>
    sealed class Shot
    {
        readonly Diorama place;

        /// <summary>All vertices in screen coordinates.</summary>
        readonly Vector3[] seen;

        /// <summary>The number of the nearest triangle at each sample, counted from 1 (0: none), and how near it is.</summary>
        readonly int[] owner = new int[Wide * High];
        /// <summary>
        /// Holds 1 / distance, so greater means nearer and 0 means empty. Unlike the distance, this
        /// value changes evenly across a triangle on the screen.
        /// </summary>
        readonly float[] near = new float[Wide * High];

        /// <summary>The direction to the sun, and the axes and the middle of its shadow map `shade`.</summary>
        readonly Vector3 sun,
            side,
            over,
            middle;
        readonly float[] shade = new float[ShadowSize * ShadowSize];

        public Shot(Diorama place)
        {
            this.place = place;
            // Keeps the order of `place.corners`, so that one triangle index serves both lists.
            seen = [.. place.corners.Select(corner => Seen(corner.At))];
            Cover(seen, owner, near, Wide, High);
            float high = place.hour.Height * MathF.PI / 180,
                turn = place.SunTurn * MathF.PI / 180;
            // With a turn of -34, x is negative and z positive: the sun stands to the left and
            // behind the camera.
            sun = Vector3.Normalize(
                new(MathF.Sin(turn) * MathF.Cos(high), MathF.Sin(high), MathF.Cos(turn) * MathF.Cos(high))
            );
            side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, sun));
            // `sun` and `side` are unit vectors at right angles, so this one has length 1 without
            // normalizing.
            over = Vector3.Cross(sun, side);
            // The mapped square is centred half its size ahead of the camera: at z = -115 for 230.
            middle = new Vector3(0, 0, -place.Shadows / 2);
            // Corners without air become zero, which `Cover` skips, so such things cast no shadow.
            // For the others `Shone` adds 4000, which keeps things beyond the middle above zero
            // too. No owner is needed, as only the depth counts.
            Cover(
                [.. place.corners.Select(corner => corner.Air > 0 ? Shone(corner.At) : default)],
                null,
                shade,
                ShadowSize,
                ShadowSize
            );
        }

        /// <summary>A point in the coordinates of the shadow map, and how near it is to the sun.</summary>
        Vector3 Shone(Vector3 at) =>
            new(
                (Vector3.Dot(at - middle, side) / place.Shadows + .5f) * ShadowSize,
                (Vector3.Dot(at - middle, over) / place.Shadows + .5f) * ShadowSize,
                Vector3.Dot(at - middle, sun) + 4000
            );

        /// <summary>
        /// Draws the rows from `top` up to but not including `bottom`. The bitmap keeps its full
        /// size, and the halo too knows only the lamps in the rows drawn.
        /// </summary>
        public SKBitmap Develop(int top, int bottom)
        {
            var pixels = new byte[Width * Height * 4];
            var shine = new byte[Width * Height * 4];
            Parallel.For(top, bottom, y =>
            {
                for (var x = 0; x < Width; x++)
                    Expose(x, y, pixels, shine);
            });
            var picture = Bitmap(pixels);
            if (place.hour.Lamps > 0)
                AddHalo(picture, shine);
            return picture;
        }

        /// <summary>Lamps shine into the air around them.</summary>
        void AddHalo(SKBitmap picture, byte[] shine)
        {
            using var halo = Bitmap(shine);
            using var canvas = new SKCanvas(picture);
            using var blur = SKImageFilter.CreateBlur(13, 13);
            // Screen brightens without passing white, and black in the halo changes nothing.
            // `Lamps` is a share up to 1, which gives an alpha of 150; the cast to a byte has no
            // room for values above 1.7.
            using var paint = new SKPaint
            {
                ImageFilter = blur,
                BlendMode = SKBlendMode.Screen,
                Color = SKColors.White.WithAlpha((byte)(150 * place.hour.Lamps)),
            };
            canvas.DrawBitmap(halo, 0, 0, SKSamplingOptions.Default, paint);
        }

        void Expose(int x, int y, byte[] pixels, byte[] shine)
        {
            Vector3 sum = default,
                glow = default;
            var covered = 0;
            // One sample is enough when all of them show the same triangle.
            int corner = y * Fine * Wide + x * Fine,
                looks = owner[corner] == owner[corner + 1]
                && owner[corner] == owner[corner + Wide]
                && owner[corner] == owner[corner + Wide + 1]
                    ? 1
                    : Fine * Fine;
            for (var k = 0; k < looks; k++)
            {
                // Empty samples count for the alpha but not for the colour: with three of four
                // covered, the alpha is 3 * 255 / 4 = 191.
                if (place.IsCutOut && owner[(y * Fine + k / Fine) * Wide + x * Fine + k % Fine] == 0)
                    continue;
                covered++;
                // A lone sample gets 28 rays; four samples get 10 each, as their average smooths
                // the noise.
                var (light, glows) = Look(x * Fine + k % Fine, y * Fine + k / Fine, k, looks == 1 ? 28 : 10);
                // Clamped before averaging, or one dazzling sample would outweigh its neighbours
                // and leave a jagged edge. The glow stays unclamped, so strong lamps get a
                // stronger halo.
                sum += Vector3.Clamp(light, Vector3.Zero, Vector3.One);
                glow += light * glows;
            }
            // Divides by the covered samples, because the bitmap isn't premultiplied and empty
            // ones would darken the rim. The 1 avoids a division by zero.
            Write(pixels, (y * Width + x) * 4, sum / Math.Max(covered, 1), covered * 255 / looks);
            Write(shine, (y * Width + x) * 4, glow / looks);
        }

        /// <summary>The colour of a sample, and how much of it a lamp itself emits.</summary>
        (Vector3 Light, float Glow) Look(int x, int y, int sample, int rays)
        {
            var triangle = owner[y * Wide + x];
            if (triangle == 0)
                return (Sky(y), 0);
            // Owners count from 1 and a triangle has three indices: owner 2 begins at index 3. The
            // .5 hits the same sample centre as in `Cover`.
            var thing = Met(triangle * 3 - 3, x + .5f, y + .5f);
            var back = Vector3.Normalize(new Vector3(0, place.Eye, 0) - thing.At);
            // Turns the normal round when a sheet is seen from behind. The margin of .3 spares
            // smooth outlines, where interpolated normals tip slightly away from the viewer.
            var normal = Vector3.Dot(thing.Normal, back) < -.3f ? -thing.Normal : thing.Normal;
            // Without air, a thing takes neither this occlusion nor shadows from others.
            var open = thing.Air > 0 ? thing.Open * Open(thing.At, normal, sample, rays) : thing.Open;
            // Surfaces turned from the sun skip the shadow map. The others are tested .35 off the
            // surface, so that they don't shade themselves.
            var free =
                Vector3.Dot(normal, sun) <= 0 ? 0
                : thing.Air > 0 ? Free(thing.At + normal * .35f)
                : 1;
            var gloss =
                thing.Gloss
                * .35f
                * MathF.Pow(MathF.Max(0, Vector3.Dot(normal, Vector3.Normalize(sun + back))), 40)
                * free;
            // A glow of 1 shows the thing's own colour whatever falls on it; a glow of 0 shows
            // only the light it receives.
            var light = Vector3.Lerp(
                thing.Colour * LightOn(thing.At, normal, open, free) + place.hour.Sun * gloss,
                thing.Colour * 1.05f,
                thing.Glow
            );
            var (first, last, most) = place.Haze;
            // With the haze at (60, 420, .8), a thing at z = -240 is halfway in, and .4 of it is
            // hidden. A full glow with the lamps at 1 halves that to .2. `first` and `last` must
            // differ.
            var hidden =
                thing.Air
                * most
                * Math.Clamp((-thing.At.Z - first) / (last - first), 0, 1)
                * (1 - .5f * thing.Glow * place.hour.Lamps);
            return (Vector3.Lerp(light, new Paint(place.hour.Haze).Linear, hidden), thing.Glow * (1 - hidden));
        }

        /// <summary>Interpolates the vertices of a triangle at a sample; `first` is the index of its first vertex.</summary>
        Corner Met(int first, float x, float y)
        {
            int a = place.triangles[first],
                b = place.triangles[first + 1],
                c = place.triangles[first + 2];
            // Weights each vertex by its 1 / distance, or colours would slide on slanting
            // surfaces. Midway on the screen between vertices at distances 10 and 30, the shares
            // are .75 and .25. The triangle's area cancels out in the division by `all`.
            float u = Edge(seen[b], seen[c], x, y) * seen[a].Z,
                v = Edge(seen[c], seen[a], x, y) * seen[b].Z,
                w = Edge(seen[a], seen[b], x, y) * seen[c].Z,
                all = u + v + w;
            u /= all;
            v /= all;
            w /= all;
            Corner ca = place.corners[a],
                cb = place.corners[b],
                cc = place.corners[c];
            // `Gloss` and `Air` aren't blended but taken from the first vertex.
            return ca with
            {
                At = ca.At * u + cb.At * v + cc.At * w,
                Normal = Vector3.Normalize(ca.Normal * u + cb.Normal * v + cc.Normal * w),
                Colour = ca.Colour * u + cb.Colour * v + cc.Colour * w,
                Open = ca.Open * u + cb.Open * v + cc.Open * w,
                Glow = ca.Glow * u + cb.Glow * v + cc.Glow * w,
            };
        }

        /// <summary>What falls on a point from the sky, the ground, the sun and the lamps.</summary>
        Vector3 LightOn(Vector3 at, Vector3 normal, float open, float free)
        {
            var hour = place.hour;
            var around =
                normal.Y > 0
                    ? Vector3.Lerp(hour.Horizon, hour.Sky, normal.Y)
                    : Vector3.Lerp(hour.Horizon, hour.Ground, -normal.Y);
            // Occlusion dims the light from around and shadow dims the sun; neither touches the
            // other's part.
            var light = around * open + hour.Sun * (MathF.Max(Vector3.Dot(normal, sun), 0) * free);
            foreach (var (lamp, tint, reach) in place.lights)
            {
                var way = lamp - at;
                var far = way.Length();
                // The test is needed, since the square below would grow again beyond `reach`. At
                // half the reach a quarter is left. Surfaces turned away still get .35 of it, and
                // lamps cast no shadows.
                if (far < reach)
                    light +=
                        tint
                        * (
                            MathF.Pow(1 - far / reach, 2)
                            * (.35f + .65f * MathF.Max(0, Vector3.Dot(normal, way) / far))
                            * open
                        );
            }
            return light;
        }

        /// <summary>The share of the sunlight that reaches a point.</summary>
        float Free(Vector3 at)
        {
            var point = Shone(at);
            var free = 0;
            // Nine looks, 1.6 cells apart, give the shadow a soft edge in steps of a ninth. Points
            // outside the map count as sunlit, and the .12 keeps rounding from speckling lit
            // surfaces.
            for (var k = 0; k < 9; k++)
            {
                int x = (int)(point.X + (k % 3 - 1) * 1.6f),
                    y = (int)(point.Y + (k / 3 - 1) * 1.6f);
                if (x < 0 || y < 0 || x >= ShadowSize || y >= ShadowSize || shade[y * ShadowSize + x] < point.Z + .12f)
                    free++;
            }
            return free / 9f;
        }

        /// <summary>Ambient occlusion: the share of the sky that nothing near by hides.</summary>
        float Open(Vector3 at, Vector3 normal, int sample, int looks)
        {
            float hidden = 0;
            for (var k = 0; k < looks; k++)
            {
                float step = (k + .5f) / looks,
                    up = 1 - step * .9f,
                    across = MathF.Sqrt(1 - up * up);
                // Steps by the golden angle, so the rays spread evenly round; each sample of a
                // pixel starts a quarter turn further.
                var (sin, cos) = MathF.SinCos(k * 2.39996f + sample * 1.57f);
                var way = new Vector3(sin * across, cos * across, up);
                // The rays are spread around +z, not around the normal, so those that point into
                // the surface are reversed.
                if (Vector3.Dot(way, normal) < 0)
                    way = -way;
                // Lengths run from .6 to below 5.1. As 11 shares no factor with 10 or 28, each ray
                // of a sample gets a different length; a ray count divisible by 11 would spoil
                // that.
                var reach = .6f + 4.5f * ((k * 11 + sample * 3) % looks) / looks;
                var point = Seen(at + normal * .15f + way * reach);
                int x = (int)point.X,
                    y = (int)point.Y;
                if (x < 0 || y < 0 || x >= Wide || y >= High || point.Z <= 0)
                    continue;
                // How far the point lies behind what is seen there. An empty sample counts as a
                // million units away, so it hides nothing.
                var before = 1 / point.Z - 1 / MathF.Max(near[y * Wide + x], 1e-6f);
                // Below .1 it is likely the surface itself, and from 7 on something too far in
                // front to matter. Between them the effect fades: 3.5 counts as half.
                if (before > .1f && before < 7)
                    hidden += 1 - before / 7;
            }
            // Even a point with all rays blocked keeps .38.
            return 1 - .62f * hidden / looks;
        }

        Vector3 Sky(int y)
        {
            // 1 at the top edge, 0 from the horizon downwards. `y` counts samples, not pixels.
            var up = Math.Clamp(1 - y / (High * place.Horizon), 0, 1);
            return Vector3.Lerp(
                new Paint(place.hour.SkyLow).Linear,
                new Paint(place.hour.SkyTop).Linear,
                MathF.Pow(up, .8f)
            );
        }

        /// <summary>Projects a point to screen coordinates, and tells how near it is; zero for points behind the camera.</summary>
        Vector3 Seen(Vector3 at)
        {
            // `Cover` drops a triangle with one such vertex whole instead of clipping it, so large
            // pieces must begin further away, as `Ground` does with its 8.
            if (at.Z > -Nearest)
                return default;
            // With a lens of 2, a robot 12.6 high at a distance of 60 covers 12.6 * 2560 / 60,
            // about 538 samples or 269 pixels.
            float near = -1 / at.Z,
                scale = place.Lens * High / 2 * near;
            return new(Wide / 2f + at.X * scale, High * place.Horizon - (at.Y - place.Eye) * scale, near);
        }

        /// <summary>
        /// Twice the signed area of the triangle from `from` over `to` to the point; the sign tells
        /// on which side the point lies.
        /// </summary>
        static float Edge(Vector3 from, Vector3 to, float x, float y) =>
            (to.X - from.X) * (y - from.Y) - (to.Y - from.Y) * (x - from.X);

        /// <summary>Rasterizes all triangles, given in the coordinates of the camera or of the sun, and keeps the nearest at each pixel.</summary>
        void Cover(Vector3[] seen, int[]? owner, float[] nearest, int width, int height)
        {
            const int band = 32;
            // Each task writes only the rows of its own band, so no two meet at a sample. All
            // bands go through the triangles in the same order, which keeps the result the same
            // from run to run.
            Parallel.For(0, (height + band - 1) / band, number =>
            {
                int top = number * band,
                    bottom = Math.Min(height, top + band);
                for (var i = 0; i < place.triangles.Count; i += 3)
                {
                    Vector3 a = seen[place.triangles[i]],
                        b = seen[place.triangles[i + 1]],
                        c = seen[place.triangles[i + 2]];
                    if (a.Z <= 0 || b.Z <= 0 || c.Z <= 0)
                        continue;
                    int firstY = (int)MathF.Max(top, MathF.Min(a.Y, MathF.Min(b.Y, c.Y))),
                        lastY = (int)MathF.Min(bottom - 1, MathF.Max(a.Y, MathF.Max(b.Y, c.Y)));
                    int firstX = (int)MathF.Max(0, MathF.Min(a.X, MathF.Min(b.X, c.X))),
                        lastX = (int)MathF.Min(width - 1, MathF.Max(a.X, MathF.Max(b.X, c.X)));
                    // Dividing by the signed area makes the shares positive inside for either
                    // winding, so triangles show from both sides.
                    var area = Edge(a, b, c.X, c.Y);
                    if (area == 0 || lastX < firstX)
                        continue;
                    for (var y = firstY; y <= lastY; y++)
                    for (var x = firstX; x <= lastX; x++)
                    {
                        float u = Edge(b, c, x + .5f, y + .5f) / area,
                            v = Edge(c, a, x + .5f, y + .5f) / area,
                            w = 1 - u - v;
                        if (u < 0 || v < 0 || w < 0)
                            continue;
                        var near = a.Z * u + b.Z * v + c.Z * w;
                        // At equal depth the triangle added first stays.
                        if (near <= nearest[y * width + x])
                            continue;
                        nearest[y * width + x] = near;
                        if (owner is not null)
                            owner[y * width + x] = i / 3 + 1;
                    }
                }
            });
        }

        static void Write(byte[] pixels, int at, Vector3 light, int cover = 255)
        {
            for (var channel = 0; channel < 3; channel++)
            {
                var value = Math.Clamp(light[channel], 0, 1);
                // Encodes linear light as sRGB, and the last .5 rounds: .5 becomes 188. The alpha
                // is stored as it is.
                pixels[at + channel] = (byte)(
                    255 * (value <= .0031308f ? value * 12.92f : 1.055f * MathF.Pow(value, 1 / 2.4f) - .055f) + .5f
                );
            }
            pixels[at + 3] = (byte)cover;
        }

        static SKBitmap Bitmap(byte[] pixels)
        {
            var bitmap = new SKBitmap(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
            System.Runtime.InteropServices.Marshal.Copy(pixels, 0, bitmap.GetPixels(), pixels.Length);
            return bitmap;
        }
    }
}
