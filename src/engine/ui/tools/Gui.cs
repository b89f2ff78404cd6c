using System.Numerics;

namespace Engine;

/// <summary>
/// Controls for tools, without a template: each is there in every frame in which it is called, over everything else.
/// Places are in screen points from the upper left corner. The state holds for the calls after it, in this frame.
/// </summary>
public static class Gui
{
    const int Order = short.MaxValue;

    static readonly List<GuiPiece> Pieces = [];
    static SceneObject? canvas;
    static int used;

    /// <summary>Tints all of it.</summary>
    public static Color Color { get; set; }
    public static Color BackgroundColor { get; set; }
    public static Color ContentColor { get; set; }

    /// <summary>Disabled controls are pale and can't be pressed.</summary>
    public static bool Enabled { get; set; }

    /// <summary>The user changed a value.</summary>
    public static bool Changed { get; set; }
    public static GuiSkin Skin { get; set; } = new();

    public static void Label(Rect place, string text) => Show(place, text, Skin.Label);

    public static void Box(Rect place, string text = "") => Show(place, text, Skin.Box);

    /// <summary>Whether a finger left it in this frame.</summary>
    public static bool Button(Rect place, string text)
    {
        Show(place, text, Skin.Button);
        return IsTapped(place);
    }

    /// <summary>Answers the value, which a tap turns round.</summary>
    public static bool Toggle(Rect place, bool value, string text)
    {
        Show(place, (value ? "■ " : "□ ") + text, Skin.Toggle);
        if (!IsTapped(place))
            return value;
        Changed = true;
        return !value;
    }

    internal static void Join()
    {
        Pieces.Clear();
        canvas = null;
        Skin = new GuiSkin();
        Begin();
        Frame.Join(FrameMoment.Events, static _ => Begin());
        Frame.Join(FrameMoment.Layout, static _ => HideRest());
    }

    static void Begin()
    {
        (Color, BackgroundColor, ContentColor) = (Color.White, Color.White, Color.White);
        Enabled = true;
        Changed = false;
        used = 0;
    }

    static void HideRest()
    {
        for (var i = used; i < Pieces.Count && Pieces[i].IsShown; i++)
            Pieces[i].Hide();
    }

    static bool IsTapped(Rect place)
    {
        if (!Enabled)
            return false;
        foreach (var touch in Input.Touches)
            if (
                touch.Phase == TouchPhase.Ended
                && place.Contains(new Vector2(touch.Position.X, Screen.Height - touch.Position.Y))
            )
                return true;
        return false;
    }

    static void Show(Rect place, string text, GuiStyle style)
    {
        if (!canvas.Exists())
            MakeCanvas();
        if (used == Pieces.Count)
            Pieces.Add(new GuiPiece(canvas!));
        var tint = Color with { A = Color.A * (Enabled ? 1 : .5f) };
        Pieces[used++]
            .Show(
                place,
                text,
                style.FontSize,
                tint * BackgroundColor * style.BackgroundColor,
                tint * ContentColor * style.TextColor
            );
    }

    static void MakeCanvas()
    {
        Pieces.Clear();
        canvas = new SceneObject("Gui", null, withBox: true);
        canvas.KeepAcrossScenes();
        var sheet = canvas.Add<Canvas>();
        sheet.Kind = CanvasKind.Screen;
        sheet.SortingOrder = Order;
    }
}
