/*
 * Draws one control with two scene objects that are made once and then reused: a coloured surface
 * and, as its child, a text stretched over it. Showing and hiding switch the surface alone.
 */
using System.Numerics;

namespace Engine;

/// <summary>One control of `Gui` as it is drawn: a surface with a line of text.</summary>
internal sealed class GuiPiece
{
    readonly Image surface;
    readonly Text text;

    public GuiPiece(SceneObject canvas)
    {
        surface = Make("Control", canvas).Add<Image>();
        text = Make("Text", surface.Object).Add<Text>();
        surface.TakesPointers = text.TakesPointers = false;
        text.Box.AnchorMin = default;
        text.Box.AnchorMax = Vector2.One;
        text.Box.SizeDelta = default;
    }

    public bool IsShown => surface.Object.ActiveSelf;

    public void Hide() => surface.Object.ActiveSelf = false;

    public void Show(Rect place, string value, float size, Color back, Color front)
    {
        surface.Object.ActiveSelf = true;
        var box = surface.Box;
        // Places count downward from the top, while the box counts upward from its upper left
        // anchor: a place at y 20 becomes -20.
        box.Anchored = new Vector2(place.X, -place.Y);
        box.Size = place.Size;
        surface.Color = back;
        text.Color = front;
        text.Value = value;
        text.Size = size;
    }

    static SceneObject Make(string name, SceneObject parent)
    {
        var made = new SceneObject(name, parent);
        var box = (Box)made.Transform;
        // (0, 1) is the upper left corner.
        box.AnchorMin = box.AnchorMax = box.Pivot = Vector2.UnitY;
        return made;
    }
}
