/*
 * Builds SVG text for wall and floor patterns from an id, keeping no state, so calls may come in
 * any order. Tile gives one repeatable block, while Picture lays the same drawing into an SVG
 * pattern that fills a roll or a slanted slab. Both go through Drawing, which takes two colours
 * and the shapes from Of and puts the ground under the shapes. The small helpers such as Dot,
 * Brick and Wave return bare SVG elements without a colour, which they inherit from the group in
 * Drawing.
 */
using System.Globalization;

namespace Pictures.Things;

/// <summary>
/// Wallpapers and floors, by the ids of `decorations.csv`: two close tones with one large simple pattern; only a border may have a third.
/// A drawing covers a block of the floor, or the piece of wall beside it, and goes on in the next one. Its 100 units are 2 m.
/// </summary>
static class Patterns
{
    /// <summary>
    /// Taken off an id before the lookup, so 2,000,003 becomes 3.
    /// </summary>
    const int First = 2_000_000;

    /// <summary>A wall is 10 cells high, as rooms are.</summary>
    const int WallHeight = 125;

    /// <summary>
    /// Only 1 to 17 after the subtraction have an entry; any other id gives null. The shapes take
    /// the second tone unless they set a fill of their own, as the border of 4 does. Whatever
    /// crosses an edge of the block is cut there, so it must go on at the opposite edge: the bricks
    /// of 6 that start at -25 and at 75 each show one half.
    /// </summary>
    static (string Ground, string Second, string Shapes)? Of(int id) =>
        (id - First) switch
        {
            1 => ("#C4E2F8", "#DDEFFC", Cloud(27, 24) + Cloud(77, 52) + Cloud(22, 84) + Cloud(74, 110)),
            2 => (
                "#454C8A",
                "#5660A6",
                Star(25, 24, 13)
                    + Star(75, 54, 13)
                    + Star(25, 86, 13)
                    + Star(76, 112, 9)
                    + Star(66, 18, 5)
                    + Star(14, 56, 5)
                    + Star(62, 88, 5)
            ),
            3 => ("#F0CB9B", "#E9BE8A", Planks(4)),
            4 => (
                "#CAD58F",
                "#C1CC81",
                "<path d='M0 0h100v50H0z'/><path d='M0 0h100v3H0zM0 47h100v6H0zM0 97h100v3H0z' fill='#93AA63'/>"
            ),
            5 => ("#FBEED6", "#F8E2BF", Rows(5, Dot)),
            6 => (
                "#F3DDCD",
                "#E8C3AC",
                string.Concat(
                    Enumerable
                        .Range(0, 10)
                        .Select(row =>
                            Brick(row % 2 * 25 - 25, row * 12.5f)
                            + Brick(row % 2 * 25 + 25, row * 12.5f)
                            + Brick(row % 2 * 25 + 75, row * 12.5f)
                        )
                )
            ),
            7 => ("#F6D3C6", "#EDBFAF", "<path d='M0 0h25v125H0zM50 0h25v125H50z'/>"),
            8 => ("#D9F0D3", "#C0E2BA", Leaf(25, 24, 35) + Leaf(75, 50, -35) + Leaf(25, 86, 35) + Leaf(75, 108, -35)),
            9 => ("#CBE7F6", "#B2D9F0", string.Concat(Enumerable.Range(0, 5).Select(row => Wave(row * 25)))),
            10 => (
                "#FDE3E6",
                "#F7C9D2",
                "<path d='M0 0h25v125H0zM50 0h25v125H50z' opacity='.6'/><path d='M0 0h100v25H0zM0 50h100v25H0zM0 100h100v25H0z' opacity='.6'/>"
            ),
            11 => ("#F5ECD8", "#ECDFC0", Rows(5, Fan)),
            12 => ("#DAD5E3", "#CBC5D8", Checks(4)),
            13 => ("#C48A5C", "#B97D50", Planks(8)),
            14 => ("#B6E3AC", "#A6D99B", "<path d='M0 0h50v100H0z'/>"),
            15 => ("#F1E4CC", "#E6D5B6", Planks(5)),
            16 => ("#FFF3E0", "#CDEBE0", Checks(4)),
            17 => ("#CBD5F3", "#B8C5EA", Dot(25, 25, 2) + Dot(75, 75, 2)),
            _ => null,
        };

    /// <summary>
    /// Builds the whole drawing just to test for null. Tile and Picture do not fail on an unknown
    /// id, so this is the way to tell one.
    /// </summary>
    public static bool Has(int id) => Of(id) is not null;

    /// <summary>
    /// Both sizes keep 2.56 pixels to a unit: 256 for 100 and 320 for 125. A new WallHeight needs a
    /// new pixel height here too, and a new ground height in Drawing.
    /// </summary>
    public static string Tile(int id, bool isFloor) =>
        isFloor
            ? $"<svg xmlns='http://www.w3.org/2000/svg' width='256' height='256' viewBox='0 0 100 100'>{Drawing(id)}</svg>"
            : $"<svg xmlns='http://www.w3.org/2000/svg' width='256' height='320' viewBox='0 0 100 {WallHeight}'>{Drawing(id)}</svg>";

