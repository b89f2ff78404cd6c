namespace Brevant.Live.Service;

/// A few answers of which one can be chosen, and another one until time is up. The chosen one changes its looks.
public sealed class ChoiceButtons(params (Button Button, SceneObject On)[] answers)
{
    /// Takes the choice back.
    public void Reset(bool canChoose = true)
    {
        Show(null);
        SetInteractable(canChoose);
    }

    public void Choose(Button chosen) => Show(chosen);

    public void SetInteractable(bool canChoose)
    {
        foreach (var (button, _) in answers)
            button.Interactable = canChoose;
    }

    void Show(Button? chosen)
    {
        foreach (var (button, on) in answers)
        {
            button.Object.ActiveSelf = button != chosen;
            on.ActiveSelf = button == chosen;
        }
    }
}
