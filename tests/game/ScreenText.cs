using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Brevant;
using Brevant.Live.Service;
using Brevant.UI;
using Desktop;

namespace Tests.Game;

/// <summary>
/// What a player can read and see on the screen, as lines of text: each control and each row of a list has one, all else stands by itself.
/// Pictures are in brackets, with a gauge's share; colours other than the usual ones have the names of the styles.
/// </summary>
static class ScreenText
{
    /// <summary>Stands for a picture that hasn't been loaded.</summary>
    public const string Empty = "[empty]";

    /// <summary>Fainter things are places left free.</summary>
    const float LeastAlpha = .3f;

    /// <summary>The address in links, since the servers of each run have another port.</summary>
    static readonly Regex s_Host = new(@"http://[\d.:]+");

    static readonly Regex s_Tag = new("</(size|color|b|i|alpha)>");

    /// <summary>The same picture many times, as on a map of all stations, is written once.</summary>
    static readonly Regex s_Same = new(@"(\[[^\]\n]+\])( \1){4,}");

    static readonly ILookup<Color, string> s_ColorNames = XDocument
        .Load(Path.Combine(global::LocalServers.ServerSettings.FindContent(), "built_in", "Styles.xml"))
        .Descendants("Color")
        .ToLookup(
            color => Color.TryParse(color.Attribute("value")!.Value, out var value) ? value : default,
            color => color.Attribute("name")!.Value
        );

    /// <summary>Names of places that code fills with a picture.</summary>
    static readonly Regex s_Waiting = new("^m_.*(Icon|Image|Img)", RegexOptions.IgnoreCase);

    /// <summary>The handlers of a button's event.</summary>
    static readonly FieldInfo s_Clicked = typeof(Button).GetField(
        nameof(Button.Clicked),
        BindingFlags.Instance | BindingFlags.NonPublic
    )!;

    public static bool IsLoading =>
        SceneObject.FindAll<ImageBundleHelper>().Exists(one => one.Loader.Status == AssetLoaderStatus.Loading)
        || SceneObject.FindAny<UIImageLoadingIndicator>() is not null
        || SceneObject.FindByName("m_LoadingThumbnail") is { Active: true };

    /// <summary>Reads the whole screen, or this part of it.</summary>
    public static string Read(SceneObject? part = null)
    {
        var into = new StringBuilder();
        SceneObject? line = null;
        if (part is not null)
            Add(part, null, into, ref line);
        else
            foreach (
                var canvas in SceneObject
                    .FindAll<Canvas>()
                    .Where(one => one == one.Root)
                    .OrderBy(one => one.Object.Name)
            )
                Add(canvas.Object, null, into, ref line);
        return s_Same
                .Replace(into.ToString(), more => $"{more.Groups[1]} ×{more.Groups[2].Captures.Count + 1}")
                .TrimStart('\n') + "\n";
    }

    /// <summary>Reads the screen of this type that is open.</summary>
    public static string Read<T>()
        where T : Component => SceneObject.FindAny<T>() is { } screen ? Read(screen.Object) : "";

    /// <summary>The number of lines that the two texts don't share.</summary>
    public static int DifferenceOf(string one, string other)
    {
        var (lines, others) = (one.Split('\n'), other.Split('\n'));
        return lines.Except(others).Count() + others.Except(lines).Count();
    }

    /// <summary>The lines that are missing, and those that came in their place.</summary>
    public static string Compare(string wanted, string seen)
    {
        var (before, now) = (wanted.Split('\n'), seen.Split('\n'));
        var changes = before
            .Except(now)
            .Select(line => $"- {line}")
            .Concat(now.Except(before).Select(line => $"+ {line}"));
        return string.Join('\n', changes.DefaultIfEmpty("the same lines in another order"));
    }

    static void Add(SceneObject part, SceneObject? owner, StringBuilder into, ref SceneObject? line)
    {
        if (part.Get<CanvasGroup>() is { Alpha: < LeastAlpha } || part.Transform.LocalScale.X == 0)
            return;
        var control = part.Get<Control>();
        if (control is not null)
            owner ??= part;
        if (part.Get<Graphic>() is { Enabled: true } graphic && Tell(graphic) is { Length: > 0 } words)
        {
            var its = owner ?? part;
            into.Append(its == line ? " " : "\n").Append(words);
            line = its;
        }
        var areRows = part.Parent?.GetInParents<ScrollArea>() is { } area && area.Content?.Object == part;
        foreach (var child in InOrder(part, areRows))
            if (child.Active)
                Add(child, owner ?? (areRows ? child : null), into, ref line);
        if (line == owner)
            into.Append(
                control switch
                {
                    { Interactable: false } => " (off)",
                    Button button when !IsHeard(button) => " (does nothing)",
                    _ => "",
                }
            );
    }

