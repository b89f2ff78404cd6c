using System.Collections;

namespace Brevant.Realtime.OneOnOne;

/// A part of the screen of a game of one against one.
public abstract class OneOnOnePanel : Component
{
    protected const float ShortTime = 2;

    public void SetActive(bool isActive) => Object.ActiveSelf = isActive;

    /// Shows the picture and the name of one side.
    protected static void Fill(Image icon, Text name, Sprite? sprite, string text) =>
        (icon.Sprite, name.Value) = (sprite, text);

    /// Shows the panel for so long. Its caller runs it: a hidden panel's own tasks would end.
    protected IEnumerator ShowFor(float seconds)
    {
        SetActive(true);
        yield return WaitFor.Seconds(seconds);
        SetActive(false);
    }
}
