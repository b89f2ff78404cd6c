using System.Collections;

namespace Brevant.EventOperations;

/// <summary>Closes the dark overlay of a story's background round one object. With `isGone` that has probably left the screen.</summary>
sealed class Focus(
    UIEventBg screen,
    string target,
    bool isCircle,
    Vector2 size,
    float scale,
    float seconds,
    float delay = 0,
    bool isGone = false
)
{
    public const string TargetTag = "Target";

    /// <summary>Seconds to search for the object; after that the story goes on without it. Time in which screens are still opening, or a window lies over them, doesn't count.</summary>
    const float LongestSearch = 5,
        SearchForGone = 1;

    static readonly List<SceneObject> Found = Scratch.List<SceneObject>();

    /// <summary>True when the object was found and the overlay has closed round it.</summary>
    public bool IsClosed { get; private set; }

    static bool IsBusy => InputManager.I.UIBlocker.IsLocked || !UIManager.I.UIGameStacker.IsEmpty;

    public IEnumerator Close()
    {
        SceneObject? thing;
        // Input is blocked while a screen opens, and the object may belong to that screen.
        for (float searched = 0; (thing = Find()) is null || IsBusy; )
        {
            if (!IsBusy)
                searched += Clock.RealDelta;
            if (searched > (isGone ? SearchForGone : LongestSearch))
            {
                if (!isGone)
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
