/*
 * Turns an event attribute of a template into a call by reflection. Add picks the subclass that
 * can hear the event and splits the written call into m_Method and m_Arguments; PutWhereHeard may
 * then move pointer calls to a control further down. When the event comes, the subclass passes its
 * value to Call, which finds the target, fills the parameters and invokes the method.
 */
using System.Reflection;

namespace Engine;

/// <summary>
/// `clicked="OnClickPage(1)"` of a template: calls the method of the nearest component at or above its object that has it.
/// A parameter without an argument gets the event's value, or the nearest component of its type at or above.
/// </summary>
internal abstract class EventCall : Component
{
    public string m_Method = "";
    public string[] m_Arguments = [];

    Component? target;
    MethodInfo? method;

    public static void Add(SceneObject to, string happening, string call)
    {
        // Event lookup minds upper and lower case, so "clicked" is looked for as "Clicked".
        var name = char.ToUpperInvariant(happening[0]) + happening[1..];
        // The order matters: "clicked" listens to a component's own Clicked event if there is one,
        // and only otherwise to pointer clicks on the object.
        var added = happening switch
        {
            "down" => (EventCall)to.Attach(typeof(DownCall)),
            "up" => (EventCall)to.Attach(typeof(UpCall)),
            _ when ControlCall.Find(to, name) is not null => ControlCall.Attach(to, name),
            "clicked" => (EventCall)to.Attach(typeof(ClickCall)),
            _ => throw new FormatException($"nothing on it tells that it {happening}"),
        };
        // "OnClickPage(1)" gives the method OnClickPage and the one argument "1"; without
        // brackets, or with empty ones, there are no arguments. The text is split at every comma,
        // so an argument can't contain one.
        var bracket = call.IndexOf('(');
        added.m_Method = bracket < 0 ? call : call[..bracket];
        if (bracket >= 0)
            added.m_Arguments = call[(bracket + 1)..]
                .TrimEnd(')')
                .Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
    }

    /// <summary>A finger's press belongs to the nearest thing that takes it: what an element without a face of its own wants to hear is told by the control inside it.</summary>
    public static void PutWhereHeard(SceneObject made)
    {
        if (
            made.Get<Graphic>() is not null
            || made.Get<Control>() is not null
            || made.GetInChildren<Control>(inactiveToo: true) is not { } control
        )
            return;
        // A ControlCall stays, since it hears the event of a component on this very object; the
        // others are made anew on the control with the same method and arguments.
        foreach (var call in made.GetAll<EventCall>())
            if (call is not ControlCall)
            {
                var heard = (EventCall)control.Object.Attach(call.GetType());
                heard.m_Method = call.m_Method;
                heard.m_Arguments = call.m_Arguments;
                call.RemoveSelf();
            }
    }

    protected void Call(object? value)
    {
        // The search runs at the first call and its result is kept, so a later change of parents
        // or components doesn't alter the target.
        if (method is null && !FindMethod())
            throw new MissingMethodException($"{Object.Path}: nothing at or above it has a method {m_Method}");
        var parameters = method!.GetParameters();
        var arguments = new object?[parameters.Length];
        // Written arguments fill the parameters from the left, and Given supplies the rest. For a
        // method with an int and a Pointer, "(1)" sets the int and a click's pointer fills the
        // other.
        for (var i = 0; i < arguments.Length; i++)
            arguments[i] =
                i < m_Arguments.Length
                    ? WrittenValue.Parse(parameters[i].ParameterType, m_Arguments[i], Templates.LoadAsset)
                    : Given(parameters[i], value);
        // The flag lets an exception of the called method arrive as it is, not inside a
        // TargetInvocationException.
        method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }

    object? Given(ParameterInfo parameter, object? value)
    {
        var type = parameter.ParameterType;
        // Null is an instance of no type, so an event without a value goes on to the search
        // upwards, then to the parameter's default, and fails if there is neither.
        if (type.IsInstanceOfType(value))
            return value;
        for (var at = Object; at is not null; at = at.Parent)
            if (FieldNames.Wanted(type, at) is { } found)
                return found;
        return parameter.HasDefaultValue
            ? parameter.DefaultValue
            : throw new ArgumentException($"{Object.Path}: {m_Method} needs a {type.Name} {parameter.Name}");
    }

    bool FindMethod()
    {
        const BindingFlags declared =
            BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        // Goes from this object upwards, and in each component from its own class to its bases,
        // because reflection doesn't list a base's private methods on the derived class. The walk
        // stops before Component, whose own methods can't be called this way. Overloads with fewer
        // parameters than written arguments are passed over: one argument skips Show() and takes
        // Show(int).
        for (var at = Object; at is not null; at = at.Parent)
            foreach (var component in at.Components)
                for (
                    var type = component.GetType();
                    type is not null && type != typeof(Component);
                    type = type.BaseType
                )
                    if (
                        Array.Find(type.GetMethods(declared), candidate =>
                            candidate.Name == m_Method && candidate.GetParameters().Length >= m_Arguments.Length
                        ) is
                        { } found
                    )
                    {
                        target = component;
                        method = found;
                        return true;
                    }
        return false;
    }
}

internal sealed class ClickCall : EventCall, IPointerClick
{
    public void OnPointerClick(Pointer pointer) => Call(pointer);
}

internal sealed class DownCall : EventCall, IPointerDown
{
    public void OnPointerDown(Pointer pointer) => Call(pointer);
}

internal sealed class UpCall : EventCall, IPointerUp
{
    public void OnPointerUp(Pointer pointer) => Call(pointer);
}
