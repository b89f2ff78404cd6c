using System.Collections;

namespace Brevant;

static class ButtonStepping
{
    /// <summary>Seconds between two steps.</summary>
    const float Pace = .12f;

    /// <summary>Does one step with each tap, and one after the other while the finger stays on the button.</summary>
    public static void OnStep(this Button button, Action step)
    {
        RunningTask? steps = null;
        button.Clicked += () =>
        {
            if (steps is null)
                step();
        };
        button
            .Object.Add<LongPressButton>()
            .Setup(() => steps = button.Run(Walk()), () => steps = null, () => steps?.Stop());

        IEnumerator Walk()
        {
            while (button.IsUsable)
            {
                step();
                yield return WaitFor.Seconds(Pace);
            }
        }
    }
}