    /// <summary>False for a button to which nobody listens, neither by its event nor by another component beside it.</summary>
    public static bool IsHeard(Control control) =>
        control is not Button button
        || s_Clicked.GetValue(button) is not null
        || button.Object.GetAll<IPointerDown>().Any(part => part != button);

    /// <summary>In their order on the screen for rows of a list: reused rows stand anywhere among their siblings.</summary>
    static IEnumerable<SceneObject> InOrder(SceneObject part, bool areRows)
    {
        var children = part.Children.ToArray();
        return areRows
            ? children
                .OrderByDescending(one => MathF.Round(one.Transform.Position.Y, 2))
                .ThenBy(one => one.Transform.Position.X)
            : children;
    }

    /// <summary>Pictures out of a bundle are told by its path; where many lie in one, each has its number.</summary>
    static string NameOf(Graphic graphic, Sprite sprite) =>
        graphic.Object.Get<ImageBundleHelper>()?.PathName is not { Length: > 0 } path ? sprite.AssetName
        : char.IsDigit(sprite.AssetName[^1]) && !char.IsDigit(path[^1]) ? $"{path}/{sprite.AssetName}"
        : path;

    /// <summary>Names of the models that a camera draws into a picture; sprites are what hangs behind them.</summary>
    static string ModelsIn(RenderTexture picture) =>
        string.Join(
            ' ',
            from camera in SceneObject.FindAll<Camera>()
            where camera.Target == picture
            from model in ViewText.ModelsIn(camera)
            where model is not SpriteRenderer
            select model.Object.Parent?.Name
        );

    /// <summary>True for frames, and for discs and masks that give a picture its shape: they tell nothing by themselves, unless code shows and hides them. Code knows those that have a field's name.</summary>
    static bool IsPlain(Image image, string name, string color) =>
        (image.Shape == ImageShape.Filled || !IsKnownToCode(image.Object.Name, name))
        && (
            image.Shape == ImageShape.Sliced && image.Sprite!.Border != default && !name.StartsWith("gauge-step-")
            || color == "" && (name.StartsWith("mask-") || name.StartsWith("disc-"))
        );

    static bool IsKnownToCode(string thing, string picture) => thing.StartsWith("m_") || picture.EndsWith("-chosen");

    /// <summary>Arrows are upside down when they stand for the reversed order.</summary>
    static bool IsUpsideDown(Graphic graphic) => MathF.Abs(graphic.Transform.Angles.Z - 180) < .1f;

    static string Tell(Graphic graphic)
    {
        if (graphic.Color.A < LeastAlpha || !new Rect(0, 0, 1, 1).Contains(Reach.PlaceOf(graphic.Box)))
            return "";
        // Paper strips flutter anywhere.
        if (graphic.Object.GetInParents<ConfettiUI>() is not null)
            return "";
        // Time runs on while one reads.
        if (graphic.Object.GetInParents<TimeGaugeUI>() is not null)
            return graphic is Text ? "[seconds]" : "";
        var (red, green, blue, _) = graphic.Color;
        var color = s_ColorNames[graphic.Color].FirstOrDefault($"#{red * 255:0}-{green * 255:0}-{blue * 255:0}");
        color = color is "Ink" or "Soft" or "White" ? "" : $" {color}";
        return graphic switch
        {
            Text { ReadsTags: false } text when s_Tag.IsMatch(text.Value) => throw new InvalidOperationException(
                $"{text.Object.Name} lacks ReadsTags and shows \"{text.Value}\" with its tags"
            ),
            Text { Value: not "" } text => s_Host.Replace(text.Value, "").Replace("\n", "/") + color,
            Image { Shape: ImageShape.Filled, FillAmount: 0 } => "",
            Image { Sprite.AssetName: { } name } image when IsPlain(image, name, color) => "",
            Image { Shape: ImageShape.Filled, Sprite: { } sprite } gauge =>
                $"[{sprite.AssetName} {gauge.FillAmount * 100:0}%{color}]",
            Image { Sprite: { } sprite } =>
                $"[{NameOf(graphic, sprite)}{color}{(IsUpsideDown(graphic) ? " upside down" : "")}]",
            Picture { Texture: RenderTexture drawn } when ModelsIn(drawn) is { Length: > 0 } models => $"[{models}]",
            Picture { Texture: null } => Empty,
            // A plain white place waits for the picture that code puts there.
            Image { Sprite: null } when graphic.Color == Color.White && s_Waiting.IsMatch(graphic.Object.Name) => Empty,
            _ => "",
        };
    }
}
