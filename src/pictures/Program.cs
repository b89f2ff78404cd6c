/*
 * Renders the album's pictures into one captioned PNG sheet per path prefix, then writes each
 * story place as a JPEG. The first argument names the folder, the second filters by path; without
 * it everything matches.
 */
using Pictures;
using SkiaSharp;

// Draws sheets of all pictures into a folder, or of those whose path contains a word, to look at. The story's places are files of their own.
string folder = args.FirstOrDefault() ?? "pictures",
    word = args.ElementAtOrDefault(1) ?? "";
const int Size = 128,
    Columns = 12;
Directory.CreateDirectory(folder);
// The part before the last slash names the sheet, so each path needs a slash.
foreach (
    var group in Album
        .All()
        .Where(picture => picture.Path.Contains(word))
        .GroupBy(picture => picture.Path[..picture.Path.LastIndexOf('/')])
)
{
    // Pictures are taken in parallel, but AsOrdered keeps the album's order on the sheet.
    var pictures = group
        .AsParallel()
        .AsOrdered()
        .Select(picture => (picture.Path, Bitmap: Photo.Take(picture.Things, Size)))
        .ToArray();
    // Rows are rounded up: 13 pictures give 24 / 12 = 2 rows, each with 16 pixels below for the
    // names.
    using var sheet = new SKBitmap(Columns * Size, (pictures.Length + Columns - 1) / Columns * (Size + 16));
    using var canvas = new SKCanvas(sheet);
    using var ink = new SKPaint { Color = SKColors.Black };
    using var font = new SKFont(SKTypeface.Default, 11);
    canvas.Clear(new SKColor(0xFFFFF6E4));
    foreach (var (i, picture) in pictures.Index())
    {
        canvas.DrawBitmap(picture.Bitmap, i % Columns * Size, i / Columns * (Size + 16), SKSamplingOptions.Default);
        canvas.DrawText(
            Path.GetFileName(picture.Path),
            i % Columns * Size + 8,
            i / Columns * (Size + 16) + Size + 10,
            SKTextAlign.Left,
            font,
            ink
        );
    }
    using var file = File.Create(Path.Combine(folder, group.Key.Replace('/', '-') + ".png"));
    sheet.Encode(file, SKEncodedImageFormat.Png, 100);
}

// Slashes become dashes, so that no subfolders are needed.
foreach (var picture in StoryPlaces.All().Where(picture => picture.Path.Contains(word)))
    File.WriteAllBytes(Path.Combine(folder, picture.Path.Replace('/', '-') + ".jpg"), picture.Draw());
