/*
 * Holds a font size and two colours for the kinds of controls; `Gui` reads them at the moment a
 * control is called, so a change shows from the next call on.
 */
namespace Engine;

/// <summary>What the controls of `Gui` look like.</summary>
public sealed class GuiSkin
{
    public GuiStyle Label { get; init; } = new() { BackgroundColor = Color.Clear };
    public GuiStyle Box { get; init; } = new();
    public GuiStyle Button { get; init; } = new();
    public GuiStyle Toggle { get; init; } = new();
    public GuiStyle TextField { get; init; } = new();
    public GuiStyle TextArea { get; init; } = new();
    public GuiStyle ScrollView { get; init; } = new();
    public GuiStyle Window { get; init; } = new();
    public GuiStyle[] CustomStyles { get; init; } = [];

    public IEnumerable<GuiStyle> Styles =>
        [Label, Box, Button, Toggle, TextField, TextArea, ScrollView, Window, .. CustomStyles];

    /// <summary>
    /// Styles can be changed and are held by reference, so they are copied one by one: otherwise a
    /// change in the copy would also show in this skin.
    /// </summary>
    public GuiSkin Copy() =>
        new()
        {
            Label = Label with { },
            Box = Box with { },
            Button = Button with { },
            Toggle = Toggle with { },
            TextField = TextField with { },
            TextArea = TextArea with { },
            ScrollView = ScrollView with { },
            Window = Window with { },
            CustomStyles = [.. CustomStyles.Select(style => style with { })],
        };
}

public sealed record GuiStyle
{
    /// <summary>Screen points.</summary>
    public int FontSize { get; set; } = 13;
    public Color TextColor { get; set; } = Color.White;
    /// <summary>
    /// Multiplied by the tints of `Gui`: with white tints, a disabled control has .7 * .5 = .35 as
    /// its alpha.
    /// </summary>
    public Color BackgroundColor { get; set; } = new(0, 0, 0, .7f);
}
