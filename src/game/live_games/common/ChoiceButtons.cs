namespace Brevant.Live.Service;

/// <summary>A group of answer buttons. The player chooses one, and may change his choice until time is up.</summary>
public sealed class ChoiceButtons(params (Button Button, SceneObject On)[] answers)
{
    /// <summary>Clears the choice.</summary>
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
