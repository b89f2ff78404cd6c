namespace Engine;

/// <summary>A listener that the phone's classes can call: its public methods answer to the interface's. They run on the phone's thread.</summary>
public abstract class PhoneProxy(string interfaceName)
{
    /// <summary>Called by the phone's classes to report to this listener. Objects arrive as handles.</summary>
    public void Report(string method, params object?[] arguments) =>
        Phone.Post(() =>
        {
            var listener = GetType().GetMethod(method)
                ?? throw new MissingMethodException($"{GetType().Name} doesn't answer to {method} of {interfaceName}");
            var parameters = listener.GetParameters();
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

/// <summary>An action for the phone's classes to run.</summary>
public sealed class PhoneRunnable(Action action)
{
    public void Run() => action();
}