    /// <summary>A roll of the wallpaper, or a piece of the floor.</summary>
    public static string Picture(int id, bool isFloor) =>
        $"<svg xmlns='http://www.w3.org/2000/svg' width='160' height='160' viewBox='0 0 160 160'><defs><pattern id='tile' width='100' height='{(isFloor ? 100 : WallHeight)}' patternUnits='userSpaceOnUse' patternTransform='scale({(isFloor ? ".96" : ".7")})'>{Drawing(id)}</pattern></defs>"
        + (
            isFloor
                ? "<path d='M8 82l72 42 72-42v12l-72 42L8 94z' fill='#C98F5A'/><path d='M80 124l72-42v12l-72 42z' fill='#8A5A38' opacity='.45'/><path transform='matrix(.75 .4375 -.75 .4375 80 40)' d='M0 0h96v96H0z' fill='url(#tile)'/>"
                : "<path d='M28 14h104v112H28z' fill='url(#tile)'/><path d='M28 108h104v18H28z' fill='#28264A' opacity='.07'/><rect x='20' y='118' width='120' height='28' rx='14' fill='url(#tile)'/><rect x='20' y='134' width='120' height='12' rx='6' fill='#28264A' opacity='.08'/><ellipse cx='133' cy='132' rx='7' ry='14' fill='#FFF9EE'/><ellipse cx='133' cy='132' rx='3' ry='6' fill='#C98F5A'/>"
        )
        + "</svg>";

    /// <summary>
    /// Never fails on an id: one without an entry gets a cream check of two by two.
    /// </summary>
    static string Drawing(int id)
    {
        var (ground, second, shapes) = Of(id) ?? ("#FFF9EE", "#F3E3C5", Checks(2));
        // The ground is always 125 high; on a floor, the part below 100 falls outside the view and
        // is cut off.
        return $"<path d='M0 0h100v125H0z' fill='{ground}'/><g fill='{second}'>{shapes}</g>";
    }

    /// <summary>
    /// SVG needs a point in decimals, and a culture with decimal commas would break the paths. The
    /// parameter type keeps the numbers unformatted until this call, so pass the interpolated text
    /// directly and not a finished string.
    /// </summary>
    static string Text(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);

    static string Dot(float x, float y, float size = 1) => Text($"<circle cx='{x}' cy='{y}' r='{9 * size}'/>");

    /// <summary>
    /// The flat piece fills the gaps between the three circles down to y + 10, where the outer two
    /// also end, give or take a tenth.
    /// </summary>
    static string Cloud(float x, float y) =>
        Dot(x - 11, y + 2, .9f)
        + Dot(x, y - 4, 1.35f)
        + Dot(x + 12, y + 1)
        + Text($"<path d='M{x - 11} {y}h23v10h-23z'/>");

    /// <summary>
    /// The path is drawn around 0, 0, so the leaf turns about its own middle before it is moved to
    /// x, y.
    /// </summary>
    static string Leaf(float x, float y, float turn) =>
        Text($"<path transform='translate({x} {y}) rotate({turn})' d='M0-20C14-8 14 10 0 20-14 10-14-8 0-20z'/>");

    /// <summary>
    /// Four arcs of 25, by turns up and down, make two full waves over 100, so the band meets
    /// itself at the next block. The way back mirrors the arcs 10 lower, which keeps the thickness
    /// even.
    /// </summary>
    static string Wave(float y) =>
        Text($"<path d='M0 {y + 8}q12.5-12 25 0t25 0 25 0 25 0v10q-12.5 12-25 0t-25 0-25 0-25 0z'/>");

    /// <summary>
    /// An arch 50 wide and 7 thick over a half disc. Rows sets pieces 50 apart, so neighbours just
    /// touch.
    /// </summary>
    static string Fan(float x, float y) =>
        Text(
            $"<path d='M{x - 25} {y + 12}a25 25 0 0 1 50 0h-7a18 18 0 0 0-36 0z'/><path d='M{x - 9} {y + 12}a9 9 0 0 1 18 0z'/>"
        );

    /// <summary>
    /// Fills 48 by 10.5 of a cell of 50 by 12.5, leaving joints 2 wide in the ground's tone.
    /// </summary>
    static string Brick(float x, float y) => Text($"<path d='M{x + 1} {y + 1}h48v10.5h-48z'/>");

    /// <summary>
    /// Y is subtracted because it grows downwards in SVG.
    /// </summary>
    static string Star(float x, float y, float radius) =>
        "<path d='M"
        + string.Join('L', Outlines.Star(radius, 5).Select(point => Text($"{x + point.X:0.#} {y - point.Y:0.#}")))
        + "z'/>";

    /// <summary>
    /// An even count keeps the check going across the seam; with an odd one, two filled squares
    /// would meet there. For 4, the sides are 25 and the squares cover 100 by 100.
    /// </summary>
    static string Checks(int count) =>
        string.Concat(
            from x in Enumerable.Range(0, count)
            from y in Enumerable.Range(0, count)
            where (x + y) % 2 == 0
            select Text(
                $"<path d='M{x * 100f / count} {y * 100f / count}h{100f / count}v{100f / count}h{-100f / count}z'/>"
            )
        );

    /// <summary>Every second row is moved by half.</summary>
    static string Rows(int count, Func<float, float, string> piece) =>
        string.Concat(
            Enumerable
                .Range(0, count)
                .SelectMany(row =>
                    Enumerable.Range(0, 3).Select(i => piece(50 * i + (row % 2 == 0 ? 25 : 0), 25 * row + 12.5f))
                )
        );

    /// <summary>
    /// Lets Dot be passed by name: a method group ignores default values, so its size must be given
    /// here as 1. Fan takes two numbers and goes to the other overload.
    /// </summary>
    static string Rows(int count, Func<float, float, float, string> piece) => Rows(count, (x, y) => piece(x, y, 1));

    /// <summary>Planks in two alternating tones. Those in the ground's tone have a joint, each at another height.</summary>
    static string Planks(int count) =>
        string.Concat(
            Enumerable
                .Range(0, count)
                .Select(i =>
                    Text(
                        $"<path d='M{i * 100f / count} {(i % 2 == 0 ? 0 : (i * 37 + 11) % 100)}h{100f / count}v{(i % 2 == 0 ? 100 : 1.2f)}h{-100f / count}z'/>"
                    )
                )
        );
}
