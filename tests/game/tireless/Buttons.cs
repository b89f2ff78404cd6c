using Desktop;

namespace Tests.Game;

/// <summary>What a finger can press just now, and what it is called in a diary.</summary>
static class Buttons
{
    /// <summary>With these one goes on, says no, or leaves. They are tried in this order.</summary>
    static readonly string[] s_WaysOn =
    [
        "いいえ",
        "あとで",
        "スキップ",
        "つぎへ",
        "うけとる",
        "やったね",
        "OK",
        "とじる",
        "もどる",
        "やめる",
        "[close]",
        "[back]",
        "m_FocusButton",
        "m_NextButton",
    ];

    public static List<Control> All() =>
        SceneObject
            .FindAll<Control>()
            .FindAll(one => one is Button or Toggle or TextInput && Reach.CanPress(one) && ScreenText.IsHeard(one));

    /// <summary>Letters on a button. Whoever says more is an entry of a list, and may say 「あとで」 by chance.</summary>
    const int MostWords = 24;

    /// <summary>The button that leads on or out of here most directly.</summary>
    public static Control? WayOn()
    {
        var all = All()
            .ConvertAll(button => (Button: button, Words: ScreenText.Read(button.Object)))
            .FindAll(one => one.Words.Length < MostWords)
            .ConvertAll(one => one with { Words = one.Words + one.Button.Object.Name });
        return s_WaysOn
            .Select(way => all.FirstOrDefault(one => one.Words.Contains(way)).Button)
            .FirstOrDefault(button => button is not null);
    }

    /// <summary>Names a button by its screen, its own name, and its first words.</summary>
    public static string NameOf(Control button)
    {
        var screen = button.Object;
        while (screen.Parent is { } parent && !screen.Name.StartsWith("UI"))
            screen = parent;
        var words = string.Join(' ', button.Object.GetAllInChildren<Text>().Select(text => text.Value));
        words = words.Replace('\n', ' ').Trim();
        return $"{screen.Name}/{button.Object.Name} {(words.Length > MostWords ? words[..MostWords] : words)}".Trim();
    }
}
