/*
 * Hands motion events to game code by name. In both receivers the motion system's callback only
 * passes the event's name to the public `Trigger`, so code can raise the same event by hand. One
 * forwards every name to a combined delegate and drops it on destruction; the other compares the
 * name with its registered commands.
 */
namespace Brevant;

/// <summary>Receives the named events of the motions on its object.</summary>
public class AnimEventReceiver : Component, IMotionEventReceiver
{
    Action<string>? m_OnTrigger;

    public void SetTrigger(Action<string> onAction) => m_OnTrigger += onAction;

    public void UnsetTrigger(Action<string> onAction) => m_OnTrigger -= onAction;

    /// <summary>Replaces all other listeners.</summary>
    public void UpdateTrigger(Action<string> onAction) => m_OnTrigger = onAction;

    public void Trigger(string name) => m_OnTrigger?.Invoke(name);

    void IMotionEventReceiver.OnMotionEvent(in MotionEvent motionEvent) => Trigger(motionEvent.Name);

    protected override void OnDestroyed() => m_OnTrigger = null;
}

/// <summary>The same with one action for each name; it runs every time.</summary>
public class AnimTriggerReceiver : Component, IMotionEventReceiver
{
    class AnimTriggerCommand
    {
        public required string TriggerName;
        public required Action? Action;
        public bool IsInvoked;
    }

    readonly List<AnimTriggerCommand> m_triggerCommands = [];

    public void Register(string name, Action? action) =>
        m_triggerCommands.Add(new AnimTriggerCommand { TriggerName = name, Action = action });

    public void Clear() => m_triggerCommands.Clear();

    public void Trigger(string trigger)
    {
        // Commands run in the order of registration, and several with one name all run. The index
        // loop reads the count anew each time, so an action may register or clear commands while
        // it runs.
        for (var i = 0; i < m_triggerCommands.Count; i++)
        {
            var command = m_triggerCommands[i];
            if (command.TriggerName != trigger)
                continue;
            command.Action?.Invoke();
            command.IsInvoked = true;
        }
    }

    void IMotionEventReceiver.OnMotionEvent(in MotionEvent motionEvent) => Trigger(motionEvent.Name);
}
