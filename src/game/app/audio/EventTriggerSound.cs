/*
 * Lets one chosen pointer or drag event, instead of a button's click, set off the inherited
 * `OnClick`. On creation it adds the one small trigger component that implements the matching
 * interface and points its callback at `OnClick`. Muting and the choice of effect therefore work
 * as in the base class.
 */
namespace Brevant;

/// <summary>Plays a button's sounds for anything that a finger does to the object.</summary>
public class EventTriggerSound : ButtonSound
{
    public enum TriggerType
    {
        PointerEnter,
        PointerLeave,
        PointerDown,
        PointerUp,
        PointerClick,
        DragStart,
        DragEnd,
    }

    /// <summary>
    /// Read once, in `OnCreated`; a later change wouldn't replace the trigger already added.
    /// </summary>
    TriggerType m_TriggerType = TriggerType.PointerClick;

    /// <summary>
    /// Doesn't call the base method, so `Button.Clicked` stays unsubscribed; with both, one click
    /// on a button could sound twice.
    /// </summary>
    protected override void OnCreated()
    {
        // One trigger for each event: a component that listens to more events than it needs takes them from the objects above.
        Trigger trigger = m_TriggerType switch
        {
            TriggerType.PointerEnter => Object.Add<EnterTrigger>(),
            TriggerType.PointerLeave => Object.Add<LeaveTrigger>(),
            TriggerType.PointerDown => Object.Add<DownTrigger>(),
            TriggerType.PointerUp => Object.Add<UpTrigger>(),
            TriggerType.DragStart => Object.Add<DragStartTrigger>(),
            TriggerType.DragEnd => Object.Add<DragEndTrigger>(),
            _ => Object.Add<ClickTrigger>(),
        };
        trigger.Happened = OnClick;
    }

    abstract class Trigger : Component
    {
        /// <summary>
        /// Null from the moment the component is added until `OnCreated` assigns it, so the
        /// triggers call it with `?.`. It is a runtime link, kept out of serialized data.
        /// </summary>
        [NonSerialized]
        public Action? Happened;
    }

    sealed class EnterTrigger : Trigger, IPointerEnter
    {
        public void OnPointerEnter(Pointer pointer) => Happened?.Invoke();
    }

    sealed class LeaveTrigger : Trigger, IPointerLeave
    {
        public void OnPointerLeave(Pointer pointer) => Happened?.Invoke();
    }

    sealed class DownTrigger : Trigger, IPointerDown
    {
        public void OnPointerDown(Pointer pointer) => Happened?.Invoke();
    }

    sealed class UpTrigger : Trigger, IPointerUp
    {
        public void OnPointerUp(Pointer pointer) => Happened?.Invoke();
    }

    sealed class ClickTrigger : Trigger, IPointerClick
    {
        public void OnPointerClick(Pointer pointer) => Happened?.Invoke();
    }

    sealed class DragStartTrigger : Trigger, IDragStart
    {
        public void OnDragStart(Pointer pointer) => Happened?.Invoke();
    }

    sealed class DragEndTrigger : Trigger, IDragEnd
    {
        public void OnDragEnd(Pointer pointer) => Happened?.Invoke();
    }
}
