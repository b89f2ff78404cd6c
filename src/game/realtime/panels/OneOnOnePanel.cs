using System.Collections;

namespace Brevant.Realtime.OneOnOne;

/// <summary>A part of the screen of a game of one against one.</summary>
public abstract class OneOnOnePanel : Component
{
    protected const float ShortTime = 2;

    public void SetActive(bool isActive) => Object.ActiveSelf = isActive;

    /// <summary>Shows the picture and the name of one side.</summary>
    protected static void Fill(Image icon, Text name, Sprite? sprite, string text) =>
        (icon.Sprite, name.Value) = (sprite, text);

    /// <summary>Shows the panel for so long. Its caller runs it: a hidden panel's own tasks would end.</summary>
    protected IEnumerator ShowFor(float seconds)
    {
        SetActive(true);
        yield return WaitFor.Seconds(seconds);
        SetActive(false);
    }
}
