/*
 * Taps one control after another and reports those that leave the screen as it was. Each round
 * goes back to the home, walks the given way again, picks a control not yet pressed and compares
 * what is seen before and after the tap. The walk is repeated because a tap may have led anywhere.
 * The test ends when the place at the end of the way offers nothing new, and then names all dead
 * controls together.
 */
using Brevant;
using Desktop;

namespace Tests.Game.Home;

/// <summary>Presses all that can be pressed, on the home, in its menu and on the screens behind them.</summary>
public sealed class ControlTests : PlayedTests
{
    /// <summary>A control that has changed nothing after so many frames does nothing.</summary>
    const int PatienceFrames = 240;

    /// <summary>Buttons that lead to other scenes or out of the game, which have tests of their own.</summary>
    static readonly string[] s_WaysOut = ["おでかけ", "おへや", "ヘルプ", "いまいる町"];

    /// <summary>
    /// Runs before each case, as xUnit makes a new instance for each row of the theory.
    /// </summary>
    public ControlTests() => player.EnterRoom();

    [Theory]
    [InlineData("")]
    [InlineData("Menu")]
    [InlineData("Menu/規約など")]
    [InlineData("Menu/設定")]
    [InlineData("Menu/設定/システム")]
    [InlineData("お知らせ")]
    public void Every_control_changes_what_is_seen(string way)
    {
        // Holds the names of controls, not the controls themselves: the screen is opened anew in
        // each round, so objects can't be compared across rounds.
        HashSet<string> pressed = [];
        List<string> dead = [];
        while (true)
        {
            // An empty way has no steps and tests the home itself, while "Menu/設定" takes two taps
            // from here.
            player.EndGreetings();
            Rest();
            foreach (var step in way.Split('/', StringSplitOptions.RemoveEmptyEntries))
            {
                // A step is the name of an object or part of the words on it. It is looked up
                // afresh with each call, since the control may appear only after some frames.
                Control? Way() =>
                    Usable().FirstOrDefault(control => control.Object.Name == step || Words(control).Contains(step));
                player.WaitFor(() => Way() is not null, $"{step} after {string.Join(", ", pressed)}");
                player.Tap(Way()!);
                Rest();
            }
            // Add is true only for a name that wasn't in the set, so this finds the next control
            // and marks it as pressed in one go.
            if (Usable().FirstOrDefault(control => pressed.Add(Name(control))) is not { } next)
                break;
            // The picture before must be taken ahead of the tap, as the tap itself may already
            // change something.
            var (name, before, frames) = (Name(next), Seen(), 0);
            player.Tap(next);
            for (; Seen() == before && frames < PatienceFrames; frames++)
                player.Step();
            // The count reaches the limit only when no earlier frame showed a change.
            if (frames == PatienceFrames)
                dead.Add(name);
            Rest();
        }

        // Guards against a test that passes because it found hardly anything to press.
        Assert.True(pressed.Count > 4, string.Join('\n', pressed));
        Assert.True(dead.Count == 0, string.Join('\n', dead));
        player.AssertNoErrors();
    }

    void Rest()
    {
        // Some frames pass first, so that a change which starts a little after the tap is under
        // way when the wait begins to look.
        player.Step(30);
        player.WaitFor(() => !OutGameUIManager.I.UIStacker.IsBusy && !InputManager.I.UIBlocker.IsLocked, "the screen");
    }

    /// <summary>What can be pressed now. The chosen one of several stays chosen.</summary>
    static IEnumerable<Control> Usable() =>
        SceneObject
            .FindAll<Control>()
            .Where(control => control is not (TextInput or Toggle { IsOn: true, Group: not null }))
            .Where(control => Reach.CanPress(control) && !s_WaysOut.Any(Words(control).Contains));

    static string Words(Control control) =>
        string.Concat(control.Object.GetAllInChildren<Text>().Select(text => text.Value));

    /// <summary>
    /// Position and words tell apart controls whose objects share a name. A control whose words
    /// change counts as a new one and is pressed again.
    /// </summary>
    static string Name(Control control) => $"{control.Object} {control.Object.Order} {Words(control)}";

    /// <summary>Numbers may count on by themselves.</summary>
    static string Seen() =>
        string.Join(
            '\n',
            SceneObject
                .FindAll<Text>()
                .Select(text => $"{text.Object} {new string([.. text.Value.Where(letter => !char.IsDigit(letter))])}")
                .Concat(SceneObject.FindAll<Toggle>().Select(toggle => $"{toggle.Object} {toggle.IsOn}"))
                .Concat(SceneObject.FindAll<Button>().Select(button => $"{button.Object} {button.Interactable}"))
                .Concat(SceneObject.FindAll<Slider>().Select(slider => $"{slider.Object} {slider.Value}"))
                .Concat(SceneObject.FindAll<Graphic>().Select(graphic => $"{graphic.Object} {graphic.Color}"))
                .Concat(SceneObject.FindAll<CanvasGroup>().Select(group => $"{group.Object} {group.Alpha}"))
                .Append(Device.Opened)
        );
}
