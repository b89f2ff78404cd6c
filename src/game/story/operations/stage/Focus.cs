using System.Collections;

namespace Brevant.EventOperations;

/// <summary>The shade of a story's background on its way round one thing.</summary>
sealed class Focus(
    UIEventBg screen,
    string target,
    bool isCircle,
    Vector2 size,
    float scale,
    float seconds,
    float delay = 0
)
{
    public const string TargetTag = "Target";

    /// <summary>What hasn't come by then won't: the story goes on without it. A screen that is still on its way has its own time.</summary>
    const float LongestSearch = 5;

    static readonly List<SceneObject> Found = Scratch.List<SceneObject>();

    /// <summary>Whether there was such a thing.</summary>
    public bool IsClosed { get; private set; }

    public IEnumerator Close()
    {
        SceneObject? thing;
        // What a screen that still comes does with a press isn't known before it stands.
        for (float searched = 0; (thing = Find()) is null || InputManager.I.UIBlocker.IsLocked; )
        {
            if (!InputManager.I.UIBlocker.IsLocked)
                searched += Clock.RealDelta;
            if (searched > LongestSearch)
            {
                AppLog.Event.Error("nothing with the tag {0} is called {1}", TargetTag, target);
                yield break;
            }
            yield return null;
        }
        screen.ActiveFocus(true);
        screen.SetFocusCircle(isCircle);
        if (delay > 0)
        {
            // Still as wide as the screen
            screen.SetFocus(screen.PlaceOf(thing), size, scale);
            yield return WaitFor.Seconds(delay);
        }
        for (float share = 0; share < 1; )
        {
            share = seconds > 0 ? MathF.Min(share + Clock.Delta / seconds, 1) : 1;
            if (thing.Exists())
                screen.SetFocus(screen.PlaceOf(thing), size, Easings.Of(Easing.OutCubic)(share) * (1 - scale) + scale);
            yield return null;
        }
        IsClosed = true;
    }

    SceneObject? Find() => SceneObject.FindAllByTag(TargetTag, Found).Find(thing => thing.Name == target);
}
