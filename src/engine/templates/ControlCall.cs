/*
 * Ties a .NET event of a neighbouring component to the method that a template names. Attach stores
 * the event's name, which OnCreated needs to look the event up again through Find and subscribe.
 * Either listener hands over to the inherited Call, with the event's value or with null.
 */
using System.Reflection;

namespace Engine;

/// <summary>Listens to an event of a component beside it, such as `Clicked` of a button or `Changed` of a slider.</summary>
internal sealed class ControlCall : EventCall
{
    public string m_Event = "";

    public static EventCall Attach(SceneObject to, string name)
    {
        var call = (ControlCall)to.Attach(typeof(ControlCall));
        call.m_Event = name;
        return call;
    }

    public static (Component Control, EventInfo Event)? Find(SceneObject on, string name)
    {
        // The first component with a public event of exactly this name wins.
        foreach (var component in on.Components)
            if (component.GetType().GetEvent(name) is { } found)
                return (component, found);
        return null;
    }

    protected override void OnCreated()
    {
        (var control, var happening) = Find(Object, m_Event)!.Value;
        var handler = happening.EventHandlerType!;
        // An Action of float gets HearValue of float, built from the handler's first type
        // argument; a handler that isn't generic has to be a plain Action.
        var listener = handler.IsGenericType
            ? typeof(ControlCall)
                .GetMethod(nameof(HearValue), BindingFlags.Instance | BindingFlags.NonPublic)!
                .MakeGenericMethod(handler.GetGenericArguments()[0])
                .CreateDelegate(handler, this)
            : (Action)Hear;
        happening.AddEventHandler(control, listener);
    }

    void Hear() => Call(null);

    void HearValue<T>(T value) => Call(value);
}
