using System.Reflection;

namespace Engine;

/// A listener that the phone's classes can call: its public methods answer to the interface's. They run on the phone's thread.
public abstract class PhoneProxy(string interfaceName)
{
    /// What a class of the phone does to report. Objects arrive as handles.
    public void Report(string method, params object?[] arguments) =>
        Phone.Post(() =>
        {
            MethodInfo listener = GetType().GetMethod(method)
                ?? throw new MissingMethodException($"{GetType().Name} doesn't answer to {method} of {interfaceName}");
            ParameterInfo[] parameters = listener.GetParameters();
            listener.Invoke(
                this,
                [
                    .. arguments.Select(
                        (argument, place) =>
                            parameters[place].ParameterType == typeof(PhoneObject)
                                ? PhoneObject.To<PhoneObject>(argument)
                                : argument
                    ),
                ]
            );
        });
}

/// An action for the phone's classes to run.
public sealed class PhoneRunnable(Action action)
{
    public void Run() => action();
}
