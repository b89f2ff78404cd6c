using Desktop;

namespace Tests.Game;

/// <summary>Presses random buttons. Those that he has pressed often he presses less.</summary>
sealed class Pressing(Player player, Random dice, Diary diary)
{
    /// <summary>Factors for how likely a button is pressed: more for those that lead on, less for those that begin anew or lead away.</summary>
    static readonly (string Words, float Likes)[] s_Likes =
    [
        ("はじめる", 200),
        ("スキップ", 8),
        ("最初から", .02f),
        ("m_BackButton もどる", .02f),
        ("おでかけ", 40),
        ("m_buttonStart", 50),
        ("ここへ行く", 10),
        ("向かう", 10),
        ("m_PauseButton", .3f),
        ("m_HomeButton", .3f),
        ("タイトル", .1f),
    ];

    readonly Dictionary<string, int> pressed = [];

    public void PressAny()
    {
        var buttons = Buttons.All();
        if (buttons.Count == 0)
            return;
        var weights = buttons.ConvertAll(button =>
        {
            var name = Buttons.NameOf(button);
            var likes = s_Likes.FirstOrDefault(one => name.Contains(one.Words)).Likes;
            return (likes > 0 ? likes : 1) / (1 + pressed.GetValueOrDefault(name));
        });
        var (chosen, left) = (0, dice.NextSingle() * weights.Sum());
        while (chosen < weights.Count - 1 && (left -= weights[chosen]) > 0)
            chosen++;
        Press(buttons[chosen]);
    }

    public void Press(Control button)
    {
        var name = Buttons.NameOf(button);
        pressed[name] = pressed.GetValueOrDefault(name) + 1;
        var place = Reach.PlaceOf(button.Box);
        var isTwice = dice.Next(6) == 0;
        diary.Did(isTwice ? $"{name} (twice)" : name);
        player.Touch(place);
        if (isTwice)
        {
            player.Step(dice.Next(8));
            player.Touch(place);
        }
        if (button is TextInput)
            player.Press(Key.A);
    }
}
