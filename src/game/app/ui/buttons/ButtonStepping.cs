using System.Collections;

namespace Brevant;

static class ButtonStepping
{
    /// Seconds between two steps.
    const float Pace = .12f;

    /// Does one step with each tap, and one after the other while the finger stays on the button.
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
