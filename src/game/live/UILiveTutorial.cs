/*
 * Defines the tutorial screen of a live as a stackable UI, whose Param brings the dispatcher, the
 * kind of tutorial and the live's id, which is -1 unless the caller sets it.
 */
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live;

/// Shows a new viewer what he can do in a live.
public class UILiveTutorial : AppStackableUI<UILiveTutorial.Param>
{
    public const string AssetPath = "UI/Tutorial/UILiveTutorial";

    public enum Event
    {
        End = 0,
    }

    public enum TutorialType
    {
        None = 0,
        Standard = 1,
        Simple = 2,
        SelectYell = 3,
        AR = 4,
        VR = 5,
    }

    public class Param : UIStacker.DefaultParam
    {
        public required IDispatcher Dispatcher;
        public TutorialType TutorialType;
        public int LiveId = -1;
    }

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();

    /// <summary>
    /// Runs the callback at once and neither closes anything nor sends an event itself.
    /// </summary>
    public override void OnEscape(Action? onComplete) => onComplete?.Invoke();
}
